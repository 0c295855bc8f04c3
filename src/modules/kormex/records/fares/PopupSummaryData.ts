import type { PreparedBound } from './PreparedBound';
import type { SelectedFlight } from './SelectedFlight';

/** What the two fare cards give the card that draws a bound; it reads only `segments` and `productType`. */
export interface PopupSummaryData
  extends Pick<PreparedBound, 'segments' | 'productType' | 'itinerary' | 'departureDate' | 'arrivalDate'> {
  bound: SelectedFlight | PreparedBound;
  formattedDepature: string;
  formattedArrival: string;
  daysMore: number;
  bndIndx: 0;
  isCONF: 'N';
  condReq: 'N';
  pricingSolutionsIds: [];
  mode: 'popup';
  config: { hide: true; hideHeader: true };
}
