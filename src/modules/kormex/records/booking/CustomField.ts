import type { CodeAndName } from '../CodeAndName';

/** An additional field of the checkout form, defined by the company or by a provider. */
export interface CustomField {
  id: number;
  label?: string | null;
  /** The value of a "PATTERN" field must match a pattern. Only the booking site checks this. */
  type: 'FREE_TEXT' | 'PATTERN' | 'LIST' | 'PASSWORD';
  mandatory: boolean;
  readOnly: boolean;
  /** The default value. */
  value?: string | null;
  /** The text shown for a read-only list field, instead of its list. */
  description?: string | null;
  /** The options of a list field. If there are none, the application requests them from the booking site. */
  valuesList?: CodeAndName[] | null;
}
