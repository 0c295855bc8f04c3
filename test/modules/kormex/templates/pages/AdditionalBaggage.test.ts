/*
 * Drives the page for extra bags in a browser document, from the offered prices to the selection
 * that ends up in the trip. The first four tests plan a round trip with openBags and then read or
 * alter the data that the wrapper holds. The later ones put an offer and a trip plan together by
 * hand, and selectFirstBag captures the input of the price request instead of having it answered.
 * The tests share one screen, whose opened list records navigation; a test then renders the next
 * page itself with showPage.
 */
import { expect, test, vi } from 'vitest';
import type { BaggageOffer, OfferedService } from '#kormex/records/tripPlan/BaggageOffer';
import type { BaggageSelection } from '#kormex/records/tripPlan/BaggageSelection';
import type { BoundItinerary } from '#kormex/records/tripPlan/BoundTrip';
import { createTestScreen } from '#test/modules/kormex/screen';
import { planTrip } from './summaryConfirmation/planTrip';

const screen = createTestScreen();

/**
 * Gives one character for each add button in document order, "+" for enabled and "-" for disabled.
 * With two bounds of three bags, "-+++-+" means that buttons 00 and 11 are disabled.
 */
const readButtonStates = (): string =>
  [...document.querySelectorAll('.buttonAdd')].map(({ className }) => (/enabled/.test(className) ? '+' : '-')).join('');
const canBeAdded = (): boolean => !!document.querySelector('#addTrip_ID.enabledButton');

/**
 * Each step depends on the one before: the bags are requested from the summary of a planned trip,
 * and the answer must have arrived before the bag page can be rendered.
 */
async function openBags(): Promise<void> {
  await planTrip(screen, ['AIR', 'LHR', 'CDG', 'AIR', 'AIR']);
  await screen.showPage('kormex/summary');
  screen.wrapper.onAdditionalBaggage({ type: 'AIR' });
  await screen.waitForSite();
  expect(screen.opened.at(-1)).toBe('kormex/additionalBaggage');
  await screen.showPage('kormex/additionalBaggage');
}

async function tap(selector: string): Promise<void> {
  screen.tap(selector);
  await screen.waitForSite();
}

test('bags can be selected with their prices, removed again and added to the trip', async () => {
  await openBags();
  // The first three cards belong to the first bound, LHR-CDG. The heavy bag has two allowances, 28
  // kg and 32 kg, and starts with the price of the first.
  expect(screen.read('.bagCard').slice(0, 3)).toEqual([
    'Extra bag 23 kg GBP 30 Add',
    'Heavy bag 28 kg 32 kg GBP 47 Add',
    'Sports equipment GBP 52 Add',
  ]);
  expect([screen.read('#priceValue_ID'), canBeAdded()]).toEqual([['0.0 GBP'], false]);
  // Without a selected bag, this tap must not navigate, so the last opened page stays the same.
  await tap('#addTrip_ID');
  expect(screen.opened.at(-1)).toBe('kormex/additionalBaggage');

  await tap('#bagButton_ID00');
  expect(getComputedStyle(document.querySelector('.cartHandle path') as Element).fill).toBe('rgb(153, 0, 0)');
  const weight = document.querySelector('#priceSelected_ID11') as HTMLSelectElement;
  weight.selectedIndex = 1;
  // Setting selectedIndex from a script fires no event, so the change event has to be sent by hand
  // for the price to go from GBP 47 to GBP 60.
  weight.dispatchEvent(new Event('change', { bubbles: true }));
  expect(screen.read('#price_ID11')).toEqual(['GBP 60']);
  await tap('#bagButton_ID11');
  // The cart lists the newest bag first, although its bound is the later one. The total is 30 + 60
  // = 90.
  expect(screen.read('.cartClass')).toEqual(['CDG-LHR Heavy bag GBP 60', 'LHR-CDG Extra bag GBP 30']);
  expect([screen.read('#priceValue_ID'), readButtonStates(), canBeAdded()]).toEqual([['GBP 90'], '-+++-+', true]);

  // The first bin icon belongs to the newest bag, so GBP 60 goes, GBP 30 stays, and button 11 is
  // enabled again.
  await tap('.cartClass .trashSvg');
  expect([screen.read('#priceValue_ID'), readButtonStates(), canBeAdded()]).toEqual([['GBP 30'], '-+++++', true]);
  await tap('.cartClass .trashSvg');
  expect([screen.read('#priceValue_ID'), readButtonStates(), canBeAdded()]).toEqual([['0.0 GBP'], '++++++', false]);

  await tap('#bagButton_ID02');
  await tap('#addTrip_ID');
  expect(screen.opened.at(-1)).toBe('kormex/summary');
  // The bags that were removed before must not come back here: the trip gets just the one selected
  // last.
  expect(screen.wrapper.getBaggagePrice()?.baggageInput?.BaggageList).toMatchObject([{ bagName: 'Sports equipment' }]);
  screen.wrapper.deleteBaggageElement();
  await screen.waitForSite();
  expect(screen.wrapper.getBaggagePrice()).toBeNull();
  expect(screen.events.at(-1)?.name).toBe('summary.summaryDataLoaded');
});

