/*
 * Calls the actions of a sample booking site directly, without a browser, and checks both their
 * answers and their refusals. A `SiteClient` stands for one device with one traveller, and its
 * session holds the login, the trip plan and the page ticket, so the order of its requests
 * matters. There are two kinds of refusal: `expectViolation` covers requests that the application
 * should never send, and `readCode` covers errors that a user can meet. Each test starts with a
 * new site at a fixed time.
 */
import * as v from 'valibot';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ResponseModel } from '#kormex/controller/server/responses';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import type { ApprovalInput } from '#kormex/records/actions/TripActions';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import { createCheckoutRequest, openCheckoutForm } from '#site/checkoutSteps';
import { findTraveller, password } from '#site/data/travellers';
import { SiteClient } from '#site/SiteClient';
import {
  addHotelToPlan,
  createPlanRequest,
  createSearch,
  findListedPrice,
  isPriceInPolicy,
  planTrip,
  searchInbounds,
} from '#site/shopping';
import type { Site } from '#site/site';
import { defineAction } from '#site/Topic';
import { createTestSite, expectViolation, readCode } from './testSite';

let site: Site;
beforeEach(() => {
  // The time is set before the site is created, so that dates derived from the current day are the
  // same in each run.
  vi.setSystemTime('2027-02-08T12:00:00Z');
  site = createTestSite();
});
afterEach(() => void vi.useRealTimers());

/**
 * The default for `visited` is evaluated at each call, so it is the site of the running test and
 * not the one from an earlier test.
 */
const createVisitor = (loginName: string, visited = site): SiteClient =>
  new SiteClient(visited, findTraveller(loginName, visited.travellers));

/**
 * Checks the login at once, so that a failed one isn't mistaken for a refusal of the request under
 * test.
 */
function logIn(loginName: string, visited = site): SiteClient {
  const client = createVisitor(loginName, visited);
  expect(client.logIn().user?.userId).toBe(loginName);
  return client;
}

/**
 * Returns texts such as "W2NF7B Confirmed", with the status in the language of the session, or
 * undefined if the response has no list.
 */
const listTrips = (client: SiteClient): string[] | undefined =>
  client
    .request('getPnrsList', { category: 'PLANNED' })
    .pnrsList?.map(({ recordLocator, tripStatus }) => `${recordLocator} ${tripStatus?.name}`);

/**
 * Sent with `retrieve`, which requires both names. They needn't be the names of the logged-in
 * traveller: the tests send them for other travellers too.
 */
const names = { firstName: 'Anna', lastName: 'Whitfield' };
/**
 * A valid mail. The table below sends it with another sender to provoke a refusal, and a later
 * test sends it unchanged.
 */
const mail = {
  fromEmailId: 'trips@nordhaven.example.com',
  toEmailId: 'a@b.example',
  cc: '',
  subject: '',
  comments: '',
  body: '<html></html>',
};
/**
 * Valid for Anna Whitfield, whose traveller ID ends in 1. With the ID ending in 2, the
 * registration is refused.
 */
const push = {
  gcm: 'id',
  osType: 'Android',
  coreCode: 'NORDMAIN',
  loginName: 'AWHITFIELD',
  travellerId: 'NORDMAIN-1',
  appName: 'Trips',
  deviceId: '1',
};
/**
 * The label must fit the other fields: folder AIRCAR, language GB and first character L give
 * "AIRCAR_GB_L".
 */
const file = { language: 'GB', folder: 'AIRCAR', fileLabel: 'AIRCAR_GB_L', firstChar: 'L' };
const place = { cityName: 'Lyon', locationCode: 'LYS' };
/**
 * The return on 30 January precedes the departure on 31 January, so this search is invalid as it
 * stands. The table sends it unchanged for that reason, and with one more altered field for
 * others.
 */
const search = {
  searchType: 'AIR',
  tripType: 'R',
  departure: place,
  arrival: place,
  departureDate: '2027/01/31 08:00:00',
  arrivalDate: '2027/01/30 18:00:00',
  timeWindow: '',
  tripReason: 'CUSTOMER',
  isDirectTrips: false,
};
/**
 * Valid if Marcus Feld sends it. The table sends it as Anna, so even the unchanged decision is
 * refused there.
 */
