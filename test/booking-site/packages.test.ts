/*
 * Shops for packages as one logged-in traveller, on a site that is created again before each test.
 * A search returns the offers of each product, the packages that combine them, and a selection. A
 * package's `recos` holds one offer index per product, by position. The booking tests change the
 * selection, or keep it as found, turn it into a request with `createPackageBookRequest` and send
 * that to the site.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { FoundPackages } from '#kormex/records/packages/PackageAvailability';
import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import { createPackageBookRequest, searchPackages } from '#site/packages/packageShopping';
import type { SiteClient } from '#site/SiteClient';
import { createSearch, formatSearchDate } from '#site/shopping';
import type { Site } from '#site/site';
import { createTestSite, logInTo } from './testSite';

let site: Site;
let daniel: SiteClient;
beforeEach(() => {
  // The date is fixed before the site is created and the traveller logs in, so that dates counted
  // from today are the same in each run.
  vi.setSystemTime('2027-02-08T12:00:00Z');
  site = createTestSite();
  daniel = logInTo(site, 'DOKAFOR');
});
afterEach(() => void vi.useRealTimers());

/**
 * Selects an offer for each product of a package. `recos` contains the indexes of the offers, in the order of the
 * products.
 */
const selectOffers = (found: FoundPackages, recos: number[]): void => {
  // One position links three lists: the selected products, the found products and `recos`. They
  // must therefore have the same order.
  for (const [position, product] of found.selection.products.entries()) {
    const { recommendations } = found.products[position];
    // The number in `recos` is compared with the offer's own `index`, not with its place in the
    // list. A number without an offer leaves the recommendation undefined, which the cast hides
    // from the type checker.
    product.recommendation = recommendations.find(({ index }) => index === recos[position]) as PackageRecommendation;
  }
};

test.each(['ORD', 'LHR', 'LON'])('packages to %s combine several offers, but not in every combination', (to) => {
  const found = searchPackages(daniel, createSearch('JFK', to));
  // With 3, 4 and 5 offers, for example, the product of the counts would be 60, and the site must
  // return fewer packages than that.
  const counts = found.products.map(({ recommendations }) => recommendations.length);
  expect(Math.min(...counts)).toBeGreaterThan(2);
  expect(found.packages.length).toBeLessThan(counts.reduce((product, count) => product * count));
  // A flight that is part of no package could be displayed but never booked, so each one must
  // occur in at least one package.
  for (const { index } of found.products[0].recommendations) {
    expect(found.packages.some(({ recos }) => recos[0] === index)).toBe(true);
  }
  const currencies = found.products[1].recommendations.map(({ price }) => price?.currency.code);
  // The hotels have prices in exactly two currencies, while the selection as a whole has one price
  // in USD.
  expect(new Set(currencies).size).toBe(2);
  expect(found.selection.price?.currency.code).toBe('USD');
});

test('a car is picked up after the outbound flight lands, and returned before the return flight departs', () => {
  const { products, packages } = searchPackages(daniel, createSearch('JFK', 'ORD'));
  for (const { recos } of packages) {
    // The position in `recos` chooses the product and the number chooses its offer. The gap in the
    // pattern skips the hotel.
    const [flight, , car] = recos.map((index, position) =>
      products[position].recommendations.find((offer) => offer.index === index),
    );
    // Besides checking the order of the products, this narrows the types, so that the bounds and
    // the car's dates can be read below.
    if (flight?.type !== 'AIR' || car?.type !== 'CAR') throw new Error('The products are in an unexpected order');
    const [out, back] = flight.bounds;
    // The four times must already be in ascending order: sorting a copy may not change them. Equal
    // times pass. `sort` compares them as text, so their text form has to sort by time.
    expect([out.toDate, car.pickupDate, car.dropOffDate, back.fromDate]).toEqual(
      [out.toDate, car.pickupDate, car.dropOffDate, back.fromDate].sort(),
    );
  }
});

test('a package is booked once, at the displayed price, and appears in the trip list', () => {
  const found = searchPackages(daniel, createSearch('JFK', 'ORD', { tripReason: 'TRAINING' }));
  // The request is kept because the same one is sent again at the end of the test.
  const request = createPackageBookRequest(found);
  const booked = daniel.request('bookPackageShopper@packageshopper', request);
  expect(booked).toMatchObject({ resultEvent: 'success', firstName: 'Daniel', currency: { code: 'USD' } });
  // The amounts may differ by less than 0.005, which allows for rounding in the sum.
  expect(booked.amount).toBeCloseTo(Number(found.selection.price?.amount), 2);
  const [recLoc] = booked.recordLocatorList;
  const trips = daniel.request('getPnrsList', { category: 'PLANNED' }).pnrsList ?? [];
  expect(trips.map(({ recordLocator }) => recordLocator)).toContain(recLoc);
  const trip = daniel.request('retrieve', { recLoc: recLoc ?? '', lastName: 'Okafor', firstName: 'Daniel' });
  // The package has one flight product, but its outbound and return bounds count as two air parts.
  expect(trip).toMatchObject({ numberOfAir: 2, numberOfHotel: 1, numberOfCar: 1, tripReason: { code: 'TRAINING' } });
  // Repeating the identical request must return an error instead of making a second booking.
  expect(daniel.request('bookPackageShopper@packageshopper', request).errors?.[0].code).toBe('8201');
});

