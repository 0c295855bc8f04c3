/*
 * Checks the two card layouts: which parts a card shows, and what taps on its content, close
 * button and title do. Taps are sent as touches at a position on the screen, so a card has to be
 * rendered and visible before it can be tapped.
 */
import { expect, test, vi } from 'vitest';
import { createTestScreen } from '#test/modules/kormex/screen';
import { defineTemplate, show } from '#test/vanto/templates/screen';
import { touch } from '#test/vanto/touch/fingers';

const screen = createTestScreen();
const { showCard } = screen;

const cards = 'modules.kormex.templates.cards';

async function tap(element: Element | null): Promise<void> {
  // Aims five pixels inside the top left corner. The element has to exist, as null throws here.
  const { x, y } = (element as Element).getBoundingClientRect();
  await touch('touchStart', [x + 5, y + 5]);
  await touch('touchEnd');
}

test('a card without its own content shows the default content, and its close button hides it', async () => {
  const div = await showCard(`${cards}.CardLayout`, { config: {}, shadow: true });
  expect(div.textContent).toMatch(/This is the default header of the card\s+This is the default content of the card/);
  expect(div.querySelector('.cardShadow')).not.toBeNull();
  await tap(div.querySelector('.close'));
  // The closed card stays in the page, but without any height.
  expect(div.querySelector<HTMLElement>('[data-cardRoot]')?.offsetHeight).toBe(0);
});

test('a card can have no header or no close button, and can handle a tap', async () => {
  const fn = vi.fn();
  const bare = await showCard(`${cards}.CardLayout`, { config: { hideHeader: true, tap: { fn } } });
  expect(bare.querySelector('.cardHeader')).toBeNull();
  await tap(bare.querySelector('.cardContent'));
  expect(fn).toHaveBeenCalledOnce();
  const fixed = await showCard(`${cards}.CardLayout`, { config: { hide: true } });
  expect([fixed.querySelector('.cardHeader') !== null, fixed.querySelector('.close')]).toEqual([true, null]);
  // A tap on a card without a handler has to pass without an error.
  await tap(fixed.querySelector('.cardContent'));
});

test('a tap on the title collapses or expands a card, whose fields stay in the page', async () => {
  const libraries = '$macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" }';
  const content = '{macro cardContent()}<input value="Anna"/>{/macro}';
  defineTemplate('test.Fold', content, `, $extends: "${cards}.ExpendableCardLayout", ${libraries}`);
  const config: { cardTitle: string; cardCollapsed?: boolean } = { cardTitle: 'Approver <1>' };
  const div = (await show('test.Fold', { data: { config }, moduleCtrl: screen.wrapper as never })).div;
  const arrows = new Set<string | undefined>();
  // Each round checks the state and then taps, so it sees the effect of the tap before it: open,
  // collapsed, open again.
  for (const isOpen of [true, false, true]) {
    const input = div.querySelector('input') as HTMLInputElement;
    expect([input.value, input.offsetHeight > 0, !config.cardCollapsed]).toEqual(['Anna', isOpen, isOpen]);
    arrows.add(div.querySelector('svg')?.innerHTML);
    expect(div.querySelector('.title')?.textContent).toBe('Approver <1>');
    screen.events.length = 0;
    await tap(div.querySelector('dt'));
    expect(screen.events).toEqual([{ name: 'refresh.Iscroller' }]);
  }
  // Three states but two arrows, as both open states show the same one.
  expect(arrows.size).toBe(2);
});
