import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { BaggageSelection } from '#kormex/records/tripPlan/BaggageSelection';
import { answerLast, createMainController, startMainController } from '#test/modules/kormex/mainController';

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
const answer = (model: object): void => answerLast(main, submit, model);

const choose = (count: number, deleteSegment = false): BaggageSelection => ({
  segmentsLength: 2,
  BaggageList: Array(count).fill({ indexForHide: '00', deleteSegment }),
});
const isEnabled = (id: string): boolean => !!document.querySelector(`#${id}.enabledButton`);
const warn = (code: string) => ({ warnings: [{ code, localizedMessage: 'Warning', type: 'W' }] });

test('a warning about too many bags prevents adding them until a response without warnings arrives', () => {
  const { wrapper, events } = main;
  const cases: [BaggageSelection, object, boolean][] = [
    [choose(1), {}, true],
    [choose(2), warn('52003'), false],
    [choose(2), warn('11'), false],
    [choose(2), { warnings: [] }, true],
    [choose(2), warn('11'), true],
    [choose(2), { errors: warn('1').warnings }, true],
  ];
  for (const [choice, model, canBeAdded] of cases) {
    wrapper.priceBasketSubmit(choice);
    answer(model);
    expect(isEnabled('addTrip_ID')).toBe(canBeAdded);
  }
  expect(events.filter(({ name }) => name === 'baggageSelectionForDisplay')).toHaveLength(5);
  expect(events.filter(({ name }) => name === 'baggage.loaded')).toHaveLength(6);
});

test('a removed bag can be selected again, and nothing can be added after the last one is removed', () => {
  const { wrapper } = main;
  wrapper.deleteBaggageForSegment(choose(2, true));
  answer({});
  expect([isEnabled('bagButton_ID00'), isEnabled('addTrip_ID')]).toEqual([true, true]);
  wrapper.deleteBaggageForSegment(choose(1, true));
  answer({});
  expect(isEnabled('addTrip_ID')).toBe(false);
});

test('stores the bags as they were sent, even if the selection changes before the response', () => {
  const { wrapper } = main;
  const choice = choose(1);
  wrapper.addTripPlan(choice);
  choice.BaggageList.pop();
  answer({ bagPrices: [] });
  expect(wrapper.getBaggagePrice()?.baggageInput?.BaggageList).toHaveLength(1);
  expect(kormex.appCtrl.load).toHaveBeenCalledExactlyOnceWith('kormex/summary');
  wrapper.deleteBaggageElement();
  answer({ boundTrips: [] });
  expect(main.events.at(-1)?.name).toBe('summary.loaded');
  expect(wrapper.getBaggagePrice()).not.toBeNull();
});
