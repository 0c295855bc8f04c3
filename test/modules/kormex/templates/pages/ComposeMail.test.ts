/*
 * Checks the itinerary mail of a trip and its calendar entries. A mail test opens the mail page,
 * optionally with a change to the trip, taps the send button and compares the table rows of the
 * posted HTML. `openMail` has to finish before `send`, which fills in the address field of the
 * open page and intercepts the request on its way to the booking site. Two tests skip the page and
 * call the body and calendar functions directly. The tests share one screen, whose recorded events
 * reveal messages and the loading state.
 */
import { expect, test, vi } from 'vitest';
import { parseBookingOutcome } from '#kormex/js/trips/bookingOutcome';
import { createCalendarEvents } from '#kormex/js/trips/calendarEvents';
import { bodyCreation } from '#kormex/js/trips/mail/body';
import type { ConfirmationData } from '#kormex/records/booking/ConfirmationData';
import type { TripRecord } from '#kormex/records/TripRecord';
import { createTestScreen } from '#test/modules/kormex/screen';
import { readTextFile, texts } from '#test/modules/kormex/texts';
import { openTrip } from './openTrip';
import { showElement } from './showElement';

const screen = createTestScreen();

const openMail = (change?: (trip: TripRecord) => void, recLoc = 'J4TN8W'): Promise<HTMLElement> =>
  showElement(screen, ['kormex/composeMail', recLoc, 'airItineraries'], change);

/**
 * Combines fields of the posted request with two that `send` derives from its HTML body. The cast
 * in `send` checks nothing, and undeclared fields such as `cc` stay in the object at run time.
 */
interface SentMail {
  fromEmailId: string;
  toEmailId: string;
  subject: string;
  /** The text of each table row in the body. */
  lines: string[];
  markup: string;
}

/** Sends the mail and returns what the booking site has received, or null if nothing was sent. */
async function send(to = 'finance@kestrel.example.com'): Promise<SentMail | null> {
  let sent: SentMail | null = null;
  // The current `post` is kept because its replacement has to call it. Nothing here puts it back,
  // so a second `send` in the same test may wrap the first wrapper; each wrapper fills its own
  // `sent`.
  const { post } = globalThis.plugins?.nativeHttpRequest ?? {};
  Object.assign(globalThis.plugins?.nativeHttpRequest ?? {}, {
    post: (request: { url: string }, input: Record<string, string>, ...rest: unknown[]) => {
      if (request.url.endsWith('tripMail')) {
        const page = new DOMParser().parseFromString(input.body, 'text/html');
        // Cells are joined without a separator, so "06:50", "1h15m" and "08:05" appear as
        // "06:501h15m08:05" in the expected rows. Runs of white space, including non-breaking
        // spaces, shrink to one space.
        const lines = [...page.querySelectorAll('tr')].map(({ textContent }) =>
          textContent.replace(/\s+/g, ' ').trim(),
        );
        sent = { ...(input as unknown as SentMail), lines, markup: input.body };
      }
      // The request still has to go out, otherwise the page would get no response and could show
      // neither success nor failure.
      return (post as (...args: unknown[]) => void)(request, input, ...rest);
    },
  });
  // Setting `value` fires no input event, so the page has to take the address from the field
  // itself.
  (document.querySelector('#kormex-to-userId') as HTMLInputElement).value = to;
  screen.tap('.footerLayout button');
  await screen.waitForSite();
  return sent;
}

const listMessages = (): unknown[] =>
  screen.events.flatMap((event) => ('messages' in event ? (event.messages as { localizedMessage: string }[]) : []));

