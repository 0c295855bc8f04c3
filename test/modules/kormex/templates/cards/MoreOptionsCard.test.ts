/*
 * Tests the entries of the card with more options for a trip, above all adding the trip to the
 * phone's calendar. Before each test, fake calendar, dialog and permission plugins are installed,
 * which answer at once and record what they receive in the variables below. addTrip opens a trip,
 * applies changes, shows the card and taps its first entry, so results can be checked as soon as
 * it returns. Tests that need another status or other permissions must set them before calling it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { TripRecord } from '#kormex/records/TripRecord';
import { createTestScreen } from '#test/modules/kormex/screen';
import { texts } from '#test/modules/kormex/texts';
import type { CalendarEvent } from '#types/phone';
import { openTrip } from '../pages/openTrip';

const screen = createTestScreen();
const labels = texts.moreOptions.label;

/**
 * `added` lists the events that the calendar has received, and `shownMessages` the messages that the traveller has
 * seen.
 */
let added: CalendarEvent[];
let shownMessages: string[];
/** `rights` lists the permissions of the application, and `calendarStatus` is the status that the calendar returns. */
let rights: string[];
let calendarStatus: number;

beforeEach(() => {
  added = [];
  shownMessages = [];
  rights = ['READ_CALENDAR', 'WRITE_CALENDAR'];
  calendarStatus = 0;
  Object.assign(globalThis.plugins ?? {}, {
    calendar: {
      createEvents(events: CalendarEvent[], receive: (answer: number) => void) {
        added.push(...events);
        receive(calendarStatus);
      },
    },
    dialogs: { alert: (text: string) => shownMessages.push(text) },
    permissions: {
      // The answer is looked up in rights at the time of the call. The request below adds to that
      // same list, and push returns the new length, which is at least 1 and therefore counts as
      // granted.
      check: (right: string, receive: (answer: object) => void) => receive({ hasPermission: rights.includes(right) }),
      // The traveller grants the permission.
      request: (right: string, receive: (answer: object) => void) => receive({ hasPermission: !!rights.push(right) }),
    },
  });
});
afterEach(() => {
  Object.assign(globalThis.plugins ?? {}, { calendar: undefined, dialogs: undefined, permissions: undefined });
});

/**
 * Spread into the changes, this empties the trip, so that it holds only what a test adds after it.
 */
const none = { airItineraries: null, trains: null, hotels: null, cars: null, externalProviders: null };

async function addTrip(changes: Partial<TripRecord> = {}): Promise<TripRecord> {
  // The changes come last and win over the null for externalProviders. They are written into the
  // opened trip before the card is shown.
  const trip = Object.assign(await openTrip(screen, 'P9CX6D'), { externalProviders: null }, changes);
  await screen.showCard('modules.kormex.templates.cards.cards.MoreOptionsCard', {});
  screen.tap('.tripOption');
  return trip;
}

test('adds each flight and each hotel to the calendar', async () => {
  const { airItineraries, hotels } = await addTrip();
  expect(screen.read('.tripOption')).toEqual([labels.addToCalendar, labels.shareTrip]);
  expect(added.map(({ title, location }) => [title, location])).toEqual([
    ['P9CX6D : Flight 8880 from AMS to LON', 'Amsterdam(AMS)'],
    ['P9CX6D : Flight 177 from LON to NYC', 'London(LON)'],
    ['P9CX6D : Flight 644 from NYC to AMS', 'New York(NYC)'],
    ['P9CX6D : Hotel The Bryant Row in New York', 'New York'],
  ]);
  const [{ departureDate }] = airItineraries?.[0].segments ?? [];
  // The event starts at the UTC timestamp of the departure, not at the time printed on the ticket.
  expect(added[0].startTime).toBe(departureDate.GMTTimeStamp);
  const stay = [added[3].startTime, added[3].endTime].map((time) => new Date(time));
  expect(stay.map((day) => day.getHours())).toEqual([0, 0]);
  // A hotel event starts and ends at local midnight. The last two digits of the date give the day,
  // so 20300415 yields 15.
  expect(stay[0].getDate()).toBe(Number(hotels?.[0].departureDate.formatDateAsYYYYMMdd.slice(6)));
  expect(screen.events.at(-1)?.name).toBe('popUpView.close');
});

test('uses the times on the ticket if the UTC time of the departure is unknown', async () => {
  const { airItineraries } = await openTrip(screen, 'P9CX6D');
  const [{ departureDate, arrivalDate }] = airItineraries?.[0].segments ?? [];
  // A timestamp of -1 stands for an unknown time. Only the departure loses its UTC time, yet the
  // end of the event is then expected to follow the ticket as well.
  Object.assign(departureDate, { GMTDate: null, GMTTimeStamp: -1 });
  await addTrip({ airItineraries });
  const hours = [added[0].startTime, added[0].endTime].map((time) => new Date(time).toTimeString().slice(0, 5));
  // A time such as 09:05 becomes 0905, the form used on the ticket.
  expect(hours.map((hour) => hour.replace(':', ''))).toEqual([
    departureDate.formatTimeAsHHMM,
    arrivalDate.formatTimeAsHHMM,
  ]);
});

// Each row gives the calendar status, the changes to the trip and the expected messages. Cars
// cannot be added, so with status 1 the message about them takes the place of the success message.
// Status 400 stays silent unless the trip has nothing but cars, and with status 500 the missing
// permission is reported instead of the cars.
test.each<[number, Partial<TripRecord>, string[]]>([
  [1, {}, [labels.tripAddedToCal]],
  [1, { cars: [{}] as never }, [labels.nonSupportedOption]],
  [200, {}, [labels.tripExistsInCal]],
  [400, {}, []],
  [400, { ...none, cars: [{}] as never }, [labels.nonSupportedOption]],
  [500, { cars: [{}] as never }, [labels.noPermission]],
])('shows the message, if any, for the calendar status %s and a trip with %j', async (answer, changes, texts) => {
  calendarStatus = answer;
  await addTrip(changes);
  expect(shownMessages).toEqual(texts);
});

test('adds the trip to the calendar only with the next tap after the permission to write is granted', async () => {
  rights = [];
  await addTrip();
  // The first tap only obtains the permissions, and the calendar has received nothing yet.
  expect([rights, added]).toEqual([['READ_CALENDAR', 'WRITE_CALENDAR'], []]);
  screen.tap('.tripOption');
  // The second tap finds the permissions granted and adds the three flights and the hotel.
  expect(added).toHaveLength(4);
});

test('on a computer, shows a message instead of adding the trip to a calendar', async () => {
  operatingSystem.android = false;
  await addTrip();
  // The flag is global, so it is set back before the expectation, which could otherwise end the
  // test and leave it changed for the next one.
  operatingSystem.android = true;
  expect([added, shownMessages]).toEqual([[], [labels.nonSupportedOption]]);
});

test('does not offer to share a trip that has only cars', async () => {
  await addTrip({ ...none, cars: [{}] as never });
  expect(screen.read('.tripOption')).toEqual([labels.addToCalendar]);
});
