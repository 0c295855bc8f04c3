import type { CheckOutData } from './CheckOutData';
import type { TripFinishModel } from './TripFinishModel';

/** The data of the checkout form that is shared with later pages. */
export interface TripFinishData {
  dataModel: TripFinishModel;
  checkOutData: CheckOutData;
}
