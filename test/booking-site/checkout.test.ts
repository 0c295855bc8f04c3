/*
 * Takes trips through the checkout of a simulated booking site and checks both what the traveller
 * sees and what the site stores. The usual path is to log in, plan a trip, open the checkout form
 * and submit it, then to list or retrieve the result as a separate check. The form model carries
 * state from one step to the next, so a request is built from the model of the same client. Tables
 * drive the cases that differ only in scenario or input, and each test starts with a new site and
 * a fixed clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ResponseModel } from '#kormex/controller/server/responses';
import { isTaxIncluded } from '#kormex/js/trips/isTaxIncluded';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import type { GuaranteeCardDetails, OtherCard } from '#kormex/records/booking/PaymentInput';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import { checkCardExpiry } from '#site/checkout/cardChecks';
import {
  bookTrip,
  createCheckoutRequest,
  openCheckoutForm,
  planScenarioTrip,
  submitCheckout,
} from '#site/checkoutSteps';
import { type CheckoutScenario, checkoutScenarios } from '#site/data/checkoutScenarios';
import type { SiteClient } from '#site/SiteClient';
import { addHotelToPlan, createSearch, planTrip } from '#site/shopping';
import type { Site } from '#site/site';
import { createTestSite, logInTo, readCode } from './testSite';

/**
 * Replaced before each test. The helpers below read it when they are called, so they work only
 * inside a test or hook, not while the tables are being built.
 */
let site: Site;
// The clock is set before the site is created, so anything the site derives from the date sees the
// fixed day. Expected dates depend on it: the departure on 2027/03/10 is 30 days after 8 February
// 2027. Without fake timers, setSystemTime replaces only the date, and real timers keep running.
beforeEach(() => {
  vi.setSystemTime('2027-02-08T12:00:00Z');
  site = createTestSite();
});
// Also ends the mocked date, which would otherwise stay in force for whatever runs next.
afterEach(() => vi.useRealTimers());

const logIn = (loginName: string): SiteClient => logInTo(site, loginName);

/**
 * A response without a list counts as an empty one, so tests can compare lengths before and after
 * a booking without handling null.
 */
const listTrips = (client: SiteClient) => client.request('getPnrsList', { category: 'PLANNED' }).pnrsList ?? [];

const names = { firstName: 'Anna', lastName: 'Whitfield' };

// The null in each row checks that the trip has no part of the other kind, so a rail booking that
// also produced flights would fail. The const assertion keeps the search types as literals, which
// a plain string would not satisfy.
test.each([
  ['AIR', 'LHR', 'AMS', { numberOfAir: 2, trains: null }],
  ['RAIL', 'GBSPX', 'FRPNO', { numberOfRail: 2, airItineraries: null }],
] as const)('a trip by %s can be booked, listed and opened', (searchType, from, to, expected) => {
  const anna = logIn('AWHITFIELD');
  const search = createSearch(from, to, { searchType });
  const { rec_loc: recLoc, amount } = bookTrip(anna, search, { tripName: 'Dyke survey' });
  // The site may hold other trips for this traveller, so the new one is picked by its record
  // locator. If it isn't listed, the entry is undefined and the next check fails.
  const [entry] = listTrips(anna).filter(({ recordLocator }) => recordLocator === recLoc);
  expect(entry).toMatchObject({ tripName: 'Dyke survey', tripStatus: { name: 'Confirmed' } });
  expect(entry.itinerary.departureDate).toContain('2027/03/10');
  const trip = anna.request('retrieve', { recLoc: recLoc ?? '', ...names });
  // The total of the opened trip must equal the amount that the booking returned, which is
  // converted to a number for the comparison.
  expect(trip).toMatchObject({ ...expected, totalPrice: { totalAmount: Number(amount) } });
});

// A card that expires in 02/2027 is good through 28 February everywhere. The last time zone to
// reach 1 March is twelve hours behind UTC, and it does so at 12:00 UTC. So the card passes at
// 11:59 UTC on 1 March and is refused one minute later.
test('a card is valid until its last month has ended in every time zone', () => {
  const check = (): void => checkCardExpiry('2027', '02');
  vi.setSystemTime('2027-03-01T11:59:00Z');
  expect(check).not.toThrow();
  vi.setSystemTime('2027-03-01T12:00:00Z');
  expect(check).toThrow();
});

