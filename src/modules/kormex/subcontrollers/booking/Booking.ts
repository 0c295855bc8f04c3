import type { InstanceOf } from '#types/definitions';

/** The booking controller as its member files see it. */
export interface Booking extends InstanceOf<'modules.kormex.subcontrollers.BookingCtrl'> {}
