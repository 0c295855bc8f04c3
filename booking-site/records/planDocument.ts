/*
 * Builds the summary of a trip plan, with its totals, products, fare families, payment flags and
 * traveller data. The bounds of the plan are listed once, and the counts per type and the flight
 * total are derived from that list. Payment flags depend instead on a copy of the plan without its
 * booked elements. The traveller's addresses combine the company contact of the site with the home
 * address of the profile.
 */
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { FareFamilySegments, PlanElement, PlanTotal, SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import type { ProfileAddress, SummaryTraveller } from '#kormex/records/tripPlan/SummaryTraveller';
import { getTripProducts, needsSecurityData, removeBookedElements } from '../checkout/products';
import { getProfile } from '../data/profiles';
import type { Traveller } from '../data/travellers';
import { translate, type Wording } from '../language';
import { type Buyer, createBuyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import type { TripPlan } from '../Sessions';
import type { TravellerContext } from '../Topic';
import { getTotalPrice, getTripReasonCode, listBounds } from '../tripPlan';
import { formatStartOfDay } from './moment';
import { getTotalAmount } from './offer';
import { createAmountsInBothCurrencies } from './price';
import { findTripReason } from './reason';
import { createSummaryHotel } from './summaryHotel';

/**
 * This one object is repeated for several bounds and products, so it must not be modified: a
 * change would show up in every place that uses it.
 */
const element: PlanElement = { DELETED_ELEMENT: false, PERMISSIONS: { IS_CANCELLATION_ALLOWED: true } };

const dangerousGoods: Wording = [
  'Lithium batteries, fuels, sprays and other dangerous goods must not travel in checked bags.',
  'Piles au lithium, carburants, aérosols et autres matières dangereuses sont interdits en soute.',
];

/**
 * Returns the fare family of each bound with the numbers of its flights, which are counted from 1 across all bounds.
 */
export function createFareFamilySegments(flights: PricedBound[]): FareFamilySegments[] {
  // Declared outside the callback so that the numbering continues from bound to bound. Bounds with
  // two flights and one flight get the numbers 1 and 2, then 3.
  let count = 0;
  return flights.map(({ option, fare }) => ({
    FARE_FAMILY_NAME: fare.family.name,
    LIST_SEGMENT_ID: option.journey.map(() => ({ SEGMENT_ID: ++count })),
  }));
}

function createTravellerAddresses(
  { firstName, lastName, loginName }: Traveller,
  { contact }: SiteParameters,
): ProfileAddress[] {
  const { home } = getProfile(loginName);
  // If the site has no contact, these fields are undefined and disappear when the document is
  // written as JSON.
  const company = {
    COMPANY_NAME: contact?.person,
    FIRST_ADDRESS_LINE: contact?.address1,
    ZIP_CODE: contact?.zipcode,
    CITY: contact?.city,
    COUNTRY: contact?.country,
  };
  // Stays undefined if the profile has no home address, in which case the USER_2 entry is left out
  // below.
  const homeAddress = home && {
    FIRST_ADDRESS_LINE: home.street,
    ZIP_CODE: home.postalCode,
    CITY: home.city,
    COUNTRY: home.country,
  };
  const name = `${firstName} ${lastName}`;
  return [
    { ADDRESS_ID: 'USER_1', TYPE: 'BUSINESS', NAME: name, ...company },
    ...(homeAddress ? [{ ADDRESS_ID: 'USER_2', TYPE: 'HOME', NAME: name, ...homeAddress }] : []),
    { ADDRESS_ID: 'INV_1', ...company },
  ];
}

/**
 * Identity data is left out entirely if the profile hides personal data, because spreading false
 * adds no fields. The addresses are included either way.
 */
function createTravellerInformation(traveller: Traveller, parameters: SiteParameters): SummaryTraveller {
  const { born, gender, loginName } = traveller;
  return {
    LIST_ADDRESS_INFORMATION: createTravellerAddresses(traveller, parameters),
    ...(!getProfile(loginName).isPersonalDataHidden && {
      IDENTITY_INFORMATION: { MIDDLE_NAME: null, DATE_OF_BIRTH: formatStartOfDay(born), GENDER: gender },
    }),
  };
}

/**
 * The amount must be in the buyer's currency, from which it is converted. The list has two entries
 * if the policy uses another currency, otherwise one.
 */
const createTotalPrices = (amount: number, buyer: Buyer): PlanTotal[] =>
  createAmountsInBothCurrencies(amount, buyer).map(({ amount: total, currency: { code, name } }) => ({
    TOTAL_AMOUNT: total,
    AMOUNT: total,
    CURRENCY: { CODE: code, NAME: name },
  }));

/** Creates the document that describes a trip plan. The site sends it as JSON in a field of its response. */
export function createPlanDocument(plan: TripPlan, context: TravellerContext): SummaryJson {
  const bounds = listBounds(plan);
  const { traveller, site, language, booking } = context;
  const { trip } = plan;
  const added = getTripProducts(removeBookedElements(plan));
  const reason = findTripReason(getTripReasonCode(plan, booking), site.parameters[traveller.site]);
  const buyer = createBuyer(traveller);
  // Flights are the bounds that aren't rail, so low-cost fares with the type WEB_FARE count
  // towards the flight price, the fare families and the dangerous goods message.
  const flights = bounds.filter(({ option }) => option.type !== 'RAIL');
  const countBounds = (type: string): number => bounds.filter(({ option }) => option.type === type).length;
  // The products are shaped differently. Two AIR bounds give one entry with two itineraries, two
  // RAIL bounds give two entries, and WEB_FARE has a single entry however many bounds it covers.
  // The record locator and payment flags are absent, not false, if the plan has no booked trip.
  return {
    TRIP: {
      LIST_FLIGHT_PRICE: flights.length > 0 ? createTotalPrices(getTotalAmount(flights), buyer) : [],
      LIST_TRIP_PLAN_PRICE: createTotalPrices(getTotalPrice(plan), buyer),
      PERMISSIONS: {
        IS_CANCELLATION_ALLOWED: true,
        PERMISSION_BY_ELEMENT_TYPE: (['AIR', 'RAIL', 'HOTEL'] as const).map((TYPE) => ({ TYPE, ADD_DISABLED: false })),
      },
      TRIP_REASON: { CODE: reason?.code ?? '', NAME: reason?.name ?? '' },
      LIST_PROJECT: [],
    },
    AIR: countBounds('AIR') > 0 ? [{ LIST_ITINERARY: Array(countBounds('AIR')).fill(element) }] : [],
    WEB_FARE: countBounds('WEB_FARE') > 0 ? [element] : [],
    RAIL: Array(countBounds('RAIL')).fill(element),
    HOTEL: plan.stays.map((stay) => createSummaryHotel(stay, buyer, language)),
    PNR: [
      {
        FARE_ELEMENT: { PURCHASE_COND_AVAILABLE: countBounds('AIR') > 0 },
        LIST_FARE_ELEMENT_BREAKDOWN: [
          { LIST_TRAVELLER_TYPE: [{ LIST_FARE_FAMILY_DESC_SEGMENT: createFareFamilySegments(flights) }] },
        ],
      },
    ],
    ...(trip && { REC_LOC: trip.recordLocator }),
    // If a booked trip is being changed, ask for payment only for the parts that are added. The others are already
    // paid.
    ...(trip && {
      BOOL_DISPLAY_AIR_MOP: added.isAir,
      BOOL_DISPLAY_RAIL_MOP: added.isRail,
      BOOL_DISPLAY_WEBFARE_MOP: added.isLowCost,
    }),
    DANGEROUS_GOODS_MESSAGE: flights.length > 0 ? translate(dangerousGoods, language) : null,
    BOOL_TSA_PANEL_DISP_1: needsSecurityData(plan),
    BOOL_TSA_CHKBOX_DISP_1: false,
    TRAVELLER_INFORMATION: [createTravellerInformation(traveller, site.parameters[traveller.site])],
  };
}
