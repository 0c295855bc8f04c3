/*
 * Tests what happens when the application and the booking site may disagree about a trip plan,
 * because a response names another trip or is lost. Requests go to a mocked phone, which answers
 * them by index, with -1 for the latest, and lists what was sent. The nested group starts with a
 * deletion that gets no response, and its tests answer the resulting question through the
 * callbacks in the recorded event. What counts is the order of the sent actions, above all whether
 * `ignoreTripPlan` follows the change.
 */
import { beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import type { SessionData } from '#kormex/controller/SessionData';
import { createMainController, mockPhone, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
let phone: ReturnType<typeof mockPhone>;
const loadPage = vi.fn();

const storedSearch = { departureDate: '2027/01/31 08:00:00', pageTicket: 'T0' } as never;
/**
 * The plan is itself a JSON string inside the response. The given fields are spread last, so they
 * can replace the default hotel.
 */
const plan = (document: object): object => ({ json: JSON.stringify({ HOTEL: [{}], ...document }) });

beforeAll(startMainController);
beforeEach(() => {
  loadPage.mockClear();
  // Storage outlives the controller, so values left by one test would otherwise reach the next.
  localStorage.clear();
  phone = mockPhone();
  main = createMainController();
  main.controller.bookingCtrl = { clearBackupData: vi.fn(), setTimeout: vi.fn(), tripFinish: vi.fn() } as never;
  Object.assign(main.controller.data, { summaryDataModel: {}, priceList: [], searchInput: storedSearch });
  kormex.appCtrl.load = loadPage;
});

const deletePart = (): void => main.wrapper.deleteElement({ type: 'HOTEL', itemId: 1 });
const listActions = (): string[] => phone.listSent().map(([action]) => action);

// The locator in the response is compared with the trip open in the session. BBB222 conflicts with
// the open trip AAA111 in the first row, and with a plan that has no booked trip in the second.
// The page opened afterwards depends on that session: the trip list for a booked trip, the search
// for a new plan.
test.each<[string, SessionData, object, string]>([
  [
    'another booked trip',
    { summaryToPnr: true, currentPNR: { recLoc: 'AAA111' } as never },
    { REC_LOC: 'BBB222' },
    'kormex/pnrsList',
  ],
  ['a booked trip instead of the new trip plan', {}, { REC_LOC: 'BBB222' }, 'kormex/search'],
])('discards the change if the booking site has applied it to %s', (_case, data, document, page) => {
  Object.assign(main.controller.data, data);
  deletePart();
  phone.respond(0, plan(document));
  expect(listActions()).toEqual(['deleteElement', 'ignoreTripPlan']);
  phone.respond(1, {});
  expect(loadPage).toHaveBeenCalledOnce();
  // Only the page is compared, since the call may carry further arguments.
  expect(loadPage.mock.lastCall?.[0]).toBe(page);
});

test('accepts a change of a new plan if the response names no booked trip', () => {
  deletePart();
  phone.respond(0, plan({ REC_LOC: '', HOTEL: [{}] }));
  expect(listActions()).toEqual(['deleteElement']);
  expect(main.events.at(-1)).toMatchObject({ name: 'summary.summaryDataLoaded' });
});

test('discards a new plan if another trip has been opened before the response arrives', () => {
  main.wrapper.selectFare({} as never);
  // The session changes while the request is under way. The response has to be judged by the trip
  // that is open when it arrives, or the new plan would be taken for part of AAA111.
  Object.assign(main.controller.data, { summaryToPnr: true, currentPNR: { recLoc: 'AAA111' } });
  phone.respond(0, { ...plan({}), boundTrips: [{ boundItineraryList: [{}] }] });
  expect(listActions().at(-1)).toBe('ignoreTripPlan');
  expect(loadPage.mock.lastCall?.[0]).toBe('kormex/pnrsList');
});

describe('a change whose response was lost', () => {
  const answerQuestion = (name: 'callbackYes' | 'callbackNo'): void => {
    // Takes the latest event that carries a question, because other events may have been recorded
    // after it. The callback is called on the event itself, so `this` is the event. A question
    // must have been raised before, otherwise the call throws.
    const question = main.events.findLast((event) => 'callbackYes' in event);
    (question as unknown as Record<typeof name, (event: Event) => void>)[name](new Event('tap'));
  };
  const refusal = { errors: [{ code: '8107', localizedMessage: 'Stale', type: 'E' }] };

  beforeEach(() => {
    main.wrapper.setPageTicket('T1');
    main.wrapper.deleteElement({ type: 'HOTEL', itemId: 1, pageTicket: 'T1' });
    // A null response stands for a lost one: it stays unknown whether the booking site has deleted
    // the hotel.
    phone.respond(0, null);
  });

  test('blocks other changes and the booking until it has been repeated exactly as it was sent', () => {
    // Neither the booking nor the second deletion may send anything while the first deletion is
    // undecided. The first repetition is lost too, so the question has to be raised again and
    // answered a second time. That makes three identical requests, all with ticket T1.
    main.wrapper.bookingEntryPoint('tripFinish');
    main.wrapper.deleteElement({ type: 'AIR', itemId: '' });
    answerQuestion('callbackYes');
    phone.respond(-1, null);
    answerQuestion('callbackYes');
    expect(phone.listSent()).toEqual(Array(3).fill(['deleteElement', 'T1']));
    phone.respond(-1, plan({}));
    expect(main.events.at(-1)?.name).toBe('summary.summaryDataLoaded');
    // The blocked booking is dropped rather than kept for later: it does not start even after the
    // change has been confirmed.
    expect(main.controller.bookingCtrl.tripFinish).not.toHaveBeenCalled();
  });

  // Both ways discard the plan, but only the refusal leaves a warning for the next page. The empty
  // list in the first row also demands that there is none, because arrays are compared by length.
  test.each([
    ['that the traveller does not want to repeat', () => answerQuestion('callbackNo'), []],
    [
      'that the booking site refuses when it is repeated',
      () => {
        answerQuestion('callbackYes');
        phone.respond(-1, refusal);
      },
      [{ localizedMessage: expect.stringContaining('was discarded') }],
    ],
  ])('discards the trip plan after a change %s', (_case, end, warnings) => {
    end();
    expect(listActions().at(-1)).toBe('ignoreTripPlan');
    phone.respond(-1, {});
    expect(main.wrapper.getPriceList()).toBeNull();
    expect(loadPage).toHaveBeenCalledExactlyOnceWith('kormex/search');
    expect(kormex.appCtrl.getPreviousWarnings() ?? []).toMatchObject(warnings);
  });

  test('discards the plan in the application while offline, and on the booking site before the next search', () => {
    phone.network.type = 'none';
    // Offline, agreeing to repeat the change sends nothing, and the question can still be answered
    // with no. The search then opens at once, while the request to the booking site stays pending.
    answerQuestion('callbackYes');
    answerQuestion('callbackNo');
    expect(loadPage).toHaveBeenCalledExactlyOnceWith('kormex/search');
    expect(listActions()).toEqual(['deleteElement']);
    phone.network.type = 'wifi';
    // Back online, the pending `ignoreTripPlan` is sent before the next search, so that the search
    // does not start on top of the old plan.
    main.wrapper.closeSiteTripBeforeSearch(vi.fn());
    expect(listActions()).toEqual(['deleteElement', 'ignoreTripPlan']);
  });

  test('repeats the request to discard the plan before the next search if the booking site has rejected it', () => {
    answerQuestion('callbackNo');
    // A rejected request does not settle the matter. The plan still counts as open on the booking
    // site, so the next search sends the request once more.
    phone.respond(-1, refusal);
    main.wrapper.closeSiteTripBeforeSearch(vi.fn());
    expect(listActions()).toEqual(['deleteElement', 'ignoreTripPlan', 'ignoreTripPlan']);
  });

  test('closes the question about the change when the session ends', () => {
    // No page is present to open the popup, so the flag is set by hand.
    main.wrapper.getData().popupYesNoQuestionOpen = true;
    main.wrapper.sessionExpired();
    expect(main.wrapper.getData().popupYesNoQuestionOpen).toBe(false);
    // The old event still holds its callback. Calling it after the end of the session must not
    // send the deletion again.
    answerQuestion('callbackYes');
    expect(listActions()).toEqual(['deleteElement']);
  });

  test('warns about an unconfirmed booking if the plan may have been booked', () => {
    main.wrapper.markBookingUncertain();
    answerQuestion('callbackNo');
    phone.respond(-1, {});
    // Searches the whole serialised list, so the text may be in any message and any field of it.
    expect(JSON.stringify(kormex.appCtrl.getPreviousWarnings())).toContain('has not confirmed your trip');
  });
});
