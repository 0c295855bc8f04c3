/*
 * Tests the requests around booked trips: lists, single trips, cancellation, e-mail and approval.
 * A test calls the wrapper, which passes the request to the mocked `post`, and `respond` then runs
 * the callback of the latest request. Results are read from the recorded events, the pages passed
 * to `loadPage`, the session data and, for approvals, the elements of the document. The setup
 * clears storage, document and mocks before it creates the controller, because these outlive a
 * single test.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { ApprovalDecision } from '#kormex/controller/trips/trips';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { texts } from '#test/modules/kormex/texts';
import type { ResponseCallback } from '#types/phone';

const post = vi.fn<(request: { action: string }, input: object, callback: ResponseCallback) => void>();
const loadPage = vi.fn<(pageId: string, warnings?: object[] | null) => void>();
let main: ReturnType<typeof createMainController>;

beforeAll(startMainController);
beforeEach(() => {
  vi.restoreAllMocks();
  // `post` and `loadPage` exist for the whole file. Without this, `lastCall` could return a
  // request of an earlier test.
  vi.clearAllMocks();
  document.body.innerHTML = '';
  localStorage.clear();
  sessionStorage.clear();
  const nativeHttpRequest = { post, get: vi.fn() } as never;
  // The type of network makes the application count as online, so that requests reach `post`.
  globalThis.plugins = { nativeControls: {} as never, nativeHttpRequest, network: { type: 'wifi' } };
  main = createMainController();
  // Simulates the message container of a page, which marks its messages as open.
  const show = ({ name }: { name: string }): void => {
    // Only warnings are marked as open; an error event leaves the flag as it is.
    if (name === 'warning.display') main.wrapper.getData().errorDialogOpen = true;
  };
  main.wrapper.registerListener({ fn: show, scope: main });
  kormex.appCtrl.load = loadPage;
});

/** Responds to the latest request. */
function respond(model: object | null): void {
  const [, , callback] = post.mock.lastCall ?? [];
  // A null model leaves `data` null, which stands for a lost response, whereas an empty object is
  // a valid response without content. If no request was sent, nothing happens here.
  callback?.({ frameworkInfo: { session: { id: 'S1' } }, data: model && { model } });
}
const getEventNames = (): string[] => main.events.map(({ name }) => name);
/**
 * Reads the latest event, which must be one with messages, so it has to be called before anything
 * else raises an event.
 */
const shownText = (): string =>
  (main.events.at(-1) as unknown as { messages: { localizedMessage: string }[] }).messages[0].localizedMessage;
const failure = { errors: [{ code: '8107', localizedMessage: 'No such trip', type: 'E' }] };
const itinerary = { origin: {}, departureDate: '2027/07/31 08:30:00 GMT+0000' };
const trips = ['AAA111', 'BBB222'].map((recordLocator) => ({ recordLocator, itinerary })) as TripListEntry[];

test.each([
  ['PLANNED', 'kormex/pnrsList', 'getPnrsList', 'getTripPNRsListLength'],
  ['REQUESTING_APPROVAL', 'kormex/approverPnrsList', 'getApprovePnrList', 'getApproverPNRsListLength'],
] as const)(
  'stores and counts the trips of the category %s, without invalid entries',
  (category, page, readList, readCount) => {
    main.wrapper.retrievePnrsList({ category });
    expect(post.mock.lastCall?.slice(0, 2)).toMatchObject([{ action: 'getPnrsList' }, { category }]);
    // The entry without an itinerary and the null entry are dropped before the list is stored and
    // counted, hence 2 and not 4.
    respond({ pnrsList: [{ recordLocator: 'CCC333' }, ...trips, null] });
    expect(getEventNames()).toEqual(['pnrsList.loading', 'pnrsList.loaded', 'refresh.Pnrslist']);
    expect(loadPage).toHaveBeenCalledExactlyOnceWith(page);
    expect(main.wrapper[readList]()).toEqual(trips);
    expect([kormex.appCtrl[readCount](), kormex.appCtrl.getFlowType()]).toEqual([2, category]);

    // A failed second request must leave the result of the first alone: no page opens and the
    // count stays 2. The slice skips the three events of the first request.
    main.wrapper.retrievePnrsList({ category });
    respond(failure);
    expect(getEventNames().slice(3)).toEqual(['pnrsList.loading', 'error.display']);
    expect(loadPage).toHaveBeenCalledOnce();
    expect(kormex.appCtrl[readCount]()).toBe(2);
  },
);

