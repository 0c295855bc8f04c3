/*
 * Tests the way from a hotel search result to a trip plan, together with the search parameters and
 * hotel details. Most tests use a test screen connected to the booking site's code: findRoom logs
 * in and searches, selectRoom raises the result event and waits for the site. Failures are
 * produced either by replacing the request method or by changing a real answer on its way in. The
 * opened pages, the events and the wrapper's data show the outcome.
 */
import { expect, test, vi } from 'vitest';
import type { HotelResult } from '#kormex/records/tripPlan/HotelResult';
import { searchHotels } from '#site/hotelShopper/actions';
import type { Login } from '#site/Sessions';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();
const picture = 'https://trips.example.com/pictures/CPHHAV.svg';

/** Logs in as Anna and searches for hotels. Returns a room as the hotel search would pass it to the application. */
async function findRoom(isInPolicy: boolean): Promise<HotelResult> {
  await screen.logInAs('AWHITFIELD');
  const days = { checkIn: '2027-05-03', checkOut: '2027-05-05' };
  // Sets the clock to about a month before check-in, so the fixed dates lie in the future whenever
  // the test runs. The real clock returns right after the search.
  vi.setSystemTime('2027-04-01T12:00:00Z');
  const { hotels } = searchHotels({ city: 'CPH', ...days }, screen.session.login as Login);
  vi.useRealTimers();
  // The room is identified by its position in the search result. The policy is checked on the
  // first room, which matches the room index 0 returned below.
  const hotel = hotels.findIndex(({ rooms }) => rooms[0].isInPolicy === isInPolicy);
  return { type: 'hotel', hotel, room: 0, thumbnailUrl: picture, awards: [] };
}

async function selectRoom(room: HotelResult): Promise<void> {
  screen.wrapper.raiseEvent({ name: 'hotelShopper.result', input: room });
  // The selection leads to requests, so the caller may check results only after they have been
  // answered.
  await screen.waitForSite();
}

test('selecting a hotel creates a trip plan, which includes the picture and awards from the hotel search', async () => {
  await selectRoom(await findRoom(true));
  expect(screen.opened).toEqual(['kormex/summary']);
  const plan = screen.wrapper.getSummaryData();
  expect(plan).toMatchObject({ type: 'HOTEL', extraData: { thumbnailUrl: picture, awards: [] } });
  expect(plan?.json?.HOTEL).toMatchObject([{ B_LOCATION: { CITY_NAME: 'Copenhagen' } }]);
  // Later requests need the ticket that belongs to the new plan, so the two must agree.
  expect(screen.wrapper.getPageTicket()).toBe(plan?.pageTicket);
  expect(screen.controller.data.hotelInputData).toBe(null);
});

test('a hotel outside the travel policy needs a justification first', async () => {
  await selectRoom(await findRoom(false));
  expect(screen.opened).toEqual(['kormex/justification']);
  // If there were no justifications, taking the first one would throw and fail the test here.
  const [{ code }] = screen.wrapper.getJustifications() ?? [];
  screen.wrapper.justificationSave(code, 'The hotel of the congress');
  await screen.waitForSite();
  expect(screen.opened).toEqual(['kormex/justification', 'kormex/summary']);
  expect(screen.wrapper.getSummaryData()?.json?.HOTEL).toHaveLength(1);
  expect(screen.wrapper.getJustifications()).toBe(null);
});

const notAdded = 'The element Hotel could not be added in the trip plan.';
const unreadable = 'The BE response cannot be parsed into a JSON object.';
const failure = { code: 0, localizedMessage: 'An uncatalogued HTTP error was generated', type: 'HTTPERROR' };
const refusal = { code: '8107', localizedMessage: 'Sold out', type: 'E' };

test.each([
  ['a trip plan without the hotel', { response: { model: { json: '{"HOTEL":[]}' } } }, notAdded],
  ['a trip plan that is not valid JSON', { response: { model: { json: '{' } } }, unreadable],
  ['a response without a trip plan', { response: { model: {} } }, unreadable],
  ['an error from the booking site', { response: { model: { errors: [refusal] } } }, 'Sold out'],
  ['a failed request', { response: { messageBean: failure } }, 'Your request has expired, please try again'],
])('%s causes a single error message, and the trip plan stays the same', async (_what, answer, text) => {
  const room = await findRoom(true);
  const plan = { type: 'HOTEL' } as const;
  // Set only after findRoom, because its login clears the trip plan.
  screen.controller.data.summaryDataModel = plan;
  // Answers every request at once with the prepared answer, through the callback that the
  // controller passed along.
  screen.controller._submitJsonRequest = (_action, _input, callback) => screen.controller.$callback(callback, answer);
  await selectRoom(room);
  const shown = screen.events.filter(({ name }) => name === 'error.display');
  // toMatchObject also compares the length of arrays, so a second error event or a second message
  // would fail.
  expect(shown).toMatchObject([{ messages: [{ localizedMessage: text }] }]);
  expect(screen.opened).toEqual([]);
  // Compares identity: the plan must be the same object, not an equal copy.
  expect(screen.wrapper.getSummaryData()).toBe(plan);
});

