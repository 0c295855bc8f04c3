/*
 * Finds other fares for flights the traveller has already been offered, and describes fare
 * families and extra services. For other fares, the request is resolved to bounds held in the
 * booking, either through an offer id or through separate outbound and return prices. The fares
 * found are added to the booking's moreFares before they are turned into the response. The other
 * two actions only read, and build their answers from the request, the language and, for services,
 * the buyer.
 */
import * as v from 'valibot';
import { filledText } from '../fields';
import { assertValid } from '../InvalidRequest';
import { createBuyer } from '../offers/Buyer';
import { createSingleFareOffers, findMoreFares } from '../offers/findMoreFares';
import type { PricedBound } from '../offers/Offer';
import { createPriceLink, findPricedBound } from '../offers/prices';
import { createExtraServices } from '../records/extras';
import { createFamilyDescriptions } from '../records/fareFamily';
import { createMoreFare } from '../records/moreFare';
import { defineAction, type Topic, type TravellerContext } from '../Topic';

const commonFields = {
  pageTicket: filledText,
  tripType: v.picklist(['R', 'O']),
  midMarketFare: v.literal('true'),
  nbTravellers: v.literal('1'),
  entryPoint: v.literal('FARE'),
  type: v.literal('AIR_TRIP_FARE'),
};

const combinedRequest = v.strictObject({ ...commonFields, recoId: filledText });

/**
 * Maps an outbound price to the return price linked with it. The keys are strings, as in any JSON
 * object, though the prices are sent as numbers elsewhere.
 */
const priceLinks = v.nullable(v.record(v.string(), v.number()));

/**
 * The request names the two directions separately. The empty strings allowed for the second
 * element and price stand for a missing return flight.
 */
const singleViewRequest = v.strictObject({
  ...commonFields,
  elementRef1: filledText,
  elementRef2: v.string(),
  priceRef1: v.number(),
  priceRef2: v.union([v.number(), v.literal('')]),
  outBoundlistRef: v.null(),
  inBoundlistRef: priceLinks,
  elementSrc1: v.literal('QUINTAROLLEX'),
  elementSrc2: v.picklist(['QUINTAROLLEX', '']),
  originportletid: v.literal('JourneyDesk'),
  mode: v.literal('DIRECT'),
  travellerTypeCode: v.literal('ADT'),
  fareDrivenProcess: v.literal('OSS_DISPLAY'),
  isSV: v.literal('true'),
  isOneWay: v.boolean(),
  isSplitTickets: v.boolean(),
});

type FaresRequest = v.InferOutput<typeof combinedRequest> | v.InferOutput<typeof singleViewRequest>;

/** Returns the bounds for which other fares are requested. */
function getRequestedBounds(input: FaresRequest, { booking }: TravellerContext): PricedBound[] {
  // Only the combined request has a recoId, so its presence settles which of the two shapes this
  // is.
  if ('recoId' in input) {
    const offer = booking.offers.find(({ id }) => id === input.recoId);
    assertValid(offer, 'recoId must be the id of an offer');
    return offer.bounds;
  }
  const { priceRef1, priceRef2, inBoundlistRef } = input;
  const outbound = findPricedBound(booking.outbounds, priceRef1);
  // Returns before the return price is read, as that may be an empty string on a one-way trip.
  if (input.isOneWay) return [outbound];
  const link = createPriceLink(priceRef1, Number(priceRef2));
  // The outbound and return prices must belong together, so the link that the request carries for
  // priceRef1 is compared with one computed here. If inBoundlistRef is null, the lookup gives
  // undefined instead of throwing.
  assertValid(inBoundlistRef?.[priceRef1] === link[priceRef1], 'inBoundlistRef must refer to the return price');
  return [outbound, findPricedBound(booking.inbounds, priceRef2)];
}

/**
 * The schema is chosen by the presence of recoId before anything is validated, so errors refer to
 * one shape only. A null or undefined input is replaced by an empty object, because Object.hasOwn
 * would throw on it.
 */
