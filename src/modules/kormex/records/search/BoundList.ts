import type { FareGroup } from './FareGroup';
import type { BoundNumber } from './Journey';
import type { Recommendation } from './Recommendation';

/** The offers for the outbound or for the return. They are shown as a table with a column for each fare group. */
export interface BoundList {
  fareGroups: FareGroup[];
  recommendations?: Recommendation[] | null;
  boundNumber: BoundNumber;
}