test.each([
  ['could not be added to a new trip plan', false, [], 1],
  ['could not be added to a trip plan with a hotel', true, [], 3],
  ['is sold out', false, [refusal], 1],
])('after a room %s, another one can be selected', async (_what, isAddition, errors, count) => {
  const room = await findRoom(true);
  if (isAddition) {
    // The first selection creates a plan, and initTripSummary then starts an addition to it.
    await selectRoom(room);
    screen.wrapper.initTripSummary();
    await screen.waitForSite();
  }
  // Taken before the spy is installed, because afterwards the name leads to the spy itself.
  const receive = screen.controller.__onServerResponse.bind(screen.controller);
  // Only the next answer is changed. The site has already handled the request by then, and later
  // answers arrive unchanged.
  vi.spyOn(screen.controller, '__onServerResponse').mockImplementationOnce((request, answer) => {
    Object.assign(answer.response?.model ?? {}, { json: '{"HOTEL":[]}', errors });
    receive(request, answer);
  });
  await selectRoom({ ...room, room: 1 });
  // If the site reports an error and the hotel is missing as well, both messages appear in one
  // event, with the site's message first.
  const messages = [...errors, { localizedMessage: notAdded }];
  expect(screen.events.at(-1)).toMatchObject({ name: 'error.display', messages });
  await selectRoom(room);
  expect(screen.opened.at(-1)).toBe('kormex/summary');
  // The booking site has added the room after all, which the plan now shows.
  expect(screen.wrapper.getSummaryData()?.json?.HOTEL).toHaveLength(count);
});

test('in a mail client, the hotel search starts with the given place and dates', async () => {
  const { wrapper } = screen;
  wrapper.setArrivalLocation({ cityName: 'Nice' } as never);
  wrapper.setTripType('R');
  // Months count from 0, so this is 31 October 2027 at noon, and the next line is 1 November. In
  // the result, the day is followed by the fixed time 2359.
  wrapper.setDepartureDate(Date.UTC(2027, 9, 31, 12));
  wrapper.setArrivalDate(Date.UTC(2027, 10, 1, 12));
  // Outside a mail client no parameters are given, even though the place and dates are set.
  expect(wrapper.getHotelSearchParams()).toEqual({});
  kormex.appCtrl.getIsOutlookContext = () => true;
  expect(wrapper.getHotelSearchParams()).toEqual({
    UI_B_LOCATION_NAME: 'Nice',
    B_DATE: '202710312359',
    E_DATE: '202711012359',
  });
  wrapper.setArrivalDate(null);
  wrapper.setDefDepartureDate(Date.UTC(2027, 9, 30, 12));
  // The departure date wins over the default of 30 October. Without an arrival date, the stay ends
  // one day later, here across the end of the month.
  expect(wrapper.getHotelSearchParams()).toMatchObject({ B_DATE: '202710312359', E_DATE: '202711012359' });
  wrapper.setDepartureDate(null);
  // With no departure date the default applies, and a Date object works as well as a number. 5 May
  // gives an end date of 6 May.
  wrapper.setDefDepartureDate(new Date(2027, 4, 5) as never);
  expect(wrapper.getHotelSearchParams()).toMatchObject({ B_DATE: '202705052359', E_DATE: '202705062359' });
  wrapper.setDefDepartureDate(null);
  // Without either date both parameters are left out, but the place remains.
  expect(wrapper.getHotelSearchParams()).toEqual({ UI_B_LOCATION_NAME: 'Nice' });
});

test('the details of a hotel are requested by its property code', async () => {
  await screen.logInAs('AWHITFIELD');
  screen.wrapper.fetchHotelDetails('{"PROPERTY_CODE":"CPHHAV"}');
  await screen.waitForSite();
  const facilities = screen.wrapper.getHotelContent()?.LIST_FACILITY ?? [];
  // AVAILABLE holds text, so it is compared with the string 'true' and not with a boolean.
  expect(facilities.filter(({ AVAILABLE }) => AVAILABLE === 'true').map(({ CODE }) => CODE)).toContain('HEA');
});
