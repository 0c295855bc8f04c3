/*
 * Tests the way from a trip plan through the checkout form to the confirmation, with the detours
 * for card fees, low-cost fares, trips without a hotel and projects. After the login on the sample
 * booking site, the HTTP client is replaced by one that records each request and answers it from
 * `responses`. An answer arrives before the call that sent the request returns, so the
 * expectations can follow directly. An action without an answer stays pending until the test calls
 * `respondToLastRequest`, which is how lost and late responses are simulated. Tests steer the flow
 * by changing `responses` between two steps.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { ConfirmedCheckOut } from '#kormex/records/booking/CheckOutData';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import type { CheckoutResponse } from '#kormex/records/booking/ConfirmationData';
import type { TripFinishResponse } from '#kormex/records/booking/TripFinishModel';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import { expectErrors } from '#test/errors';
import { createTestScreen } from '#test/modules/kormex/screen';

/**
 * Must stay above the `beforeEach` below: this call registers hooks that create a new controller
 * and connect it to the sample site, and the login depends on both.
 */
const screen = createTestScreen();

/** The requests that the booking site has received since the login. */
const sentRequests: { action: string; input: Partial<CheckoutRequest> }[] = [];
/** The response to each action. A request stays pending if its action has no entry. */
let responses: Record<string, object | undefined>;
/** Responds to the last request, if it is still pending. */
let respondToLastRequest: (response: object) => void;

const offer: TripFinishResponse = { pageTicket: 'T1', list_air_mod: ['ETCKT'], rail_mop: [{ code: 'X', name: 'X' }] };
const booked = { rec_loc: 'QX7PLM', pnr: { recLoc: 'QX7PLM' }, pageTicket: 'T9' } as CheckoutResponse;

const number = '4111111111111111';
/**
 * Builds a new object for each call, so that a test can compare a submitted form with an untouched
 * one. The card 5500 is in `hotelListMOP`, and has to reach the entry of `hotelList` with the same
 * value, GUAR_HOTEL_1.
 */
const form = (tripName = 'Lisbon'): ConfirmedCheckOut =>
  ({
    tripName,
    airMOP: 'AIR_1',
    otherCreditCard: { CCNumber: number },
    frequentFlyerAssociationList: [undefined, 'AF|1|KL'],
    hotelList: [{ value: 'GUAR_HOTEL_1', type: 'CC' }],
    hotelListMOP: [{ value: 'GUAR_HOTEL_1', type: 'CC', isVisible: false, otherCC: { CCNumber: '5500' } }],
  }) as unknown as ConfirmedCheckOut;

const listActions = (): string[] => sentRequests.map(({ action }) => action);
/** Replaces the method that opens pages. The spy records each page with its messages. */
const spyOnPages = () => vi.spyOn(kormex.appCtrl, 'load').mockReturnValue();

/**
 * Collects the texts of all error events since the login, not just those of the last step.
 */
const readMessages = (): string[] =>
  screen.events.flatMap((event) => {
    const { name, messages } = event as { name: string; messages?: { localizedMessage: string }[] };
    return name === 'error.display' ? (messages ?? []).map(({ localizedMessage }) => localizedMessage) : [];
  });

/**
 * Puts the trip directly into the controller's data instead of searching for it. The fields
 * override the defaults, so `webfare: true` gives the trip that the low-cost tests need.
 */
const planFlight = (fields: object = {}): void => {
  const boundItineraryList = [{ productType: 'AIR', webfare: false, ticketLessAccess: false, ...fields }];
  screen.controller.data.summaryDataModel = { boundTrips: [{ boundItineraryList, prices: [] }], json: {} } as never;
};

async function openCheckoutForm(parameters: SiteParameters = {}): Promise<void> {
  // Lays the parameters over those that the wrapper currently returns, so a test names only the
  // ones it changes.
  screen.wrapper.setMockedSiteParameters({ ...screen.wrapper.getSiteParameters(), ...parameters });
  screen.wrapper.bookingEntryPoint('tripFinish');
  await screen.waitForSite();
}

