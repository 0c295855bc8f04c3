/*
 * Two tests that drive a simulated booking site through its request interface, each with a fresh
 * site and one logged-in traveller. The first prices bags, adds them to a trip plan, books it and
 * changes the booking; the second reads fare conditions. The steps of a test share the session, so
 * their order matters: each step starts from the trip plan the previous one left. Rejected
 * requests do not throw but leave a message in `site.invalidRequests`, which the tests compare and
 * empty with `splice(0)`.
 */
import { expect, test } from 'vitest';
import type { BaggageListEntry } from '#kormex/records/tripPlan/BaggageSelection';
import { createCheckoutRequest, openCheckoutForm } from '#site/checkoutSteps';
import { createSearch, planTrip } from '#site/shopping';
import { createTestSite, logInTo } from './testSite';

test('bags are priced, limited to two per bound, added to the trip plan and removed from it', () => {
  const site = createTestSite();
  const anna = logInTo(site, 'AWHITFIELD');
  const plan = planTrip(anna, createSearch('LHR', 'CPH'));
  const boundItineraries = plan.boundTrips?.[0]?.boundItineraryList ?? [];
  const { list_service, list_price } = anna.request('additionalBaggage', { type: 'AIR' });
  // The last character of an eligibility key is the bound counted from 1, so 'SPORT_2' gives index
  // 1. A price key such as 'HEAVY_1_32' must not be passed here, because its last digit belongs to
  // the weight.
  const bound = (key: string): number => Number(key.at(-1)) - 1;
  const describe = (bagEligibilityKey: string, bagValue?: number): BaggageListEntry => {
    const { segments } = boundItineraries[bound(bagEligibilityKey)];
    // The origin of the first segment plus each destination gives one place more than there are
    // segments, so a connection is listed once.
    const places = [segments[0].origin, ...segments.map(({ destination }) => destination)];
    return {
      bagEligibilityKey,
      ...(bagValue && { bagValue, bagUnit: 'KG' }),
      bagName: 'Bag',
      location: places.map(({ locationCode }) => locationCode).join('-'),
      isFirstCase: !!bagValue,
      isSubmitTripplan: !bagValue,
      indexForHide: '00',
      segmentIndex: segments.length,
      boundIndex: bound(bagEligibilityKey) + 1,
      otherBoundIndex: 1,
      otherSegements: 1,
    };
  };
  const keys = list_service?.map(({ list_eligibility }) =>
    list_eligibility.map(({ eligibilityKey }) => eligibilityKey),
  );
  expect(keys).toEqual([
    ['BAG_1', 'BAG_2'],
    ['HEAVY_1', 'HEAVY_2'],
    ['SPORT_1', 'SPORT_2'],
  ]);
  // Bags offered by weight have it in their price key ('HEAVY_1_32'), others use the eligibility
  // key itself. An unknown key gives NaN, not 0.
  const priceOf = (key: string): number =>
    Number(list_price?.find(({ eligibilityKey }) => eligibilityKey === key)?.totalAmount);
  const total = priceOf('HEAVY_1_32') + priceOf('SPORT_1');

  const two = [describe('HEAVY_1', 32), describe('SPORT_1')];
  const priced = anna.request('onPriceSelection', { BaggageList: two, segmentsLength: 2 });
  // Both entries carry the sum of the two bags, not their own prices.
  expect(priced.baggagePriceList?.map(({ totalAmount }) => totalAmount)).toEqual([total, total]);
  expect(priced.warnings).toEqual([]);
  // All three are for the first bound, so sports equipment counts towards the limit of two as
  // well.
  const three = [describe('BAG_1', 23), ...two];
  const refused = anna.request('onPriceSelection', { BaggageList: three, segmentsLength: 3 });
  expect(refused.warnings).toMatchObject([{ code: '52003' }]);
  // A bag marked as deleted counts neither towards the limit nor in the price, so the answer
  // equals the one for two bags.
  three[0].deleteSegment = true;
  expect(anna.request('onPriceSelection', { BaggageList: three, segmentsLength: 3 })).toEqual(priced);

  const { bagPrices } = anna.request('onAddTripPlan', { BaggageList: two, segmentsLength: 3 });
  expect(bagPrices?.[0].displayedAmount).toBe(String(Number(plan.totalAmount) + total));
  expect(anna.request('deleteSpecialService', {}).totalAmount).toBe(plan.totalAmount);
  // HEAVY_1 is offered with 32 but not with 23, a value that belongs to BAG_1 above.
  anna.request('onPriceSelection', { BaggageList: [describe('HEAVY_1', 23)], segmentsLength: 1 });
  expect(site.invalidRequests.splice(0)).toEqual(['onPriceSelection: bagValue must be one of the offered values']);

  anna.request('onAddTripPlan', { BaggageList: [describe('SPORT_2')], segmentsLength: 1 });
  const { pnr } = anna.request('checkout', createCheckoutRequest(openCheckoutForm(anna, plan)));
  const bags = [{ serviceName: 'Sports equipment', totalBaggagePrice: priceOf('SPORT_2') }];
  expect(pnr?.listBaggageservice).toMatchObject(bags);
  const ownNames = { firstName: 'Anna', lastName: 'Whitfield' };
  anna.request('retrieve', { recLoc: pnr?.recLoc ?? '', ...ownNames, action: 'MODIFY' });
  anna.request('onAddTripPlan', { BaggageList: [describe('SPORT_1')], segmentsLength: 1 });
  // Removing the newly added bag brings back the total of the booking, not that of a plan without
  // a booking.
  expect(anna.request('deleteSpecialService', {}).totalAmount).toBe(String(pnr?.totalPrice.totalAmount));
  expect(anna.request('deleteElement', { type: 'AIR' }).totalAmount).toBe('0');
});

test('fare conditions are returned only for fares in the trip plan', () => {
  const site = createTestSite();
  const elena = logInTo(site, 'EBRANDT');
  const { pageTicket, pricingSolutionsIds } = planTrip(elena, createSearch('AMS', 'JFK'));
  const pricingSolutionId = pricingSolutionsIds?.[0] ?? '';
  const request = { pageTicket, CATEGORY_1: 'PE', CATEGORY_2: 'SU' } as const;
  const { purcCondtions } = elena.request('retrievePurcCond', { ...request, pricingSolutionId });
  expect(purcCondtions?.map(({ toCode }) => toCode)).toEqual(['PE', 'SU']);
  const flow = { pageTicket, flowContext: 'Standard' } as const;
  const rules = elena.request('MiniRules@purchaseconditions', { ...flow, solutionId: pricingSolutionId });
  expect(rules.miniRulesList?.[0]?.locationsInfo).toEqual([{ fromName: 'Amsterdam', toName: 'New York' }]);
  // The conditions request left the first ticket usable for the mini rules, whose response brings
  // the ticket for the next two requests.
  const next = { ...request, pageTicket: rules.pageTicket };
  elena.request('retrievePurcCond', { ...next, pricingSolutionId: 'other' });
  elena.request('retrievePurcCond', { ...next, CATEGORY_2: '' });
  expect(site.invalidRequests.splice(0)).toEqual([
    'retrievePurcCond: the pricing solution must be part of the trip plan',
    'retrievePurcCond: CATEGORY_2 is invalid for this CATEGORY_1',
  ]);
});
