import type { Company } from './Company';
import type { FareGroup } from './FareGroup';
import type { Recommendation } from './Recommendation';

/** One step of the single view: the outbounds, or the returns that go with the chosen one. */
export interface SearchModel {
  fareGroups: FareGroup[];
  /** The list of the other step is missing or null. */
  outbounds?: Recommendation[] | null;
  inbounds?: Recommendation[] | null;
  /** The carriers and the numbers of stops that occur in the list. */
  companies?: Company[] | null;
  stops?: (number | null)[] | null;
}
