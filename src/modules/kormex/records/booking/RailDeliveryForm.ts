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
  /** Not an address or a number: the `docCode` of the default entry. */
  emailValue?: string | null;
  mobileValue?: string | null;
  isEmailReadOnly?: boolean;
  isMobileReadOnly?: boolean;
  /** The `docCode` of the chosen entry. */
  emailSelected?: string | null;
  mobileSelected?: string | null;
  /** What was typed for a new entry. */
  emailSelectedForNew?: string;
  mobileSelectedForNew?: string;
  bDate?: DateParts;

  formIdentifierSelected?: RailIdentification;
  formIdentifierSelectedReadOnly?: boolean;
  /** The `docCode` of the chosen card, "a" for a new one. */
  railModValueSelectedCC?: string | null;
  railModValueSelectedFF?: string | null;
  /** Its number. */
  railModValueDocSelectedCC?: string | null;
  railModValueDocSelectedFF?: string | null;
  expiryCC?: DateParts;
  expiryFF?: DateParts;
}
