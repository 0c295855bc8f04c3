import type {
  AirDelivery,
  AirDeliveryOffer,
  DocumentType,
  IdentityDocument,
  NamedFlight,
} from '#kormex/records/booking/AirDeliveryOffer';
import type { AirPaymentOffer, SpecialProgram } from '#kormex/records/booking/AirPaymentOffer';
import { isPaidByTravelPass } from '../../checkout/products';
import type { BookedTrip } from '../../data/BookedTrip';
import { checkoutRules } from '../../data/checkoutRules';
import { airlines } from '../../data/companies';
import { getProfile, type Profile } from '../../data/profiles';
import { translate, type Wording } from '../../language';
import type { PricedBound } from '../../offers/Offer';
import type { TravellerContext } from '../../Topic';
import { createCompany, createJourneyRecord } from '../leg';
import { createCardTypes, createStoredCards, maskCardNumber } from './cards';

export const createNamedFlights = ({ option }: PricedBound): NamedFlight[] =>
  option.journey.map((leg) => {
    const { origin, destination } = createJourneyRecord([leg]);
    return { company: createCompany(leg), tripNumber: leg.number, origin, destination };
  });

/**
 * Returns the traveller's travel pass, or null if it pays for none of the flights. If it pays for all of them, the
 * checkout form hides the other payment and delivery choices.
 */
function createTravelPass(flights: PricedBound[], { traveller }: TravellerContext): SpecialProgram | null {
  const flightsOnPass = flights.filter(isPaidByTravelPass);
  if (flightsOnPass.length === 0) return null;
  const { company } = flightsOnPass[0].option.journey[0];
  return {
    listTPCCard: [{ id: 'TPC_1', type: 'PTP', number: traveller.cards?.[company] ?? '' }],
    listMEPCard: [],
    useTpcByDefault: true,
    useMEPByDefault: false,
    readOnlyTPC: false,
    maskModMop: flightsOnPass.length === flights.length,
  };
}

/**
 * Returns the payment choices for flights. `display_air_mop` is true even if all flights are low-cost ones, because the
 * checkout form shows the payment choices for those in the same section.
 */
export function createAirPaymentOptions(flights: PricedBound[], context: TravellerContext): AirPaymentOffer {
  const { airPayments, card } = checkoutRules[context.traveller.site];
  const { cards } = getProfile(context.traveller.loginName);
  return {
    display_air_mop: true,
    as_per_agreement_mop: airPayments.includes('ACC'),
    call_me: airPayments.includes('CON'),
    invoicing_corp: airPayments.includes('INV'),
    cc: airPayments.includes('CC'),
    userCC: createStoredCards(cards),
    listCC: createCardTypes(),
    selected_air_mop: card === 'open' ? null : cards[0].id,
    readonly_air_mop: card === 'fixed',
    specialProgram: createTravelPass(flights, context),
  };
}

const documentNames: Record<DocumentType, Wording> = {
  AB: ['Membership card', 'Carte de membre'],
  CC: ['Credit card', 'Carte de crédit'],
  DL: ['Driving licence', 'Permis de conduire'],
  FF: ['Frequent-flyer card', 'Carte de fidélité'],
  NI: ['Identity card', "Carte d'identité"],
  OT: ['Other document', 'Autre pièce'],
  PP: ['Passport', 'Passeport'],
};

/** Creates the record of an identity document. A membership card ("AB") is treated as a frequent-flyer card ("FF"). */
const createIdentityDocument = (code: DocumentType, { documents }: Profile, language: string): IdentityDocument => ({
  code,
  id: code === 'AB' ? 'FF' : null,
  name: translate(documentNames[code], language),
  value: documents[code] ?? null,
  vendor: null,
});

function createDocumentOptions({ traveller, language }: TravellerContext): AirDeliveryOffer {
  const profile = getProfile(traveller.loginName);
  const { passports, frequentFlyerNumbers, document, cards } = profile;
  const types = Object.keys(documentNames) as DocumentType[];
  const defaultDocument = createIdentityDocument(document, profile, language);
  return {
    FOID_enabled: checkoutRules[traveller.site].needsDocument,
    foidList: types.map((code) => createIdentityDocument(code, profile, language)),
    airDefaultFoidValues: [
      document === 'CC'
        ? { ...defaultDocument, id: cards[0].id, vendor: cards[0].kind, value: maskCardNumber(cards[0]) }
        : defaultDocument,
    ],
    selected_air_document: document === 'PP' ? 'PP_1' : null,
    passports: passports.map((number, index) => ({ code: `P${index + 1}`, number })),
    passportUsed: passports.length > 0 ? 'P1' : null,
    frequentFlyer: Object.entries(frequentFlyerNumbers).map(([airLineCode, value], index) => ({
      code: `FF_${index + 1}`,
      airLineCode,
      name: airlines[airLineCode],
      value,
      useAddress: false,
    })),
  };
}

const deliveryFields: Record<AirDelivery, keyof AirDeliveryOffer> = {
  ACC: 'as_per_agreement_mod',
  PICK: 'pickup',
  ARPT: 'pickup_airport',
  MAIL: 'deliver_to',
  ETCKT: 'e_ticket',
  TKTLS: 'ticketLess',
};

const createDeliveryOptions = (codes: AirDelivery[]): AirDeliveryOffer => ({
  list_air_mod: codes,
  ...Object.fromEntries(
    Object.entries(deliveryFields).map(([code, name]) => [name, codes.includes(code as AirDelivery)]),
  ),
});

/**
 * Returns the delivery choices for tickets. If the company requires identity documents, two new tickets get a delivery
 * method each. `booked` is given if all tickets are already booked.
 */
export function createAirDeliveryOptions(
  tickets: PricedBound[][],
  booked: BookedTrip | null,
  context: TravellerContext,
): AirDeliveryOffer {
  const { airDeliveries, needsDocument } = checkoutRules[context.traveller.site];
  const haveSeparateDeliveries = !booked && needsDocument && tickets.length > 1;
  const [outbound, inbound = []] = tickets.length > 1 ? tickets : tickets[0].map((bound) => [bound]);
  return {
    ...createDeliveryOptions(airDeliveries),
    selected_air_mod: booked?.air?.delivery ?? (haveSeparateDeliveries || booked ? airDeliveries[0] : null),
    selected_air_mod_2: haveSeparateDeliveries ? airDeliveries[0] : null,
    readonly_air_mod: false,
    outboundSegments: outbound.flatMap(createNamedFlights),
    inboundSegments: inbound.flatMap(createNamedFlights),
    ...(!booked && createDocumentOptions(context)),
  };
}

/** Returns the delivery options for ticketless flights, for which only boarding passes are issued. */
export const createTicketlessDeliveryOptions = (): AirDeliveryOffer => createDeliveryOptions(['TKTLS', 'ARPT']);
