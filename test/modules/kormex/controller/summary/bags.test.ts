/*
 * Checks how the main controller reacts to answers about bags: which buttons it enables, which
 * events it sends and what it stores. A test calls a method of the wrapper, the submit mock
 * catches the request, and respond plays an answer into the same controller. Controller, recorded
 * calls and buttons are renewed before each test, so a warning from one test can't block adding in
 * the next.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { BaggageSelection } from '#kormex/records/tripPlan/BaggageSelection';
import { createMainController, respondToLastAction, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
const submit = vi.fn();

beforeAll(startMainController);
beforeEach(() => {
  submit.mockClear();
  main = createMainController();
  main.controller._submitJsonRequest = submit;
  kormex.appCtrl.load = vi.fn();
  document.body.innerHTML = `
    <button id="addTrip_ID" class="disabledButton"></button>
    <button id="bagButton_ID00" class="disabledButton"></button>`;
});
afterEach(() => document.body.replaceChildren());

/** Responds to the last action with this model. */
const respond = (model: object): void => respondToLastAction(main, submit, model);

/**
 * Array.fill puts the same object in every place of the list, so changing one bag would change
 * them all.
 */
const createBagSelection = (count: number, deleteSegment = false): BaggageSelection => ({
  segmentsLength: 2,
  BaggageList: Array(count).fill({ indexForHide: '00', deleteSegment }),
});
const isEnabled = (id: string): boolean => !!document.querySelector(`#${id}.enabledButton`);
const warn = (code: string) => ({ warnings: [{ code, localizedMessage: 'Warning', type: 'W' }] });

test('a warning about too many bags prevents adding them until a response without warnings arrives', () => {
  const { wrapper, events } = main;
  // The order matters, because the block carries over from case to case: 52003 sets it, the
  // following 11 leaves it in place, an empty list of warnings lifts it, and then the same 11
  // doesn't set it again.
  const cases: [BaggageSelection, object, boolean][] = [
    [createBagSelection(1), {}, true],
    [createBagSelection(2), warn('52003'), false],
    [createBagSelection(2), warn('11'), false],
    [createBagSelection(2), { warnings: [] }, true],
    [createBagSelection(2), warn('11'), true],
    [createBagSelection(2), { errors: warn('1').warnings }, true],
  ];
  for (const [choice, model, canBeAdded] of cases) {
    wrapper.priceBasketSubmit(choice);
    respond(model);
    expect(isEnabled('addTrip_ID')).toBe(canBeAdded);
  }
  // Of the six answers, the one with errors sends no baggageSelectionForDisplay, but it still
  // sends baggage.loaded.
  expect(events.filter(({ name }) => name === 'baggageSelectionForDisplay')).toHaveLength(5);
  expect(events.filter(({ name }) => name === 'baggage.loaded')).toHaveLength(6);
});

test('a removed bag can be selected again, and nothing can be added after the last one is removed', () => {
  const { wrapper } = main;
  wrapper.deleteBaggageForSegment(createBagSelection(2, true));
  respond({});
  expect([isEnabled('bagButton_ID00'), isEnabled('addTrip_ID')]).toEqual([true, true]);
  wrapper.deleteBaggageForSegment(createBagSelection(1, true));
  respond({});
  expect(isEnabled('addTrip_ID')).toBe(false);
});

test('stores the bags as they were sent, even if the selection changes before the response', () => {
  const { wrapper } = main;
  const choice = createBagSelection(1);
  wrapper.addTripPlan(choice);
  // Empties the caller's array after the request; the length of 1 below proves that the stored
  // input doesn't share it.
  choice.BaggageList.pop();
  respond({ bagPrices: [] });
  expect(wrapper.getBaggagePrice()?.baggageInput?.BaggageList).toHaveLength(1);
  expect(kormex.appCtrl.load).toHaveBeenCalledExactlyOnceWith('kormex/summary');
  wrapper.deleteBaggageElement();
  respond({ boundTrips: [] });
  expect(main.events.at(-1)?.name).toBe('summary.loaded');
  expect(wrapper.getBaggagePrice()).not.toBeNull();
});
