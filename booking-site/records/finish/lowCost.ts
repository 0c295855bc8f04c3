/*
 * Builds the low-cost part of the checkout form from priced bounds: the card choices, whether a
 * security code is asked for, bags, priority boarding and the document type. createLowCostOffer is
 * the entry point. It narrows the bounds to web fares and hands that list to the helpers, so the
 * bound indexes they produce count web fares and not all bounds it was given. A site parameter
 * picks one of two shapes for the bag data, detailed lists or a short summary.
 */
import type { BoundLuggageList, LuggageOption, WebfareOffer } from '#kormex/records/booking/WebfareOffer';
import {
  getPriorityBoardingFieldName,
  haveSameAirline,
  type LuggageOffer,
  listLuggageOffers,
} from '../../checkout/luggage';
import { isTicketless, isWebFare } from '../../checkout/products';
import { cardKinds } from '../../data/cards';
import { checkoutRules } from '../../data/checkoutRules';
import { airlines } from '../../data/companies';
import { priorityBoardingPrice } from '../../data/lowCost';
import { getProfile } from '../../data/profiles';
import { translate } from '../../language';
import { createBuyer } from '../../offers/Buyer';
import type { PricedBound } from '../../offers/Offer';
import type { TravellerContext } from '../../Topic';
import { convertCurrency, formatAmount, roundToCents } from '../price';
import { createCardTypes, createStoredCards } from './cards';

/**
 * Reaches the application only through the summary shape; the detailed lists don't carry it.
 */
const maxBags = 3;

/**
 * Converts before rounding, so that the rounding applies to the currency shown and not to the euro
 * price.
 */
const formatPrice = (euros: number, { traveller }: TravellerContext): string => {
  const { currency } = createBuyer(traveller);
  return formatAmount(roundToCents(convertCurrency(euros, 'EUR', currency)), currency);
};

/** Creates a bag option. The application removes "1 (", " total" and ")" from the name before showing it. */
const createLuggageOption = ({ code, name, bound, price }: LuggageOffer, context: TravellerContext): LuggageOption => ({
  luggageCode: code,
  luggageName: `1 (${translate(name, context.language)}: ${formatPrice(price, context)} total)`,
  boundId: bound ?? 0,
  boundType: bound === null ? 'ITI' : 'BOUND',
});

/** Returns a list of bags for each bound, or a single list if the same airline flies all bounds. */
function createLuggageLists(bounds: PricedBound[], context: TravellerContext): BoundLuggageList[] {
  // With two airlines, the result has lists 0 and 1, each with the bags of its own bound; a bag
  // whose bound is null matches no index there. With one airline, a single list 0 holds every bag,
  // and each bag still names its own bound.
  const luggageOffers = listLuggageOffers(bounds);
  const offerLists = haveSameAirline(bounds)
    ? [luggageOffers]
    : bounds.map((_, index) => luggageOffers.filter(({ bound }) => bound === index));
  return offerLists.map((list, boundIndex) => ({
    boundIndex,
    list_luggages: list.map((bag) => createLuggageOption(bag, context)),
  }));
}

/**
 * The Set keeps each company once, while prioBoardingData has one entry per bound: an outbound and
 * a return with the same airline give one provider and two boarding entries. Company and number
 * come from the first leg of a journey.
 */
const createWebfareInfo = (bounds: PricedBound[], context: TravellerContext): WebfareOffer['webfareInfo'] => ({
  slistBagProviders: [...new Set(bounds.map(({ option }) => option.journey[0].company))],
  defaultBagsNumber: 0,
  maxBags,
  prioBoardingSupported: true,
  prioBoardingData: bounds.map(({ option: { journey } }, index) => {
    const [{ company, number }] = journey;
    const label = `${company} ${number}, ${formatPrice(priorityBoardingPrice, context)}`;
    return { airline: airlines[company], label, inputname: getPriorityBoardingFieldName(index) };
  }),
});

export function createLowCostOffer(bounds: PricedBound[], context: TravellerContext): WebfareOffer {
  const { traveller, site } = context;
  const { cards } = getProfile(traveller.loginName);
  const webFares = bounds.filter(isWebFare);
  // Only the value true selects the detailed lists. A missing parameter leads to the summary.
  const hasLuggageLists = site.parameters[traveller.site].SITE_WF_NEW_LUGGAGE_FWK === true;
  // The first card is the preselected one, so its kind decides about the security code. The
  // profile must hold at least one card, or this line throws.
  const needsSecurityCode = cardKinds[cards[0].kind].needsSecurityCode;
  // At most one of the two security code sections is shown, depending on whether there are web
  // fares. Spreading false adds nothing, so without web fares the bag and document fields are
  // absent, not empty.
  return {
    TLATicketless: bounds.some(isTicketless),
    displayWebfare: webFares.length > 0,
    webfareCC: webFares.length > 0 ? createStoredCards(cards) : [],
    webFareListCC: createCardTypes(),
    selected_webfare_mop: cards[0].id,
    readonly_webfare_mop: checkoutRules[traveller.site].card === 'fixed',
    displayCVVSection: webFares.length > 0 && needsSecurityCode,
    displayTLACVVSection: webFares.length === 0 && needsSecurityCode,
    ...(webFares.length > 0 && {
      ...(hasLuggageLists
        ? { listWebfareluggages: createLuggageLists(webFares, context) }
        : { webfareInfo: createWebfareInfo(webFares, context) }),
      apis_Information: webFares.map(({ option }) => ({
        documentType: 'PP',
        providerInfo: option.journey[0].company,
      })),
    }),
  };
}
