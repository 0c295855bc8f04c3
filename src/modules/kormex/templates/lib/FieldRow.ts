import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { AnyFunction } from '#types/definitions';

/** A field of a form. It is a drop-down list if it has `options`, and a text field otherwise. */
export interface FormField {
  id: string;
  /** The name under which the value is submitted. Defaults to the id. */
  name?: string;
  /** The label for screen readers, if it differs from the label of the row. */
  title?: string;
  value?: string | null;
  /** Shown while the text field is empty. */
  placeholder?: string;
  options?: CodeAndName[];
  /** Shown in a drop-down list until an option is selected. */
  prompt?: string;
  type?: 'email' | 'hidden' | 'password' | 'tel';
  inputMode?: 'numeric' | 'tel' | 'email';
  /** The value of the HTML attribute `autocomplete`. Defaults to "off". */
  autocomplete?: string;
  /** How the on-screen keyboard capitalises the text. Defaults to the first letter of each sentence. */
  capitals?: 'characters' | 'words' | 'none';
  maxLength?: number;
  /** The names of the field's validators, and the codes of their error messages. "|" separates several entries. */
  checks?: { validators: string; codes: string };
  /** Whether the field is read-only. If it has `checks` but no value yet, the traveller can still fill it in. */
  isFixed?: boolean;
  /** Called when the value changes, with the card that contains the field as `this`. */
  onChange?: AnyFunction;
  /** Passed to `onChange` as the second argument, after the event. */
  argument?: unknown;
}

/** A row of a form. If it has no label, its fields take up the whole width. */
export interface FieldRow {
  id?: string;
  label?: string;
  fields: FormField[];
  /** Whether the row is hidden. The fields of a hidden row aren't submitted. */
  isHidden?: boolean;
  /** Whether the label is above the fields instead of beside them. */
  isStacked?: boolean;
  /** Whether the row has a grey background, as a sign that it is read-only. */
  isReadOnly?: boolean;
}

export const required = { validators: 'req', codes: '350004' };
export const requiredNumber = { validators: 'req|number', codes: '350004|350005' };
