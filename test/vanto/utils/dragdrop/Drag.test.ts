/*
 * Checks dragging an element by finger and by mouse, with boundaries, an overlay, and interrupted
 * gestures. The helpers send input in window coordinates, while positions are read in page
 * coordinates, so a scrolled page also shows whether the two are kept apart. `make` creates the
 * `Drag` object of a test and records its events in `heard`; the cleanup disposes that object, so
 * each test has to create one.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import { mouse, prepareScreen, touch } from '#test/vanto/touch/fingers';
import type { DragConfiguration } from '#vanto/utils/dragdrop/DragConfiguration';

type Drag = vanto.utils.dragdrop.Drag;
let drag: Drag;
let heard: string[];

beforeAll(async () => {
  await prepareScreen();
  await startFramework();
  await load('vanto.utils.dragdrop.Drag');
  vanto.utils.VantoWindow.attachWindow();
});

beforeEach(() => {
  heard = [];
  document.body.innerHTML = `
    <div style="height: 3000px"></div>
    <div id="rail" style="position: absolute; left: 20px; top: 100px; width: 200px; height: 40px">
      <div id="thumb" style="width: 40px; height: 50px"><span id="inner" style="display: block; height: 20px"></span></div>
    </div>`;
  return () => {
    drag.$dispose();
    scrollTo(0, 0);
    expect(takeErrors()).toEqual([]);
  };
});

const get = (id: string): HTMLElement => document.getElementById(id) as HTMLElement;
/**
 * The browser gives the position relative to the window; adding the scroll offset makes it
 * independent of scrolling.
 */
const getPosition = (id = 'thumb'): number[] => {
  const { x, y } = get(id).getBoundingClientRect();
  return [x + scrollX, y + scrollY];
};

function make(configuration?: DragConfiguration): void {
  drag = new vanto.utils.dragdrop.Drag('thumb', configuration);
  const note = ({ name }: { name: string }): void => void heard.push(name);
  drag.$on({ '*': note, scope: window });
}

const inputs = {
  finger: {
    down: (x: number, y: number) => touch('touchStart', [x, y]),
    move: (x: number, y: number) => touch('touchMove', [x, y]),
    // The end of a touch has no position, so the coordinates are ignored.
    up: (_x: number, _y: number) => touch('touchEnd'),
  },
  mouse: {
    down: (x: number, y: number) => mouse('mousePressed', x, y),
    move: (x: number, y: number) => mouse('mouseMoved', x, y),
    up: (x: number, y: number) => mouse('mouseReleased', x, y),
  },
};

test.each(['finger', 'mouse'] as const)('the element stops at the boundary until the %s comes back', async (name) => {
  const { down, move, up } = inputs[name];
  scrollTo(0, 50);
  make({ constrainTo: 'rail', axis: 'x' });
  // With the page scrolled by 50, the thumb is at (20, 50) in the window, so it is held 10 px from
  // its left and top edges.
  await down(30, 60);
  expect(heard).toEqual([]);
  await move(130, 90);
  expect(getPosition()).toEqual([120, 100]);
  await move(260, 90);
  // The rail ends at 220 and the thumb is 40 wide, so its left edge stops at 180 instead of 250.
  // The vertical movement has no effect because of the axis.
  expect(getPosition()).toEqual([180, 100]);
  // This is the limited pointer position: the left edge at 180 plus the 10 px at which the thumb
  // is held.
  expect(drag.posX).toBe(190);
  await move(210, 60);
  // The pointer would put the thumb at 200, which is still beyond the boundary. Only at 170 does
  // it follow again, to 160.
  expect(getPosition()).toEqual([180, 100]);
  await move(170, 60);
  expect(getPosition()).toEqual([160, 100]);
  await up(170, 60);
  expect(heard).toEqual(['dragstart', 'move', 'move', 'move', 'move', 'dragend']);
});