test('sends a mail with the flights, trains and hotel of a trip', async () => {
  await openMail();
  const mail = await send();
  expect(mail).toMatchObject({
    fromEmailId: 'travel@kestrel.example.com',
    toEmailId: 'finance@kestrel.example.com',
    cc: '',
    subject: 'My Trip Itinerary to Nice',
  });
  const date = expect.stringMatching(/^\w{3}, \w{3} \d\d, \d{4}$/);
  // The whole list is compared, so an extra, missing or moved row fails the test. The times add
  // up: 06:50 plus 1h15m is 08:05, and the wait until 09:35 gives the layover of 1h30m.
  expect(mail?.lines).toEqual([
    'Trip Confirmation',
    'J4TN8W - Riviera to Rhône yards',
    'Elena BrandtStatus : ConfirmedTrip Reason : Customer visitTotal Price : 907.75 EUR',
    'Air: Amsterdam ( AMS ) to Nice ( NCE )',
    'KLM 2010',
    date,
    'Air France operates this flight',
    'Economy',
    'Amsterdam (AMS)Paris (CDG)',
    '-Terminal 2F',
    '06:501h15m08:05',
    'Layover 1h30m',
    'Air France 7702',
    date,
    'HOP! operates this flight',
    'Economy',
    'Paris (CDG)Nice (NCE)',
    'Terminal 2FTerminal 2',
    '09:351h35m11:10',
    'Rail: LYON PART DIEU to AMSTERDAM CENTRAAL',
    'Confirmation Number : J4TN8W',
    'SNCF 6626',
    date,
    '2nd Class',
    'Lyon Part DieuParis Gare De Lyon',
    '18:041h56m20:00',
    'Coach : 3Seat : 21',
    'Layover 1h25m Station change from PARIS GARE DE LYON to PARIS GARE DU NORD',
    'Eurostar 9387',
    date,
    '2nd Class',
    'Paris Gare Du NordAmsterdam Centraal',
    '21:253h23m00:48',
    'Coach : 3Seat : 25',
    'Hotel: Hôtel du Vieux Port',
    expect.stringMatching(/^\w{3}, \w{3} \d\d, \d{4} to \w{3}, \w{3} \d\d, \d{4}$/),
    'Nice',
    '14 quai Lunel,06300,Nice',
    'Hotel Notes: Additional taxes may apply.',
    'Room Type: Chambre double, vue mer',
    expect.stringMatching(/^Confirmation Number: \d+$/),
    'Rate per night: 142 EUR',
  ]);
  // `toMatchObject` also compares the length of an array, so a second message would fail here.
  expect(listMessages()).toMatchObject([
    { code: 'tripMailed', localizedMessage: texts.composeMail.label.successMessage },
  ]);
});

test('in German, "to" is "nach" before a place, also in calendar entries, and "bis" before a date', async () => {
  const trip = await openTrip(screen, 'J4TN8W');
  const german: typeof texts = JSON.parse(readTextFile('resources', 'de'));
  const mail = bodyCreation(trip, { texts: german }).map(({ text }) => text);
  // The three rows are the air heading, the rail heading and the change of station. The trip name
  // also contains "to" but is not translated, and the hotel dates account for the single "bis".
  expect(mail.filter((row) => row.includes(' nach '))).toHaveLength(3);
  expect(mail.filter((row) => row.includes(' bis '))).toHaveLength(1);
  // Calendar titles use city codes, hence PAR where the mail shows the airport code CDG.
  expect(createCalendarEvents(trip, german)[0].title).toBe('J4TN8W : Flug 2010 von AMS nach PAR');
});

test('a flight without a record locator, a city code or a GMT time still has a calendar entry', async () => {
  const trip = await openTrip(screen, 'J4TN8W');
  const [{ departureLocation, departureDate }] = trip.airItineraries?.[0].segments ?? [];
  // Without a record locator, the title must also lose the " : " that follows it, and the missing
  // city code must not leave a double space.
  Object.assign(trip, { recLoc: '', status: '' });
  Object.assign(departureLocation, { cityCode: null });
  // With both GMT values unusable, the start has to come from the remaining fields of the date. It
  // is compared as local time, which is what `toTimeString` returns.
  Object.assign(departureDate, { GMTDate: null, GMTTimeStamp: -1 });
  const [{ title, location, startTime }] = createCalendarEvents(trip, texts);
  expect([title, location]).toEqual(['Flight 2010 from to PAR', 'Amsterdam']);
  expect(new Date(startTime).toTimeString().slice(0, 5)).toBe('06:50');
});

test('names with "&" and "<" are sent as text, not as markup', async () => {
  const name = '<img src=x> Barker & Sons & Co';
  await openMail((trip) => {
    Object.assign(trip.tripReason ?? {}, { tripName: name });
    Object.assign(trip.hotels?.[0].hotel ?? {}, { hotelName: name });
  });
  const mail = await send();
  // The rows were read from parsed HTML, so an exact match means that the name was escaped once.
  // Escaping it twice would leave "&amp;" in the text.
  expect(mail?.lines).toContain(`J4TN8W - ${name}`);
  expect(mail?.lines).toContain(`Hotel: ${name}`);
  expect(mail?.markup).not.toContain('<img');
});

