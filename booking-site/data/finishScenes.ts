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
}

/** Which trip of which traveller leads to what on the last form before the booking. */
export const finishScenes = {
  /** An ordinary trip: the company card and an e-ticket are chosen already. */
  flight: { traveller: 'AWHITFIELD', from: 'LHR', to: 'AMS', out: { sold: 'AIR' } },
  /** Security data. */
  unitedStates: { traveller: 'AWHITFIELD', from: 'LHR', to: 'JFK', out: { sold: 'AIR' } },
  /** The only approver. */
  outOfPolicy: { traveller: 'AWHITFIELD', from: 'LHR', to: 'AMS', out: { sold: 'AIR', isOutOfPolicy: true } },
  /** The travel pass alone. */
  travelPass: { traveller: 'AWHITFIELD', from: 'LHR', to: 'CPH', out: { sold: 'AIR', company: 'SK', program: 'TPC' } },
  /** The travel pass beside the payment; it makes two bookings. */
  passOneWay: {
    ...{ traveller: 'AWHITFIELD', from: 'LHR', to: 'CPH', out: { sold: 'AIR', company: 'SK', program: 'TPC' } },
    back: { sold: 'AIR', company: 'BA' },
  },
  /** Payment of a web fare, its bags, and then prices in two currencies. */
  webFare: { traveller: 'AWHITFIELD', from: 'LGW', to: 'AMS', out: { sold: 'WEB_FARE', company: 'U2' } },
  /** A payment for each kind of fare. */
  webFareOneWay: {
    ...{ traveller: 'AWHITFIELD', from: 'LGW', to: 'AMS', out: { sold: 'AIR' } },
    back: { sold: 'WEB_FARE' },
  },
  /** Payment and delivery of a flight without a ticket. */
  ticketless: { traveller: 'AWHITFIELD', from: 'STN', to: 'DUB', out: { sold: 'AIR', company: 'FR' } },
  /** A payment for each airline, of which one has no tickets. */
  ticketlessOneWay: {
    ...{ traveller: 'EBRANDT', from: 'LON', to: 'DUB', out: { sold: 'AIR', company: 'FR' } },
    back: { sold: 'AIR', company: 'EI' },
  },
  /** A ticket machine, with a frequent-traveller card, or a ticket by mail and phone. */
  frenchTrain: { traveller: 'AWHITFIELD', type: 'RAIL', from: 'GBSPX', to: 'FRPNO', out: { sold: 'RAIL' } },
  /** A ticket by mail or phone with the forms of SJ. */
  swedishTrain: { traveller: 'AWHITFIELD', type: 'RAIL', from: 'SESTO', to: 'SEGOT', out: { sold: 'RAIL' } },
  /** The guarantee, with more fields for another card, by its type. */
  hotel: { traveller: 'AWHITFIELD', from: 'LHR', to: 'AMS', out: null },
  /** Three steps. */
  flightAndHotel: { traveller: 'AWHITFIELD', from: 'LHR', to: 'MUC', out: { sold: 'AIR' }, hotel: true },
  /** Open payment with a card fee, a delivery and a document for each way, own fields, a choice of approvers. */
  strictFlight: { traveller: 'EBRANDT', from: 'AMS', to: 'JFK', out: { sold: 'AIR', company: 'KL' } },
  /** Number of bags and speedy boarding. */
  strictWebFare: { traveller: 'EBRANDT', from: 'AMS', to: 'LGW', out: { sold: 'WEB_FARE', company: 'U2' } },
  /** A fixed document at the ticket machine, and approvers who are not asked. */
  strictTrain: { traveller: 'EBRANDT', type: 'RAIL', from: 'NLAMS', to: 'FRPNO', out: { sold: 'RAIL' } },
  /** A payment that cannot be changed. */
  travelAccount: { traveller: 'DOKAFOR', from: 'JFK', to: 'ORD', out: { sold: 'AIR' } },
} satisfies Record<string, FinishScene>;
