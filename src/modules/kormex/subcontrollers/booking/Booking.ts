import type { InstanceOf } from '#types/definitions';

/** The booking controller, including its private members. Its methods are in several files, which use this type. */
export interface Booking extends InstanceOf<'modules.kormex.subcontrollers.BookingCtrl'> {}