beforeEach(async () => {
  // The login has to come first, since the sample site answers it. The replacement of
  // `nativeHttpRequest` below cuts that connection.
  await screen.logInAs('AWHITFIELD');
  responses = { tripFinish: offer, checkout: booked };
  sentRequests.length = 0;
  const post = ({ action }: { action: string }, input: object, receive: (response: object) => void): void => {
    sentRequests.push({ action, input });
    const session = { id: 'S2' };
    const { pageTicket } = input as { pageTicket?: string };
    // The answer repeats the page ticket of its request unless the model brings its own: a
    // checkout sent with T1 and answered with an error keeps T1, and `booked` changes it to T9. A
    // null model stays null and stands for a lost response. The clone prevents the application
    // from changing the constants of this file through an answer.
    respondToLastRequest = (model) =>
      receive({ frameworkInfo: { session }, data: { model: model && structuredClone({ pageTicket, ...model }) } });
    const response = responses[action];
    // The variable is set before the answer is given, because the answer may trigger another
    // request right away. It then belongs to that later request.
    if (response) respondToLastRequest(response);
  };
  Object.assign(globalThis.plugins ?? {}, { nativeHttpRequest: { post } });
  planFlight();
});

test('the trip plan leads to the checkout form, and the form to the confirmation', async () => {
  responses.tripFinish = { ...offer, selected_air_mod: '', selected_rail_mop: '' };
  await openCheckoutForm();
  const products = { isAir: true, isLowCost: false, isRail: false, isHotel: false };
  expect(sentRequests).toMatchObject([{ action: 'tripFinish', input: { tripType: products } }]);
  expect(screen.opened).toEqual(['kormex/tripFinish']);
  const { bookingCtrl } = screen.wrapper;
  // The answer above selects nothing, so the controller has to preselect an entry from each list:
  // ETCKT and X.
  expect(bookingCtrl.getData()).toMatchObject({
    selected_air_mod: 'ETCKT',
    selected_rail_mop: 'X',
    tripType: products,
  });

  const input = form();
  screen.wrapper.bookingEntryPoint('checkout', input);
  // The card from `hotelListMOP` has moved into the hotel entry, and the list itself is sent as
  // null. The missing first frequent flyer entry is sent as null too, which keeps the second one
  // in its position.
  expect(sentRequests[1]).toMatchObject({
    action: 'checkout',
    input: {
      pageTicket: 'T1',
      hotelListMOP: null,
      hotelList: [{ value: 'GUAR_HOTEL_1', otherCC: { CCNumber: '5500' } }],
      frequentFlyerAssociationList: [null, 'AF|1|KL'],
    },
  });
  // The conversion for the request must work on a copy, since the page still owns the form.
  expect(input).toEqual(form());
  expect(screen.opened).toEqual(['kormex/tripFinish', 'kormex/tripConfirmation']);
  expect(screen.wrapper.getConfirmationData()).toMatchObject({ rec_loc: 'QX7PLM' });
  expect(screen.wrapper.getPageTicket()).toBe('T9');
});

test('requests the checkout form with a new page ticket after a response was lost', async () => {
  screen.wrapper.setPageTicket('T7');
  // There is no entry for `tripFinish` yet, so the first request stays pending until the null
  // below marks it as lost.
  responses = { getPnrsList: { pageTicket: 'T8', pnrsList: [] } };
  await openCheckoutForm();
  respondToLastRequest(null as never);
  responses.tripFinish = offer;
  await openCheckoutForm();
  // After the lost response, the ticket T7 is not used again. The trip list is requested without a
  // ticket, its response brings T8, and the second attempt uses that.
  expect(sentRequests.map(({ action, input }) => [action, input.pageTicket])).toEqual([
    ['tripFinish', 'T7'],
    ['getPnrsList', undefined],
    ['tripFinish', 'T8'],
  ]);
  expect(screen.opened).toEqual(['kormex/tripFinish']);
});

