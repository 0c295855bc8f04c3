import type { BoundLuggageList, LuggageOption, WebfareOffer } from '#kormex/records/booking/WebfareOffer';
import { getBoardingFieldName, isSameAirline, type LuggageOffer, listLuggageOffers } from '../../checkout/luggage';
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

const maxBags = 3;

const formatPrice = (euros: number, { traveller }: TravellerContext): string => {
  const { currency } = createBuyer(traveller);
  return formatAmount(roundToCents(convertCurrency(euros, 'EUR', currency)), currency);
};

/** Creates a bag option. The application removes "1 (", " total" and ")" from the name before showing it. */
const createLuggageOption = ({ code, name, bound, price }: LuggageOffer, call: TravellerContext): LuggageOption => ({
  luggageCode: code,
  luggageName: `1 (${translate(name, call.language)}: ${formatPrice(price, call)} total)`,
  boundId: bound ?? 0,
  boundType: bound === null ? 'ITI' : 'BOUND',
});

/** Returns a list of bags for each bound, or a single list if the same airline flies all bounds. */
function createLuggageLists(bounds: PricedBound[], call: TravellerContext): BoundLuggageList[] {
  const bags = listLuggageOffers(bounds);
  const lists = isSameAirline(bounds) ? [bags] : bounds.map((_, index) => bags.filter(({ bound }) => bound === index));
  return lists.map((list, boundIndex) => ({
    boundIndex,
    list_luggages: list.map((bag) => createLuggageOption(bag, call)),
  }));
}

const createWebfareInfo = (bounds: PricedBound[], call: TravellerContext): WebfareOffer['webfareInfo'] => ({
  slistBagProviders: [...new Set(bounds.map(({ option }) => option.journey[0].company))],
  defaultBagsNumber: 0,
  maxBags,
  prioBoardingSupported: true,
  prioBoardingData: bounds.map(({ option: { journey } }, index) => {
    const [{ company, number }] = journey;
    const label = `${company} ${number}, ${formatPrice(priorityBoardingPrice, call)}`;
    return { airline: airlines[company], label, inputname: getBoardingFieldName(index) };
  }),
});

export function createLowCostOffer(bounds: PricedBound[], call: TravellerContext): WebfareOffer {
  const { traveller, site } = call;
  const { cards } = getProfile(traveller.loginName);
  const webFares = bounds.filter(isWebFare);
  const hasLuggageCard = site.parameters[traveller.site].SITE_WF_NEW_LUGGAGE_FWK === true;
  const asksCode = cardKinds[cards[0].kind].needsSecurityCode;
  return {
    TLATicketless: bounds.some(isTicketless),
    displayWebfare: webFares.length > 0,
    webfareCC: webFares.length > 0 ? createStoredCards(cards) : [],
    webFareListCC: createCardTypes(),
    selected_webfare_mop: cards[0].id,
    readonly_webfare_mop: checkoutRules[traveller.site].card === 'fixed',
    displayCVVSection: webFares.length > 0 && asksCode,
    displayTLACVVSection: webFares.length === 0 && asksCode,
    ...(webFares.length > 0 && {
      ...(hasLuggageCard
        ? { listWebfareluggages: createLuggageLists(webFares, call) }
        : { webfareInfo: createWebfareInfo(webFares, call) }),
      apis_Information: webFares.map(({ option }) => ({
        documentType: 'PP',
        providerInfo: option.journey[0].company,
      })),
    }),
  };
}