const decision: ApprovalInput = {
  action: 'APPROVE',
  recLoc: 'W2NF7B',
  response: 'Trip Approved',
  approverTxtRemark: '',
  approverFirstName: 'Marcus',
  approverLastName: 'Feld',
  approverUserId: 'MFELD',
  ApproverUserCommunity: 'NORDMAIN',
  ApproverCommunityCode: 'NORDMAIN',
  hasErrorCallback: false,
};

// Each row has an action, its input and the expected reason. A reason names the field by its path,
// such as "recLocsList.0" for the first entry of the list, and several reasons are joined with
// semicolons.
test.each<[ActionName | 'unknown', unknown, string]>([
  ['unknown', {}, 'unknown: unknown action'],
  ['activate', { activationCode: 'HK4TW82QPM' }, 'SITE must be 6ADA6ADA or OFSFJKVW'],
  ['newActivation', { activationCode: 'A', deviceIdCode: 'short' }, 'deviceIdCode must be length 64'],
  ['newActivation', { activationCode: 'A', deviceIdCode: '', site: 'OFSFJKVW' }, 'activationStatus is missing'],
  ['mobileLogin', {}, 'loginName is missing'],
  ['mobileLogin', null, 'the input must be Object'],
  ['mobileKeepAlive', { now: 1 }, 'now is not allowed'],
  ['locout', { loginName: 'JMOREAU' }, 'loginName must belong to the traveller'],
  ['getPnrsList', { category: 'PAST', isCached: true }, 'isCached is not allowed'],
  ['retrieve', { recLoc: 'K7WQ2M' }, 'lastName is missing; firstName is missing'],
  ['retrievePnrs', { recLocsList: [{}], ...names }, 'recLocsList.0 must be string'],
  ['getTripFlightInfo', { fsePnrInput: [{ carrier: 'BA' }] }, 'fsePnrInput.0.flightNumber is missing'],
  ['tripMail', {}, 'toEmailId is missing'],
  ['tripMail', { ...mail, fromEmailId: 'typed@b.example' }, 'fromEmailId must be SITE_MAIL_FROM'],
  ['notificationSave', { ...push, travellerId: 'NORDMAIN-2' }, 'must belong to the traveller'],
  ['pnrGlobalDelete', { recLoc: 'K7WQ2M' }, 'pnr is missing'],
  ['autoComplete', { ...file, fileLabel: 'AIRCAR_L' }, 'fileLabel must be AIRCAR_GB_L'],
  ['autoComplete', { ...file, folder: 'SNCF' }, 'language must be null'],
  ['initSearch', { ...search, tripType: 'O' }, 'arrivalDate must be null'],
  ['initSearch', search, 'arrivalDate must not be before departureDate'],
  ['initSearch', { ...search, tripReason: 'HOLIDAY' }, 'tripReason must be one of the reasons of the site'],
  [
    'initSearch',
    { ...search, airDepartureAirport: { ...place, cityCode: 'LYS', locationCode: 'XXX' } },
    'locationCode',
  ],
  ['approve', { ...decision, errorCallback: '[function]' }, 'errorCallback is not allowed'],
  ['init@outlook', { eLocation: 'PAR', recLoc: 'K7WQ2M' }, 'recLoc is not allowed'],
  ['approve', { ...decision, action: 'ACTION_REASSIGN' }, 'selectedApproverUserId is missing'],
  ['approve', decision, "approverUserId must be the approver's login name"],
])('the action "%s" rejects invalid input (%#)', (name, input, reason) => {
  // The casts let inputs through that the types of the actions forbid. All rows are sent by Anna,
  // so "the traveller" in a reason is always her.
  expectViolation(site, logIn('AWHITFIELD').request(name as 'locout', input as never), reason);
});

// The counterpart to the table above: without the altered fields, the same inputs are accepted, so
// the refusals there are due to the alterations.
test('a mail and a push registration are accepted as the pages send them', () => {
  const anna = logIn('AWHITFIELD');
  expect([anna.request('tripMail', mail), anna.request('notificationSave', push)]).toEqual([{}, {}]);
});