test('a trip list that its own page has requested does not replace a page opened since', () => {
  // The engine object stays in the test's hands, so the current page can be changed while the
  // request is under way.
  const engine = { currentPageId: 'kormex/approverPnrsList', $dispose() {} };
  Object.assign(kormex.appCtrl, { pageEngine: engine });
  main.wrapper.retrievePnrsList({ category: 'REQUESTING_APPROVAL' });
  engine.currentPageId = 'kormex/summary';
  respond({ pnrsList: trips });
  // The late list raises neither of the two events that normally follow, because its page is no
  // longer the current one.
  expect(getEventNames()).toEqual(['pnrsList.loading']);
  expect(loadPage).not.toHaveBeenCalled();
});

/**
 * Half an hour before midnight UTC. Formatting it in a time zone further east would give 1 August
 * instead of the expected 31 July.
 */
const lastDay = { approvalExpiryDate: { date: '2027/07/31 23:30:00 GMT+0000' } };
const travelledBy = (fullName: string): object => ({ travellers: { 1: { fullName } } });

// With an `action` or a `pattern`, the request itself tells which list the trip comes from. A trip
// opened by a link has neither, so the names of its travellers decide: the user's own trip may be
// changed, a colleague's trip with an approval date may be approved, and any other trip may only
// be read.
test.each<[string, object, object, string, string, unknown[]]>([
  ['from the list of planned trips', { action: 'MODIFY' }, lastDay, 'kormex/pnr', 'CHANGE', [undefined, null, null]],
  [
    "from the approver's list",
    { pattern: {}, arrLocation: 'Lille', depLocation: 'Nice' },
    lastDay,
    'kormex/approval',
    'APPROVE',
    ['Lille', 'Nice', 'Sat, 31 Jul 2027'],
  ],
  [
    "from the approver's list, with the same place at both ends",
    { pattern: {}, arrLocation: 'Nice', depLocation: 'Nice' },
    lastDay,
    'kormex/approval',
    'APPROVE',
    ['Nice', null, 'Sat, 31 Jul 2027'],
  ],
  [
    "by a link, if it is the traveller's own",
    {},
    travelledBy('HÄGG/ÅSA MRS'),
    'kormex/pnr',
    'CHANGE',
    [undefined, null, null],
  ],
  [
    "by a link, if it is a colleague's and needs approval",
    {},
    {
      ...{ ...lastDay, ...travelledBy('Åsa Lind') },
      trains: [{ departureLocation: { cityName: 'LILLE' }, arrivalLocation: { cityName: 'NICE' } }],
    },
    'kormex/approval',
    'APPROVE',
    ['Lille > Nice', undefined, null],
  ],
  ["by a link, if it is a colleague's", {}, travelledBy('Bo Hägg'), 'kormex/pnr', 'READ', [undefined, null, null]],
])('determines the page, header and access right of a trip opened %s', (_from, more, trip, page, right, header) => {
  const { wrapper } = main;
  main.controller.data.user = { approver: true, traveller: true, firstName: 'Åsa', lastName: 'Hägg' } as never;
  // Pretend that the other kind of trip list was shown last. It must not affect which page opens.
  kormex.appCtrl.setFlowType(page === 'kormex/pnr' ? 'REQUESTING_APPROVAL' : 'PLANNED');
  wrapper.retrievePnr({ recLoc: 'AAA111', lastName: 'A', firstName: 'B', ...more });
  const warnings = [{ code: '1', localizedMessage: 'Note', type: 'W' }];
  respond({ recLoc: 'AAA111', ...trip, warnings });
  expect([wrapper.getCurrentPnr()?.recLoc, wrapper.getTripRight()]).toEqual(['AAA111', right]);
  expect([wrapper.getDeparture(), wrapper.getArrival(), wrapper.getApproverDate()]).toEqual(header);
  // Comparing all calls also proves that just one page was opened and that the warnings went along
  // with it.
  expect(loadPage.mock.calls).toEqual([[page, warnings, true]]);
});

