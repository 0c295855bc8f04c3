/*
 * Checks how the Outlook module turns a calendar event into search values and passes the site's
 * settings on to the mail client. `start` answers the module's only request immediately, so the
 * raised events are complete when it returns. The settings are raised first as `post.data`, and
 * the values for the search form come last as `prefill.search`.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { HostEvent } from '#kormex/records/HostEvent';
import { load } from '#test/framework';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { useTimeZone } from '#test/timeZone';

// The zone has to be set before any date is created, because `at` and the expected values are in
// local time.
await useTimeZone('America/New_York');

beforeAll(async () => {
  await startMainController();
  await load('modules.outlook.OutlookModuleCtrl');
});

afterEach(() => void vi.useRealTimers());

const siteParameters = { SITE_CAL_SRCH_BEFORE_EVT: 1440, SITE_CAL_SRCH_AFTER_EVT: 180, SITE_CAL_HTL_EVT: 'TRUE' };

/** Starts the module for a calendar event of the mail client, and returns the events that the module raises. */
function start(trip: HostEvent, response: object): { name: string; data: object }[] {
  const { controller } = createMainController();
  const module = new modules.outlook.OutlookModuleCtrl();
  const raisedEvents: { name: string; data: object }[] = [];
  module.$on({
    '*': { fn: ({ name, data }: (typeof raisedEvents)[0]) => void raisedEvents.push({ name, data }), scope: module },
  });
  // The mocked request calls back synchronously, so no test has to wait for the response.
  const submit = vi.spyOn(controller, 'submitJsonRequest');
  submit.mockImplementation((_action, _input, callback) => void module.$callback(callback as never, response));
  const continueLogin = vi.fn();
  module.init(trip, continueLogin);
  expect(submit).toHaveBeenCalledExactlyOnceWith('init@outlook', trip, expect.anything());
  // The matcher above treats a missing property and an undefined one as equal, so undefined values
  // need a check of their own.
  expect(Object.values(submit.mock.calls[0][1] as object)).not.toContain(undefined);
  expect(continueLogin).toHaveBeenCalledOnce();
  return raisedEvents;
}

/**
 * Days count from December 2014, and day 0 is therefore 30 November.
 */
const at = (day: number, hours: number, minutes = 0): Date => new Date(2014, 11, day, hours, minutes);

// The start moves back by 1440 minutes and is rounded down to the hour, and the end moves on by
// 180 and is rounded up: 10:45 becomes 10:00 a day earlier, and 12:10 becomes 15:10 and then
// 16:00. An end date without a time includes its whole day. Such dates mean local midnight,
// although `Date` would read them as UTC. As 8 March 2015 has only 23 hours, subtracting 1440
// elapsed minutes would wrongly give 7 March, 23:00.
test.each<[string, HostEvent, object]>([
  [
    'times that are not full hours',
    { eLocation: 'PAR', bDateTime: at(12, 10, 45).getTime(), eDateTime: at(12, 12, 10).getTime() },
    { eLocation: 'PAR', bDateTime: at(11, 10), eDateTime: at(12, 16) },
  ],
  ['no start', { eDateTime: '2014-12-12T12:00:00' }, { bDateTime: at(11, 12), eDateTime: at(12, 15) }],
  ['no end', { bDateTime: at(12, 20, 30).getTime() }, { bDateTime: at(11, 20), eDateTime: at(13, 0) }],
  [
    'dates without times',
    { bDateTime: '2014-12-12', eDateTime: '2014-12-13' },
    { bDateTime: at(11, 0), eDateTime: at(14, 3) },
  ],
  [
    'a date just after the start of daylight saving time',
    { bDateTime: '2015-03-09' },
    { bDateTime: new Date(2015, 2, 8), eDateTime: new Date(2015, 2, 10, 3) },
  ],
  ['a date in words', { bDateTime: 'Fri Dec 12 2014' }, { bDateTime: at(11, 0), eDateTime: at(13, 3) }],
  ['a start in less than a day', { bDateTime: '2014-12-02T10:45' }, { bDateTime: at(1, 10), eDateTime: at(2, 14) }],
  [
    'an end in the past',
    { bDateTime: '2014-12-01T16:00', eDateTime: '2014-12-01T17:30' },
    { bDateTime: at(0, 16), eDateTime: at(1, 21) },
  ],
  ['no location', { eLocation: undefined }, {}],
  ['a street address', { eLocation: '18 Wharf Lane' }, {}],
  ['invalid dates', { bDateTime: 'next Tuesday', eDateTime: '' }, {}],
])('prepares the search form for a calendar event with %s', (_event, trip, data) => {
  vi.useFakeTimers({ now: at(1, 18, 5), toFake: ['Date'] });
  const raisedEvents = start(trip, { response: { model: { siteParameters } } });
  expect(raisedEvents.at(-1)).toEqual({ name: 'prefill.search', data });
});

test('uses the default times before and after an event if the site has none', () => {
  // One setting is missing and the other is an empty string, and both must lead to the default
  // instead of 0.
  const [{ data }] = start({}, { response: { model: { siteParameters: { SITE_CAL_SRCH_AFTER_EVT: '' } } } });
  expect(data).toMatchObject({ config: { search: { timeBeforeEvent: 1440, timeAfterEvent: 180 } } });
});

test('sends the settings to the mail client in groups, and the texts in records nested by the parts of their keys', () => {
  // The two keys for months are separated by another key, so the second one has to join the
  // existing record rather than replace it.
  const localization = { title: 'Trips', months_m1: 'January', air_checkin_subject: 'Check in', months_m2: 'February' };
  const [{ name, data }] = start({}, { response: { model: { siteParameters, localization } } });
  expect(name).toBe('post.data');
  expect(data).toMatchObject({
    _actionName: 'config',
    config: { search: { timeBeforeEvent: 1440, timeAfterEvent: 180 }, hotel: { event: true } },
    i10n: { title: 'Trips', months: { m1: 'January', m2: 'February' }, air: { checkin: { subject: 'Check in' } } },
  });
});

test.each([
  ['an error', { error: true, errorData: { messageBean: { localizedMessage: 'Down' } } }],
  ['no model', { response: {} }],
  ['errors from the booking site', { response: { model: { errors: [{ code: '3001' }] } } }],
])('the login continues if the response has %s instead of the settings', (_answer, response) => {
  // No event may be raised here, while `start` itself checks that the login went on.
  expect(start({ eLocation: 'PAR' }, response)).toEqual([]);
});
