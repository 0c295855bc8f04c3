/*
 * Checks that moments keep the right local time and GMT across time zones and clock changes.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { addMinutes, createDateRecord, getMomentInDays } from '#site/records/moment';

afterEach(() => vi.useRealTimers());

test.each([
  ['in the southern winter', 180, '10:00', 'Pacific/Auckland', '2027/07/01 10:00:00', '2027/06/30 22:00:00'],
  ['in the southern summer', 0, '10:00', 'Pacific/Auckland', '2027/01/02 10:00:00', '2027/01/01 21:00:00'],
  ['just after a clock change', 85, '03:10', 'Europe/Paris', '2027/03/28 03:10:00', '2027/03/28 01:10:00'],
])('a local time is converted to GMT: %s', (_name, days, time, zone, date, GMTDate) => {
  vi.setSystemTime('2027-01-02T08:00:00Z');
  // The local date carries the label GMT+0000 too, although its digits are local time. Auckland is
  // 13 hours ahead in January, so 10:00 there is 21:00 GMT on the previous day.
  const [label, [hours, minutes]] = [' GMT+0000', time.split(':').map(Number)];
  const moment = getMomentInDays(days, time, zone);
  expect(createDateRecord(moment)).toMatchObject({
    date: date + label,
    GMTDate: GMTDate + label,
    formatTimeAsHHMM: time.replace(':', ''),
    jsonForTime: `new Date(1970,0,1,${hours},${minutes},0)`,
  });
});

test('a flight during the night of a clock change arrives in the new local time', () => {
  vi.setSystemTime('2027-03-27T08:00:00Z');
  // 20:00 in New York is midnight GMT; 420 minutes later it is 07:00 GMT, which is 08:00 in
  // London, where summer time began that night.
  const landing = addMinutes(getMomentInDays(0, '20:00', 'America/New_York'), 420, 'Europe/London');
  expect(createDateRecord(landing).date).toBe('2027/03/28 08:00:00 GMT+0000');
});
