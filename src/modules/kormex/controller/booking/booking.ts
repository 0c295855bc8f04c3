import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { notThereYet } from '../notThereYet';

/** Leads the pages into the last steps of a booking. */
export const booking = members<Controller>()({
  /** "tripFinish" without input, else "checkout" or "bookingdetails". */
  bookingEntryPoint: notThereYet<[mode: string, input?: object]>('bookingEntryPoint'),
  engagementCodesFlow: notThereYet<[input: { projectCode: string; activityCode?: string }]>('engagementCodesFlow'),
});
