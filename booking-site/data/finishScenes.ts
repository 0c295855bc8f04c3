import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { FareWish } from '../shopping';

export interface FinishScene {
  /** Login name. */
  traveller: string;
  type?: SearchInput['searchType'];
  from: string;
  to: string;
  /** Null for a hotel alone. */
  out: FareWish | null;
  /** As the way out, if it is not told. */
  back?: FareWish;
  /** With one in the city where it leads. */
  hotel?: true;
  /** What the last form before the booking shows there and not in an ordinary trip. */
  shows: string;
}

/** Which trip of which traveller leads to which cards, and to which of their forms. */
export const finishScenes = {
  flight: {
    ...{ traveller: 'AWHITFIELD', from: 'LHR', to: 'AMS', out: { sold: 'AIR' } },
    shows: 'an ordinary trip: the company card and an e-ticket are chosen already',
  },
  unitedStates: {
    ...{ traveller: 'AWHITFIELD', from: 'LHR', to: 'JFK', out: { sold: 'AIR' } },
    shows: 'security data',
  },
  outOfPolicy: {
    ...{ traveller: 'AWHITFIELD', from: 'LHR', to: 'AMS', out: { sold: 'AIR', isOutOfPolicy: true } },
    shows: 'the only approver',
  },
  travelPass: {
    ...{ traveller: 'AWHITFIELD', from: 'LHR', to: 'CPH', out: { sold: 'AIR', company: 'SK', program: 'TPC' } },
    shows: 'the travel pass alone',
  },
  passOneWay: {
    ...{ traveller: 'AWHITFIELD', from: 'LHR', to: 'CPH', out: { sold: 'AIR', company: 'SK', program: 'TPC' } },
    back: { sold: 'AIR', company: 'BA' },
    shows: 'the travel pass beside the payment; it makes two bookings',
  },
  webFare: {
    ...{ traveller: 'AWHITFIELD', from: 'LGW', to: 'AMS', out: { sold: 'WEB_FARE', company: 'U2' } },
    shows: 'payment of a web fare, its bags, and then prices in two currencies',
  },
  webFareOneWay: {
    ...{ traveller: 'AWHITFIELD', from: 'LGW', to: 'AMS', out: { sold: 'AIR' } },
    back: { sold: 'WEB_FARE' },
    shows: 'a payment for each kind of fare',
  },
  ticketless: {
    ...{ traveller: 'AWHITFIELD', from: 'STN', to: 'DUB', out: { sold: 'AIR', company: 'FR' } },
    shows: 'payment and delivery of a flight without a ticket',
  },
  ticketlessOneWay: {
    ...{ traveller: 'EBRANDT', from: 'LON', to: 'DUB', out: { sold: 'AIR', company: 'FR' } },
    back: { sold: 'AIR', company: 'EI' },
    shows: 'a payment for each airline, of which one has no tickets',
  },
  frenchTrain: {
    ...{ traveller: 'AWHITFIELD', type: 'RAIL', from: 'GBSPX', to: 'FRPNO', out: { sold: 'RAIL' } },
    shows: 'a ticket machine, with a frequent-traveller card, or a ticket by mail and phone',
  },
  swedishTrain: {
    ...{ traveller: 'AWHITFIELD', type: 'RAIL', from: 'SESTO', to: 'SEGOT', out: { sold: 'RAIL' } },
    shows: 'a ticket by mail or phone with the forms of SJ',
  },
  hotel: {
    ...{ traveller: 'AWHITFIELD', from: 'LHR', to: 'AMS', out: null },
    shows: 'the guarantee, with more fields for another card, by its type',
  },
  flightAndHotel: {
    ...{ traveller: 'AWHITFIELD', from: 'LHR', to: 'MUC', out: { sold: 'AIR' }, hotel: true },
    shows: 'three steps',
  },
  strictFlight: {
    ...{ traveller: 'EBRANDT', from: 'AMS', to: 'JFK', out: { sold: 'AIR', company: 'KL' } },
    shows: 'open payment with a card fee, a delivery and a document for each way, own fields, a choice of approvers',
  },
  strictWebFare: {
    ...{ traveller: 'EBRANDT', from: 'AMS', to: 'LGW', out: { sold: 'WEB_FARE', company: 'U2' } },
    shows: 'number of bags and speedy boarding',
  },
  strictTrain: {
    ...{ traveller: 'EBRANDT', type: 'RAIL', from: 'NLAMS', to: 'FRPNO', out: { sold: 'RAIL' } },
    shows: 'a fixed document at the ticket machine, and approvers who are not asked',
  },
  travelAccount: {
    ...{ traveller: 'DOKAFOR', from: 'JFK', to: 'ORD', out: { sold: 'AIR' } },
    shows: 'a payment that cannot be changed',
  },
} satisfies Record<string, FinishScene>;
