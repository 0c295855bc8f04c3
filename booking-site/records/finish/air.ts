import type { AirDeliveryOffer, NamedFlight } from '#kormex/records/booking/AirDeliveryOffer';
import type { AirPaymentOffer, CardType } from '#kormex/records/booking/AirPaymentOffer';
import { cardKinds } from '../../data/cards';
import { finishRules } from '../../data/finishing';
import { findProfile } from '../../data/profiles';
import type { Choice } from '../../offers/Option';
import type { TravellerCall } from '../../Topic';
import { writeCompany, writeJourney } from '../leg';

export const writeCardTypes = (): CardType[] =>
  Object.entries(cardKinds).map(([code, { name, asksCode }]) => ({
    code,
    description: name,
    cvv_supported: asksCode,
  }));

export const writeFlights = ({ option }: Choice): NamedFlight[] =>
  option.journey.map((leg) => {
    const { origin, destination } = writeJourney([leg]);
    return { company: writeCompany(leg), tripNumber: leg.number, origin, destination };
  });

export function writeAirPayment({ traveller }: TravellerCall): AirPaymentOffer {
  const { airPayments, isCardChosen } = finishRules[traveller.site];
  const { cards } = findProfile(traveller.loginName);
  return {
    display_air_mop: true,
    as_per_agreement_mop: airPayments.includes('ACC'),
    call_me: airPayments.includes('CON'),
    invoicing_corp: airPayments.includes('INV'),
    cc: airPayments.includes('CC'),
    userCC: cards.map(({ id, kind, name }) => ({ code: id, name, CVVSupported: cardKinds[kind].asksCode })),
    listCC: writeCardTypes(),
    selected_air_mop: isCardChosen ? cards[0].id : null,
    readonly_air_mop: false,
    specialProgram: null,
  };
}

export function writeAirDelivery([outbound, inbound]: Choice[], { traveller }: TravellerCall): AirDeliveryOffer {
  const { airDeliveries } = finishRules[traveller.site];
  return {
    list_air_mod: airDeliveries,
    as_per_agreement_mod: airDeliveries.includes('ACC'),
    pickup: airDeliveries.includes('PICK'),
    pickup_airport: airDeliveries.includes('ARPT'),
    deliver_to: airDeliveries.includes('MAIL'),
    e_ticket: airDeliveries.includes('ETCKT'),
    ticketLess: airDeliveries.includes('TKTLS'),
    selected_air_mod: null,
    readonly_air_mod: false,
    outboundSegments: writeFlights(outbound),
    inboundSegments: inbound ? writeFlights(inbound) : [],
    FOID_enabled: false,
    foidList: [],
    passports: [],
    frequentFlyer: [],
  };
}