test('a booked trip names the selected cabin', () => {
  const anna = logIn('AWHITFIELD');
  const plan = planTrip(anna, createSearch('LHR', 'AMS', { airCabin: 'C' }), () => true);
  const { rec_loc: recLoc } = submitCheckout(anna, openCheckoutForm(anna, plan));
  const { airItineraries } = anna.request('retrieve', { recLoc: recLoc ?? '', ...names });
  // Takes the first cabin of every segment in both directions.
  const cabins = airItineraries?.flatMap(({ segments }) => segments.map(({ cabins: [{ name }] }) => name));
  // The set reduces equal names to one, so this fails if a single segment has another cabin, and
  // also if there are no segments at all.
  expect([...new Set(cabins)]).toEqual(['Business']);
});

/**
 * The record type demands an entry for every scenario, so a new scenario doesn't compile until its
 * expected form is described here. Entries are partial and name only the fields that matter for
 * the scenario; other fields of the model are not compared.
 */
const expectedModels: Record<keyof typeof checkoutScenarios, Partial<TripFinishModel>> = {
  flight: { selected_air_mop: 'CC_1', list_air_mod: ['ETCKT'], FOID_enabled: false, travel_approver: [] },
  unitedStates: { selected_air_mop: 'CC_1' },
  outOfPolicy: { travel_approver: [expect.objectContaining({ user_id: 'MFELD' })] },
  travelPass: { specialProgram: expect.objectContaining({ useTpcByDefault: true, maskModMop: true }) },
  passOneWay: { specialProgram: expect.objectContaining({ useTpcByDefault: true, maskModMop: false }) },
  webFare: { displayWebfare: true, TLATicketless: false, listWebfareluggages: [expect.anything()] },
  webFareOneWay: { tripType: { isAir: true, isLowCost: true, isRail: false, isHotel: false } },
  ticketless: { displayWebfare: false, TLATicketless: true, ticketLess: true },
  ticketlessOneWay: { TLATicketless: true, selected_air_mop: null, e_ticket: true },
  frenchTrain: { railProvider: 'SNCF', selected_rail_mod: 'RTIC', FFNList: [expect.anything()] },
  swedishTrain: { railProvider: 'SJ', selected_rail_mod: null },
  hotel: { hotelsMopList: [expect.anything()], selected_hotel_mop: 'CC_1' },
  flightAndHotel: { hotelsMopList: [expect.anything()], selected_air_mop: 'CC_1' },
  strictFlight: { selected_air_mop: null, selected_air_mod_2: 'ETCKT', FOID_enabled: true },
  strictWebFare: { webfareInfo: expect.objectContaining({ maxBags: 3, prioBoardingSupported: true }) },
  strictTrain: { default_delivery_document_read_only: true, infos: [expect.objectContaining({ code: '66110' })] },
  travelAccount: { readonly_air_mop: true, selected_air_mop: 'GHOST_1' },
};

// Object.keys returns plain strings, so the cast restores the scenario names that index both
// tables.
test.each(Object.keys(checkoutScenarios) as (keyof typeof checkoutScenarios)[])(
  'the trip "%s" has the expected checkout form and can be booked',
  (name) => {
    const scene: CheckoutScenario = checkoutScenarios[name];
    const client = logIn(scene.traveller);
    const model = openCheckoutForm(client, planScenarioTrip(client, scene));
    expect(model).toMatchObject(expectedModels[name]);
    // The cast adds the general response fields, because the result type of submitCheckout alone
    // doesn't offer the errors.
    const { rec_locList, errors, tripStatus } = submitCheckout(client, model) as ReturnType<typeof submitCheckout> &
      ResponseModel;
    // Checked first, so that a refused booking fails with its messages and not with a missing
    // record locator.
    expect(errors ?? []).toEqual([]);
    // Every returned locator must be among the listed trips, in any order and next to older trips.
    // A missing list would pass here as an empty one, but the length check below catches that.
    expect(listTrips(client).map(({ recordLocator }) => recordLocator)).toEqual(
      expect.arrayContaining(rec_locList ?? []),
    );
    // The one-way trip with a pass is the only scenario that yields two bookings from one
    // checkout.
    expect(rec_locList).toHaveLength(name === 'passOneWay' ? 2 : 1);
    // The status follows from the form: A if it offers an approver and has no infos, otherwise Q.
    // For example, "flight" has an empty approver list and gives Q, and "strictTrain" gives Q
    // because it has an info, whether or not approvers are offered.
    expect(tripStatus?.code).toBe(model.travel_approver?.length && !model.infos?.length ? 'A' : 'Q');
  },
);

