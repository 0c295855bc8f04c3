import type { RailIdentification } from './DeliveryInput';

/** The parts of a date. A day or year that was selected from a list is a string. */
export interface DateParts {
  day: number | string;
  /** The month, where 0 is January. */
  month: number;
  year: number | string;
}

/** The state of the form section for the delivery of train tickets. It isn't sent to the booking site. */
export interface RailDeliveryForm {
  /** `emailSelected` and `mobileSelected` are the `docCode` of the selected e-mail address and phone number. */
  emailSelected?: string | null;
  mobileSelected?: string | null;
  /** An e-mail address and a phone number that the traveller has entered instead of selecting stored ones. */
  emailSelectedForNew?: string;
  mobileSelectedForNew?: string;
  bDate?: Partial<DateParts>;

  /**
   * The `docCode` of the document that identifies the traveller for the railway "SJ". `RTKLDocRef` and
   * `RTKLPhoneNumber` contain the details that the traveller has entered for it.
   */
  selectedRTKL?: string;
  RTKLDocRef?: string;
  RTKLPhoneNumber?: string;

  formIdentifierSelected?: RailIdentification;
  /** The `docCode` of the selected credit card (CC) or frequent-traveller card (FF), or "a" for a new card. */
  railModValueSelectedCC?: string | null;
  railModValueSelectedFF?: string | null;
  /** The number that the traveller has entered for the credit card (CC) or frequent-traveller card (FF). */
  railModValueDocSelectedCC?: string | null;
  railModValueDocSelectedFF?: string | null;
  expiryCC?: Partial<DateParts>;
  expiryFF?: Partial<DateParts>;
}
