import { expect, test, vi } from 'vitest';
import { demoDay, moveDates } from '#kormex/io/demoDates';
import { createDemoResponse, demoResponseNames } from '#site/demo';
import type * as chance from '#site/timetable/chance';

/** About two years, in whole weeks, so that the timetable and daylight saving time are the same on both days. */
const days = 728;

/** Makes the pseudo-random numbers independent of the date. Otherwise prices would change from day to day. */
vi.mock('#site/timetable/chance', async (importOriginal) => {
  const { getPseudoRandomNumber, ...rest } = await importOriginal<typeof chance>();
  const isTimestamp = (word: string | number): boolean => Number(word) >= demoDay;
  return {
    ...rest,
    getPseudoRandomNumber: (...words: (string | number)[]) =>
      getPseudoRandomNumber(...words.filter((word) => !isTimestamp(word))),
  };
});

test.each(demoResponseNames)(
  'the demo response "%s" with moved dates equals one generated for the later day',
  (name) => {
    const moved = moveDates(createDemoResponse(name), days);
    expect(moved).toBe(createDemoResponse(name, demoDay + days * 86_400_000));
  },
);

test.each(['searchOutbound', 'searchInbound'])('the demo response "%s" offers only the planned flight', (name) => {
  const answer = createDemoResponse(name);
  expect(answer.match(/"priceRef":/g)).toHaveLength(1);
  const [flight] = answer.match(/"tripNumber":"\d+"/) ?? [];
  expect(createDemoResponse('summaryAir')).toContain(flight);
});