test('a press without a move starts no drag, and a press on a child drags the whole element', async () => {
  make({ cursor: 'move' });
  expect(get('thumb').style.cursor).toBe('move');
  scrollTo(0, 50);
  await mouse('mousePressed', 30, 60);
  await mouse('mouseReleased', 30, 60);
  // The button is already up, so this movement must not start a drag.
  await mouse('mouseMoved', 90, 60);
  expect(heard).toEqual([]);
  await mouse('mousePressed', 30, 60);
  // The press hits the inner span. A movement of one pixel to the left and two down is enough to
  // start the drag.
  await mouse('mouseMoved', 29, 62);
  await mouse('mouseReleased', 29, 62);
  expect(getPosition()).toEqual([19, 102]);
  expect(heard).toEqual(['dragstart', 'move', 'dragend']);
});

test('releasing the mouse outside the window ends the drag', async () => {
  make();
  await mouse('mousePressed', 30, 110);
  await mouse('mouseMoved', 60, 110);
  await mouse('mouseReleased', 500, 110);
  expect(heard).toEqual(['dragstart', 'move', 'dragend']);
});

test('if an embedded frame received the mouse release, the drag ends with the next mouse move', async () => {
  make();
  await mouse('mousePressed', 30, 110);
  await mouse('mouseMoved', 60, 110);
  // `buttons: 0` says that no button is held any more. The drag ends without using the position of
  // this event, so the thumb stays at 50, and the real release below adds no second `dragend`.
  document.body.dispatchEvent(new MouseEvent('mousemove', { bubbles: true, clientX: 90, clientY: 110, buttons: 0 }));
  await mouse('mouseReleased', 90, 110);
  expect(heard).toEqual(['dragstart', 'move', 'dragend']);
  expect(getPosition()).toEqual([50, 100]);
});

test('with an overlay, only the overlay moves during the drag, and the element follows at the end', async () => {
  make({ proxy: { type: 'Overlay' }, constrainTo: vanto.utils.Dom.VIEWPORT });
  await load('vanto.utils.overlay.Overlay');
  scrollTo(0, 50);
  await mouse('mousePressed', 30, 60);
  await mouse('mouseMoved', 130, 90);
  const { x, y, width } = (drag.getMovable() as HTMLElement).getBoundingClientRect();
  // The overlay has moved by (100, 30) from the thumb's place in the window, (20, 50), and has the
  // thumb's width.
  expect([x, y, width]).toEqual([120, 80, 40]);
  expect(getPosition()).toEqual([20, 100]);
  await mouse('mouseMoved', 1, 90);
  await mouse('mouseReleased', 1, 90);
  // The pointer at 1 would put the left edge at -9, so the window's edge holds it at 0.
  // Vertically, 80 in the window plus the scroll offset of 50 gives 130.
  expect(getPosition()).toEqual([0, 130]);
  expect(drag.getMovable()).toBeNull();
  expect(document.querySelector('.xOverlay')).toBeNull();
});

test('a second finger does not affect the drag, and removing the element does not prevent the next one', async () => {
  make();
  await touch('touchStart', [30, 110]);
  await touch('touchMove', [60, 110]);
  await touch('touchStart', [60, 110], [200, 300]);
  // Only the second finger moves, so neither a new position nor another `move` event may result.
  await touch('touchMove', [60, 110], [250, 350]);
  expect(getPosition()).toEqual([50, 100]);
  const thumb = get('thumb');
  // The touch ends while its element is outside the document, and the drag must still end, or the
  // next touch could not start a new one.
  thumb.remove();
  await touch('touchEnd');
  get('rail').append(thumb);
  await touch('touchStart', [60, 110]);
  await touch('touchMove', [90, 110]);
  expect(getPosition()).toEqual([80, 100]);
  expect(heard).toEqual(['dragstart', 'move', 'dragend', 'dragstart', 'move']);
  // The `Drag` object can be disposed while the finger is still down.
  drag.$dispose();
  await touch('touchMove', [120, 110]);
  await touch('touchEnd');
  expect(getPosition()).toEqual([80, 100]);
  expect(get('thumb').hasAttribute('vtdraggable')).toBe(false);
  // The cleanup disposes whatever `drag` holds, so it gets a new object in place of the disposed
  // one.
  make();
});

test('logs an error if the element or its handle does not exist', () => {
  new vanto.utils.dragdrop.Drag('missing').$dispose();
  make({ handle: 'missing' });
  expect(takeErrors()).toEqual(["Invalid attribute 'id' in 'constructor'", "Invalid attribute 'handle' in 'params'"]);
});