/**
 * Stops at the open form, so a test can submit the same model more than once, first with wrong
 * input and then with right input.
 */
const startScene = (name: keyof typeof checkoutScenarios): { client: SiteClient; model: TripFinishModel } => {
  const client = logIn(checkoutScenarios[name].traveller);
  return { client, model: openCheckoutForm(client, planScenarioTrip(client, checkoutScenarios[name])) };
};

/**
 * The number passes the usual check digit test: its weighted digits add up to 30, a multiple of
 * 10. The table below changes the last digit to 2, which gives 31. The expiry of 03/2029 is well
 * after the fixed clock, so a row that changes one field gets an error for that field alone.
 */
const card: OtherCard = {
  ...{ CCType: 'VI', CCNumber: '4111111111111111', CCExpMonth: '03', CCExpYear: '2029', CCName: 'A Whitfield' },
  addressType: 'USER_1',
};
/** Payment with a card that isn't stored in the traveller's profile. */
const other = (changes: Partial<OtherCard> = {}): Partial<CheckoutRequest> => ({
  airMOP: 'AIR_1',
  otherCreditCard: { ...card, ...changes },
});
/**
 * The accepted form of the number has the country code and no leading zero: 46706112345 passes and
 * 0706112345 is refused.
 */
const createPhoneDocument = (code: string): Partial<CheckoutRequest> => ({ RTKLDocument: { name: 'MP', code } });
/**
 * Only the first field varies. The second has the same value in the refused and in the accepted
 * request, so the refusal can only come from the first.
 */
const createCostCentreFields = (code: string): Partial<CheckoutRequest> => ({
  CustomFields: [
    { name: 'CUSTOM_FIELD_VALUE_3_1', code },
    { name: 'CUSTOM_FIELD_VALUE_4_1', code: 'OWN' },
  ],
});
/**
 * Without further details the card has no name, which is the error one row below expects. The
 * accepted request differs from it only by CCNameOnCard.
 */
const createHotelGuarantee = (more: GuaranteeCardDetails): Partial<CheckoutRequest> => ({
  hotelList: [
    {
      value: 'GUAR_HOTEL_1',
      type: 'GUARANTEE',
      otherCC: {
        CCType: 'VI',
        CCNumber: card.CCNumber,
        CCExpMonth: '03',
        CCExpYear: '2029',
        CCDigitCode: '737',
        ...more,
      },
    },
  ],
});
/**
 * A valid order that the rows below spoil one field at a time. The explicit undefined replaces the
 * value that the prepared request would carry, in the same way as the airMOP row below provokes a
 * missing field. The date of birth is written as year, month, day, hour and minute; the spoilt
 * version, 198702312359, names 31 February.
 */
const french = {
  ...{ railMOD: 'RTKL', rtklDOB: '198703052359', emailKey: 'DELIV_E1', emailValue: 'anna@example.com' },
  railDocType: undefined,
};