test('a mail leaves out missing values, without "null" or "undefined" in their place', async () => {
  await openMail((trip) => {
    Object.assign(trip, { status: null, tripReason: null });
    Object.assign(trip.hotels?.[0] ?? {}, { hotel: null, room: null, hotelInformation: null });
    const [flight] = trip.airItineraries ?? [];
    Object.assign(flight.departureLocation, { locationCode: null });
    Object.assign(flight.segments[0], { flightNumber: null });
    Object.assign(trip.trains?.[0].listSegments[0] ?? {}, { companyName: null });
  });
  const lines = (await send())?.lines ?? [];
  expect(lines[2]).toBe('Elena BrandtTotal Price : 907.75 EUR');
  // `toContain` on an array compares whole rows: "KLM" must be the complete row, without a
  // trailing space or a placeholder for the flight number. The hotel heading stays even without a
  // name.
  for (const line of ['Air: Amsterdam to Nice ( NCE )', 'KLM', '6626', 'Hotel:']) expect(lines).toContain(line);
  expect(lines.join()).not.toMatch(/null|undefined|Room Type/);
});

test('each flight and train has its own departure date, and a flight past midnight is marked with "+1d"', async () => {
  // Both time stamps are 0, so a correct day can't come from them and has to be taken from the
  // `date` string.
  const createServerDate = (date: string) => ({ date: `${date} GMT+0000`, GMTTimeStamp: 0 });
  await openMail(({ airItineraries, trains }) => {
    const [flight, next] = airItineraries?.[0].segments ?? [];
    Object.assign(flight.departureDate, createServerDate('2027/07/01 22:00:00'));
    Object.assign(flight.arrivalDate, createServerDate('2027/07/02 06:30:00'));
    Object.assign(next.departureDate, createServerDate('2027/07/02 08:00:00'));
    const [train, nextTrain] = trains?.[0].listSegments ?? [];
    Object.assign(train.departureDate, createServerDate('2027/07/04 22:00:00'));
    Object.assign(nextTrain.departureDate, createServerDate('2027/07/05 00:10:00'));
  });
  const lines = (await send())?.lines ?? [];
  // The clock times and the duration stay as they were, although the new dates say 22:00 and
  // 06:30, so they come from other fields. The mark reflects the step from July 1 to July 2.
  expect(lines[10]).toBe('06:501h15m+1d08:05');
  // The date is the row right after the name of the ride. A missing ride gives index -1 and thus
  // the first row of the mail, which fails the comparison.
  const days = ['KLM 2010', 'Air France 7702', 'SNCF 6626', 'Eurostar 9387'].map(
    (ride) => lines[lines.indexOf(ride) + 1],
  );
  expect(days).toEqual(['Thu, Jul 01, 2027', 'Fri, Jul 02, 2027', 'Sun, Jul 04, 2027', 'Mon, Jul 05, 2027']);
});

test('a change of airport is mentioned even if the booking site leaves out the airport names', async () => {
  await openMail(({ airItineraries }) => {
    const [first, second] = airItineraries?.[0].segments ?? [];
    // Without names, the airports can only be told apart by their codes, CDG and ORY, which then
    // also appear in the text.
    first.arrivalLocation.locationName = null;
    Object.assign(second.departureLocation, { locationName: null, locationCode: 'ORY' });
  });
  expect((await send())?.lines).toContain('Layover 1h30m Airport change from CDG to ORY');
});

// The rate per night is shown if a single rate applies to the stay. With no usable rate, or with
// different ones such as 120 and 164, the mail shows the total of 284 instead.
test.each([
  ['Rate per night: 142 EUR', {}],
  ['Total Price: 284 EUR', { rateList: [] }],
  ['Total Price: 284 EUR', { rateList: [{ listPrices: null }] }],
  [
    'Total Price: 284 EUR',
    { rateList: [120, 164].map((price) => ({ listPrices: [{ price, currency: { code: 'EUR' } }] })) },
  ],
])('a mail contains "%s" for a hotel stay with the price details %j', async (line, changes) => {
  await openMail(({ hotels }) => {
    const [stay] = hotels ?? [];
    Object.assign(stay, { totalPrice: { totalAmount: 284, currency: { code: 'EUR' } }, ...changes });
  });
  expect((await send())?.lines.at(-1)).toBe(line);
});

