import type { ConfirmedCheckOut } from '#kormex/records/booking/CheckOutData';
import type { CheckoutInput } from '#kormex/records/booking/CheckoutRequest';
import type { ChosenCodes } from '#kormex/records/booking/ChosenCodes';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { notThereYet } from '../notThereYet';

/** "bookingdetails" asks for the final prices of low-cost flights. */
type BookingStep =
  [mode: 'tripFinish'] | [mode: 'bookingdetails', input: ConfirmedCheckOut] | [mode: 'checkout', input: CheckoutInput];

/** Leads the pages into the last steps of a booking. */
export const booking = members<Controller>()({
  bookingEntryPoint: notThereYet<BookingStep>('bookingEntryPoint'),
  engagementCodesFlow: notThereYet<[input: ChosenCodes]>('engagementCodesFlow'),
});