test('a booking whose response was lost can only be repeated unchanged, and any other booking needs a new form', async () => {
  const book = (tripName?: string): void => screen.wrapper.bookingEntryPoint('checkout', form(tripName));
  responses = { tripFinish: offer, getPnrsList: { pageTicket: 'T8', pnrsList: [] } };
  await openCheckoutForm();
  sentRequests.length = 0;
  // The second Lisbon booking equals the first, so it is sent again with the same ticket, T1.
  // Porto differs from the booking whose outcome is open, so nothing is sent and the summary
  // opens. The null of that third round goes to the second request once more.
  for (const tripName of ['Lisbon', 'Lisbon', 'Porto']) {
    book(tripName);
    respondToLastRequest(null as never);
  }
  expect(sentRequests.map(({ action, input }) => [action, input.pageTicket])).toEqual([
    ['checkout', 'T1'],
    ['checkout', 'T1'],
  ]);
  expect(screen.opened.at(-1)).toBe('kormex/summary');
  // A new form lifts the restriction, and the next booking is sent again.
  await openCheckoutForm();
  book();
  respondToLastRequest(null as never);
  // After a lost response, the steps before the booking need a new form, too.
  screen.wrapper.bookingEntryPoint('bookingdetails', form());
  expect([listActions().at(-1), screen.opened.at(-1)]).toEqual(['checkout', 'kormex/summary']);
  await openCheckoutForm();
  book();
  respondToLastRequest(null as never);
  // The error that the session has expired doesn't show whether the trip was booked.
  spyOnPages();
  book();
  respondToLastRequest({ errors: [{ code: '3001', localizedMessage: 'Over' }] });
  // The first attempt may have succeeded, so the warning about it must survive the expiry of the
  // session. It is kept for the next page.
  expect(JSON.stringify(kormex.appCtrl.getPreviousWarnings())).toContain('has not confirmed your trip');
});

test('books only once after two quick taps, and ignores a response that arrives after the logout', async () => {
  await openCheckoutForm();
  // Keeps the first checkout pending, so that the second tap happens while the booking is still on
  // its way.
  responses.checkout = undefined;
  screen.wrapper.bookingEntryPoint('checkout', form());
  screen.wrapper.bookingEntryPoint('checkout', form());
  expect(listActions()).toEqual(['tripFinish', 'checkout']);
  // Clears the data as a logout does. The confirmation that arrives afterwards must not open a
  // page for a traveller who has left.
  screen.wrapper.cleanDataModel();
  respondToLastRequest(booked);
  expect(screen.opened).toEqual(['kormex/tripFinish']);
});

test.each([
  ['an error', { errors: [{ code: '1', localizedMessage: 'Sold out' }] }, 'Sold out'],
  ['a warning without a booking', { warnings: [{ code: '1', localizedMessage: 'Not yet' }] }, 'Not yet'],
  ['a remark sent as an error', { errors: [{ code: '2223', localizedMessage: 'New price' }] }, 'New price'],
  ['nothing', null, expect.stringContaining('has not confirmed your trip')],
  ['an empty object', {}, expect.stringContaining('has not confirmed your trip')],
])('after a checkout that returns %s, shows a message and allows another attempt', async (_answer, model, text) => {
  await openCheckoutForm();
  responses.checkout = undefined;
  screen.wrapper.bookingEntryPoint('checkout', form());
  // This matches just the case with the empty object, which the application also reports as an
  // error. For null, no such report is expected.
  if (model && Object.keys(model).length === 0) expectErrors('unexpected structure');
  respondToLastRequest(model as object);
  expect(readMessages()).toEqual([text]);
  // The form stays open in all these cases, so it is told by an event to clear its data, and no
  // page is opened.
  expect(screen.events.map(({ name }) => name)).toContain('tripFinish.clearData');
  expect(screen.opened).toEqual(['kormex/tripFinish']);
  responses.checkout = booked;
  // The form is the same as before. That matters in the cases without a usable answer, where a
  // changed booking would be refused.
  screen.wrapper.bookingEntryPoint('checkout', form());
  expect(listActions()).toEqual(['tripFinish', 'checkout', 'checkout']);
  expect(screen.opened).toEqual(['kormex/tripFinish', 'kormex/tripConfirmation']);
});

const error = { code: '1', localizedMessage: 'No seat' };
const warning = { code: '2', localizedMessage: 'No mail' };
const info = { code: '3', localizedMessage: 'You have a trip on these days already. Confirm again' };

// One sign of success is enough: the record locator in either place, or a status in its stead.
// Errors beside it are passed on as messages and don't turn the booking into a failure.
test.each([
  ['errors and warnings', { errors: [error], warnings: [warning] }, [error, warning]],
  ['a record locator alone', { pnr: null, pnrList: null }, []],
  ['a status instead of a record locator', { rec_loc: null, tripStatus: { code: 'A', name: 'Waits' }, pnr: {} }, []],
])('confirms a booking whose response has %s, and does not send it again', async (_answer, changes, messages) => {
  await openCheckoutForm();
  const load = spyOnPages();
  responses.checkout = { ...booked, ...changes };
  // The second round must not send anything, as the trip is booked by then. The action list below
  // therefore holds a single checkout.
  for (let times = 0; times < 2; times++) screen.wrapper.bookingEntryPoint('checkout', form());
  expect(load.mock.calls[0]).toEqual(['kormex/tripConfirmation', messages, true]);
  expect(listActions()).toEqual(['tripFinish', 'checkout']);
});

