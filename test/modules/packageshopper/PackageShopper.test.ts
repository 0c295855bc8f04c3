/*
 * Checks how a package of flight, hotel and car is changed, priced and booked. `loadPackages`
 * starts the module, catches its requests in `requests` and answers the search, after which a test
 * acts through the public interface and reads the effects from the returned `avail`. A booking
 * stays open until the test responds to it, which allows failures and lost responses to be played
 * through. The last tests use `searchPackage` and the sample booking site instead, to cover the
 * whole way from the search to the confirmation.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import type { PackageAvailability } from '#kormex/records/packages/PackageAvailability';
import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';
import { load } from '#test/framework';
import { createTestScreen } from '#test/modules/kormex/screen';
import { searchPackage } from './searchPackage';

const screen = createTestScreen();
// The class becomes available under `modules` only by this loading, so it has to finish before a
// test creates a module.
beforeAll(() => load('modules.packageshopper.PackageShopper'));

interface Product {
  type: PackageRecommendation['type'];
  /**
   * The indexes of the offers, in the order in which the site sends them. The first one is
   * selected at the start, whatever its number.
   */
  offers: number[];
  currency?: string;
}

interface ShownEvent {
  name: string;
  messages?: { localizedMessage: string; code: string; type: string }[];
}

const labels = { selectionRefreshed: 'Followed', bookingError: 'Not booked' };
const dollars = { code: 'USD', name: 'US Dollar' };

/** The requests that were sent to the booking site. A test responds to them with `respond` or `fail`. */
const requests: { action: unknown; input: unknown; respond(model?: object): void; fail(): void }[] = [];

/**
 * Searches for packages and returns the result, in which the first offer of each product is selected. The first product
 * is the `driver`: the others are adapted to its offer.
 */
function loadPackages(products: Product[], packages: number[][], messages: object[] = []): PackageAvailability {
  // The array is emptied in place, so that requests left by an earlier test don't count in this
  // one.
  requests.length = 0;
  const module = new modules.packageshopper.PackageShopper();
  // The controller receives the events of the module, which is how messages reach `screen.events`.
  module.$on({ '*': { fn: screen.controller.onSubModuleEvent, scope: screen.controller } });
  // Requests are only recorded here. Nothing comes back until the test calls `respond` or `fail`,
  // so it can act while a booking is still pending.
  screen.controller.submitJsonRequest = (action, input, callback) => {
    const respond = (model?: object): unknown => module.$callback(callback as never, { response: { model } });
    // A failed request has no response at all, unlike `respond()` without a model, where a
    // response arrives but is empty.
    const fail = (): unknown => module.$callback(callback as never, { error: true, response: null });
    requests.push({ action, input, respond, fail });
  };
  module.init({ data: { i18n: labels } as never }, () => {});
  // The wrapper and the controller must both refer to this module, or one of them would keep
  // working with the module of an earlier test.
  screen.wrapper.packageShopper = module.$publicInterface() as never;
  screen.controller.packageShopper = screen.wrapper.packageShopper;
  // An offer costs 100 plus its index, so a total reveals which offers are selected: 2, 1 and 1
  // give 102 + 101 + 101 = 304. Only cars come without purchase conditions.
  const described = products.map(({ type, offers, currency = 'USD' }, index) => ({
    ...{ index, type, driver: index === 0, label: type },
    recommendations: offers.map((offer) => ({
      ...{ type, index: offer, subIndex: null, dangerousGoods: false, purchaseConditionsAvailable: type !== 'CAR' },
      price: { amount: `${100 + offer}.00`, currency: { code: currency, name: currency } },
    })),
  }));
  module.submitSearchRequest({} as never);
  // Taking the search off the list leaves `requests` empty, so the tests can count bookings from
  // zero. The selected offers are copies, separate from the offers in the lists.
  requests.pop()?.respond({
    ...{ pageTicket: 'T5', defaultCurrency: dollars, products: described, messages },
    packages: packages.map((recos) => ({ recos })),
    selection: {
      ...{ price: null, dangerousGoods: false, conditionsCheck: false },
      products: described.map(({ index, type, recommendations }) => ({
        ...{ index, type },
        recommendation: structuredClone(recommendations[0]),
      })),
    },
  });
  return module.getDataPackage().avail as PackageAvailability;
}

/**
 * Removed products are included, because they stay in the selection and are only marked.
 */
const getSelectedOffers = ({ selection }: PackageAvailability): unknown[] =>
  selection.products.map(({ recommendation }) => recommendation?.index);

const trip: Product[] = [
  { type: 'AIR', offers: [1, 2, 10] },
  { type: 'HOTEL', offers: [1, 2] },
  { type: 'CAR', offers: [1, 2] },
];

