import type { PageTicket } from '../PageTicket';
import type { PackageOffer } from './PackageRecommendation';

export interface PackageBookRequest {
  /** Of the kept products, and with these fields only. */
  recommendations: PackageOffer[];
  pageTicket: PageTicket;
}
