import type { BoundLuggageList, LuggageOption, WebfareOffer } from '#kormex/records/booking/WebfareOffer';
import { findLuggage, isOneAirline, type LuggageOffer, nameBoarding } from '../../checkout/luggage';
import { isTicketless, isWebFare } from '../../checkout/products';
import { cardKinds } from '../../data/cards';
import { airlines } from '../../data/companies';
import { finishRules } from '../../data/finishing';
import { speedyBoarding } from '../../data/lowCost';
import { findProfile } from '../../data/profiles';
import { translate } from '../../language';
import { describeBuyer } from '../../offers/Buyer';
import type { Choice } from '../../offers/Option';
import type { TravellerCall } from '../../Topic';
import { convert, formatAmount, round } from '../price';
import { writeCards, writeCardTypes } from './cards';

const mostBags = 3;

const writePrice = (euros: number, { traveller }: TravellerCall): string => {
  const { currency } = describeBuyer(traveller);
  return formatAmount(round(convert(euros, 'EUR', currency)), currency);
};

/** Creates a bag option. The application removes "1 (", " total" and ")" from the name before showing it. */
const writeBag = ({ code, name, bound, price }: LuggageOffer, call: TravellerCall): LuggageOption => ({
  luggageCode: code,
  luggageName: `1 (${translate(name, call.language)}: ${writePrice(price, call)} total)`,
  boundId: bound ?? 0,
  boundType: bound === null ? 'ITI' : 'BOUND',
});

/** Returns a list of bags for each bound, or a single list if the same airline flies all bounds. */
function writeLuggage(bounds: Choice[], call: TravellerCall): BoundLuggageList[] {
  const bags = findLuggage(bounds);
  const lists = isOneAirline(bounds) ? [bags] : bounds.map((_, index) => bags.filter(({ bound }) => bound === index));
  return lists.map((list, boundIndex) => ({ boundIndex, list_luggages: list.map((bag) => writeBag(bag, call)) }));
}

const writeOptions = (bounds: Choice[], call: TravellerCall): WebfareOffer['webfareInfo'] => ({
  slistBagProviders: [...new Set(bounds.map(({ option }) => option.journey[0].company))],
  defaultBagsNumber: 0,
  maxBags: mostBags,
  prioBoardingSupported: true,
  prioBoardingData: bounds.map(({ option: { journey } }, index) => {
    const [{ company, number }] = journey;
    const label = `${company} ${number}, ${writePrice(speedyBoarding, call)}`;
    return { airline: airlines[company], label, inputname: nameBoarding(index) };
  }),
});

export function writeLowCost(bounds: Choice[], call: TravellerCall): WebfareOffer {
  const { traveller, site } = call;
  const { cards } = findProfile(traveller.loginName);
  const webFares = bounds.filter(isWebFare);
  const hasLuggageCard = site.parameters[traveller.site].SITE_WF_NEW_LUGGAGE_FWK === true;
  const asksCode = cardKinds[cards[0].kind].asksCode;
  return {
    TLATicketless: bounds.some(isTicketless),
    displayWebfare: webFares.length > 0,
    webfareCC: webFares.length > 0 ? writeCards(cards) : [],
    webFareListCC: writeCardTypes(),
    selected_webfare_mop: cards[0].id,
    readonly_webfare_mop: finishRules[traveller.site].card === 'fixed',
    displayCVVSection: webFares.length > 0 && asksCode,
    displayTLACVVSection: webFares.length === 0 && asksCode,
    ...(webFares.length > 0 && {
      ...(hasLuggageCard
        ? { listWebfareluggages: writeLuggage(webFares, call) }
        : { webfareInfo: writeOptions(webFares, call) }),
      apis_Information: webFares.map(({ option }) => ({
        documentType: 'PP',
        providerInfo: option.journey[0].company,
      })),
    }),
  };
}
