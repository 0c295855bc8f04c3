import type { ActivityCode, ProjectCode } from '#kormex/records/actions/LookUpActions';
import type { NoHotelJustifications } from '#kormex/records/booking/NoHotelJustifications';
import type { RailDeliveryForm } from '#kormex/records/booking/RailDeliveryForm';
import type { TripFinishData } from '#kormex/records/booking/TripFinishData';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { Request } from '../server/requests';

/** A value that the traveller has chosen for one of the site's own fields. */
export interface CustomFieldValue {
  /** Number of the field. */
  id?: string | number;
  code: string;
}

/** A text that codes are looked up for. */
export interface LookUp {
  text: string;
}

/** The last form before a booking, and the pages around it: a trip that is finalised again starts without them. */
export interface FinishData {
  tripFinish: TripFinishModel;
  tripFinishBackup: TripFinishData;
  engagementCode: ProjectCode;
  activityCodes: ActivityCode[];
  activityName: string;
  selectedActivityCode: ActivityCode;
  /** The last one: no other answer counts. */
  lookUp: LookUp;
  cf: CustomFieldValue[];
  cfId: string | number;
  cfName: string;
  railMOD: RailDeliveryForm;
  noHotelJustifications: NoHotelJustifications;
  /** The justification page asks why the trip has no hotel. */
  isNoHotelJustificationFlow: boolean;
  /** The booking that had no answer: it may be made or not. */
  lostBooking: Request;
}