test.each([
  ['an error and a warning', { errors: [error], warnings: [warning] }, [error, warning]],
  ['a notice', { infos: [info] }, [info]],
])(
  'shows all messages of a checkout that returns %s, and uses the new page ticket for the next one',
  async (_answer, model, texts) => {
    await openCheckoutForm();
    // T4 replaces the T1 that the answer would otherwise repeat. The failed checkout has used up
    // T1, and the second attempt has to carry the new ticket.
    responses.checkout = { ...model, pageTicket: 'T4' };
    screen.wrapper.bookingEntryPoint('checkout', form());
    expect(readMessages()).toEqual(texts.map(({ localizedMessage }) => localizedMessage));
    screen.wrapper.bookingEntryPoint('checkout', form());
    expect(sentRequests.at(-1)?.input.pageTicket).toBe('T4');
  },
);

test.each([
  ['a warning', { warnings: [warning] }, ['No mail']],
  ['an inconclusive status', { tripStatus: null, pnr: { status: 'On hold' } }, []],
])(
  'after a response with %s but no record locator, closes the form and warns that the trip may be booked',
  async (_answer, model, texts) => {
    await openCheckoutForm();
    const load = spyOnPages();
    // The order of the spreads matters: both locators are removed first, then the case adds its
    // own fields. In the second case, `pnr` is replaced as a whole and holds nothing but the
    // status "On hold".
    responses.checkout = { ...booked, rec_loc: null, pnr: { recLoc: null }, ...model };
    screen.wrapper.bookingEntryPoint('checkout', form());
    const [pageId, messages] = load.mock.lastCall ?? [];
    expect(pageId).toBe('kormex/summary');
    const shownTexts = messages?.map(({ localizedMessage }) => localizedMessage);
    // The messages of the site come first, and the warning about the open outcome is added at the
    // end.
    expect(shownTexts).toEqual([...texts, expect.stringContaining('has not confirmed your trip')]);
  },
);

test('warns that a booked trip may have been changed if an error leaves the outcome open', async () => {
  await openCheckoutForm();
  // The trip counts as booked already. The same kind of answer, a record locator with an error,
  // confirms a new trip in an earlier test, but here it doesn't prove that the change was made.
  screen.controller.setSummaryToPnr(true);
  responses.checkout = { ...booked, errors: [error] };
  screen.wrapper.bookingEntryPoint('checkout', form());
  expect(readMessages()).toEqual(['No seat', expect.stringContaining('may have been made')]);
  expect(screen.opened).toEqual(['kormex/tripFinish']);
});

/**
 * Describes one booking of 100 EUR, with the fee fields that the case supplies.
 */
const createFeeResponse = (price: object, more: object = {}): object => ({
  pageTicket: 'T2',
  listOBFeesBookingDetails: [{ obFeeBookingPrice: { amount: 100, currency: { code: 'EUR' }, ...price } }],
  ...more,
});

