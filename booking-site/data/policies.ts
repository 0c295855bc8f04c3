import type { SiteCode } from './sites';

/** What a company wants its travellers to book. */
export interface Policy {
  /** Airlines and rail companies with their stars; 0 is one to avoid. */
  vendors: Record<string, number>;
  /** So many times the lowest price may be paid. */
  tolerance: number;
  /** Hours of travel from which business class may be booked. */
  businessFrom: number;
}

const nordhaven: Policy = { vendors: { BA: 3, ES: 2, FR: 0, SK: 2 }, tolerance: 2.5, businessFrom: 6 };

export const policies: Record<SiteCode, Policy> = {
  NORDMAIN: nordhaven,
  NORDTRIP: nordhaven,
  ORINPACK: { vendors: { DL: 2, UA: 2 }, tolerance: 3, businessFrom: 5 },
  KESTMAIN: { vendors: { AF: 2, BA: 0, KL: 3, LH: 1 }, tolerance: 1.6, businessFrom: 10 },
};
