import type { PageTicket } from '../PageTicket';
import type { PackageOffer } from './PackageRecommendation';

export interface PackageBookRequest {
  /** The offers of the kept products, with these fields only. */
  recommendations: PackageOffer[];
  pageTicket: PageTicket;
}