describe('a card fee', () => {
  // In these cases the fee is requested, but there is nothing to confirm. The checkout follows
  // from within the answer, without another call by the test.
  test.each([
    ['is zero', createFeeResponse({ OBFeeAmount: '0', OBFeeAmountDecimal: '00' }), 'AIR_1'],
    ['does not apply to an invoice', createFeeResponse({ OBFeeAmount: '5' }), 'INV'],
    ['is missing from the response', { listOBFeesBookingDetails: [] }, 'AIR_1'],
  ])('%s, so the trip is booked without a question', async (_case, fees, airMOP) => {
    await openCheckoutForm({ SITE_OB_FEE_ACTIVATION: true });
    responses.checkoutOBFeesfare = fees;
    screen.wrapper.bookingEntryPoint('checkout', { ...form(), airMOP });
    expect(listActions()).toEqual(['tripFinish', 'checkoutOBFeesfare', 'checkout']);
  });

  // Whatever isn't plainly zero has to be confirmed, even if it can't be read as a number.
  // `Number('12,50')` and `Number('1 234')` are NaN, and NaN > 0 is false, so a simple comparison
  // would let these fees pass without a question.
  test.each([
    { OBFeeAmount: '12,50' },
    { OBFeeAmount: '5', OBFeeAmountDecimal: '' },
    { OBFeeAmount: '' },
    { OBFeeAmount: '1 234', OBFeeAmountDecimal: '00' },
    { OBFeeAmount: 0, OBFeeAmountDecimal: 'EUR 12' },
  ])('of %o must be confirmed', async (price) => {
    await openCheckoutForm({ SITE_OB_FEE_ACTIVATION: true });
    responses.checkoutOBFeesfare = createFeeResponse(price);
    screen.wrapper.bookingEntryPoint('checkout', form());
    expect(screen.opened.at(-1)).toBe('kormex/ObFeesDetails');
  });

  test('of the second booking must be confirmed, too', async () => {
    await openCheckoutForm({ SITE_OB_FEE_ACTIVATION: true });
    // The first booking costs nothing extra and the second costs 5, so looking at the first entry
    // alone would miss the fee.
    const prices = [0, 5].map((OBFeeAmount) => ({ amount: 100, OBFeeAmount, currency: { code: 'EUR' } }));
    const listOBFeesBookingDetails = prices.map((obFeeBookingPrice) => ({ obFeeBookingPrice }));
    responses.checkoutOBFeesfare = { pageTicket: 'T2', listOBFeesBookingDetails };
    screen.wrapper.bookingEntryPoint('checkout', form());
    expect(screen.opened.at(-1)).toBe('kormex/ObFeesDetails');
  });

  test('is confirmed before the booking, and does not affect the next trip', async () => {
    await openCheckoutForm({ SITE_OB_FEE_ACTIVATION: true });
    responses.checkoutOBFeesfare = createFeeResponse({ OBFeeAmount: '5' });
    screen.wrapper.bookingEntryPoint('checkout', form());
    expect(screen.opened.at(-1)).toBe('kormex/ObFeesDetails');
    const { bookingCtrl } = screen.wrapper;
    // Marks the kept request as confirmed, as the fee page would, and submits it again. With the
    // mark, the checkout is sent instead of another fee request, and it uses T2 from the fee
    // response.
    const kept = Object.assign(bookingCtrl.gettempData() as CheckoutRequest, { isObFeesFlowDone: true });
    screen.wrapper.bookingEntryPoint('checkout', kept);
    expect(sentRequests.at(-1)).toMatchObject({ action: 'checkout', input: { tripName: 'Lisbon', pageTicket: 'T2' } });
    // The kept request must be gone after the booking. Otherwise the Oslo trip below could be sent
    // with Lisbon's data or with its confirmation mark.
    expect(bookingCtrl.gettempData()).toBeNull();

    await openCheckoutForm({ SITE_OB_FEE_ACTIVATION: false });
    screen.wrapper.bookingEntryPoint('checkout', form('Oslo'));
    expect(sentRequests.at(-1)).toMatchObject({ action: 'checkout', input: { tripName: 'Oslo' } });
    expect(sentRequests.at(-1)?.input).not.toHaveProperty('isObFeesFlowDone');
  });
});

