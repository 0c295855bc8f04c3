/*
 * Checks animations that change style properties step by step, under a simulated clock. Advancing
 * the clock moves an animation to a known point, where its intermediate values can be compared
 * exactly or within a tolerance. After each test no timer may be left running and no error logged.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, logged, startFramework, takeErrors } from '#test/framework';

let effects: typeof vanto.utils.css.Effects;
let box: HTMLElement;

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.css.Effects');
  effects = vanto.utils.css.Effects;
});

beforeEach(() => {
  // Only the interval timers and the date are simulated; both must move together, as the tests
  // rely on them for the progress. Other timers stay real.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
  document.body.innerHTML = `
    <div style="width: 400px; height: 100px; overflow: auto">
      <div id="box" style="width: 100px; height: 300px; margin: 10px; font-size: 20px"></div>
    </div>`;
  box = document.getElementById('box') as HTMLElement;
  return () => {
    expect(vi.getTimerCount()).toBe(0);
    vi.useRealTimers();
    expect(takeErrors()).toEqual([]);
  };
});

// The width goes from 100 to 200, so a progress of 0.5 gives 150. An easing function receives the
// progress as a fraction: 0.5 squared is 0.25, hence 125. An unknown name gives the same value as
// "linear".
test.each([
  ['linear', 150],
  ['ease-in-out', 150],
  ['ease-out', 178.68],
  ['ease-in', 121.1],
  ['unknown', 150],
  [(elapsed: number) => elapsed ** 2, 125],
])('the easing %s leads to a width of about %s pixels after half the time', (easing, width) => {
  effects.animate('box', { width: 200 }, { easing, duration: '500' });
  vi.advanceTimersByTime(249);
  vi.advanceTimersByTime(11);
  vi.setSystemTime(Date.now());
  // The clock stands at 260 of 500 ms, slightly past the middle, which the tolerance of 5 px
  // allows for.
  expect(Math.abs(Number.parseFloat(box.style.width) - width)).toBeLessThan(5);
  vi.advanceTimersByTime(240);
  expect(box.style.width).toBe('200px');
});

// Half of the default duration is 500 ms. The start value is converted to the unit of the target:
// 100 px are 25% of the 400 px wide parent, and halfway to 100% is 62.5%. With a font size of 20
// px they are 5em, and halfway to 10em is 7.5em.
test.each<[string, Record<string, string | number>, Record<string, string>, Record<string, string>]>([
  ['a percentage', { width: '100%' }, { width: '62.5%' }, { width: '100%' }],
  ['font sizes', { width: '10em' }, { width: '7.5em' }, { width: '10em' }],
  ['no unit', { opacity: 0 }, { opacity: '0.5' }, { opacity: '0' }],
  ['the same margin on all sides', { margin: 20 }, { margin: '15px' }, { margin: '20px' }],
])('animates a property to its target value: %s', (_title, targets, half, whole) => {
  effects.animate(box, targets);
  vi.advanceTimersByTime(500);
  expect(box.style).toMatchObject(half);
  vi.advanceTimersByTime(500);
  expect(box.style).toMatchObject(whole);
});

test('animates each side from its own value, a single coordinate of a background, and the scroll position', () => {
  box.style.marginLeft = '0px';
  box.style.backgroundPosition = '5px 20px';
  const frame = box.parentElement as HTMLElement;
  effects.animate(box, { margin: 20, backgroundPositionY: 10 });
  effects.animate(frame, { scrollTop: 50 });
  vi.advanceTimersByTime(500);
  // The left side starts at 0 and the others at 10, so halfway to 20 they are at 10 and 15.
  expect(box.style.margin).toBe('15px 15px 15px 10px');
  expect(box.style.backgroundPosition).toBe('5px 15px');
  expect(frame.scrollTop).toBe(25);
  vi.advanceTimersByTime(500);
  expect(box.style.margin).toBe('20px');
  expect(frame.scrollTop).toBe(50);
});

test('the animations of a queue run one after the other, and one without a valid property does not block it', () => {
  const steps: string[] = [];
  // Each callback records the width at the moment it runs, which shows what had finished before
  // it.
  const note = (name: string) => () => void steps.push(`${name} ${box.style.width}`);
  const queue = 'moves';
  effects.animate(box, { width: 200 }, { queue, onStartQueue: note('start'), onEndQueue: note('end') });
  // Neither property can be animated, so this entry takes no time, but its end callback still
  // runs.
  effects.animate(box, { opacity: '50%', colour: 5 }, { queue, onEndAnimation: note('invalid') });
  // The queue uses the callbacks of the animation that opened it, so this `onEndQueue` is not
  // called.
  const last = { queue, duration: 100, onStartAnimation: note('third'), onEndQueue: note('never') };
  effects.animate(box, { width: 50 }, last);
  vi.advanceTimersByTime(500);
  expect(steps).toEqual(['start 100px']);
  logged.length = 0;
  // At 1200 ms the first animation (1000 ms) and the last one (100 ms) are both over.
  vi.advanceTimersByTime(700);
  expect(steps).toEqual(['start 100px', 'invalid 200px', 'third 200px', 'end 50px']);
  expect(logged.map(({ level, message }) => [level, message])).toEqual([['warn', 'No valid property to animate.']]);
});