test('finds the price of the selected allowance even if the allowances have no keys of their own', async () => {
  await openBags();
  // Removes the keys from the single allowances but keeps those of the eligibilities around them,
  // so a price can no longer be looked up by the key of an allowance.
  for (const { list_eligibility } of screen.wrapper.getBaggageData()?.list_service ?? [])
    for (const item of list_eligibility.flatMap(({ list_baggage }) => list_baggage ?? [])) delete item?.eligibilityKey;
  await screen.showPage('kormex/additionalBaggage');
  (document.querySelector('#priceSelected_ID11') as HTMLSelectElement).selectedIndex = 1;
  // No change event was sent, so this is the text from rendering. The tap below still has to read
  // the selected index to arrive at GBP 60.
  expect(screen.read('#price_ID11')).toEqual(['']);
  await tap('#bagButton_ID11');
  expect(screen.read('.cartClass')).toEqual(['CDG-LHR Heavy bag GBP 60']);
});

test('shows no price for a bag if the booking site provides none', async () => {
  await openBags();
  // The wrapper returns the data that the page works with, so the change takes effect at the next
  // showPage.
  for (const price of screen.wrapper.getBaggageData()?.list_price ?? []) price.totalAmount = null;
  await screen.showPage('kormex/additionalBaggage');
  expect(screen.read('.bagCard')[0]).toBe('Extra bag 23 kg Add');
  const bag = { location: 'LHR-CDG', bagEligibilityKey: 'BAG_1', price: '', totalAmount: null, currencyCode: 'GBP' };
  const args = { priceForSelection: { baggagePriceList: [bag] } };
  // Raising the event directly hands the page a selection without a price, with no request to the
  // booking site. The total must then be empty rather than show "null" or a zero.
  screen.wrapper.raiseEvent({ name: 'baggageSelectionForDisplay', args });
  expect(screen.read('#priceValue_ID')).toEqual(['']);
});

test('a bag whose price request fails is neither selected nor sent with the next bag', async () => {
  await openBags();
  await tap('#bagButton_ID00');
  const submit = vi.spyOn(screen.controller, '_submitJsonRequest');
  // Replaces just one call. The bag before it was priced normally, and the request after it goes
  // through to the real method again.
  submit.mockImplementationOnce((_action, _input, callback) => {
    const errors = [{ code: '1', localizedMessage: 'No price', type: 'E' }];
    screen.controller.$callback(callback as never, { response: { model: { errors } } });
  });
  await tap('#bagButton_ID12');
  // Bag 12 is missing from the cart and its button, the last one, is still enabled. Bag 00 is
  // unaffected.
  expect([screen.read('.cartClass').length, readButtonStates(), canBeAdded()]).toEqual([1, '-+++++', true]);
  await tap('#bagButton_ID10');
  const [, sent] = submit.mock.lastCall as unknown as [string, BaggageSelection];
  // The request repeats the bags selected so far, newest first. The failed bag 12 must leave no
  // trace in it.
  expect(sent.BaggageList.map(({ indexForHide }) => indexForHide)).toEqual(['10', '00']);
  expect(sent.segmentsLength).toBe(sent.BaggageList.reduce((sum, { segmentIndex }) => sum + segmentIndex, 0));
});

/**
 * Makes a segment from each pair of neighbouring codes, so NCE, CDG, JFK gives NCE-CDG and
 * CDG-JFK. Since slice drops the first code, index points to the origin that belongs to each
 * destination.
 */
const createBound = (...codes: string[]): BoundItinerary =>
  ({
    productType: 'AIR',
    webfare: false,
    segments: codes.slice(1).map((code, index) => ({
      origin: { locationCode: codes[index] },
      destination: { locationCode: code },
      departureDate: 'Thu Oct 23 09:55:00 GMT 2014',
    })),
  }) as BoundItinerary;

