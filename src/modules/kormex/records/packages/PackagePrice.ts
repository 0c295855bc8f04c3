import type { Amount } from '../Amount';
import type { CodeAndName } from '../CodeAndName';

export interface PackagePrice {
  /** Not rounded. */
  amount: Amount;
  currency: CodeAndName;
}
