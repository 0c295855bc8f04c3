import type { Company } from './Company';
import type { FareGroup } from './FareGroup';
import type { Recommendation } from './Recommendation';

/**
 * A search response with the offers for one direction of the trip: either the outbounds, or the returns that match the
 * selected outbound.
 */
export interface SearchModel {
  fareGroups: FareGroup[];
  /** Only one of the lists `outbounds` and `inbounds` is set. The other one is missing or null. */
  outbounds?: Recommendation[] | null;
  inbounds?: Recommendation[] | null;
  /** `companies` and `stops` contain the carriers and the numbers of stops that occur in the offers. */
  companies?: Company[] | null;
  stops?: (number | null)[] | null;
}