// Each row holds a scenario, the exact message, changes that cause it, and changes that make the
// form acceptable. An empty last object means that the form passes as prepared, so the refusal is
// due to the wrong changes alone. The expiry row turns 03/2029 into 03/2026, which is before the
// fixed clock.
test.each<[keyof typeof checkoutScenarios, string, Partial<CheckoutRequest>, Partial<CheckoutRequest>]>([
  ['flight', 'Method of payment: This field is mandatory. (350004)', { airMOP: undefined }, {}],
  ['flight', 'Card number: Please check your input (350011)', other({ CCNumber: '4111111111111112' }), other()],
  ['flight', 'Expiration date: Please check your input (350011)', other({ CCExpYear: '2026' }), other()],
  ['flight', 'Billing address: This field is mandatory. (350004)', other({ addressType: 'AIR_1' }), other()],
  ['webFare', 'Security code: This field is mandatory. (350004)', { CCDigitCode: '' }, {}],
  ['unitedStates', 'Date of birth: This field is mandatory. (350004)', { tsaData: undefined }, {}],
  ['frenchTrain', 'Date of birth: Please check your input (350011)', { ...french, rtklDOB: '198702312359' }, french],
  ['frenchTrain', 'E-mail: This field is mandatory. (350004)', { ...french, emailValue: '' }, french],
  [
    'swedishTrain',
    'Phone number: Please check your input (350011)',
    createPhoneDocument('0706112345'),
    createPhoneDocument('46706112345'),
  ],
  [
    'hotel',
    'Name on card: This field is mandatory. (350004)',
    createHotelGuarantee({}),
    createHotelGuarantee({ CCNameOnCard: 'A' }),
  ],
  ['strictFlight', 'Trip reason: This field is mandatory. (350004)', { tripReasonDescription: '' }, {}],
  ['strictFlight', 'Travel approver: This field is mandatory. (350004)', { approver: undefined }, {}],
  ['strictFlight', 'Document number: This field is mandatory. (350004)', { document: null }, {}],
  [
    'strictFlight',
    'Cost centre, such as C-4410: Please check your input (350011)',
    createCostCentreFields('4410'),
    createCostCentreFields('C-4410'),
  ],
])('%s: "%s" prevents the booking until the form is corrected', (name, text, wrong, right) => {
  const { client, model } = startScene(name);
  const before = listTrips(client).length;
  const refusal: ResponseModel = client.request('checkout', createCheckoutRequest(model, wrong));
  // Compares the whole list, so a second error caused by the same input would fail the test as
  // well.
  expect(refusal.errors?.map(({ localizedMessage }) => localizedMessage)).toEqual([text]);
  // A refused checkout must not leave a trip behind.
  expect(listTrips(client)).toHaveLength(before);
  // Submits the same model again, without reopening the form. This works only if the refusal has
  // left the trip plan open for booking.
  expect(submitCheckout(client, model, right).rec_loc).toMatch(/^\w{6}$/);
  expect(listTrips(client)).toHaveLength(before + 1);
  // Searches everything stored in the trips for the full card number, wherever it might be nested.
  // This matters for the rows that send a card for the flight or as a hotel guarantee.
  expect(JSON.stringify(site.trips)).not.toContain(card.CCNumber);
});

test('a trip goes to the approver selected by the traveller, and then to the next one', () => {
  const { client: elena, model } = startScene('strictFlight');
  // Skips the first approver and takes the second, so the test can tell a real choice from the
  // default order.
  const [, noor] = model.travel_approver ?? [];
  const { rec_loc: recLoc = '', tripStatus } = submitCheckout(elena, model, { approver: noor });
  expect(tripStatus?.name).toBe('Pending approval');
  // A trip counts as pending for an approver only if it is in that approver's own list of
  // requests.
  const hasPendingTrip = (approver: SiteClient): boolean =>
    (approver.request('getPnrsList', { category: 'REQUESTING_APPROVAL' }).pnrsList ?? []).some(
      ({ recordLocator }) => recordLocator === recLoc,
    );
  const [first, last] = ['NHADDAD', 'TRIEDEL'].map(logIn);
  // Approval goes step by step: before anyone has answered, the selected approver sees the trip
  // and the next one doesn't yet.
  expect([first, last].map(hasPendingTrip)).toEqual([true, false]);
  // The order matters, because the second approver gets the trip only when the first has passed it
  // on.
  for (const approver of [first, last]) {
    const trip = approver.request('retrieve', { recLoc: recLoc ?? '', ...names });
    // Empty for the last approver. That decides the action below: APPROVE_1 hands the trip to the
    // next person, and APPROVE finishes the approval.
    const [next] = trip.nextApprovalsData ?? [];
    // The group code, and the group name below, are taken out because the remaining fields are
    // spread straight into the approval request.
    const { approvalGroupCode: _code, ...state } = trip.travelerData ?? {};
    const { groupName: _name, ...person } = next ?? {};
    approver.request('approve', {
      ...{ recLoc: recLoc ?? '', response: 'Trip Approved', approverTxtRemark: '', hasErrorCallback: false },
      ...{ approverFirstName: 'A', approverLastName: 'B', approverUserId: approver.traveller.loginName },
      ApproverCommunityCode: 'KESTMAIN',
      ...(next ? { action: 'APPROVE_1', ...state, ...person } : { action: 'APPROVE' }),
    });
  }
  // Confirmed only after both approvals; after the submission it was still pending.
  expect(elena.request('retrieve', { recLoc: recLoc ?? '', ...names }).status).toBe('Confirmed');
});