/** Selects another offer for a product of the package. */
function selectOffer({ selection }: PackageAvailability, position: number, index: number): void {
  // `position` serves both as the place in the selection and as the index of the product. The two
  // agree because `loadPackages` numbers the products in their order.
  const { packageShopper } = screen.wrapper;
  const offer = packageShopper.getRecommendation(position, index) as PackageRecommendation;
  packageShopper.selectProductAlternative(selection.products[position], offer);
}

test('the first product can be changed to any of its offers, the others only to offers that match the package', () => {
  // Flight 2, hotel 1 and car 1 are selected. Hotels 1 and 2 both occur with flight 2 and car 1,
  // but flight 2 and hotel 1 occur only with car 1. The flight offers all its indexes, sorted as
  // numbers, since sorting them as text would put 10 before 2.
  const avail = loadPackages(
    [{ type: 'AIR', offers: [2, 10, 1] }, ...trip.slice(1)],
    [
      [2, 2, 1],
      [2, 1, 1],
      [10, 2, 2],
    ],
  );
  const list = (product: SelectedProduct): number[] =>
    screen.wrapper.packageShopper.getProductAlternatives(product).recommendationsIndexes;
  expect(avail.selection.products.map(list)).toEqual([[1, 2, 10], [1, 2], [1]]);
});

// Each row starts with 1, 1, 1 and changes the flight to 2. In the second row, 2, 1, 1 doesn't
// exist. The package 2, 2, 2 comes first but keeps neither the hotel nor the car, so 2, 2, 1 wins
// because it keeps the car. A message appears only if another product had to change. In the last
// row no package has flight 2, so there is nothing to adapt to.
test.each([
  [
    'stay the same if possible',
    [
      [2, 2, 1],
      [2, 1, 1],
    ],
    [2, 1, 1],
    0,
  ],
  [
    'keep at least one of their offers',
    [
      [2, 2, 2],
      [2, 2, 1],
      [2, 1, 2],
    ],
    [2, 2, 1],
    1,
  ],
  ['otherwise change to the first available package', [[2, 2, 2]], [2, 2, 2], 1],
  ['stay the same if no package contains the flight', [[1, 1, 1]], [2, 1, 1], 0],
])('after a change of the flight, the other products %s', (_rule, packages, chosen, messages) => {
  const avail = loadPackages(trip, packages);
  // The conditions are accepted beforehand to show that changing an offer withdraws this, as the
  // acceptance was given for the previous offers.
  avail.selection.conditionsCheck = true;
  selectOffer(avail, 0, 2);
  expect(getSelectedOffers(avail)).toEqual(chosen);
  expect(avail.messages).toHaveLength(messages);
  const total = chosen.reduce((sum, index) => sum + 100 + index, 0);
  expect(avail.selection).toMatchObject({
    conditionsCheck: false,
    price: { amount: total, currency: { code: 'USD' } },
  });
});

test('a removed product also adapts to a new flight, and returns with its previous offer only if that is possible', () => {
  const avail = loadPackages(trip, [
    [1, 1, 1],
    [2, 2, 1],
    [2, 2, 2],
  ]);
  const { packageShopper } = screen.wrapper;
  const [, hotel] = avail.selection.products;
  packageShopper.removeProduct(hotel);
  // Only the flight and the car are counted: 101 + 101.
  expect(avail.selection.price?.amount).toBe(202);
  selectOffer(avail, 0, 2);
  // Hotel 1 isn't available with flight 2, so the hotel changes to 2 even while it is removed.
  // Otherwise, restoring it would bring back a combination that can't be booked.
  expect(hotel).toMatchObject({ removed: true, recommendation: { index: 2 } });
  packageShopper.restoreProduct(hotel);
  expect(hotel).toMatchObject({ removed: false, recommendation: { index: 2 } });
  expect(avail.selection.price?.amount).toBe(305);
});

test("there is no total for prices in two currencies, and an empty package can't be booked", () => {
  const avail = loadPackages([trip[0], { ...trip[1], currency: 'EUR' }], [[1, 1]]);
  const [flight, hotel] = avail.selection.products;
  const { packageShopper } = screen.wrapper;
  // The only package has flight 1, so the hotel can't be adapted and keeps its offer for 101 EUR.
  selectOffer(avail, 0, 2);
  expect(avail.selection.price).toBeNull();
  packageShopper.removeProduct(flight);
  expect(avail.selection.price).toMatchObject({ amount: 101, currency: { code: 'EUR' } });
  packageShopper.removeProduct(hotel);
  // With no product left there is no price to take a currency from, so the total of 0 uses the
  // default currency of the search response.
  expect(avail.selection).toMatchObject({ price: { amount: 0, currency: dollars }, bookDisabled: true });
  // With the conditions accepted, the empty package remains as the only reason to refuse the
  // booking.
  avail.selection.conditionsCheck = true;
  packageShopper.requestBook();
  expect(requests).toEqual([]);
});