// The row with "FR" has a well-formed language that isn't Anna's, while "en" already fails the
// check of the form.
test.each<[Record<string, string>, string]>([
  [{}, 'SITE is missing; LANGUAGE is missing; OCTX is missing'],
  [{ SITE: 'NORDTRIP', LANGUAGE: 'GB', OCTX: 'MOBILE' }, 'SITE must be the site of the login, NORDMAIN'],
  [{ SITE: 'NORDMAIN', LANGUAGE: 'FR', OCTX: 'MOBILE' }, "LANGUAGE must be the traveller's, GB"],
  [{ SITE: 'NORDMAIN', LANGUAGE: 'en', OCTX: 'MOBILE' }, 'LANGUAGE must be ('],
  [{ SITE: 'NORDMAIN', LANGUAGE: 'GB', OCTX: 'WEB' }, 'OCTX must be "MOBILE"'],
])('a request with the global parameters %j is rejected', (parameters, reason) => {
  // The parameters are replaced after the login, which needs valid ones. Thus the refusal concerns
  // the second request.
  expectViolation(site, Object.assign(logIn('AWHITFIELD'), { parameters }).request('mobileKeepAlive', {}), reason);
});

test("a login must name the site of the device's activation, and can name the default site if there is no activation", () => {
  const anna = createVisitor('AWHITFIELD');
  anna.activate();
  expectViolation(site, anna.logIn({ site: 'NORDMAIN' }), 'site must be NORDNORD');
  expectViolation(site, anna.logIn({ selectedCommunity: 'NORDTRIP' }), 'selectedCommunity must be NORDMAIN');
  // The device code decides here: Sofia's client uses the code of Anna's device and must therefore
  // name the site of Anna's activation.
  expectViolation(site, createVisitor('SLINDGREN').logIn({ deviceIdCode: anna.deviceIdCode }), 'SITE must be NORDMAIN');
  // Another traveller can log in on the activated device, and a login name in lower case is
  // accepted.
  expect(anna.logIn({ loginName: 'slindgren' }).user?.userId).toBe('SLINDGREN');

  // Julien's device isn't activated, so his login may name the default site.
  const julien = createVisitor('JMOREAU');
  const direct = { isAutologin: 'FALSE', rememberMe: 'FALSE', loginName: 'JMOREAU', password, language: 'GB' } as const;
  const input = { ...direct, site: '6ADA6ADA', selectedCommunity: '6ADA6ADA' };
  // The same input is sent twice. It is refused until the global parameter SITE agrees with the
  // site in the input.
  expectViolation(site, julien.request('mobileLogin', input), 'SITE must be 6ADA6ADA');
  julien.parameters.SITE = '6ADA6ADA';
  expect(julien.request('mobileLogin', input).user?.userId).toBe('JMOREAU');
});

test('the automatic login works only on the activated device and only for its traveller', () => {
  const anna = createVisitor('AWHITFIELD');
  anna.activate();
  // A second client for Anna is another device, which has no activation, so it gets the same code
  // as the wrong traveller in the next line.
  expect(readCode(createVisitor('AWHITFIELD').logIn({ isAutologin: 'TRUE' }))).toBe('117230');
  expect(readCode(anna.logIn({ isAutologin: 'TRUE', loginName: 'MFELD' }))).toBe('117230');
  expect(anna.logIn({ isAutologin: 'TRUE' }).user?.logged).toBe(true);
});

test('the report of an invalid request contains neither a password nor a device code', () => {
  const anna = createVisitor('AWHITFIELD');
  // The three requests are wrong in different ways: fields that don't fit an automatic login,
  // values of the wrong type, and a text in place of the whole input. Each could bring a secret
  // into the report by another path.
  anna.logIn({ isAutologin: 'TRUE', password: 'hidden', deviceIdCode: 'hidden' });
  anna.logIn({ password: ['hidden'] as never, rememberMe: 'hidden' as never });
  anna.request('mobileLogin', 'hidden' as never);
  // Takes the reports out of the site's list and leaves the list empty.
  const violations = site.invalidRequests.splice(0);
  expect(violations).toHaveLength(3);
  // Looks for the invented values and for the real code of the device, which the requests contain
  // as well.
  expect(violations.join()).not.toMatch(new RegExp(`hidden|${anna.deviceIdCode}`));
});

test('activation codes can be entered in lower case', () => {
  const anna = createVisitor('AWHITFIELD');
  // The response has the code in upper case, whatever the case of the input.
  const response = anna.request('newActivation', { activationCode: 'hk4tw82qpm', deviceIdCode: anna.deviceIdCode });
  expect(response).toMatchObject({ activationCode: 'HK4TW82QPM', loginName: 'AWHITFIELD' });
});

