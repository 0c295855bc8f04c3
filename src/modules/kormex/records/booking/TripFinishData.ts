import type { CheckOutData } from './CheckOutData';
import type { TripFinishModel } from './TripFinishModel';

/** What the last form before a booking keeps in the data of all pages, where later pages read it. */
export interface TripFinishData {
  dataModel: TripFinishModel;
  checkOutData: CheckOutData;
}
