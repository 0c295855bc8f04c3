import type { Wording } from '../language';
import type { CurrencyCode } from './places';
import type { SiteCode } from './sites';

/** What a company wants its travellers to book. */
export interface Policy {
  /** Airlines and rail companies with their stars; 0 is one to avoid. */
  vendors: Record<string, number>;
  /** So many times the lowest price may be paid. */
  tolerance: number;
  /** Hours of travel from which business class may be booked. */
  businessFrom: number;
  /** What a night in a hotel may cost, in the currency of the company's accounts. */
  night: number;
  /** The company keeps its accounts in it. */
  currency: CurrencyCode;
  /** A reason for leaving the policy needs a comment. */
  asksComment: boolean;
}

/** Why a traveller may leave the policy. */
export const reasons: Record<string, Wording> = {
  TIMES: ['The times of the meeting leave no choice', 'Les horaires de la réunion l’imposent'],
  SOLDOUT: ['Nothing else was available', 'Il n’y avait rien d’autre'],
  COMPANION: ['I travel with a customer or colleague', 'Je voyage avec un client ou un collègue'],
  HEALTH: ['Health', 'Santé'],
};

const nordhaven: Policy = {
  vendors: { BA: 3, ES: 2, FR: 0, SK: 2 },
  tolerance: 2.5,
  businessFrom: 6,
  night: 190,
  currency: 'GBP',
  asksComment: false,
};

export const policies: Record<SiteCode, Policy> = {
  NORDMAIN: nordhaven,
  NORDTRIP: nordhaven,
  ORINPACK: {
    vendors: { DL: 2, UA: 2 },
    tolerance: 3,
    businessFrom: 5,
    night: 260,
    currency: 'USD',
    asksComment: false,
  },
  KESTMAIN: {
    vendors: { AF: 2, BA: 0, KL: 3, LH: 1 },
    tolerance: 1.6,
    businessFrom: 10,
    night: 240,
    currency: 'CHF',
    asksComment: true,
  },
};
