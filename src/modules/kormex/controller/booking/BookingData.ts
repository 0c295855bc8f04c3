import type { ActivityCode, ProjectCode } from '#kormex/records/actions/LookUpActions';
import type { ConfirmationData } from '#kormex/records/booking/ConfirmationData';
import type { RailDeliveryForm } from '#kormex/records/booking/RailDeliveryForm';
import type { TripFinishData } from '#kormex/records/booking/TripFinishData';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { WebBookingDetailsModel } from '#kormex/records/booking/WebBookingDetailsModel';

/** A value that the traveller has chosen for one of the site's own fields. */
export interface CustomFieldValue {
  /** Number of the field. */
  id?: string | number;
  code: string;
}

/** The last steps of a booking, and the change of a booked trip. */
export interface BookingData {
  tripFinish: TripFinishModel;
  tripFinishBackup: TripFinishData;
  /** What was booked; while the prices of low-cost flights are shown, those. */
  confirmationData: ConfirmationData | WebBookingDetailsModel;
  /** From the security data of the trip that was booked; the confirmation shows it. */
  middleName: string;
  engagementCode: ProjectCode;
  activityCodes: ActivityCode[];
  activityName: string;
  selectedActivityCode: ActivityCode;
  cf: CustomFieldValue[];
  cfId: string | number;
  cfName: string;
  railMOD: RailDeliveryForm;
  isRebooking: boolean;
  /** The trip plan changes a booked trip. */
  summaryToPnr: boolean;
}
