import type { RailIdentification } from './DeliveryInput';

/** A day or year that was chosen in a list is a text. */
export interface DateParts {
  day: number | string;
  /** From 0. */
  month: number;
  year: number | string;
}

/** What the rail delivery card shows; none of it is sent. */
export interface RailDeliveryForm {
  /** The `docCode` of the chosen entry. */
  emailSelected?: string | null;
  mobileSelected?: string | null;
  /** What was typed for a new entry. */
  emailSelectedForNew?: string;
  mobileSelectedForNew?: string;
  bDate?: Partial<DateParts>;

  /** For "SJ", the `docCode` of the chosen document, and what was typed for it. */
  selectedRTKL?: string;
  RTKLDocRef?: string;
  RTKLPhoneNumber?: string;

  formIdentifierSelected?: RailIdentification;
  /** The `docCode` of the chosen card, "a" for a new one. */
  railModValueSelectedCC?: string | null;
  railModValueSelectedFF?: string | null;
  /** The number of that card. */
  railModValueDocSelectedCC?: string | null;
  railModValueDocSelectedFF?: string | null;
  expiryCC?: Partial<DateParts>;
  expiryFF?: Partial<DateParts>;
}