// Written names may replace special letters by one or two plain ones, change the order, drop
// spaces, and attach a title or a further given name. A match still needs whole names: KIM/JIMI
// leaves MI after Ji, which is no title, while RENEEMME leaves MME, which is one. Joe must not be
// shortened to Jo like a spelled-out umlaut, or it would fit JONAS. A first name without any
// letter matches nobody.
test.each<[firstName: string, lastName: string, written: string, isOwn: boolean]>([
  ['Jürgen', 'Müller', 'MUELLER/JUERGENMR', true],
  ['Jürgen', 'Müller', 'MULLER/JURGEN', true],
  ['Juergen', 'Mueller', 'Jürgen Müller', true],
  ['Søren', 'Weiß', 'WEISS/SOREN MR', true],
  ['Håkan', 'Ødegård', 'OEDEGAARD/HAAKAN', true],
  ['Łucja', 'Þórsdóttir', 'THORSDOTTIR/LUCJA', true],
  ['Maria Elena', 'Işık', 'ISIK/MARIAELENA', true],
  ['Анна', 'Белова', 'БЕЛОВА АННА', true],
  ['Анна', 'Белова', 'Иван Петров', false],
  ['伟', '王', '李娜', false],
  ['-', 'Lind', 'LIND/BO', false],
  ['Jon', 'Hall', 'HALL/JOAN', false],
  ['Joe', 'Brandt', 'BRANDT/JONAS', false],
  ['Marcus', 'Feld', 'FELDMANN/MARCUS MR', false],
  ['Marcus', 'Feld', 'Marcus Lindfeld', false],
  ['René', 'Blanc', 'Mme Renée Blanc', false],
  ['Renée', 'Blanc', 'BLANC/RENEEMME', true],
  ['Ji', 'Kim', 'KIM/JIMI MS', false],
  ['Jean-Marc', 'Le Blanc', 'LEBLANC/JEAN MARC PAULMR', true],
  ['伟', '王', '王伟', true],
])('the traveller %s %s owns a trip in the name "%s": %s', (firstName, lastName, written, isOwn) => {
  // Runs a complete retrieval each time, so the right is worked out again for the changed user.
  const getAccessRight = (traveller: boolean): string | null | undefined => {
    main.controller.data.user = { firstName, lastName, traveller } as never;
    main.wrapper.retrievePnr({ recLoc: 'AAA111', lastName: 'A', firstName: 'B' });
    respond({ recLoc: 'AAA111', ...travelledBy(written) });
    return main.wrapper.getTripRight();
  };
  // A user who only approves trips has no trips of their own.
  expect([getAccessRight(true), getAccessRight(false)]).toEqual([isOwn ? 'CHANGE' : 'READ', 'READ']);
});

test('calls the automation driver after each trip list and each trip', () => {
  const driver = vi.fn();
  // The driver is called only if this is switched on as well.
  kormex.appCtrl.testCallBackEnabled = true;
  main.wrapper.setTestCallBack(driver);
  main.wrapper.retrievePnrsList({ category: 'PLANNED' });
  respond({ pnrsList: trips });
  main.wrapper.retrievePastTripsList({ category: 'PAST' });
  respond({ pnrsList: trips });
  main.wrapper.retrievePnr({ recLoc: 'AAA111', lastName: 'A', firstName: 'B' });
  respond({ recLoc: 'AAA111' });
  // One call for each of the three responses: planned trips, past trips and the single trip.
  expect(driver).toHaveBeenCalledTimes(3);
});

// A cancellation number of null counts as no hotel, so the short message is used. The long label
// has no space before its second placeholder, so the space in front of A1 comes from the inserted
// text.
test.each<[object, string]>([
  [{}, 'Trip AAA$&1 is gone'],
  [{ hotelCancellationInformations: [{ cancellationNumber: null }] }, 'Trip AAA$&1 is gone'],
  [
    { hotelCancellationInformations: [{ cancellationNumber: 'A1' }, { cancellationNumber: 'B2' }] },
    'Trip AAA$&1 is gone, hotels: A1,  B2',
  ],
])('confirms a cancellation whose response is %j, and reduces the number of trips', (model, text) => {
  const label = {
    SuccessfulCancelMessage: 'Trip {0} is gone',
    SuccessfulCancelMessageWithHotel: 'Trip {0} is gone, hotels:{1}',
  };
  // Replaces two labels in a copy and keeps all other texts, so the expected sentences do not
  // depend on the real wording.
  const { res } = main.controller.getResourceSet();
  main.controller.setResources({ ...res, tripCancel: { label: { ...res.tripCancel.label, ...label } } });
  // In a replacement string, `$&` stands for the matched text. If the locator were inserted that
  // way, the message would read AAA{0}1 instead of AAA$&1.
  main.wrapper.pnrGlobalDelete({ pnr: 'AAA$&1' });
  respond(model);
  expect(getEventNames()).toEqual(['deletePNR.loaded', 'error.display']);
  expect(shownText()).toBe(text);
  // This test has set no number of trips so far, and subtracting one from a missing number would
  // give NaN.
  expect(kormex.appCtrl.getTripPNRsListLength()).not.toBeNaN();

  kormex.appCtrl.setTripPNRsListLength(3);
  main.wrapper.pnrGlobalDelete({ pnr: 'AAA111' });
  respond(model);
  expect(kormex.appCtrl.getTripPNRsListLength()).toBe(2);
});

