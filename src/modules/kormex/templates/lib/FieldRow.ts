import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { AnyFunction } from '#types/definitions';

/** A field of a form: a list with `options`, else a line to type in. */
export interface FormField {
  id: string;
  /** The id, when it is missing. */
  name?: string;
  /** Read out in place of the row's label. */
  title?: string;
  value?: string | null;
  /** Stands in an empty line. */
  placeholder?: string;
  options?: CodeAndName[];
  /** Stands in a list until something is chosen. */
  prompt?: string;
  type?: 'email' | 'hidden' | 'password' | 'tel';
  inputMode?: 'numeric' | 'tel' | 'email';
  /** What the phone may offer to fill in; nothing, when it is missing. */
  autocomplete?: string;
  /** How a keyboard capitalises by itself. */
  capitals?: 'characters' | 'words' | 'none';
  maxLength?: number;
  /** The names of its checks and the codes of their messages, parted by "|". */
  checks?: { validators: string; codes: string };
  /** Can't be changed. */
  isFixed?: boolean;
  /** A method of the card that draws the field. */
  onChange?: AnyFunction;
  /** Is given to that method after the event. */
  argument?: unknown;
}

/** One line of a form. Without a label the fields have its whole width. */
export interface FieldRow {
  id?: string;
  label?: string;
  fields: FormField[];
  /** The row is not shown, and its fields are not sent. */
  isHidden?: boolean;
  /** The row's lists have the whole width, under the label. */
  isStacked?: boolean;
  /** Stands on grey, as there is nothing to choose. */
  isReadOnly?: boolean;
}

export const required = { validators: 'req', codes: '350004' };
export const digits = { validators: 'req|number', codes: '350004|350005' };