test('a package can be booked without accepting its conditions while only the car is left', () => {
  const avail = loadPackages(trip, [[1, 1, 1]]);
  const [flight, hotel] = avail.selection.products;
  const { packageShopper } = screen.wrapper;
  // `splice(0)` counts the requests and removes them, so every attempt is counted on its own.
  const tryToBook = (): number => {
    packageShopper.requestBook();
    return requests.splice(0).length;
  };
  packageShopper.removeProduct(flight);
  expect(tryToBook()).toBe(0);
  packageShopper.removeProduct(hotel);
  // The car has no purchase conditions, so they count as accepted once it is alone. This must not
  // outlast the state: when the flight returns, the traveller has to accept its conditions.
  expect(avail.selection.conditionsCheck).toBe(true);
  packageShopper.restoreProduct(flight);
  expect(avail.selection.conditionsCheck).toBe(false);
  expect(tryToBook()).toBe(0);
  packageShopper.removeProduct(flight);
  expect(tryToBook()).toBe(1);
});

test('restoring a hotel revokes the automatic acceptance for a package with only a car', () => {
  const avail = loadPackages(trip, [[1, 1, 1]]);
  const [flight, hotel] = avail.selection.products;
  // Even a hotel without purchase conditions ends the automatic acceptance when it returns, so the
  // rule depends on which products are left and not on this flag.
  Object.assign(hotel.recommendation ?? {}, { purchaseConditionsAvailable: false });
  const { packageShopper } = screen.wrapper;
  packageShopper.removeProduct(flight);
  packageShopper.removeProduct(hotel);
  packageShopper.restoreProduct(hotel);
  packageShopper.requestBook();
  expect([avail.selection.conditionsCheck, requests]).toEqual([false, []]);
});

const createMessage = (localizedMessage: string, code: string, type: string, subMessages: object[] = []) => ({
  ...{ localizedMessage, code, type, subMessages },
});
const inside = { localizedMessage: 'Sold out', code: '7' };

// Errors take precedence over warnings. The sub-messages of an error are shown in its place and
// take over its type, but if they have no code, the error itself is shown. A response with
// `resultEvent` set to `error` shows the general text from the labels instead of the site's own
// message.
test.each<[string, object | undefined, ShownEvent | null]>([
  [
    'a warning',
    { messages: [createMessage('Late', '1', 'W')] },
    { name: 'warning.display', messages: [{ localizedMessage: 'Late', code: '1', type: 'W' }] },
  ],
  [
    'an error together with a warning',
    { messages: [createMessage('Late', '1', 'W'), createMessage('No', '2', 'E', [inside])] },
    { name: 'error.display', messages: [{ ...inside, type: 'E' }] },
  ],
  [
    'an error whose sub-message has no code',
    { messages: [createMessage('No', '2', 'E', [{ ...inside, code: '' }])] },
    { name: 'error.display', messages: [{ localizedMessage: 'No', code: '2', type: 'E' }] },
  ],
  [
    'a failed booking',
    { resultEvent: 'error', messages: [createMessage('No', '2', 'E')] },
    { name: 'error.display', messages: [{ localizedMessage: 'Not booked', code: 'xxx', type: 'E' }] },
  ],
  [
    'a refused request',
    { errors: [createMessage('Closed', '9', 'E')] },
    { name: 'error.display', messages: [{ localizedMessage: 'Closed', code: '9', type: 'E' }] },
  ],
])('%s ends the booking with a message, and the traveller can try again', (_kind, model, shown) => {
  const avail = loadPackages(trip, [[1, 1, 1]]);
  avail.selection.conditionsCheck = true;
  // Pages opened by the search are forgotten here, so the later check sees only what the booking
  // opens.
  screen.opened.length = 0;
  screen.wrapper.packageShopper.requestBook();
  requests.pop()?.respond(model);
  expect(screen.events.slice(-1)).toEqual([shown]);
  expect(screen.opened).toEqual([]);
  // A booking that was clearly refused must not leave the module locked, so a second attempt sends
  // a request again.
  screen.wrapper.packageShopper.requestBook();
  expect(requests.splice(0)).toHaveLength(1);
});