describe('a low-cost trip', () => {
  const accept = { pageTicket: 'T3', isLowCostSubmit: true } as const;

  // Brings each test to the page with the low-cost prices: the form has been submitted for Lisbon,
  // but no checkout has been sent.
  beforeEach(async () => {
    planFlight({ webfare: true });
    responses.checkoutWebfare = { pageTicket: 'T3', listWebfareBookingDetails: [], listGDSBookingDetails: [] };
    await openCheckoutForm();
    screen.wrapper.bookingEntryPoint('bookingdetails', form());
  });

  test('is booked only once, with the form for which the prices were requested', () => {
    expect(screen.opened.at(-1)).toBe('kormex/webBookingDetails');
    // `accept` holds no more than a ticket and a mark. The trip name and the hotel card in the
    // request come from the form that was kept when the prices were requested.
    screen.wrapper.bookingEntryPoint('checkout', accept);
    expect(sentRequests.at(-1)).toMatchObject({
      action: 'checkout',
      input: { tripName: 'Lisbon', pageTicket: 'T3', hotelList: [{ otherCC: { CCNumber: '5500' } }] },
    });
    // Once the trip is booked, going back to either step leads to the confirmation again. That
    // makes three openings of the page for one checkout request.
    screen.wrapper.bookingEntryPoint('checkout', accept);
    screen.wrapper.bookingEntryPoint('bookingdetails', form());
    expect(listActions()).toEqual(['tripFinish', 'checkoutWebfare', 'checkout']);
    expect(screen.opened.slice(-3)).toEqual(Array(3).fill('kormex/tripConfirmation'));
  });

  test('can be booked after a price change, which each step reports', async () => {
    // The code 2223 marks a remark rather than a failure: both steps open their page in spite of
    // it, and hand the message to that page.
    const errors = [{ code: '2223', localizedMessage: 'New price' }];
    for (const action of ['tripFinish', 'checkoutWebfare']) Object.assign(responses[action] as object, { errors });
    const load = spyOnPages();
    await openCheckoutForm();
    screen.wrapper.bookingEntryPoint('bookingdetails', form());
    expect(load.mock.calls).toEqual([
      ['kormex/tripFinish', errors, true],
      ['kormex/webBookingDetails', errors, true],
    ]);
    screen.wrapper.bookingEntryPoint('checkout', accept);
    expect(sentRequests.at(-1)).toMatchObject({ action: 'checkout', input: { tripName: 'Lisbon' } });
  });

  test('is not booked in place of the next trip after it has been abandoned', async () => {
    // The Lisbon form from the setup is still waiting for its checkout here. Opening the form for
    // another trip has to discard it, or the booking for Oslo would be sent as Lisbon.
    planFlight();
    await openCheckoutForm();
    screen.wrapper.bookingEntryPoint('checkout', form('Oslo'));
    expect(sentRequests.at(-1)).toMatchObject({ action: 'checkout', input: { tripName: 'Oslo' } });
  });

  test('can be booked at the same prices after a failed attempt', () => {
    responses.checkout = { errors: [{ code: '1', localizedMessage: 'Card refused' }] };
    // The refusal must not discard the kept form, because the second `accept` again contains no
    // trip data.
    screen.wrapper.bookingEntryPoint('checkout', accept);
    responses.checkout = booked;
    screen.wrapper.bookingEntryPoint('checkout', accept);
    expect(sentRequests.at(-1)?.input).toMatchObject({ tripName: 'Lisbon' });
    expect(screen.opened.at(-1)).toBe('kormex/tripConfirmation');
  });
});

