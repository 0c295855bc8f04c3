/*
 * Pairs an amount with its currency, for offers, hotel rooms and package totals.
 */
import type { Amount } from '../Amount';
import type { CodeAndName } from '../CodeAndName';

export interface PackagePrice {
  /** The unrounded amount. */
  amount: Amount;
  currency: CodeAndName;
}