test('if a package may have been booked, the traveller returns to the search and is asked to check the trip list', () => {
  const avail = loadPackages(trip, [[1, 1, 1]]);
  avail.selection.conditionsCheck = true;
  // The mock records the page that would be loaded without leaving the current one.
  const load = vi.spyOn(kormex.appCtrl, 'load').mockReturnValue();
  screen.wrapper.packageShopper.requestBook();
  // The response lists a trip without a locator, which neither confirms nor rules out a booking.
  // The messages of the site come first, followed by the hint to check the trip list.
  requests.pop()?.respond({ pnrList: [{ recLoc: null, status: '' }], messages: [createMessage('Late', '1', 'W')] });
  const { notConfirmed } = screen.controller.getResourceSet().res.tripFinish.label;
  const messages = ['Late', notConfirmed].map((localizedMessage) => expect.objectContaining({ localizedMessage }));
  expect(load.mock.calls).toEqual([[expect.stringContaining('search'), messages]]);
});

test("a booked package is confirmed with all messages of the booking site, and isn't booked again", () => {
  const avail = loadPackages(trip, [[1, 1, 1]]);
  avail.selection.conditionsCheck = true;
  const load = vi.spyOn(kormex.appCtrl, 'load').mockReturnValue();
  screen.wrapper.packageShopper.requestBook();
  const messages = [createMessage('Late', '1', 'W')];
  // A locator means that the package is booked, whatever else the response contains. The error
  // about the mail is therefore shown on the confirmation page, before the warning, and doesn't
  // count as a failure.
  requests.pop()?.respond({ recordLocatorList: ['QX7PLM'], messages, errors: [createMessage('No mail', '9', 'E')] });
  const shown = ['No mail', 'Late'].map((localizedMessage) => expect.objectContaining({ localizedMessage }));
  expect(load.mock.calls).toEqual([['kormex/tripConfirmation', shown, true]]);
  screen.wrapper.packageShopper.requestBook();
  expect(requests).toEqual([]);
});

test('a warning that is sent with the packages is shown on their page', () => {
  // The page is loaded while `loadPackages` answers the search, so the spy has to be in place
  // before that call.
  const load = vi.spyOn(kormex.appCtrl, 'load').mockReturnValue();
  loadPackages(trip, [[1, 1, 1]], [createMessage('Late', '1', 'W')]);
  expect(load.mock.calls).toEqual([['kormex/packageshopper', [{ localizedMessage: 'Late', code: '1', type: 'W' }]]]);
});

// A message without a type has to be shown too, since it may be all that explains the empty
// result.
test.each(['I', null])('if no package is found, a message of the type %s explains why', (type) => {
  loadPackages(trip, [[1, 1, 1]]);
  screen.wrapper.packageShopper.submitSearchRequest({} as never);
  const messages = [{ ...createMessage('No hotel has a room', '5', 'I'), type }];
  requests.pop()?.respond({ messages });
  const shown = [expect.objectContaining({ localizedMessage: 'No hotel has a room' })];
  expect(screen.events.at(-1)).toEqual({ name: 'warning.display', messages: shown });
});

test('if the response to a booking is lost, the traveller is asked to check the trip list before a different request is sent', () => {
  const avail = loadPackages(trip, [[1, 1, 1]]);
  avail.selection.conditionsCheck = true;
  const { notConfirmed } = screen.controller.getResourceSet().res.tripFinish.label;
  const hint = { name: 'error.display', messages: [{ localizedMessage: notConfirmed }] };
  const book = (): void => screen.wrapper.packageShopper.requestBook();
  const sent: unknown[] = [];
  // Repeating exactly the same request after a lost response needs no extra confirmation, so both
  // attempts are sent and their inputs are compared below.
  for (const _time of [1, 2]) {
    book();
    const request = requests.pop();
    sent.push(request?.input);
    request?.fail();
    expect(screen.events.at(-1)).toMatchObject(hint);
  }
  expect(sent[1]).toEqual(sent[0]);

  // Loading the short rules of the flight, for example, results in a new page ticket and therefore in a different
  // request.
  screen.controller.setPageTicket('newer');
  screen.events.length = 0;
  // The new ticket makes this a different request while the outcome of the last one is unknown.
  // The first tap only shows the hint, and the second one sends the request.
  book();
  expect(requests).toEqual([]);
  expect(screen.events.at(-1)).toMatchObject(hint);
  book();
  const last = requests.pop();
  expect(last?.input).toMatchObject({ pageTicket: 'newer' });

  // The message that the session has expired doesn't say whether the package was booked.
  last?.fail();
  vi.spyOn(kormex.appCtrl, 'load').mockReturnValue();
  book();
  requests.pop()?.respond({ errors: [createMessage('Ended', '3001', 'E')] });
  // An expired session leads away from the page, so the hint has to be kept among the warnings
  // that are shown afterwards.
  expect(JSON.stringify(kormex.appCtrl.getPreviousWarnings())).toContain(notConfirmed);
});

