/*
 * These tests play finger and mouse gestures against rendered widgets and check how the widgets
 * respond. A gesture begins at the centre of an element found on the page and moves right by a
 * signed number of pixels, so a negative distance goes left. The switch test compares the reported
 * states with the visible half after each gesture, and the slider test reads the final values.
 */
import { expect, test } from 'vitest';
import { load } from '#test/framework';
import { createTestScreen } from '#test/modules/kormex/screen';
import { defineTemplate } from '#test/vanto/templates/screen';
import { mouse, touch } from '#test/vanto/touch/fingers';

const screen = createTestScreen();

/** Drags with a finger or the mouse. Each starts at a point and ends `distance` pixels to the right of it. */
const drags = {
  async finger(x: number, y: number, distance: number) {
    await touch('touchStart', [x, y]);
    // The last step lands exactly on x + distance, which matters because touchEnd carries no
    // position. A distance of 30 moves to x + 7.5, 15, 22.5 and 30.
    for (let step = 1; step <= 4; step++) await touch('touchMove', [x + (distance * step) / 4, y]);
    await touch('touchEnd');
  },
  async mouse(x: number, y: number, distance: number) {
    await mouse('mousePressed', x, y);
    for (let step = 1; step <= 4; step++) await mouse('mouseMoved', x + (distance * step) / 4, y);
    await mouse('mouseReleased', x + distance, y);
  },
};

function findCentre(selector: string): [x: number, y: number] {
  const { x, y, width, height } = (document.querySelector(selector) as Element).getBoundingClientRect();
  return [x + width / 2, y + height / 2];
}

test.each(['finger', 'mouse'] as const)(
  'each tap, drag or very short drag with a %s toggles the switch once',
  async (by) => {
    const states: boolean[] = [];
    const data = { isOn: false, label: 'Direct trips', onFlip: (isOn: boolean) => states.push(isOn) };
    const sheets = '["modules.kormex.css.base.BaseApplicationPagesStyle", "modules.core.ui.common.OnOffSwitchStyle"]';
    defineTemplate('test.Switch', '', `, $extends: "modules.core.ui.common.OnOffSwitch", $css: ${sheets}`);
    const div = await screen.showCard('test.Switch' as never, data);
    const shown = (): boolean[] =>
      ['active', 'inactive'].map((half) => div.querySelector(`.onoffswitch-${half}`)?.checkVisibility() === true);
    expect(shown()).toEqual([false, true]);
    // The direction doesn't matter: 0 is a plain tap, and dragging right by 30 while the switch is
    // already on still turns it off.
    for (const distance of [0, 30, 5, -30, 10, -11]) {
      // Wait for the end of the animation, since the finger would miss a knob that is still moving.
      await Promise.all(document.getAnimations().map(({ finished }) => finished));
      await drags[by](...findCentre('.onoffswitch-switch'), distance);
      const count = states.length;
      // The switch starts off, so an odd number of reported flips means that it is on. A gesture
      // that reported two flips would pass here, but not in the final check of the list.
      expect(shown()).toEqual([count % 2 === 1, count % 2 === 0]);
    }
    expect(states).toEqual([true, false, true, false, true, false]);
  },
);

test('a finger moves the handles of a slider', async () => {
  await load('modules.kormex.js.DragWidgets');
  const track = document.createElement('div');
  track.style.cssText = 'position: relative; width: 200px; height: 20px';
  document.body.append(track);
  jQuery(track).slider({ range: true, min: 0, max: 100, values: [0, 100] });
  for (const handle of track.querySelectorAll<HTMLElement>('.ui-slider-handle')) {
    handle.style.cssText += 'position: absolute; width: 20px; height: 20px; margin-left: -10px';
  }
  await drags.finger(...findCentre('.ui-slider-handle'), 60);
  // The track has 200 pixels for 100 units, so 60 pixels to the right move the first handle from 0
  // to 30, and 40 to the left move the last one from 100 to 80.
  await drags.finger(...findCentre('.ui-slider-handle:last-child'), -40);
  expect(jQuery(track).slider('values')).toEqual([30, 80]);
});
