/** A value that the traveller has chosen for one of the site's own fields. */
export interface CustomFieldValue {
  /** Number of the field. */
  id?: string | number;
  code: string;
}

/** The last steps of a booking, and the change of a booked trip. */
export interface BookingData {
  tripFinish: object;
  tripFinishBackup: object;
  confirmationData: object;
  engagementCode: unknown;
  activityCodes: unknown[];
  activityName: string;
  selectedActivityCode: unknown;
  cf: CustomFieldValue[];
  cfId: string | number;
  cfName: string;
  railMOD: unknown;
  isRebooking: boolean;
  /** The trip plan changes a booked trip. */
  summaryToPnr: boolean;
}
