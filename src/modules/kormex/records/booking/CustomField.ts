import type { CodeAndName } from '../CodeAndName';

/** A field of the company's or of a provider's own. */
export interface CustomField {
  id: number;
  label?: string | null;
  /** Only the booking site checks a pattern. */
  type: 'FREE_TEXT' | 'PATTERN' | 'LIST' | 'PASSWORD';
  mandatory: boolean;
  readOnly: boolean;
  /** The default. */
  value?: string | null;
  /** Shown in place of a list that is read-only. */
  description?: string | null;
  /** The values of a list without any are looked up. */
  valuesList?: CodeAndName[] | null;
}
