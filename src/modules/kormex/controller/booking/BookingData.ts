import type { ActivityCode, ProjectCode } from '#kormex/records/actions/LookUpActions';
import type { NoHotelJustifications } from '#kormex/records/booking/NoHotelJustifications';
import type { RailDeliveryForm } from '#kormex/records/booking/RailDeliveryForm';
import type { TripFinishData } from '#kormex/records/booking/TripFinishData';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { Request } from '../server/requests';

/** The value selected for one of the booking site's custom fields. */
export interface CustomFieldValue {
  /** The number of the field. */
  id?: string | number;
  code: string;
}

/** A search for project codes or custom field values that match the typed text. */
export interface CodeSearch {
  text: string;
}

/** Data of the checkout form and of the pages that belong to it. It is cleared when the checkout starts again. */
export interface CheckoutFormData {
  tripFinish: TripFinishModel;
  tripFinishBackup: TripFinishData;
  engagementCode: ProjectCode;
  activityCodes: ActivityCode[];
  activityName: string;
  selectedActivityCode: ActivityCode;
  /** The latest search for project codes or custom field values. Responses to earlier searches are ignored. */
  codeSearch: CodeSearch;
  cf: CustomFieldValue[];
  cfId: string | number;
  cfName: string;
  railMOD: RailDeliveryForm;
  noHotelJustifications: NoHotelJustifications;
  /** Whether the justification page asks why the trip has no hotel. */
  isNoHotelJustificationFlow: boolean;
  /** The booking request whose response was lost. The booking may or may not have been made. */
  uncertainBookingRequest: Request;
}
