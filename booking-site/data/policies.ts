import type { Wording } from '../language';
import type { CurrencyCode } from './places';
import type { SiteCode } from './sites';

/** The travel policy of a company. */
export interface Policy {
  /**
   * The airlines and railways that the company has rated, with their number of stars. Travellers should avoid those
   * with 0 stars.
   */
  vendorRatings: Record<string, number>;
  /**
   * The highest fare that is within the policy, as a multiple of the lowest fare. Business and first class are exempt.
   */
  maxPriceFactor: number;
  /** The minimum travel time, in hours, for which business class is within the policy. */
  minHoursForBusiness: number;
  /** The highest price per night for a hotel that is within the policy, in the company's currency. */
  night: number;
  /** The currency in which the company keeps its accounts. */
  currency: CurrencyCode;
  /** Whether the traveller must add a comment to a reason for leaving the policy. */
  needsComment: boolean;
}

/** The reasons that a traveller can give for leaving the policy. */
export const reasons: Record<string, Wording> = {
  TIMES: ['The meeting times leave no choice', 'Les horaires de la réunion l’imposent'],
  SOLDOUT: ['Nothing else was available', 'Il n’y avait rien d’autre'],
  COMPANION: ['I travel with a customer or colleague', 'Je voyage avec un client ou un collègue'],
  HEALTH: ['Health', 'Santé'],
};

const nordhaven: Policy = {
  vendorRatings: { BA: 3, ES: 2, FR: 0, SK: 2 },
  maxPriceFactor: 2.5,
  minHoursForBusiness: 6,
  night: 190,
  currency: 'GBP',
  needsComment: false,
};

export const policies: Record<SiteCode, Policy> = {
  NORDMAIN: nordhaven,
  NORDTRIP: nordhaven,
  ORINPACK: {
    vendorRatings: { DL: 2, UA: 2 },
    maxPriceFactor: 3,
    minHoursForBusiness: 5,
    night: 260,
    currency: 'USD',
    needsComment: false,
  },
  KESTMAIN: {
    vendorRatings: { AF: 2, BA: 0, KL: 3, LH: 1 },
    maxPriceFactor: 1.6,
    minHoursForBusiness: 10,
    night: 240,
    currency: 'CHF',
    needsComment: true,
  },
};
