/*
 * Searches for packages of flight, hotel and car, shows the terms of single offers and books a
 * selection. The search keeps its result in the booking, and the other actions read it from there
 * through a shared guard that refuses them if there is none. Requests name offers by number, so a
 * selection is compared with the kept result before it is booked. A successful booking clears the
 * result, after which a new search is needed. The demo functions send their requests through a
 * client.
 */
import * as v from 'valibot';
import type { ResponseModel } from '#kormex/controller/server/responses';
import { parseAmount } from '#kormex/js/shared/prices';
import type { FoundPackages } from '#kormex/records/packages/PackageAvailability';
import type { PackageBookAnswer } from '#kormex/records/packages/PackageBookAnswer';
import type { PackageOffer } from '#kormex/records/packages/PackageRecommendation';
import { dateTime, filledText } from '../fields';
import { assertValid } from '../InvalidRequest';
import { bookPackage, type PackageSelection } from '../packages/bookPackage';
import { findPackages, type Packages } from '../packages/findPackages';
import { createPackageBookRequest, listPackageProducts, searchPackages } from '../packages/packageShopping';
import { Refusal } from '../Refusal';
import { createBookingResult } from '../records/finish/bookingResult';
import { createCarTerms } from '../records/packages/car';
import { createStayConditions } from '../records/packages/hotel';
import { createPackagesResponse } from '../records/packages/packagesResponse';
import { findOfferByNumber } from '../records/packages/parts';
import { roundToCents } from '../records/price';
import { createTripStatus } from '../records/status';
import { createTripRecord } from '../records/trip';
import type { SiteClient } from '../SiteClient';
import { createDemoSearch } from '../shopping';
import { defineAction, type Topic, type TravellerContext } from '../Topic';

/**
 * The order matters: getPackageSelection groups the offers in this order and then takes them apart
 * as flight, stay and rental.
 */
const products = ['AIR', 'HOTEL', 'CAR'] as const;

const bound = v.strictObject({ fromLocation: filledText, toLocation: filledText, dateTime: v.nullable(dateTime) });

const searchPackageShopper = defineAction('searchPackageShopper@packageshopper', {
  input: v.strictObject({
    baseBounds: v.strictTuple([bound, bound]),
    products: v.pipe(v.array(v.picklist(products)), v.minLength(1)),
  }),
  bookingFlowRole: 'step',
  run(input, context) {
    const [out, back] = input.baseBounds;
    // Only the places are compared, crosswise: A to B must be followed by B to A. The dates play
    // no part in this check.
    const isRoundTrip = out.fromLocation === back.toLocation && out.toLocation === back.fromLocation;
    assertValid(isRoundTrip, 'the second bound must be the return trip of the first');
    const soldProducts = listPackageProducts(context.site.parameters[context.traveller.site]);
    // Comparing the joined lists makes the order count as well as the content. If the site sells
    // AIR, HOTEL and CAR, a request for AIR, CAR and HOTEL is rejected.
    assertValid(input.products.join() === soldProducts.join(), `products must be ${soldProducts}`);
    // Clears the old result first. If the new search throws, no offers of the previous search can
    // be booked by mistake.
    context.booking.packages = null;
    const foundPackages = findPackages(input, context);
    context.booking.packages = foundPackages;
    return { ...createPackagesResponse(foundPackages, context), pageTicket: '' };
  },
});

/**
 * Guards the actions that depend on a search. It refuses them if no result is kept, which is also
 * the case after a failed search or a completed booking.
 */
export function getOfferedPackages({ booking }: TravellerContext): Packages {
  if (!booking.packages) throw new Refusal(8201);
  return booking.packages;
}

const getCarTerms = defineAction('getCarTerms@packageshopper', {
  input: v.strictObject({ elementIndex: v.number(), pageTicket: filledText }),
  bookingFlowRole: 'look',
  run({ elementIndex }, context) {
    // The number refers to the last search, so a number from an older result list may be unknown
    // or mean another car.
    const rental = findOfferByNumber(getOfferedPackages(context).rentals, elementIndex);
    assertValid(rental, 'elementIndex must refer to a car');
    return createCarTerms(rental, context.language);
  },
});

const getHotelConditions = defineAction('getHotelPurchaseConditions@packageshopper', {
  input: v.strictObject({ elementIndex: v.number(), subElementIndex: v.literal(0), pageTicket: filledText }),
  bookingFlowRole: 'look',
  run({ elementIndex }, context) {
    const stay = findOfferByNumber(getOfferedPackages(context).stays, elementIndex);
    assertValid(stay, 'elementIndex must refer to a hotel');
    return createStayConditions(stay, context);
  },
});

const selectedOffer = v.strictObject({
  type: v.picklist(products),
  index: v.number(),
  subIndex: v.nullable(v.number()),
  price: v.strictObject({
    // The amount in the format in which the site sent it.
    amount: v.union([v.number(), v.string()]),
    currency: v.strictObject({ code: filledText, name: filledText }),
  }),
  dangerousGoods: v.boolean(),
  purchaseConditionsAvailable: v.boolean(),
});

