import type { FareGroup } from './FareGroup';
import type { BoundNumber } from './Journey';
import type { Recommendation } from './Recommendation';

/** What a table of the single view shows. */
export interface BoundList {
  fareGroups: FareGroup[];
  recommendations?: Recommendation[] | null;
  boundNumber: BoundNumber;
}