test('clears the trip list if the booking site rejects a cancellation', () => {
  main.controller.data.pnrsList = trips;
  main.wrapper.pnrGlobalDelete({ pnr: 'AAA111' });
  respond(failure);
  // The list becomes null, not an empty array, which would look like a traveller without trips.
  expect(main.wrapper.getPnrsList()).toBeNull();
});

test('a stored trip loses its confirmed status if the response to its cancellation is lost', () => {
  const [trip, other] = trips.map((entry) => ({ ...entry, tripStatus: { code: 'Q', name: 'Confirmed' } }));
  main.controller.data.offlinePnrsList = [trip, other];
  main.wrapper.pnrGlobalDelete({ pnr: trip.recordLocator });
  respond(null);
  // Only the status of the cancelled trip is removed. The trip stays in the stored list, as it is
  // unknown whether the cancellation went through, and the other trip keeps its status.
  expect(main.wrapper.getofflinePl()).toEqual([{ ...trip, tripStatus: null }, other]);
});

test('shows an error instead of the success message if the booking site rejects an e-mail', () => {
  const mail = { fromEmailId: '', toEmailId: 'ann@example.com', cc: '', subject: 'Trip', comments: '', body: '' };
  main.wrapper.tripMail(mail);
  // The same mail is sent twice, so the different texts can come only from the responses.
  respond(failure);
  expect(shownText()).toBe('No such trip');
  main.wrapper.tripMail(mail);
  respond({});
  expect(shownText()).toBe(texts.composeMail.label.successMessage);
});

const warnings = [{ code: '1', localizedMessage: 'Note', type: 'W' }];
const failedSite = { errors: [{ code: '4622', localizedMessage: 'No', subMessages: [{ code: '80' }] }] };
const approved = 'APPROVE_FROM_PENDING_APPROVAL_STATE';

// Each row holds the response, whether the result becomes visible, and the text in it. The
// document starts with Approved, and the decision sent is Rejected. With a warning, or an error of
// the kind in `failedSite`, the text is already replaced but stays hidden. After a plain failure
// the old text remains, because the decision was not accepted.
test.each<[object, boolean, string]>([
  [{}, true, 'Rejected'],
  [{ STAT_FLOW: null }, true, 'Rejected'],
  [{ STAT_FLOW: 'REASSIGN_APPROVAL' }, true, 'Rejected'],
  [{ STAT_FLOW: 'REASSIGN_APPROVAL', warnings }, false, 'Rejected'],
  // This warning is about the checkout form, so it isn't shown here.
  [{ STAT_FLOW: approved, warnings: [{ code: '2223', localizedMessage: 'Note', type: 'W' }] }, true, 'Rejected'],
  [{ STAT_FLOW: approved }, true, 'Rejected'],
  [{ STAT_FLOW: approved, ...failedSite }, false, 'Rejected'],
  [{ STAT_FLOW: 'OTHER' }, true, 'Rejected'],
  [failure, false, 'Approved'],
])('the result of a decision is shown after the response %j: %s', (model, isShown, text) => {
  document.body.innerHTML = `<div id="validation"></div><div id="overlay" style="display: none"></div>
    <div id="confirmed" style="display: none"><p id="statusMsg">Approved</p></div>`;
  // The decision is passed as a JSON string here and as an object in the tests below; both forms
  // are accepted.
  main.wrapper.singleApproval(JSON.stringify({ recLoc: 'AAA111', response: 'Rejected' }));
  // The form is hidden as soon as the decision is sent, before there is any response.
  expect(document.getElementById('validation')?.style.display).toBe('none');
  respond(model);
  const display = isShown ? '' : 'none';
  // An element is visible with `block` as well as with an empty value, so both are reduced to the
  // same text.
  expect(['overlay', 'confirmed'].map((id) => document.getElementById(id)?.style.display.replace('block', ''))).toEqual(
    [display, display],
  );
  expect(document.getElementById('statusMsg')?.textContent).toBe(text);
});