/** Creates a bag with an allowance for each of these bounds, which are numbered from 1. */
const createBag = (...boundNumbers: number[]): OfferedService => ({
  categoryCode: 'BAG',
  name: 'Bag',
  serviceKey: 'B',
  list_eligibility: boundNumbers.map((boundNumber) => ({
    eligibilityKey: `E${boundNumber}`,
    // The booking site may send the ID as a number or as a text.
    listAssociation: [{ itineraryId: boundNumber === 1 ? boundNumber : String(boundNumber) }],
    list_baggage: [{ bagValue: `${20 + boundNumber}`, eligibilityKey: `O${boundNumber}` }, { bagValue: 'kg' }],
  })),
});

/**
 * Renders the page for these bounds, each of which is a separate part of the trip plan. Selects the first bag of the
 * last bound, and returns the input of the request for its price.
 */
async function selectFirstBag(bounds: BoundItinerary[], services: OfferedService[]): Promise<BaggageSelection> {
  // The mock never calls back, so the selection stays at the stage of the request.
  const sent = vi.fn();
  screen.controller._submitJsonRequest = sent;
  // The amounts reveal which key was used: E1 costs 10, E2 11, O1 12 and O2 13.
  const prices = ['E1', 'E2', 'O1', 'O2'].map((eligibilityKey, index) => ({
    serviceKey: 'B',
    eligibilityKey,
    currencyCode: 'EUR',
    totalAmount: 10 + index,
  }));
  const offer: BaggageOffer = { list_service: services, list_price: prices };
  screen.wrapper.setBaggageData(offer);
  const boundTripsToDisplay = bounds.map((bound) => ({ boundItineraryList: [bound] }));
  screen.controller.data.summaryDataModel = { boundTripsToDisplay };
  await screen.showPage('kormex/additionalBaggage');
  screen.tap('.card:last-child .buttonAdd');
  return sent.mock.lastCall?.[1];
}

test('sends the bound that a bag is for, together with the other bound', async () => {
  const out = createBound('NCE', 'CDG', 'JFK');
  const back = createBound('JFK', 'NCE');
  const webFare = { ...out, webfare: true };
  const single = await selectFirstBag([out], [createBag(1)]);
  // The price of EUR 10 comes from E1, the key of the eligibility, and not from O1. Both
  // segmentsLength and segmentIndex are 2 because the bound has two segments. Without another
  // bound, otherSegements is null.
  expect(single).toEqual({
    segmentsLength: 2,
    BaggageList: [
      {
        bagValue: 21,
        bagUnit: 'KG',
        bagEligibilityKey: 'E1',
        price: 'EUR 10',
        bagName: 'Bag',
        location: 'NCE-CDG-JFK',
        isFirstCase: true,
        isSubmitTripplan: false,
        deleteSegment: false,
        indexForHide: '00',
        segmentIndex: 2,
        boundIndex: 1,
        otherBoundIndex: 1,
        otherSegements: null,
      },
    ],
  });
  const both = await selectFirstBag([out, back], [createBag(1, 2)]);
  expect(screen.read('.bagCard')).toEqual(['Bag 21 kg EUR 10 Add', 'Bag 22 kg EUR 11 Add']);
  // The selected bag is for the return bound, so otherSegements holds the two segments of the
  // outbound.
  expect(both.BaggageList).toMatchObject([
    {
      bagEligibilityKey: 'E2',
      price: 'EUR 11',
      location: 'JFK-NCE',
      boundIndex: 2,
      otherBoundIndex: 1,
      otherSegements: 2,
    },
  ]);
  // With a web fare as the first bound, the bag for bound 1 is offered on the second. Its button
  // is therefore 00, while boundIndex stays 2 and otherSegements still counts the two segments of
  // the web fare.
  const mixed = await selectFirstBag(
    [webFare, back],
    [{ ...createBag(1), list_eligibility: [{ ...createBag(1).list_eligibility[0], list_baggage: null }] }],
  );
  expect(mixed.BaggageList).toMatchObject([
    { isFirstCase: false, isSubmitTripplan: true, indexForHide: '00', boundIndex: 2, otherSegements: 2 },
  ]);
  // Without a list of allowances, the property itself has to be absent, as toHaveProperty would
  // also find one that is undefined.
  expect(mixed.BaggageList[0]).not.toHaveProperty('bagValue');
});

test('shows a message if no bags are available', async () => {
  // The offer isn't empty, but its one service has a category other than BAG and must not be shown
  // as a bag.
  screen.wrapper.setBaggageData({ list_service: [{ ...createBag(1), categoryCode: 'ML' }] });
  screen.controller.data.summaryDataModel = {
    boundTripsToDisplay: [{ boundItineraryList: [createBound('NCE', 'CDG')] }],
  };
  await screen.showPage('kormex/additionalBaggage');
  expect(screen.read('.card')).toEqual(['No services available']);
  screen.tap('.buttonCancel');
  expect(screen.opened).toEqual(['kormex/summary']);
});
