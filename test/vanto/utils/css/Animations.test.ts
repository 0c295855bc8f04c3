/*
 * Checks the style sheet and the class that switch between two elements with CSS animations. The
 * table sets the class names by hand and inspects the keyframes that the browser starts; the other
 * tests let an `Animations` object set the names and wait for its `animationend` event. After each
 * test the object is disposed, and the body must have no class left.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

type Animations = vanto.utils.css.Animations;
let animations: Animations;
let a: HTMLElement;
let b: HTMLElement;

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.css.Animations');
});

beforeEach(() => {
  // The second element starts with the class that an element has after it was animated out, so the
  // tests can see it being removed.
  document.body.innerHTML = '<div id="a">a</div><div id="b" class="xanimation-element">b</div>';
  [a, b] = [...document.body.children] as HTMLElement[];
  animations = new vanto.utils.css.Animations();
  // Vitest runs the returned function after each test.
  return () => {
    animations.$dispose();
    expect(document.body.className).toBe('');
    expect(takeErrors()).toEqual([]);
  };
});

/**
 * Resolves with the name of the next animation that ends. Call it before that end, since an event
 * raised earlier is missed.
 */
const end = (): Promise<string> =>
  new Promise((resolve) => {
    animations.$onOnce({ animationend: ({ animation }: { animation: string }) => resolve(animation), scope: window });
  });

test.each([
  ['xfade xin', 'fadein', 0.225],
  ['xfade xoutMix', 'fadeout', 0.125],
  ['xslide xout xreverse', 'slideouttoright', 0.35],
  ['xslide xinMix', 'slideinfromrightmix', 0.35],
  ['xslidedown xin3d', 'slideinfromtop3d', 0.25],
  ['xslidedown xin xreverse', 'fadein', 0.15],
  ['xslideup xout', 'fadeout', 0.1],
  ['xslideup xoutMix xreverse', 'slideouttobottommix', 0.25],
  ['xpop xinMix', 'popin', 0.35],
  ['xpop xout3d xreverse', 'popout3d', 0.1],
  ['xflip xin', 'flipintoright', 0.225],
  ['xflip xout3d xreverse', 'flipouttoright3d', 0.175],
])('the classes "%s" start the animation %s', (classes, name, seconds) => {
  a.className = classes;
  const [animation] = a.getAnimations() as CSSAnimation[];
  expect(animation?.animationName).toBe(name);
  // The table holds seconds, the browser reports milliseconds: 0.225 becomes 225.
  expect(animation.effect?.getComputedTiming().duration).toBe(seconds * 1000);
  const [from, to] = (animation.effect as KeyframeEffect).getKeyframes();
  // The first and last keyframes must differ in position or opacity, otherwise nothing would be
  // seen to move or fade.
  expect([from.transform, from.opacity]).not.toEqual([to.transform, to.opacity]);
});

test('a slide animates both elements at the same time', async () => {
  const ended = end();
  animations.start('slide', { from: a, to: b });
  expect([a.className, b.className]).toEqual(['xslide xout', 'xslide xin']);
  expect(document.body.className).toBe('xviewport-xanimation xviewport-xslide');
  expect(await ended).toBe('slide');
  // The element that left keeps a marker class, while the one that came in loses it.
  expect([a.className, b.className]).toEqual(['xanimation-element', '']);
});

test('a pop animation shows the new element after the old one has disappeared', async () => {
  b.className = 'gone';
  const ended = end();
  // Type 3 selects the classes ending in "3d". `hiddenClass` takes the place of the marker class:
  // it is on the element that is not shown, before and after the animation.
  animations.start('pop', { from: a, to: b, reverse: true, type: 3, hiddenClass: 'gone' });
  expect([a.className, b.className]).toEqual(['xpop xout3d xreverse', 'gone']);
  a.addEventListener('animationend', () => {
    // Unlike a slide, a pop runs in two steps: the new element starts only when the old one is
    // finished and hidden.
    expect([a.className, b.className]).toEqual(['gone', 'xpop xin3d xreverse']);
  });
  expect(await ended).toBe('pop reverse');
  expect([a.className, b.className]).toEqual(['gone', '']);
});

test('the end of an animation inside an element does not end the animation of the element itself', async () => {
  const ended = end();
  animations.start('fade', { to: a });
  a.innerHTML = '<span>inner</span>';
  // The event bubbles from the child to the animated element, where it must not be taken for the
  // element's own end.
  a.firstElementChild?.dispatchEvent(new AnimationEvent('animationend', { bubbles: true }));
  expect(a.className).toBe('xfade xin');
  expect(await ended).toBe('fade');
});

test('an animation that is replaced or disposed leaves the same classes as one that has ended', async () => {
  animations.start('fade', { to: b });
  // The second start replaces the running fade on the same element, so none of the fade's classes
  // may remain.
  animations.start('slide', { from: b });
  expect(b.className).toBe('xslide xout');
  expect(await end()).toBe('slide');
  expect(b.className).toBe('xanimation-element');
  expect(document.body.className).toBe('');
  // This fade is still running when the test ends, so the cleanup after the test checks the
  // disposal in the middle of an animation.
  animations.start('fade', { from: a });
});

test('an animation without elements ends immediately', () => {
  const names: string[] = [];
  animations.$on({ animationend: ({ animation }: { animation: string }) => names.push(animation), scope: window });
  animations.start('fade', {});
  // There is no waiting here: the event must be raised before `start` returns.
  expect(names).toEqual(['fade']);
});