describe('a trip without a hotel', () => {
  beforeEach(() => openCheckoutForm({ SITE_JUSTIFY_NOHOTEL: 'Y' }));
  const reasons = { justifications: [{ code: 'DAY', label: 'Back on the same day' }], freeTextMandatory: true };

  test('is booked immediately if the booking site offers no reasons', () => {
    // An answer without reasons leaves nothing to ask, so the checkout follows immediately and
    // notes that the step is complete.
    responses.noHotelJustification = {};
    screen.wrapper.bookingEntryPoint('checkout', form());
    expect(sentRequests.slice(1)).toMatchObject([
      { action: 'noHotelJustification', input: { justification: null } },
      { action: 'checkout', input: { noHoteljustificationComplete: true, hotelListMOP: null } },
    ]);
  });

  test('is booked without a question about the hotel if the caller skips it', () => {
    responses.checkoutWebfare = {};
    const { bookingCtrl } = screen.wrapper;
    // The second argument skips the question. It has to be passed to both methods, since each
    // would otherwise ask for the reasons on its own.
    bookingCtrl.checkoutWebBookingDetails(form(), true);
    bookingCtrl.checkout(form(), true);
    expect(listActions().slice(1)).toEqual(['checkoutWebfare', 'checkout']);
  });

  test.each([
    ['an error', { errors: [{ code: '1', localizedMessage: 'Sold out' }] }, 'Sold out'],
    ['a warning', { warnings: [{ code: '1', localizedMessage: 'Not yet' }] }, 'Not yet'],
  ])('opens the checkout form again if the booking returns %s', (_answer, model, localizedMessage) => {
    Object.assign(responses, { noHotelJustification: {}, checkout: model });
    // Pages aren't rendered in this file, so the test states which one is current. As the checkout
    // form isn't on the screen, the message is handed to the page that opens instead of being
    // shown in place.
    screen.wrapper.getCurrentLayout = () => 'kormex/justification';
    const load = spyOnPages();
    screen.wrapper.bookingEntryPoint('checkout', form());
    expect(load).toHaveBeenCalledExactlyOnceWith('kormex/tripFinish', [{ code: '1', localizedMessage }]);
  });

  test('opens only the login page if the session ends on the page of reasons', () => {
    Object.assign(responses, {
      noHotelJustification: {},
      checkout: { errors: [{ code: '3001', localizedMessage: '' }] },
    });
    screen.wrapper.getCurrentLayout = () => 'kormex/justification';
    const load = spyOnPages();
    screen.wrapper.bookingEntryPoint('checkout', form());
    // No earlier attempt was left without an answer, so the text can say that no new booking was
    // made. After a lost response, the warning about an unconfirmed trip takes its place.
    const localizedMessage =
      'Your session has expired, please start over.<br/>No new booking was made. Everything you have booked is in your trip list.';
    expect(load).toHaveBeenCalledExactlyOnceWith('kormex/login');
    expect(kormex.appCtrl.getPreviousWarnings()).toMatchObject([{ localizedMessage }]);
  });

  test('requires a reason, which is then part of the booking request', () => {
    responses.noHotelJustification = reasons;
    screen.wrapper.bookingEntryPoint('checkout', form());
    expect(screen.opened.at(-1)).toBe('kormex/justification');
    expect(screen.wrapper.getNoHotelJustifications()).toMatchObject(reasons);

    const justification = { code: 'DAY', text: 'Back by train' };
    // If the reason can't be saved, the booking must wait. The traveller can submit the same
    // reason again, and the checkout follows once it is accepted.
    responses.noHotelJustification = { errors: [{ code: '1', localizedMessage: 'Try again' }] };
    screen.wrapper.bookingCtrl.saveNoHotelJustification(justification.code, justification.text);
    expect(listActions()).not.toContain('checkout');
    responses.noHotelJustification = {};
    responses.checkout = { errors: [{ code: '1', localizedMessage: 'Sold out' }] };
    screen.wrapper.bookingCtrl.saveNoHotelJustification(justification.code, justification.text);
    expect(sentRequests.slice(-2)).toMatchObject([
      { action: 'noHotelJustification', input: { justification } },
      { action: 'checkout', input: { justification } },
    ]);
    // The reason outlives the booking that failed with "Sold out", and is part of the repeated
    // request. It is cleared after the trip has been booked.
    responses.checkout = booked;
    screen.wrapper.bookingEntryPoint('checkout', form());
    expect(sentRequests.at(-1)).toMatchObject({ action: 'checkout', input: { justification } });
    expect(screen.wrapper.getIsNoHotelJustification()).toBeNull();
  });
});

test('asks for a project before the checkout form if the booking site requires one and the trip has none yet', async () => {
  await openCheckoutForm({ SITE_ENABLE_PROJECT_CODE: 'NO_ACTIVITY' });
  expect(screen.opened).toEqual(['kormex/engagementCode']);
  // The answer to the project request has the structure of the one to `tripFinish`, since it leads
  // to the same form. The same preselection is therefore expected, with ETCKT as the result.
  responses.engagementCodesFlow = { ...offer, pageTicket: 'T2' };
  screen.wrapper.engagementCodesFlow({ projectCode: 'P100' });
  expect(sentRequests.at(-1)).toMatchObject({ input: { projectCode: 'P100', tripType: { isAir: true } } });
  expect(screen.opened.at(-1)).toBe('kormex/tripFinish');
  expect(screen.wrapper.bookingCtrl.getData()).toMatchObject({ selected_air_mod: 'ETCKT', tripType: { isAir: true } });

  // Now the trip is booked and its data lists one project, so the form opens without the question.
  Object.assign(screen.controller.data, { summaryToPnr: true });
  Object.assign(screen.wrapper.getSummaryData()?.json as object, { TRIP: { LIST_PROJECT: [{}] } });
  await openCheckoutForm();
  expect(screen.opened.at(-1)).toBe('kormex/tripFinish');
});

test('renews an expired session instead of sending the booking', async () => {
  await openCheckoutForm();
  // Pretends that the application went to sleep a day ago. The time is checked before the booking
  // is sent, so the checkout is missing from the requests and the renewal is called once.
  localStorage.setObject('sleepTimestamp', Date.now() - 86_400_000);
  const renew = vi.spyOn(screen.controller, 'sessionExpired').mockReturnValue();
  screen.wrapper.bookingEntryPoint('checkout', form());
  expect([listActions(), renew.mock.calls.length]).toEqual([['tripFinish'], 1]);
});
