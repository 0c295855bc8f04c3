import type { PageTicket } from '../PageTicket';
import type { PackageOffer } from './PackageRecommendation';

export interface PackageBookRequest {
  /**
   * The selected offers, without those that the traveller has removed. They contain only the fields of `PackageOffer`.
   */
  recommendations: PackageOffer[];
  pageTicket: PageTicket;
}