test('web fares in two currencies with a bag are booked at the total price that was shown before', () => {
  const { client, model } = startScene('webFare');
  const bags = model.listWebfareluggages?.[0]?.list_luggages;
  // Makes sure that there is a bag for the return flight before one is ordered.
  expect(bags?.map(({ boundType, boundId }) => `${boundType} ${boundId}`)).toContain('BOUND 1');
  // The position in the array is the bound, counted from 0: null orders nothing for the outbound
  // flight, and the second entry orders a bag for the return flight.
  const webfareLuggage = [null, { boundIndex: 1, luggageCode: bags?.[0].luggageCode ?? '', airlinesStatus: false }];
  // The same request serves for the price enquiry and for the booking, so both refer to the same
  // bag and payment.
  const request = createCheckoutRequest(model, { webfareLuggage });
  const prices = client.request('checkoutWebfare', request);
  const [out, back] = prices.listWebfareBookingDetails ?? [];
  expect([out, back].map((booking) => booking?.nativeBookingPrice?.currency.code)).toEqual(['GBP', 'EUR']);
  // The order of the fees is part of the check, and the next line relies on it when it reads the
  // bag fee at position 0.
  expect(back?.preferredBookingPrice?.listFee?.map(({ type }) => type)).toEqual(['BAG', 'PRIO', 'CARD']);
  expect(back?.preferredBookingPrice?.listFee?.[0].amount).toBeGreaterThan(0);
  // The booking continues from the price page, so it must carry the page ticket that came with the
  // prices and not the one from the form.
  const { amount, pnr } = client.request('checkout', { ...request, pageTicket: prices.pageTicket });
  expect(Number(amount)).toBe(prices.totalAmount?.value);
  // Segments are counted from 1 here, so the bag ordered for bound 1 appears on segment 2, the
  // return flight.
  expect(pnr?.listBaggageservice).toMatchObject([{ segmentsIndex: [{ index: 2 }] }]);
});

test('the traveller must accept the card fee, which is part of the price', () => {
  const { client, model } = startScene('strictFlight');
  const justification = { code: 'HOST', text: 'On the site' };
  // The form of this scenario has no preselected payment for the flight, so the request names a
  // stored card.
  const request = createCheckoutRequest(model, { airMOP: 'CC_1', justification });
  const [details] = client.request('checkoutOBFeesfare', request).listOBFeesBookingDetails ?? [];
  const { amount: ticket, OBFeeAmount: fee } = details.obFeeBookingPrice ?? {};
  expect(fee).toBeGreaterThan(0);
  // The fee has been shown but not accepted, so the site rejects the request as invalid instead of
  // returning a message for the form.
  expect(readCode(client.request('checkout', request))).toBe('400');
  // Calling splice with 0 returns the recorded violations and empties the list, so this expected
  // one doesn't remain on the site.
  expect(site.invalidRequests.splice(0)).toEqual(['checkout: the traveller must accept the card fee']);
  // The same request passes once the flag says that the fee step is done.
  const { amount } = client.request('checkout', { ...request, isObFeesFlowDone: true });
  // Number turns each amount into a numeric value first, because adding two strings would join
  // them.
  expect(Number(amount)).toBe(Number(ticket) + Number(fee));
});

