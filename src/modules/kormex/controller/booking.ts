/*
 * Adds the steps that lead to a booking to the members of the controller.
 */
import type { EventObject } from '../../../../types/definitions';
import { members } from '../../../vanto/global/members';
import type { Controller } from './Controller';
import { notThereYet } from './notThereYet';

/** Leads through the last steps of a booking. */
export const booking = members<Controller>()({
  bookingEntryPoint: notThereYet<[mode: string, input?: object]>('bookingEntryPoint'),
  engagementCodesFlow: notThereYet<[input: { projectCode: string; activityCode?: string }]>('engagementCodesFlow'),
  // Accepts an event of a sub-module and leaves the controller's state as it is.
  onSubModuleEvent(_event: EventObject): void {},
});