test('a car can be booked without the rest of its package, and a hotel price in another currency is converted', () => {
  const found = searchPackages(daniel, createSearch('JFK', 'ORD'));
  // Flight and hotel are marked as removed but stay in the list, so the car is still at position
  // 2.
  for (const product of found.selection.products.slice(0, 2)) product.removed = true;
  const car = daniel.request('bookPackageShopper@packageshopper', createPackageBookRequest(found));
  expect(car.amount).toBe(found.selection.products[2].recommendation?.price?.amount);

  const other = searchPackages(daniel, createSearch('JFK', 'ORD'));
  const foreign = other.products[1].recommendations.find(({ price }) => price?.currency.code === 'EUR');
  // The hotel can't be exchanged alone, because its offers are only sold in certain combinations.
  // The first package that contains it supplies the matching flight and car.
  selectOffers(other, other.packages.find(({ recos }) => recos[1] === foreign?.index)?.recos ?? []);
  const booked = daniel.request('bookPackageShopper@packageshopper', createPackageBookRequest(other));
  expect(booked).toMatchObject({ currency: { code: 'USD' }, resultEvent: 'success' });
});

test.each([
  ['SITE_AIR', 'HOTEL CAR', { numberOfAir: 0, numberOfHotel: 1, numberOfCar: 1 }],
  ['SITE_HOTEL', 'AIR CAR', { numberOfAir: 2, numberOfHotel: 0, numberOfCar: 1 }],
  ['SITE_CAR', 'AIR HOTEL', { numberOfAir: 2, numberOfHotel: 1, numberOfCar: 0 }],
])('without %s, a package consists of %s and is booked that way', (unsold, types, parts) => {
  // The switch is set before the search, since it decides which products the packages consist of.
  Object.assign(site.parameters.ORINPACK, { [unsold]: false });
  const found = searchPackages(daniel, createSearch('JFK', 'ORD'));
  expect(found.products.map(({ type }) => type).join(' ')).toBe(types);
  // Joined to text, the indexes 4 and 7 become "4,7". A set recognizes equal texts as duplicates,
  // but would treat two arrays with the same content as different.
  const pairs = found.packages.map(({ recos }) => recos.join());
  expect(new Set(pairs).size).toBe(pairs.length);
  // `pairs` has one entry per package, so this is the last package, not the first.
  selectOffers(found, found.packages[pairs.length - 1].recos);
  const { pnrList } = daniel.request('bookPackageShopper@packageshopper', createPackageBookRequest(found));
  // The list must have exactly one entry: both products are booked in one record.
  expect(pnrList).toMatchObject([parts]);
});

test('offers that are not sold together, or that have a wrong price, are rejected', () => {
  const found = searchPackages(daniel, createSearch('JFK', 'ORD'));
  const [flight, hotel] = found.products.map(({ recommendations }) => recommendations.map(({ index }) => index));
  const pairs = flight.flatMap((first) => hotel.map((second) => [first, second]));
  // Finds a flight and a hotel that are both on offer but that no package contains together.
  const unsold = pairs.find(([first, second]) =>
    found.packages.every(({ recos }) => recos[0] !== first || recos[1] !== second),
  );
  selectOffers(found, [...(unsold ?? []), found.packages[0].recos[2]]);
  daniel.request('bookPackageShopper@packageshopper', createPackageBookRequest(found));
  selectOffers(found, found.packages[0].recos);
  // The price is changed in a deep copy, so that the offers in `found` keep their real prices.
  const cheap = structuredClone(createPackageBookRequest(found));
  if (cheap.recommendations[0].price) cheap.recommendations[0].price.amount = 1;
  daniel.request('bookPackageShopper@packageshopper', cheap);
  // `splice(0)` returns the recorded messages and also empties the list. The order is that of the
  // two requests above.
  expect(site.invalidRequests.splice(0)).toEqual([
    'bookPackageShopper@packageshopper: the offers must be part of the same package',
    'bookPackageShopper@packageshopper: price must be the price of the offer',
  ]);
});

test('no packages are offered for a trip without an overnight stay', () => {
  // Only the return is changed, to hour 20 of day 30, which leaves no night for a hotel.
  const search = createSearch('JFK', 'ORD', { arrivalDate: formatSearchDate(30, 20) });
  expect(searchPackages(daniel, search)).toMatchObject({ errors: [{ code: '11208' }] });
});

test('the conditions of the flight, the hotel and the car of a package can be requested', () => {
  const { selection, pageTicket } = searchPackages(daniel, createSearch('JFK', 'ORD'));
  const [flight, hotel, car] = selection.products.map(({ recommendation }) => recommendation?.index ?? 0);
  const room = { elementIndex: hotel, subElementIndex: 0, pageTicket };
  const { conditions: rules } = daniel.request('getHotelPurchaseConditions@packageshopper', room);
  expect(rules?.sections?.[0].elements?.[0].elements?.length).toBeGreaterThan(2);
  const { terms } = daniel.request('getCarTerms@packageshopper', { elementIndex: car, pageTicket });
  expect(terms?.infos?.map(({ type }) => type)).toContain('F');
  const context = { flowContext: 'PackageShopper', recommendationIndex: flight } as const;
  // `as const` keeps the literal types of the fields, which plain strings would lose.
  const question = { ...context, pageTicket, CATEGORY_1: 'PE', CATEGORY_2: 'SU' } as const;
  const conditions = daniel.request('PurchaseCondition@purchaseconditions', question);
  expect(conditions.purchaseCondtionsList).toHaveLength(2);
  // The mini rules continue from the page ticket that the conditions returned, not from that of
  // the search, so the two requests must be sent in this order.
  const { miniRulesList } = daniel.request('MiniRules@purchaseconditions', {
    ...context,
    pageTicket: conditions.pageTicket,
  });
  expect(miniRulesList).toHaveLength(2);
});