test('a booking or a request for conditions renews a session that has expired', () => {
  const avail = loadPackages(trip, [[1, 1, 1]]);
  avail.selection.conditionsCheck = true;
  // The renewal is replaced by a spy, so that it can be counted without starting a new login.
  const renew = vi.spyOn(screen.controller, 'sessionExpired').mockReturnValue();
  const onLoaded = vi.fn();
  const { packageShopper } = screen.wrapper;
  const [, hotel, car] = avail.selection.products;
  packageShopper.requestBook();
  packageShopper.getHotelConditions(hotel, onLoaded);
  packageShopper.getCarRecommendationTerms(car.recommendation as never, onLoaded);
  const questions = requests.splice(0);
  for (const { respond } of questions) respond({ errors: [createMessage('Ended', '3001', 'E')] });
  // All three requests reach the renewal, and neither callback for conditions runs, because there
  // is nothing to show yet.
  expect([questions.length, renew.mock.calls.length, onLoaded.mock.calls.length]).toEqual([3, 3, 0]);
  expect(screen.events.map(({ name }) => name)).not.toContain('error.display');
});

test('two taps book a package once, and a third tap shows its confirmation again', async () => {
  await searchPackage(screen);
  expect(screen.opened).toEqual(['kormex/packageshopper']);
  const { packageShopper } = screen.wrapper;
  const { selection } = packageShopper.getDataPackage().avail as PackageAvailability;
  selection.conditionsCheck = true;
  // The site may already have trips, so only the difference is compared.
  const before = screen.site.trips.length;
  packageShopper.requestBook();
  // This tap comes before the site has answered and must be ignored. The one after the wait finds
  // a finished booking and opens the confirmation a second time without another trip.
  packageShopper.requestBook();
  await screen.waitForSite();
  packageShopper.requestBook();
  await screen.waitForSite();
  expect(screen.site.trips.length - before).toBe(1);
  expect(screen.opened.slice(1)).toEqual(['kormex/tripConfirmation', 'kormex/tripConfirmation']);
  expect(screen.wrapper.getConfirmationData()).toMatchObject({ firstName: 'Daniel', amount: selection.price?.amount });
});

test('stores the loaded terms of a car and conditions of a hotel in their offers', async () => {
  await searchPackage(screen);
  const { packageShopper } = screen.wrapper;
  const { selection } = packageShopper.getDataPackage().avail as PackageAvailability;
  const [, hotel, car] = selection.products;
  let calls = 0;
  packageShopper.getHotelConditions(hotel, () => calls++);
  packageShopper.getCarRecommendationTerms(car.recommendation as never, () => calls++);
  await screen.waitForSite();
  expect(calls).toBe(2);
  // The conditions have to arrive in the hotel's offer within the list, as found by its index, and
  // not just in the selection. For the car, the offer that was passed in receives the terms.
  const storedOffer = packageShopper.getRecommendation(1, hotel.recommendation?.index ?? 0);
  expect(storedOffer).toMatchObject({ conditionsResult: { conditions: { sections: [{}] } } });
  expect(car.recommendation).toMatchObject({ termsResult: { terms: {} } });
});

test('after a traveller without packages, the next one can search for packages in their own language', async () => {
  await screen.logInAs('JMOREAU');
  // This traveller has no packages, so the module doesn't exist until it is needed for another
  // one.
  expect(screen.wrapper.packageShopper).toBeUndefined();
  await searchPackage(screen);
  expect(screen.opened).toEqual(['kormex/packageshopper']);
  const { i18n } = screen.wrapper.packageShopper.getDataPackage();
  // The title is overwritten to imitate texts in another language. The next login has to load the
  // texts again, or this title would still be there.
  i18n.packageSearchPageTitle = 'Recherche';
  await screen.logInAs('DOKAFOR');
  expect(screen.wrapper.packageShopper.getDataPackage().i18n.packageSearchPageTitle).toBe('Search');
});

test("the next traveller doesn't see the package of the previous one", async () => {
  await searchPackage(screen);
  // The reference is taken before the login on purpose: the old object itself must lose its search
  // results and keep only the configuration and the texts.
  const { packageShopper } = screen.wrapper;
  await screen.logInAs('AWHITFIELD');
  expect(Object.keys(packageShopper.getDataPackage()).sort()).toEqual(['config', 'i18n']);
});
