/*
 * Checks the form for searching a package: which defaults it proposes, what it refuses, and which
 * input it hands to the search. The last step, `initSearch`, is replaced by a mock, so the tests
 * end where a request would begin. Values are set in the wrapper or the site parameters first,
 * then the form is shown, filled in and submitted.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { addDays } from '#kormex/js/dates/days';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();
const { read, tap, enter } = screen;

const search = vi.fn<(input: SearchInput) => void>();

const nice = { cityName: 'Nice', airportName: "Cote d'Azur", iata: 'NCE', locationCode: 'NCE', type: 2 };

beforeAll(() => {
  Object.assign(globalThis, { defaultSite: '6ADA6ADA', operatingSystem: { android: true } });
});
beforeEach(async () => {
  await screen.logInAs('DOKAFOR');
  // The replacement is put in place after the login and before the form can be submitted. The mock
  // is shared, so its earlier calls are cleared.
  screen.wrapper.initSearch = search;
  search.mockClear();
});

async function showForm(parameters: SiteParameters = {}): Promise<void> {
  // The given parameters override those of the site, and have to be stored before the page is
  // shown.
  sessionStorage.setObject('siteParameters', { ...screen.wrapper.getSiteParameters(), ...parameters });
  await screen.showPage('kormex/packageshoppersearch');
}

const submit = (): void => tap('.footerLayout button');

test('a search request contains the selected places, the hours and the page ticket, but no flight options', async () => {
  screen.wrapper.setArrivalLocation(nice);
  screen.wrapper.setPageTicket('ticket');
  await showForm();
  enter('#depTime', '9');
  enter('#retTime', '21');
  enter('#tripReason', 'TRAINING');
  submit();
  const input = search.mock.lastCall?.[0];
  expect(input).toMatchObject({ tripType: 'R', searchType: 'AIR', timeWindow: '2', pageTicket: 'ticket' });
  expect(input).toMatchObject({ arrival: nice, tripReason: 'TRAINING' });
  // Skips the date and its separator, eleven characters, as the day depends on when the test runs.
  // The entered "9" has to become "09:00:00".
  expect([input?.departureDate, input?.arrivalDate].map((date) => date?.slice(11))).toEqual(['09:00:00', '21:00:00']);
  expect(input).not.toHaveProperty('isDirectTrips');
});

test.each([
  ['a phone', false],
  ['a mail client without a calendar event', true],
])('%s proposes a return on the next day, even if the same day would be possible', async (_where, isEmbedded) => {
  vi.spyOn(kormex.appCtrl, 'getIsOutlookContext').mockReturnValue(isEmbedded);
  // Leaving at 08:00 and returning at 18:00 would fit into one day, so the next day has to come
  // from the rule and not from the hours.
  await showForm({ SITE_AIR_OUT_DEF_TIME: '0800', SITE_AIR_IN_DEF_TIME: '1800' });
  const { wrapper } = screen;
  expect(wrapper.getArrivalDate()).toBe(addDays(wrapper.getDepartureDate() ?? 0, 1));
});

test('a missing place or trip reason prevents the search and is reported below its field', async () => {
  await showForm();
  submit();
  expect(search).not.toHaveBeenCalled();
  // One message belongs to the missing place and one to the missing trip reason.
  expect(read('.tooltip-error')).toEqual(Array(2).fill('This field is mandatory. (350004)'));
});

test('a one-way trip has no return, and the only trip reason of a site is selected automatically', async () => {
  screen.wrapper.setArrivalLocation(nice);
  screen.wrapper.setTripType('O');
  await showForm({ tripReasons: [{ code: 'ONLY', name: 'Work' }] });
  submit();
  expect(search.mock.lastCall?.[0]).toMatchObject({ tripType: 'O', arrivalDate: null, tripReason: 'ONLY' });
  // With a single reason and no return, neither field is needed, so the form doesn't show them.
  expect(read('#tripReason, #retTime')).toEqual([]);
});

test("a package search doesn't change the booked trip that was open before", async () => {
  // The flag is left over from a trip opened earlier; showing the form has to remove it.
  screen.wrapper.setSummaryToPnr(true);
  await showForm();
  expect(screen.wrapper.getSummaryToPnr()).toBeNull();
});