test('a French session receives statuses and messages in French', () => {
  const julien = logIn('JMOREAU');
  expect(listTrips(julien)).toEqual(['L2QX7N Confirmé', 'F8JD4S Confirmé', "Z5MW9R En attente d'approbation"]);
  expect(julien.request('retrieve', { recLoc: 'L2QX7N', ...names }).status).toBe('Confirmé');
  // This trip is Anna's and the names sent are hers, but Julien's session decides, so he gets an
  // error that doesn't reveal whether the trip exists.
  expect(julien.request('retrieve', { recLoc: 'K7WQ2M', ...names }).errors).toMatchObject([
    { localizedMessage: "Ce voyage n'existe pas ou n'est pas le vôtre. (8107)" },
  ]);
});

test('planned trips are listed by departure, and past trips in reverse order', () => {
  const [first, second] = site.trips;
  // `start` returns the number of days from today, so this trip departs today. The next one began
  // yesterday but still counts as planned, and its earlier start puts it first.
  Object.assign(first, { start: () => 0 });
  // This trip has already begun.
  Object.assign(second, { start: () => -1 });
  const anna = logIn('AWHITFIELD');
  const [planned = [], past = []] = (['PLANNED', 'PAST'] as const).map((category) =>
    anna.request('getPnrsList', { category }).pnrsList?.map(({ recordLocator }) => recordLocator),
  );
  expect(planned.slice(0, 2)).toEqual([second.recordLocator, first.recordLocator]);
  expect(past).toEqual(['H4YK8D', 'B6TG5V']);
});

test("a mail client gets the site's calendar settings, and texts in the traveller's language", () => {
  const { siteParameters, localization } = logIn('JMOREAU').request('init@outlook', { eLocation: 'PAR', bDateTime: 1 });
  expect(siteParameters).toMatchObject({ SITE_CAL_SRCH_BEFORE_EVT: 1440, SITE_MOB_BING_MAPS_KEY: '' });
  // The response is limited to the settings that a mail client needs, so an unrelated parameter
  // must be absent.
  expect(siteParameters).not.toHaveProperty('SITE_AIR');
  // Months and days are numbered from 1, and the week starts with Sunday.
  expect(localization).toMatchObject({ months_m12: 'décembre', days_d1: 'dimanche', hotel_checkin: 'Arrivée' });
  // The placeholders in braces remain in the text, because the site doesn't know the flight yet.
  expect(localization.air_subjectCheckin).toMatch(/vol \{FLIGHT\} pour \{ECITY\}$/);
});

test('approvals and cancellations change the trips of one sample site, but not those of another', () => {
  const anna = logIn('AWHITFIELD');
  // Read before any change, to compare it with the list of a new site at the end.
  const before = listTrips(anna);
  // Anna names herself as approver, which passes the check of the input. She is refused with an
  // ordinary error because the decision isn't hers to make.
  expect(readCode(anna.request('approve', { ...decision, approverUserId: 'AWHITFIELD' }))).toBe('8107');
  expect(logIn('MFELD').request('approve', decision).STAT_FLOW).toBe('APPROVE_FROM_PENDING_APPROVAL_STATE');
  expect(anna.request('pnrGlobalDelete', { pnr: 'K7WQ2M' }).hotelCancellationInformations).toHaveLength(1);
  expect(listTrips(anna)).toContain('W2NF7B Confirmed');
  expect(listTrips(anna)).not.toContain('K7WQ2M Confirmed');
  // If the sites shared their sample trips, the approval and the cancellation would show up in
  // this list.
  expect(listTrips(logIn('AWHITFIELD', createTestSite()))).toEqual(before);
});