test('a change to a booked trip can require an approval', () => {
  const anna = logIn('AWHITFIELD');
  const { rec_loc: recLoc } = bookTrip(anna, createSearch('LHR', 'MUC'));
  // Changing a booked trip takes two steps before anything can be added: retrieve it with the
  // action MODIFY, then open its summary.
  anna.request('retrieve', { recLoc: recLoc ?? '', action: 'MODIFY', ...names });
  anna.request('initTripSummary', {});
  const model = openCheckoutForm(anna, addHotelToPlan(anna, 'MUC'));
  // Set only now, so that the booking and the form above are made without the fault and it affects
  // just the submission of the change.
  site.fault = { name: 'partly', action: null, outcomes: ['held'] };
  const changed = submitCheckout(anna, model, { isModificationFlow: true, airMOP: undefined });
  expect(changed).toMatchObject({ tripStatus: { code: 'A' }, pnr: { recLoc: null, status: 'Pending approval' } });
});

// Each row gives the delivery method ordered at the first booking and the form field that must
// show it later. For the French train the form first proposes RTIC, so RTKL in the second form can
// only come from the booking.
test.each([
  ['frenchTrain', french, { selected_rail_mod: 'RTKL' }],
  ['strictFlight', { airMOD: 'PICK' }, { selected_air_mod: 'PICK' }],
] as const)(
  '%s: when a hotel is added to the booked trip, its tickets keep their delivery method',
  (name, ordered, expected) => {
    const { client, model } = startScene(name);
    const { rec_loc: recLoc } = submitCheckout(client, model, ordered);
    client.request('retrieve', { recLoc: recLoc ?? '', action: 'MODIFY', ...names });
    client.request('initTripSummary', {});
    expect(openCheckoutForm(client, addHotelToPlan(client, 'CDG'))).toMatchObject(expected);
  },
);

test('adding a hotel to a booked trip neither charges nor books its flights again', () => {
  // The airline charges a fee for payment by card.
  site.parameters.NORDMAIN.SITE_OB_FEE_ACTIVATION = true;
  const anna = logIn('AWHITFIELD');
  const before = listTrips(anna).length;
  const booked = bookTrip(anna, createSearch('LHR', 'MUC'), { tripName: 'Weir' });
  const { rec_loc: recLoc = '', amount, fareFamilySegments } = booked;
  const bag = { name: 'Bag for both ways', flights: [1, 2], price: 60 };
  // Puts the bag directly into the stored trip, which is the last one because it has just been
  // booked. It covers flights 1 and 2 for 60, so it must show up in both segments and once in the
  // final amount.
  Object.assign(site.trips.at(-1)?.air ?? {}, { bags: [bag] });
  anna.request('retrieve', { recLoc: recLoc ?? '', action: 'MODIFY', ...names });
  anna.request('initTripSummary', {});
  const model = openCheckoutForm(anna, addHotelToPlan(anna, 'MUC'));
  expect(model).toMatchObject({ tripType: { isAir: true, isHotel: true }, hotelsMopList: [expect.anything()] });
  // No payment for the flight is sent, since the flights are already paid and only the hotel is
  // new.
  const changes: Partial<CheckoutRequest> = { isModificationFlow: true, airMOP: undefined };
  const { totalAmount, displayWebfare, pageTicket } = anna.request(
    'checkoutWebfare',
    createCheckoutRequest(model, changes),
  );
  // The enquiry must find nothing more to pay for the flights, even though the card fee is active.
  expect([totalAmount?.value, displayWebfare]).toEqual([0, false]);
  const changed = submitCheckout(anna, model, { ...changes, pageTicket });
  // The record locator, fare families, trip name and bag must survive the change, while the hotel
  // is added to them.
  expect(changed).toMatchObject({
    rec_loc: recLoc,
    fareFamilySegments,
    pnr: {
      ...{ numberOfAir: 2, numberOfHotel: 1, tripReason: { tripName: 'Weir' } },
      listBaggageservice: [{ serviceName: bag.name, segmentsIndex: [{ index: 1 }, { index: 2 }] }],
    },
  });
  // The price of the hotel stay in the traveller's own currency.
  const stay = Number(changed.pnr?.hotels?.[0].totalRateList[1].price);
  // The new amount is the old one plus 60 for the bag plus the stay. Charging the flights or the
  // card fee a second time would make it too high.
  expect(Number(changed.amount)).toBeCloseTo(Number(amount) + bag.price + stay);
  // The change updates the booked trip, so the list has grown by one and not by two.
  expect(listTrips(anna)).toHaveLength(before + 1);
});