test('a booking of several trips is mailed in full, with the amount paid and the operating airlines', async () => {
  await openMail((trip) => {
    // A shallow copy shares the trains and the hotel with the first trip, so the hotel is expected
    // twice, while the flights appear for the first trip alone.
    const other = { ...trip, recLoc: 'OTHER2', airItineraries: null, trainReservationNumber: 'RAIL88' };
    const money = { amount: '1234.5', tripStatus: { code: 'Q', name: '' } };
    const response = { ...money, firstName: '', lastName: '', pnrList: [trip, other], trainPnr: 'RAIL77' };
    // The order of the spreads matters: the parsed outcome overrides fields of the response, and
    // the trip reason comes last so that it wins over both.
    screen.controller.setConfData({ ...response, ...parseBookingOutcome(response), tripReason: 'Training' });
    // The mail must not use the trip that was opened before the booking.
    screen.controller.setCurrentPnr({ ...trip, trainReservationNumber: 'OTHER1' });
  });
  const lines = (await send())?.lines ?? [];
  expect(lines[1]).toBe('J4TN8W, OTHER2 - Riviera to Rhône yards');
  expect(lines[2]).toContain('Trip Reason : TrainingTotal Price : 1234.50 EUR');
  // The pattern keeps the rows that show which trip a reservation belongs to. Rail numbers have a
  // space before the colon and hotel numbers don't, so the latter are filtered out.
  expect(lines.filter((line) => /^(OTHER2|Confirmation Number :|Hotel:)/.test(line))).toEqual([
    'Confirmation Number : RAIL77',
    'Hotel: Hôtel du Vieux Port',
    'OTHER2',
    'Confirmation Number : RAIL88',
    'Hotel: Hôtel du Vieux Port',
  ]);
  expect(lines).toContain('HOP! operates this flight');
});

test('a train to another time zone has its real duration, and a booking without a trip reason uses that of its trip', async () => {
  await openMail((trip) => {
    const response = { amount: '997.54', firstName: '', lastName: '', tripStatus: null, pnr: trip };
    // `setConfData` also accepts a booking response without the parsed outcome (`booked`).
    screen.controller.setConfData(response as ConfirmationData);
  }, 'R9GX2T');
  const lines = (await send())?.lines ?? [];
  // From 09:31 to 12:50 the clocks advance by 3h19m, but the ride takes 2h19m because the
  // destination is one hour ahead.
  expect(lines).toContain('09:312h19m12:50');
  expect(lines[2]).toContain('Trip Reason : Customer visitTotal Price : 997.54 GBP');
});

test('a mail to an invalid address is not sent, and a failed request shows no success message', async () => {
  await openMail();
  expect(await send('nobody')).toBeNull();
  expect(screen.read('.tooltip-error')).toEqual(['Please check your input (350011)']);
  // After this change of the sender setting, the simulated site is expected to record the next
  // mail as an invalid request.
  screen.site.parameters.KESTMAIN.SITE_MAIL_FROM = 'other@kestrel.example.com';
  await send();
  // `splice(0)` also empties the list, so the expected entry isn't left behind for later checks.
  expect(screen.site.invalidRequests.splice(0)).toHaveLength(1);
  expect(listMessages()).not.toContainEqual(expect.objectContaining({ code: 'tripMailed' }));
});

test('two taps send a single mail, which can be sent again if the response is lost', async () => {
  await openMail();
  const { nativeHttpRequest } = globalThis.plugins as Required<NonNullable<typeof plugins>>;
  const post = vi.spyOn(nativeHttpRequest, 'post').mockImplementationOnce((_request, _input, receive) => {
    // The response is delayed by a microtask, so it can't arrive between the two synchronous taps.
    // An immediate one would end the loading state before the second tap. Later calls use the
    // original `post` again.
    queueMicrotask(() => receive(null as never));
  });
  const getLastLoaderEvent = () => screen.events.findLast(({ name }) => name.startsWith('tripMail.'))?.name;
  screen.enter('#kormex-to-userId', 'finance@kestrel.example.com');
  for (let taps = 0; taps < 2; taps++) screen.tap('.footerLayout button');
  expect([post.mock.calls.length, getLastLoaderEvent()]).toEqual([1, 'tripMail.loading']);
  // Even a null response has to end the loading state, otherwise the button would stay blocked and
  // the mail couldn't be sent again.
  await vi.waitFor(() => expect(getLastLoaderEvent()).toBe('tripMail.loaded'));

  screen.tap('.footerLayout button');
  await screen.waitForSite();
  expect(post).toHaveBeenCalledTimes(2);
  expect(listMessages()).toContainEqual(expect.objectContaining({ code: 'tripMailed' }));
});
