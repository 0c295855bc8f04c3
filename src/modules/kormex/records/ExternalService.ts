import type { Amount } from './Amount';
import type { LocationBean } from './LocationBean';
import type { Currency } from './Price';
import type { ServerDate } from './ServerDate';

interface DatesAndPlaces {
  departureDate: ServerDate;
  /** The end of the service. If the service has no end time, `GMTDate` is null. */
  arrivalDate: ServerDate;
  departureLocation: LocationBean;
  arrivalLocation: LocationBean | null;
}

/** A service that was booked outside the booking site and is attached to the trip. */
export interface ExternalService extends DatesAndPlaces {
  type: 'EXTERNAL_PROVIDER';
  operatorName: string;
  /** The URL of the provider's logo. */
  imageUrl: string;
  listPrices: { totalAmount: Amount | null; currency: Currency }[];
  /** The parts of the service. If there are none, the service itself counts as its only part. */
  segments: (DatesAndPlaces & { reference: string | null })[] | null;
  statusName: string | null;
  confirmationNumber: string | null;
  additionalInformationList: string[];
  linkUrl: string | null;
  linkText: string | null;
  linkUrl2: string | null;
  linkText2: string | null;
}