test.each([
  ['MUC', 'I'],
  ['CDG', 'E'],
])('the trip plan and the booked trip agree on whether a hotel price near %s includes taxes', (near, indicator) => {
  const anna = logIn('AWHITFIELD');
  const plan = addHotelToPlan(anna, near);
  const { HOTEL }: SummaryJson = JSON.parse(plan.json ?? '');
  expect(HOTEL?.[0].RATES?.TOTAL_PRICING?.TOTAL_AMOUNT_TAX_INC?.LIST_PRICE?.[0].TAX_INDICATOR?.name).toBe(indicator);
  const { rec_loc: recLoc } = submitCheckout(anna, openCheckoutForm(anna, plan));
  const { hotels } = anna.request('retrieve', { recLoc: recLoc ?? '', ...names });
  // The plan states the indicator directly, whereas the booked trip is judged by the application's
  // own isTaxIncluded, so this compares two separate representations.
  expect(hotels?.map(isTaxIncluded)).toEqual([indicator === 'I']);
});

test("the traveller's company pays in advance only for a hotel room that a reseller sells", () => {
  const anna = logIn('AWHITFIELD');
  addHotelToPlan(anna, 'MUC');
  // Keeps the plan with the first room. Without this step, the site would refuse to add another
  // one.
  anna.request('initTripSummary', {});
  const model = openCheckoutForm(anna, anna.request('summary@checkout', { type: 'hotel', hotel: 0, room: 1 }));
  const options = model.hotelsMopList?.map((choices) => choices?.paymentOptions?.map(({ code }) => code));
  // The outer list follows the order of the hotels: the first room can be paid or guaranteed by
  // card, the second offers nothing but the configured payment.
  expect(options).toEqual([['CC_1', 'CC_2', 'GUAR_HOTEL_1'], ['CONFIGURED_FOP']]);
  expect(submitCheckout(anna, model).pnr?.numberOfHotel).toBe(2);
});

test('the record locator of a cancelled trip is not used again', () => {
  const anna = logIn('AWHITFIELD');
  // Repeats an identical search and booking, so the two locators can't differ merely because the
  // trips do.
  const book = () => bookTrip(anna, createSearch('LHR', 'AMS')).rec_loc ?? '';
  const first = book();
  anna.request('pnrGlobalDelete', { pnr: first });
  expect(book()).not.toBe(first);
});

test('a trip plan is booked only once, even if the request is repeated', () => {
  const anna = logIn('AWHITFIELD');
  const before = listTrips(anna).length;
  const request = createCheckoutRequest(openCheckoutForm(anna, planTrip(anna, createSearch('LHR', 'AMS'))));
  // The refused attempt must not use up the plan, because the unchanged request has to succeed two
  // lines below.
  expect(readCode(anna.request('checkout', { ...request, airMOP: undefined }))).toBe('350004');
  expect(listTrips(anna)).toHaveLength(before);
  const booked = anna.request('checkout', request);
  expect(booked.rec_loc).toMatch(/^\w{6}$/);
  // Repeat the request, as if its response had been lost.
  expect(anna.request('checkout', request)).toEqual(booked);
  // A fresh page ticket makes this a new attempt instead of a repetition, so the site answers with
  // an error and not with the earlier response.
  expect(readCode(anna.request('checkout', { ...request, pageTicket: booked.pageTicket }))).toBe('8201');
  expect(listTrips(anna)).toHaveLength(before + 1);
});
