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
import { createBookingRequest, listPackageProducts, searchPackages } from '../packages/packageShopping';
import { Refusal } from '../Refusal';
import { createBookingResult } from '../records/finish/booked';
import { createCarTerms } from '../records/packages/car';
import { createPackages } from '../records/packages/found';
import { createStayConditions } from '../records/packages/hotel';
import { findOfferByNumber } from '../records/packages/parts';
import { roundToCents } from '../records/price';
import { createStatus } from '../records/status';
import { createTripRecord } from '../records/trip';
import type { SiteClient } from '../SiteClient';
import { createDemoSearch } from '../shopping';
import { defineAction, type Topic, type TravellerContext } from '../Topic';

const products = ['AIR', 'HOTEL', 'CAR'] as const;

const bound = v.strictObject({ fromLocation: filledText, toLocation: filledText, dateTime: v.nullable(dateTime) });

const searchPackageShopper = defineAction('searchPackageShopper@packageshopper', {
  input: v.strictObject({
    baseBounds: v.strictTuple([bound, bound]),
    products: v.pipe(v.array(v.picklist(products)), v.minLength(1)),
  }),
  bookingFlowRole: 'step',
  run(input, call) {
    const [out, back] = input.baseBounds;
    const isRoundTrip = out.fromLocation === back.toLocation && out.toLocation === back.fromLocation;
    assertValid(isRoundTrip, 'the second bound must lead back');
    const soldProducts = listPackageProducts(call.site.parameters[call.traveller.site]);
    assertValid(input.products.join() === soldProducts.join(), `products must be ${soldProducts}`);
    call.booking.packages = null;
    const found = findPackages(input, call);
    call.booking.packages = found;
    return { ...createPackages(found, call), pageTicket: '' };
  },
});

export function getOfferedPackages({ booking }: TravellerContext): Packages {
  if (!booking.packages) throw new Refusal(8201);
  return booking.packages;
}

const getCarTerms = defineAction('getCarTerms@packageshopper', {
  input: v.strictObject({ elementIndex: v.number(), pageTicket: filledText }),
  bookingFlowRole: 'look',
  run({ elementIndex }, call) {
    const rental = findOfferByNumber(getOfferedPackages(call).rentals, elementIndex);
    assertValid(rental, 'elementIndex must be that of a car');
    return createCarTerms(rental, call.language);
  },
});

const getHotelConditions = defineAction('getHotelPurchaseConditions@packageshopper', {
  input: v.strictObject({ elementIndex: v.number(), subElementIndex: v.literal(0), pageTicket: filledText }),
  bookingFlowRole: 'look',
  run({ elementIndex }, call) {
    const stay = findOfferByNumber(getOfferedPackages(call).stays, elementIndex);
    assertValid(stay, 'elementIndex must be that of a hotel');
    return createStayConditions(stay, call);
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
function getPackageSelection(selectedOffers: PackageOffer[], call: TravellerContext): PackageSelection {
  const offered = getOfferedPackages(call);
  const indexes = products.map((product) =>
    selectedOffers.filter(({ type }) => type === product).map(({ index }) => index),
  );
  assertValid(
    indexes.every(({ length }) => length <= 1),
    'a package has one offer of each product',
  );
  const foundPackages = createPackages(offered, call);
  for (const { type, index, price } of selectedOffers) {
    const offer = foundPackages.products[offered.products.indexOf(type)]?.recommendations.find(
      (candidate) => candidate.index === index,
    );
    assertValid(offer, 'index must be that of an offer');
    const isPriceCorrect =
      parseAmount(price?.amount) === parseAmount(offer.price?.amount) &&
      price?.currency.code === offer.price?.currency.code;
    assertValid(isPriceCorrect, 'price must be that of the offer');
  }
  const areSoldTogether = foundPackages.packages.some(({ recos }) =>
    selectedOffers.every(({ type, index }) => index === recos[offered.products.indexOf(type)]),
  );
  assertValid(areSoldTogether, 'the offers must be ones that are sold together');
  const [[flight], [stay], [rental]] = indexes;
  return {
    flight: findOfferByNumber(offered.flights, flight),
    stay: findOfferByNumber(offered.stays, stay),
    rental: findOfferByNumber(offered.rentals, rental),
  };
}

/** Books a package. If that succeeds, discards the search results, so that the package can't be booked twice. */
const bookPackageShopper = defineAction('bookPackageShopper@packageshopper', {
  input: v.strictObject({ recommendations: v.pipe(v.array(selectedOffer), v.minLength(1)), pageTicket: filledText }),
  bookingFlowRole: 'look',
  run({ recommendations }, call) {
    const { trips, records, locators, errors } = createBookingResult(
      bookPackage(getPackageSelection(recommendations, call), call),
      call,
    );
    call.booking.packages = null;
    const prices = trips.map((trip) => createTripRecord(trip, call).totalPrice);
    const answer: PackageBookAnswer & ResponseModel = {
      ...{ resultEvent: 'success', success: true, messages: [], errors },
      amount: roundToCents(prices.reduce((sum, { totalAmount }) => sum + Number(totalAmount), 0)),
      currency: prices[0].currency,
      firstName: call.traveller.firstName,
      lastName: call.traveller.lastName,
      tripStatus: createStatus(trips[0], call.language),
      pnrList: records,
      recordLocatorList: locators,
    };
    return answer;
  },
});

/** Adds the terms and conditions to the offers, because the demo can't request them separately. */
function addOfferTerms({ products: found, pageTicket }: FoundPackages, client: SiteClient): void {
  for (const offer of found.flatMap(({ recommendations }) => recommendations)) {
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
  const found = searchPackages(client, createDemoSearch());
  addOfferTerms(found, client);
  return found;
}

export const packages: Topic = {
  actions: [searchPackageShopper, getCarTerms, getHotelConditions, bookPackageShopper],
  demo: {
    packageshopper: findDemoPackages,
    packageshopperNoCar(client) {
      client.site.parameters[client.traveller.site].SITE_CAR = false;
      return findDemoPackages(client);
    },
    confirmationPackageShopper(client) {
      client.logIn();
      const found = searchPackages(client, createDemoSearch());
      return client.request('bookPackageShopper@packageshopper', createBookingRequest(found));
    },
  },
};
