import * as v from 'valibot';
import { filledText } from '../fields';
import { describeBuyer } from '../offers/Buyer';
import { findMoreFares, findSingleFares } from '../offers/findMoreFares';
import type { Choice } from '../offers/Option';
import { findPrice, linkPrices } from '../offers/prices';
import { writeExtras } from '../records/extras';
import { writeFamilies } from '../records/fareFamily';
import { writeMoreFare } from '../records/moreFare';
import { defineAction, type Topic, type TravellerCall } from '../Topic';
import { demand } from '../Violation';

const everyRequest = {
  pageTicket: filledText,
  tripType: v.picklist(['R', 'O']),
  midMarketFare: v.literal('true'),
  nbTravellers: v.literal('1'),
  entryPoint: v.literal('FARE'),
  type: v.literal('AIR_TRIP_FARE'),
};

const combinedRequest = v.strictObject({ ...everyRequest, recoId: filledText });

const priceLinks = v.nullable(v.record(v.string(), v.number()));

const singleViewRequest = v.strictObject({
  ...everyRequest,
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
function findAsked(input: FaresRequest, { booking }: TravellerCall): Choice[] {
  if ('recoId' in input) {
    const offer = booking.offers.find(({ id }) => id === input.recoId);
    demand(offer, 'recoId must be that of an offer');
    return offer.bounds;
  }
  const { priceRef1, priceRef2, inBoundlistRef } = input;
  const outbound = findPrice(booking.outbounds, priceRef1);
  if (input.isOneWay) return [outbound];
  const link = linkPrices(priceRef1, Number(priceRef2));
  demand(inBoundlistRef?.[priceRef1] === link[priceRef1], 'inBoundlistRef must be that of the return price');
  return [outbound, findPrice(booking.inbounds, priceRef2)];
}

const multipleFares = defineAction('multipleFares', {
  input: v.lazy((input) => (Object.hasOwn(input ?? {}, 'recoId') ? combinedRequest : singleViewRequest)),
  booking: 'step',
  run(input, call) {
    const { booking, language, site, traveller } = call;
    demand(input.tripType === booking.search?.tripType, 'tripType must be that of the search');
    const asked = findAsked(input, call);
    demand(
      asked.every(({ option }) => option.type === 'AIR'),
      'only airline fares have others beside them',
    );
    const buyer = describeBuyer(traveller);
    const isSplit = 'isSplitTickets' in input && input.isSplitTickets;
    demand(
      !isSplit || site.parameters[traveller.site].SITE_SUPPORT_OW_LST_FARE === true,
      'the site sells no split tickets',
    );
    const found = isSplit ? asked.map(({ option }) => findSingleFares(option)) : [findMoreFares(asked)];
    booking.moreFares.push(...found.flat());
    const single = isSplit ? (['outbound', 'inbound'] as const) : [];
    return {
      multipleFaresReco: found.flatMap((offers, index) =>
        offers.map((offer) => writeMoreFare(offer, buyer, language, single[index])),
      ),
    };
  },
});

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
  run: ({ fareFamilyBeanList }, { language }) => ({
    fareFamilyServiceContents: writeFamilies(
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
    demand(
      ServiceList.every(({ pageTicket }) => pageTicket === booking.pageTicket),
      'pageTicket is stale',
    );
    return writeExtras(Number(ServiceList[0].boundIndex ?? 0), describeBuyer(traveller), language);
  },
});

export const fares: Topic = { actions: [multipleFares, fareFamilyDescription, servicesAvailiability] };