const multipleFares = defineAction('multipleFares', {
  input: v.lazy((input) => (Object.hasOwn(input ?? {}, 'recoId') ? combinedRequest : singleViewRequest)),
  bookingFlowRole: 'step',
  run(input, context) {
    const { booking, language, site, traveller } = context;
    // Also refuses requests made before any search, because then there is no trip type to match.
    assertValid(input.tripType === booking.search?.tripType, 'tripType must be the same as in the search');
    const requestedBounds = getRequestedBounds(input, context);
    // One rail or web fare bound is enough to refuse the whole request.
    assertValid(
      requestedBounds.every(({ option }) => option.type === 'AIR'),
      'alternative fares exist only for flights',
    );
    const buyer = createBuyer(traveller);
    // Combined requests lack this field and so are never split.
    const isSplit = 'isSplitTickets' in input && input.isSplitTickets;
    // The parameter must be exactly true; a value such as "Y" doesn't enable split tickets.
    assertValid(
      !isSplit || site.parameters[traveller.site].SITE_SUPPORT_OW_LST_FARE === true,
      'the site sells no split tickets',
    );
    // Split tickets give one group of offers per bound, so a return trip has two groups. Otherwise
    // there is a single group, whose fares are found for all bounds together.
    const offerGroups = isSplit
      ? requestedBounds.map(({ option }) => createSingleFareOffers(option))
      : [findMoreFares(requestedBounds)];
    // Appends to the existing list, so fares found by earlier requests stay in the booking.
    booking.moreFares.push(...offerGroups.flat());
    // Relies on the groups being in the order of the bounds, outbound first. For combined fares
    // the list is empty, and createMoreFare gets undefined as the name.
    const boundNames = isSplit ? (['outbound', 'inbound'] as const) : [];
    return {
      multipleFaresReco: offerGroups.flatMap((offers, index) =>
        offers.map((offer) => createMoreFare(offer, buyer, language, boundNames[index])),
      ),
    };
  },
});

/**
 * Of these fields, the action reads only fareFamilyCode. The others are still checked, and an
 * unknown field makes the request invalid.
 */
const flight = {
  originCityCode: filledText,
  originCityName: filledText,
  originLocationName: v.nullish(v.string()),
  destinationCityCode: filledText,
  destinationCityName: filledText,
  destinationLocationName: v.nullish(v.string()),
  airlineName: v.nullish(v.string()),
  airlineCode: filledText,
  flightNumber: filledText,
  fareFamilyName: v.nullish(v.string()),
  fareFamilyCode: v.nullish(v.string()),
};

const fareFamilyDescription = defineAction('fareFamilyDescription', {
  input: v.strictObject({ fareFamilyBeanList: v.pipe(v.array(v.strictObject(flight)), v.nonEmpty()) }),
  // A flight without a fare family code is passed on as an empty string rather than left out, so
  // the codes keep the order and number of the flights.
  run: ({ fareFamilyBeanList }, { language }) => ({
    fareFamilyServiceContents: createFamilyDescriptions(
      fareFamilyBeanList.map(({ fareFamilyCode }) => fareFamilyCode ?? ''),
      language,
    ),
  }),
});

const serviceFlight = v.strictObject({
  mktAirline: filledText,
  productType: v.picklist(['AIR', 'WEB_FARE', 'RAIL']),
  bPoint: filledText,
  ePoint: filledText,
  flightNumber: filledText,
  bDate: v.nullish(v.string()),
  eDate: v.nullish(v.string()),
  fareCode: v.nullish(v.string()),
  fareBasis: v.nullish(v.string()),
  depLocation: filledText,
  arrLocation: filledText,
  pageTicket: filledText,
  tripReason: v.nullable(v.string()),
  boundIndex: v.optional(v.union([v.number(), v.string()])),
});

/** The name of this action is prescribed and must keep this spelling. */
const servicesAvailiability = defineAction('servicesAvailiability', {
  input: v.strictObject({ ServiceList: v.pipe(v.array(serviceFlight), v.nonEmpty()) }),
  run({ ServiceList }, { booking, traveller, language }) {
    // One outdated ticket in the list refuses the whole request.
    assertValid(
      ServiceList.every(({ pageTicket }) => pageTicket === booking.pageTicket),
      'pageTicket is stale',
    );
    // Uses the bound of the first service for the whole answer; the schema guarantees that there
    // is one. The index may arrive as text, so "1" becomes 1, and a missing index counts as 0.
    return createExtraServices(Number(ServiceList[0].boundIndex ?? 0), createBuyer(traveller), language);
  },
});

export const fares: Topic = { actions: [multipleFares, fareFamilyDescription, servicesAvailiability] };