test('a trip with two approval levels is approved by one approver after the other', () => {
  // Tomas approves first and Noor second, while Elena is the traveller.
  const [tomas, noor, elena] = ['TRIEDEL', 'NHADDAD', 'EBRANDT'].map((name) => logIn(name));
  const read = (client: SiteClient) => client.request('retrieve', { recLoc: 'G6MB4X', ...names });
  // Later spreads win: the defaults of `decision` give way to the data of this trip, and those to
  // the fields in `more`.
  const decide = (client: SiteClient, more: object) => {
    const own = { recLoc: 'G6MB4X', approverUserId: client.traveller.loginName, ApproverCommunityCode: 'KESTMAIN' };
    return client.request('approve', { ...decision, ...own, ...more } as ApprovalInput);
  };
  const { travelerData, nextApprovalsData = [] } = read(tomas);
  // The first approver's decision must repeat the state of the approval and the data of the next
  // approver as the site reported them. The two group fields are left out of what is sent back.
  const { approvalGroupCode: _code, ...state } = travelerData ?? {};
  const { groupName: _level, ...next } = nextApprovalsData[0];
  // While another level follows, the site expects "APPROVE_2". A plain "APPROVE" is for the last
  // level, as Noor's decision shows.
  expectViolation(site, decide(tomas, { action: 'APPROVE' }), 'action must be APPROVE_2');
  const onwards = { action: 'APPROVE_2', ...state, ...next };
  // The number of earlier approvers is altered, as if the decision were based on an outdated state
  // of the trip.
  expectViolation(site, decide(tomas, { ...onwards, noOfAlreadyApprovers: '1' }), 'noOfAlreadyApprovers must match');
  // The trip is readable for the approver whose turn it is. Noor is refused before Tomas's
  // decision, and Tomas is refused after it.
  expect(readCode(read(noor))).toBe('8107');
  expect(decide(tomas, { ...onwards, approverTxtRemark: 'Go' }).STAT_FLOW).toBe('GO_TO_NEXT_APPROVER');
  expect(readCode(read(tomas))).toBe('8107');
  expect(read(noor)).toMatchObject({ nextApprovalsData: [], travelerData: { noOfRemainigSteps: '1' } });
  decide(noor, { action: 'APPROVE' });
  // Both decisions appear in their order, and the remark "Go" stays with the first of them.
  expect(read(elena)).toMatchObject({
    status: 'Confirmed',
    travelerData: { noOfAlreadyApprovers: '2' },
    alreadyApproversData: [{ lastName: 'Riedel', action: 'A', remarks: 'Go' }, { action: 'A' }],
  });
});

/**
 * A function and not a constant, so that each request gets a search of its own.
 */
const flight = () => createSearch('AMS', 'LHR');

const conditions = { flowContext: 'Standard', CATEGORY_1: 'PE', CATEGORY_2: 'SU' } as const;

/**
 * Requests that are sent when Elena Brandt's trip plan contains flights and she has filled in the checkout form for
 * them. The last one comes from one of her approvers, and the others come from her own phone.
 */
const requests = {
  // `keep` and `giveUp` are the two ways to settle an open trip plan. Without one of them, the
  // site refuses to plan other flights.
  keep: (elena) => elena.request('initTripSummary', {}),
  giveUp: (elena) => elena.request('ignoreTripPlan', flight()),
  chooseFlights: (elena) => planTrip(elena, flight()),
  chooseHotel: (elena) => addHotelToPlan(elena, 'LHR'),
  // Requests the returns for one outbound and then combines one of them with another price of the
  // same recommendation. The fallback to the original price satisfies the types, but it would make
  // the request valid and so defeat the case.
  chooseOtherOutbound(elena) {
    const { outbound, inboundResponse, pageTicket } = searchInbounds(elena, flight(), isPriceInPolicy);
    const price = outbound.recommendation.prices.find((other) => other !== outbound.price) ?? outbound.price;
    const choice = createPlanRequest(
      { ...outbound, price },
      findListedPrice(inboundResponse.inbounds, isPriceInPolicy),
      pageTicket,
    );
    return elena.request('summary', choice);
  },
  // Uses the ticket from the checkout form. It is stale as soon as another request has made the
  // site issue a new one.
  remove: (elena, { pageTicket }) => elena.request('deleteElement', { type: 'AIR', pageTicket }),
  readConditions: (elena, { pageTicket }) =>
    elena.request('PurchaseCondition@purchaseconditions', { ...conditions, pageTicket }),
  // The site identifies the rules by an offer of the current plan, so the ID is read from the
  // session just before the request.
  readRules(elena, { pageTicket }) {
    const solutionId = elena.session.login?.booking.tripPlan?.offers[0].id ?? '';
    return elena.request('MiniRules@purchaseconditions', { pageTicket, flowContext: 'Standard', solutionId });
  },
  listCodes: (elena) => elena.request('getCustomFields', { input: 'CUSTOM_FIELD_5' }),
  askForReasons: (elena, form) => elena.request('noHotelJustification', { ...form, justification: null }),
  priceWebFares: (elena, form) => elena.request('checkoutWebfare', form),
  book: (elena, form) => elena.request('checkout', form),
  // Ignores Elena's client and form: the approver has a client and a session of his own, and asks
  // to modify her trip.
  changeAsApprover: () => logIn('TRIEDEL').request('retrieve', { recLoc: 'G6MB4X', ...names, action: 'MODIFY' }),
} satisfies Record<string, (elena: SiteClient, form: CheckoutRequest) => ResponseModel>;