/** Returns the offers that the traveller has kept. They must match what the site has offered, and be sold together. */
function getPackageSelection(selectedOffers: PackageOffer[], context: TravellerContext): PackageSelection {
  const offeredPackages = getOfferedPackages(context);
  // Gives one list of numbers per product, in the order of the products constant. For flight 1 and
  // car 7, the result is [[1], [], [7]].
  const selectedIndexes = products.map((product) =>
    selectedOffers.filter(({ type }) => type === product).map(({ index }) => index),
  );
  assertValid(
    selectedIndexes.every(({ length }) => length <= 1),
    'a package must not contain more than one offer of each product',
  );
  // Creates the response to the search again, because the prices and the package combinations to
  // compare with are in the response format.
  const foundPackages = createPackagesResponse(offeredPackages, context);
  for (const { type, index, price } of selectedOffers) {
    // The product lists of the response are in the order of the products that were searched. A
    // product that wasn't searched has position -1, which finds no list, so the assertion below
    // rejects the offer.
    const offer = foundPackages.products[offeredPackages.products.indexOf(type)]?.recommendations.find(
      (candidate) => candidate.index === index,
    );
    assertValid(offer, 'index must refer to an offer');
    // Both amounts are parsed first, because the request may contain a number or a formatted text.
    // Of the currency, only the code has to match, not the name.
    const isPriceCorrect =
      parseAmount(price?.amount) === parseAmount(offer.price?.amount) &&
      price?.currency.code === offer.price?.currency.code;
    assertValid(isPriceCorrect, 'price must be the price of the offer');
  }
  // Each package lists its offer numbers in the same product order. Only the kept offers are
  // compared, so a package with the numbers [1, 4, 7] also allows flight 1 and car 7 without the
  // hotel.
  const areSoldTogether = foundPackages.packages.some(({ recos }) =>
    selectedOffers.every(({ type, index }) => index === recos[offeredPackages.products.indexOf(type)]),
  );
  assertValid(areSoldTogether, 'the offers must be part of the same package');
  // A product that the traveller hasn't kept has an empty list, so its number is undefined in the
  // look-ups below.
  const [[flight], [stay], [rental]] = selectedIndexes;
  return {
    flight: findOfferByNumber(offeredPackages.flights, flight),
    stay: findOfferByNumber(offeredPackages.stays, stay),
    rental: findOfferByNumber(offeredPackages.rentals, rental),
  };
}

/** Books a package. If that succeeds, discards the search results, so that the package can't be booked twice. */
const bookPackageShopper = defineAction('bookPackageShopper@packageshopper', {
  input: v.strictObject({ recommendations: v.pipe(v.array(selectedOffer), v.minLength(1)), pageTicket: filledText }),
  bookingFlowRole: 'look',
  run({ recommendations }, context) {
    const { trips, records, locators, errors } = createBookingResult(
      bookPackage(getPackageSelection(recommendations, context), context),
      context,
    );
    // Comes after the selection has been checked and booked. A selection that fails its checks
    // throws earlier and leaves the result in place for another attempt.
    context.booking.packages = null;
    const prices = trips.map((trip) => createTripRecord(trip, context).totalPrice);
    // The amount is the sum over the booked trips, rounded once at the end so that fractions from
    // adding don't show. Currency and status come from the first trip, so there must be at least
    // one trip, and the trips must share a currency.
    const response: PackageBookAnswer & ResponseModel = {
      ...{ resultEvent: 'success', success: true, messages: [], errors },
      amount: roundToCents(prices.reduce((sum, { totalAmount }) => sum + Number(totalAmount), 0)),
      currency: prices[0].currency,
      firstName: context.traveller.firstName,
      lastName: context.traveller.lastName,
      tripStatus: createTripStatus(trips[0], context.language),
      pnrList: records,
      recordLocatorList: locators,
    };
    return response;
  },
});

/** Adds the terms and conditions to the offers, because the demo can't request them separately. */
function addOfferTerms({ products: foundProducts, pageTicket }: FoundPackages, client: SiteClient): void {
  // Changes the offers in place, so the caller's object contains the terms afterwards. Flights are
  // left as they are.
  for (const offer of foundProducts.flatMap(({ recommendations }) => recommendations)) {
    // The requests find their offers in the result kept in the booking, so the package search must
    // have run before in the same session.
    const termsRequest = { elementIndex: offer.index, pageTicket };
    if (offer.type === 'CAR') {
      const { terms } = client.request('getCarTerms@packageshopper', termsRequest);
      Object.assign(offer, { imageUrl: null, termsResult: { terms } });
    }
    if (offer.type === 'HOTEL') {
      const request = { ...termsRequest, subElementIndex: offer.subIndex };
      const { conditions } = client.request('getHotelPurchaseConditions@packageshopper', request);
      Object.assign(offer, { imagesURLs: [], conditionsResult: { conditions } });
    }
  }
}

function findDemoPackages(client: SiteClient): FoundPackages {
  client.logIn();
  const foundPackages = searchPackages(client, createDemoSearch());
  addOfferTerms(foundPackages, client);
  return foundPackages;
}

export const packages: Topic = {
  actions: [searchPackageShopper, getCarTerms, getHotelConditions, bookPackageShopper],
  demo: {
    packageshopper: findDemoPackages,
    packageshopperNoCar(client) {
      // Must happen before the search, which derives the products on sale from the site's
      // parameters. The change isn't undone afterwards.
      client.site.parameters[client.traveller.site].SITE_CAR = false;
      return findDemoPackages(client);
    },
    // Doesn't add the terms to the offers, because the demo needs only the answer to the booking.
    confirmationPackageShopper(client) {
      client.logIn();
      const foundPackages = searchPackages(client, createDemoSearch());
      return client.request('bookPackageShopper@packageshopper', createPackageBookRequest(foundPackages));
    },
  },
};
