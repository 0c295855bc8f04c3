import type { CodeAndName } from '../CodeAndName';

export interface PackagePrice {
  /** Not rounded. */
  amount: number;
  currency: CodeAndName;
}
