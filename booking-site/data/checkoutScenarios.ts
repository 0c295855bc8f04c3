import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { FareCriteria } from '../shopping';

export interface CheckoutScenario {
  /** The traveller's login name. */
  traveller: string;
  type?: SearchInput['searchType'];
  from: string;
  to: string;
  /** The requirements for the fare of the outbound. Null if only a hotel is booked. */
  out: FareCriteria | null;
  /** The requirements for the fare of the return. Missing if they are the same as for the outbound. */
  back?: FareCriteria;
  /** Set if the trip includes a hotel at its destination. */
  hotel?: true;
}

/** Sample trips that lead to different versions of the checkout form. The comment of each trip describes its form. */
export const checkoutScenarios = {
  /** An ordinary flight. The company card and an e-ticket are already selected. */
  flight: { traveller: 'AWHITFIELD', from: 'LHR', to: 'AMS', out: { productType: 'AIR' } },
  /** A flight to the United States. The form asks for the passenger data that the country requires. */
  unitedStates: { traveller: 'AWHITFIELD', from: 'LHR', to: 'JFK', out: { productType: 'AIR' } },
  /** A flight that is out of policy. It needs an approval, and there is only one approver. */
  outOfPolicy: { traveller: 'AWHITFIELD', from: 'LHR', to: 'AMS', out: { productType: 'AIR', isOutOfPolicy: true } },
  /** A travel pass pays for both flights. The form asks for no other payment. */
  travelPass: {
    traveller: 'AWHITFIELD',
    from: 'LHR',
    to: 'CPH',
    out: { productType: 'AIR', company: 'SK', program: 'TPC' },
  },
  /**
   * A travel pass pays for the outbound only. The form also asks for another payment, and the trip becomes two
   * bookings.
   */
  passOneWay: {
    ...{ traveller: 'AWHITFIELD', from: 'LHR', to: 'CPH', out: { productType: 'AIR', company: 'SK', program: 'TPC' } },
    back: { productType: 'AIR', company: 'BA' },
  },
  /**
   * Flights from a low-cost airline's own website. The form asks for their payment and offers bags. The page after the
   * form shows the prices in two currencies.
   */
  webFare: { traveller: 'AWHITFIELD', from: 'LGW', to: 'AMS', out: { productType: 'WEB_FARE', company: 'U2' } },
  /**
   * An outbound with a ticket and a return from a low-cost airline's own website. The form asks for a payment for each.
   */
  webFareOneWay: {
    ...{ traveller: 'AWHITFIELD', from: 'LGW', to: 'AMS', out: { productType: 'AIR' } },
    back: { productType: 'WEB_FARE' },
  },
  /** Flights of an airline that issues no tickets. The form asks for their payment and delivery. */
  ticketless: { traveller: 'AWHITFIELD', from: 'STN', to: 'DUB', out: { productType: 'AIR', company: 'FR' } },
  /** Flights of two airlines, one of which issues no tickets. The form asks for a payment for each airline. */
  ticketlessOneWay: {
    ...{ traveller: 'EBRANDT', from: 'LON', to: 'DUB', out: { productType: 'AIR', company: 'FR' } },
    back: { productType: 'AIR', company: 'EI' },
  },
  /** A train to France. The tickets can be collected at a machine, or sent by e-mail or phone. */
  frenchTrain: { traveller: 'AWHITFIELD', type: 'RAIL', from: 'GBSPX', to: 'FRPNO', out: { productType: 'RAIL' } },
  /** A Swedish train. For ticketless travel, the form has the fields that the railway SJ requires. */
  swedishTrain: { traveller: 'AWHITFIELD', type: 'RAIL', from: 'SESTO', to: 'SEGOT', out: { productType: 'RAIL' } },
  /**
   * A hotel. The form asks for a guarantee. If the traveller chooses to enter a new card, further fields appear,
   * depending on the type of the card.
   */
  hotel: { traveller: 'AWHITFIELD', from: 'LHR', to: 'AMS', out: null },
  /** A flight and a hotel. The form has three steps. */
  flightAndHotel: { traveller: 'AWHITFIELD', from: 'LHR', to: 'MUC', out: { productType: 'AIR' }, hotel: true },
  /**
   * A flight of a traveller whose company has strict rules. No payment method is preselected, and payment by card costs
   * a fee. The form asks for a delivery method and a document for each bound, has custom fields, and offers several
   * approvers.
   */
  strictFlight: { traveller: 'EBRANDT', from: 'AMS', to: 'JFK', out: { productType: 'AIR', company: 'KL' } },
  /**
   * Flights from a low-cost airline's own website. The traveller enters the number of bags, and can add priority
   * boarding.
   */
  strictWebFare: { traveller: 'EBRANDT', from: 'AMS', to: 'LGW', out: { productType: 'WEB_FARE', company: 'U2' } },
  /**
   * A train whose tickets can be collected at a machine, where a credit card is the only accepted document. The company
   * has approvers, but the trip needs no approval.
   */
  strictTrain: { traveller: 'EBRANDT', type: 'RAIL', from: 'NLAMS', to: 'FRPNO', out: { productType: 'RAIL' } },
  /** A flight whose payment method can't be changed. */
  travelAccount: { traveller: 'DOKAFOR', from: 'JFK', to: 'ORD', out: { productType: 'AIR' } },
} satisfies Record<string, CheckoutScenario>;
