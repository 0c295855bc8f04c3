import * as v from 'valibot';
import type { AnswerModel } from '#kormex/controller/server/answers';
import { readAmount } from '#kormex/js/shared/prices';
import type { FoundPackages } from '#kormex/records/packages/PackageAvailability';
import type { PackageBookAnswer } from '#kormex/records/packages/PackageBookAnswer';
import type { PackageOffer } from '#kormex/records/packages/PackageRecommendation';
import { dateTime, filledText } from '../fields';
import { bookPackage, type Kept } from '../packages/bookPackage';
import { findPackages, type Packages } from '../packages/findPackages';
import { describeBooking, listPackageProducts, searchPackages } from '../packages/packageShopping';
import { Refusal } from '../Refusal';
import { writeBooked } from '../records/finish/booked';
import { writeCarTerms } from '../records/packages/car';
import { writePackages } from '../records/packages/found';
import { writeStayConditions } from '../records/packages/hotel';
import { findOffer } from '../records/packages/parts';
import { round } from '../records/price';
import { writeStatus } from '../records/status';
import { writeTrip } from '../records/trip';
import { describeDemo } from '../shopping';
import { defineAction, type Topic, type TravellerCall } from '../Topic';
import { demand } from '../Violation';
import type { Visitor } from '../Visitor';

const products = ['AIR', 'HOTEL', 'CAR'] as const;

const bound = v.strictObject({ fromLocation: filledText, toLocation: filledText, dateTime: v.nullable(dateTime) });

const searchPackageShopper = defineAction('searchPackageShopper@packageshopper', {
  input: v.strictObject({
    baseBounds: v.strictTuple([bound, bound]),
    products: v.pipe(v.array(v.picklist(products)), v.minLength(1)),
  }),
  booking: 'step',
  run(input, call) {
    const [out, back] = input.baseBounds;
    const isRoundTrip = out.fromLocation === back.toLocation && out.toLocation === back.fromLocation;
    demand(isRoundTrip, 'the second bound must lead back');
    const sold = listPackageProducts(call.site.parameters[call.traveller.site]);
    demand(input.products.join() === sold.join(), `products must be ${sold}`);
    call.booking.packages = null;
    const found = findPackages(input, call);
    call.booking.packages = found;
    return { ...writePackages(found, call), pageTicket: '' };
  },
});

export function findOffered({ booking }: TravellerCall): Packages {
  if (!booking.packages) throw new Refusal(8201);
  return booking.packages;
}

const getCarTerms = defineAction('getCarTerms@packageshopper', {
  input: v.strictObject({ elementIndex: v.number(), pageTicket: filledText }),
  booking: 'look',
  run({ elementIndex }, call) {
    const rental = findOffer(findOffered(call).rentals, elementIndex);
    demand(rental, 'elementIndex must be that of a car');
    return writeCarTerms(rental, call.language);
  },
});

const getHotelConditions = defineAction('getHotelPurchaseConditions@packageshopper', {
  input: v.strictObject({ elementIndex: v.number(), subElementIndex: v.literal(0), pageTicket: filledText }),
  booking: 'look',
  run({ elementIndex }, call) {
    const stay = findOffer(findOffered(call).stays, elementIndex);
    demand(stay, 'elementIndex must be that of a hotel');
    return writeStayConditions(stay, call);
  },
});

const chosenOffer = v.strictObject({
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
function findKept(chosen: PackageOffer[], call: TravellerCall): Kept {
  const offered = findOffered(call);
  const indexes = products.map((product) => chosen.filter(({ type }) => type === product).map(({ index }) => index));
  demand(
    indexes.every(({ length }) => length <= 1),
    'a package has one offer of each product',
  );
  const written = writePackages(offered, call);
  for (const { type, index, price } of chosen) {
    const offer = written.products[offered.products.indexOf(type)]?.recommendations.find(
      (candidate) => candidate.index === index,
    );
    demand(offer, 'index must be that of an offer');
    const isRight =
      readAmount(price?.amount) === readAmount(offer.price?.amount) &&
      price?.currency.code === offer.price?.currency.code;
    demand(isRight, 'price must be that of the offer');
  }
  const isSold = written.packages.some(({ recos }) =>
    chosen.every(({ type, index }) => index === recos[offered.products.indexOf(type)]),
  );
  demand(isSold, 'the offers must be ones that are sold together');
  const [[flight], [stay], [rental]] = indexes;
  return {
    flight: findOffer(offered.flights, flight),
    stay: findOffer(offered.stays, stay),
    rental: findOffer(offered.rentals, rental),
  };
}

/** Books a package. If that succeeds, discards the search results, so that the package can't be booked twice. */
const bookPackageShopper = defineAction('bookPackageShopper@packageshopper', {
  input: v.strictObject({ recommendations: v.pipe(v.array(chosenOffer), v.minLength(1)), pageTicket: filledText }),
  booking: 'look',
  run({ recommendations }, call) {
    const { trips, records, locators, errors } = writeBooked(bookPackage(findKept(recommendations, call), call), call);
    call.booking.packages = null;
    const prices = trips.map((trip) => writeTrip(trip, call).totalPrice);
    const answer: PackageBookAnswer & AnswerModel = {
      ...{ resultEvent: 'success', success: true, messages: [], errors },
      amount: round(prices.reduce((sum, { totalAmount }) => sum + Number(totalAmount), 0)),
      currency: prices[0].currency,
      firstName: call.traveller.firstName,
      lastName: call.traveller.lastName,
      tripStatus: writeStatus(trips[0], call.language),
      pnrList: records,
      recordLocatorList: locators,
    };
    return answer;
  },
});

/** Adds the terms and conditions to the offers, because the demo can't request them separately. */
function completeOffers({ products: found, pageTicket }: FoundPackages, visitor: Visitor): void {
  for (const offer of found.flatMap(({ recommendations }) => recommendations)) {
    const question = { elementIndex: offer.index, pageTicket };
    if (offer.type === 'CAR') {
      const { terms } = visitor.ask('getCarTerms@packageshopper', question);
      Object.assign(offer, { imageUrl: null, termsResult: { terms } });
    }
    if (offer.type === 'HOTEL') {
      const request = { ...question, subElementIndex: offer.subIndex };
      const { conditions } = visitor.ask('getHotelPurchaseConditions@packageshopper', request);
      Object.assign(offer, { imagesURLs: [], conditionsResult: { conditions } });
    }
  }
}

function findDemoPackages(visitor: Visitor): FoundPackages {
  visitor.logIn();
  const found = searchPackages(visitor, describeDemo());
  completeOffers(found, visitor);
  return found;
}

export const packages: Topic = {
  actions: [searchPackageShopper, getCarTerms, getHotelConditions, bookPackageShopper],
  demo: {
    packageshopper: findDemoPackages,
    packageshopperNoCar(visitor) {
      visitor.site.parameters[visitor.traveller.site].SITE_CAR = false;
      return findDemoPackages(visitor);
    },
    confirmationPackageShopper(visitor) {
      visitor.logIn();
      const found = searchPackages(visitor, describeDemo());
      return visitor.ask('bookPackageShopper@packageshopper', describeBooking(found));
    },
  },
};
