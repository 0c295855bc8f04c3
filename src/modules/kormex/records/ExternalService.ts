import type { Amount } from './Amount';
import type { LocationBean } from './LocationBean';
import type { Currency } from './Price';
import type { ServerDate } from './ServerDate';

interface Span {
  departureDate: ServerDate;
  /** Its `GMTDate` is null when the service has no end time. */
  arrivalDate: ServerDate;
  departureLocation: LocationBean;
  arrivalLocation: LocationBean | null;
}

/** Something booked outside the booking site and attached to the trip. */
export interface ExternalService extends Span {
  type: 'EXTERNAL_PROVIDER';
  operatorName: string;
  /** Address of the provider's logo. */
  imageUrl: string;
  listPrices: { totalAmount: Amount | null; currency: Currency }[];
  /** The parts of the service; without any, the service itself counts as one. */
  segments: (Span & { reference: string | null })[] | null;
  statusName: string | null;
  confirmationNumber: string | null;
  additionalInformationList: string[];
  linkUrl: string | null;
  linkText: string | null;
  linkUrl2: string | null;
  linkText2: string | null;
}