// The requests before the last one bring the session into the state that makes the last one
// invalid. For example, `readConditions` replaces the page ticket, so `remove` arrives with the
// old one from the form.
test.each<[requestNames: (keyof typeof requests)[], string]>([
  [['readConditions', 'remove'], 'pageTicket is stale'],
  [['readRules', 'remove'], 'pageTicket is stale'],
  [['listCodes', 'remove'], 'pageTicket is stale'],
  [['askForReasons', 'remove'], 'pageTicket is stale'],
  [['priceWebFares', 'remove'], 'pageTicket is stale'],
  [['book', 'remove'], 'pageTicket is stale'],
  [['keep', 'chooseHotel', 'remove'], 'pageTicket is stale'],
  [['chooseFlights'], 'must first be kept or discarded'],
  [['keep', 'chooseFlights'], 'isRebooking must match'],
  [['giveUp', 'keep'], 'there is no trip plan'],
  [['giveUp', 'chooseOtherOutbound'], 'the returns were requested for another outbound'],
  [['keep', 'book'], 'the checkout form must first be requested'],
  [['changeAsApprover'], 'only the traveller of a trip may change it'],
])('the last of the requests %j is rejected: %s', (requestNames, reason) => {
  const elena = logIn('EBRANDT');
  // The form is requested before the listed steps, so each case starts with a plan, an open form
  // and the ticket belonging to it.
  const model = openCheckoutForm(elena, planTrip(elena, flight()));
  const form = createCheckoutRequest(model, {
    justification: { code: 'HOST', text: 'On the site' },
    isObFeesFlowDone: true,
  });
  // The requests are sent one after the other, in the order of their names. The results of the
  // earlier ones aren't checked, so a wrong preparation shows up as an unexpected reason at the
  // end.
  const responses = requestNames.map((name) => requests[name](elena, form));
  expectViolation(site, responses[responses.length - 1], reason);
});

test('a booking step returns a new page ticket, a lookup the same one, and a stale one is accepted only if a step is repeated', () => {
  // The ticket is optional, because the first step of a session has none to send.
  const input = v.strictObject({ type: v.literal('RAIL'), pageTicket: v.optional(v.string()) });
  // Defines two actions that differ only in their role in the booking flow, so that different
  // results for the tickets must come from the role. They are run directly, without the client's
  // own request handling.
  const [step, look] = (['step', 'look'] as const).map((bookingFlowRole) => {
    const action = defineAction('deleteElement', { input, bookingFlowRole, run: () => ({}) });
    return ({ session }: SiteClient, pageTicket?: unknown): unknown => {
      const call = { site, session, host: '', siteCode: 'NORDMAIN', language: 'GB' };
      return (action.run({ type: 'RAIL', pageTicket }, call) as ResponseModel).pageTicket;
    };
  });
  const anna = logIn('AWHITFIELD');
  const first = step(anna);
  const second = step(anna, first);
  expect(second).not.toBe(first);
  // A phone that hasn't received the response repeats the request with its old ticket.
  expect(step(anna, first)).toBe(second);
  // A lookup gets no such allowance: the ticket that a repeated step may still use is refused
  // here.
  expect(() => look(anna, first)).toThrow('pageTicket is stale');
  expect(look(anna, second)).toBe(second);
  // The trip list without `isCached` behaves like a lookup and leaves the ticket as it was.
  expect(anna.request('getPnrsList', { category: 'PLANNED' }).pageTicket).toBe(second);
  // With `isCached`, the application requests the trip list only to get a new page ticket.
  expect(anna.request('getPnrsList', { category: 'PLANNED', isCached: true }).pageTicket).not.toBe(second);
  // The list request above has issued a third ticket. The first one is now two behind, so it no
  // longer counts as a repetition.
  expect(() => step(anna, first)).toThrow('pageTicket is stale');

  // A new login starts without a ticket, so the next step needs none. The ticket from the earlier
  // login is refused afterwards, even for a step.
  anna.logIn();
  step(anna);
  expect(() => step(anna, second)).toThrow('pageTicket is stale');
});