test('shows the result of a decision only after its warning has been closed', () => {
  // The overlay, the form and the status text are left out, so the code also has to cope with
  // missing elements.
  document.body.innerHTML = '<div id="confirmed" style="display: none"></div>';
  main.wrapper.singleApproval({ recLoc: 'AAA111', response: 'Rejected' } as ApprovalDecision);
  respond({ warnings });
  const isShown = (): boolean => document.getElementById('confirmed')?.style.display !== 'none';
  expect(isShown()).toBe(false);
  // Runs what the page would run when the warning is closed. Until then the result stays hidden.
  main.wrapper.getData().extraData?.errorCallback?.();
  expect(isShown()).toBe(true);
});

test('does not send the callback of the approval page, but passes it on with an error', () => {
  const errorCallback = (): void => {};
  main.wrapper.singleApproval({ recLoc: 'AAA111', errorCallback } as ApprovalDecision);
  // The callback is taken out of the input before the request is made, and only the data of the
  // decision is sent.
  expect(post.mock.lastCall?.[1]).toEqual({ recLoc: 'AAA111' });
  respond(failure);
  // The error event carries the same function on, so the page can run it once the message is
  // closed.
  expect(main.events.at(-1)).toMatchObject({ name: 'error.display', extraData: { errorCallback } });
});

test.each<[string, () => void, string]>([
  ['a cancellation', () => main.wrapper.pnrGlobalDelete({ pnr: 'AAA111' }), 'PLANNED'],
  ['a decision', () => main.wrapper.singleApproval({ recLoc: 'AAA111' } as ApprovalDecision), 'REQUESTING_APPROVAL'],
])('requests a new trip list if the response to %s was lost', (_what, send, category) => {
  send();
  // Without a response it is unknown whether the action took effect, so the list in the
  // application may be out of date.
  respond(null);
  expect(shownText()).toBe(texts.application.label.NotAnswered);
  const { extraData } = main.events.at(-1) as unknown as { extraData: { errorCallback(): void } };
  // The new list is requested only when the message is closed, and its category follows from the
  // action: planned trips after a cancellation, trips to approve after a decision.
  extraData.errorCallback();
  expect(post.mock.lastCall?.slice(0, 2)).toMatchObject([{ action: 'getPnrsList' }, { category }]);
});

test('before a change, reopens the visible trip on the booking site if another trip is open there', () => {
  const names = { firstName: 'Anna', lastName: 'Whitfield' };
  // Both trips are requested before either is answered. BBB222 is the later request, so that is
  // the trip open on the booking site.
  for (const recLoc of ['AAA111', 'BBB222']) main.wrapper.retrievePnr({ recLoc, ...names, action: 'MODIFY' });
  // Answers in reverse order, so AAA111 arrives last and becomes the visible trip. `toReversed`
  // returns a copy and leaves the records of the mock in order.
  for (const [, { recLoc }, callback] of post.mock.calls.toReversed() as [
    object,
    { recLoc: string },
    ResponseCallback,
  ][]) {
    // Uses the callback that belongs to each request, since `respond` would answer only the latest
    // one.
    callback({ frameworkInfo: { session: { id: 'S1' } }, data: { model: { recLoc } } });
  }
  expect(main.wrapper.getCurrentPnr()?.recLoc).toBe('AAA111');
  main.wrapper.setSummaryToPnr(true);
  kormex.appCtrl.firstClickFromPnr = true;
  main.wrapper.initTripSummary();
  // The visible trip is retrieved again before the change begins. Otherwise the change would be
  // applied to BBB222.
  expect(post.mock.lastCall?.slice(0, 2)).toMatchObject([{ action: 'retrieve' }, { recLoc: 'AAA111' }]);
});
