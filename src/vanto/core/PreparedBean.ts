import type { Bean } from '#types/definitions';
import type { BaseType } from './BaseType';

/** A bean as the validator completes it in place when its package loads; the metadata keys follow the framework prefix. */
export interface PreparedBean extends Bean {
  $properties?: Record<string, PreparedBean>;
  $contentType?: PreparedBean;
  $contentTypes?: readonly PreparedBean[];
  $keyType?: PreparedBean;
  /** The default as a script expression. */
  $strDefault?: string;
  /** Whether the default can be handed out without copying it. */
  $simpleCopyType?: boolean;
  /** Fills in what is missing below a value, without any check. */
  $fastNorm?(value: unknown): unknown;
  $getDefault?(): unknown;
  'vanto:typeName'?: string;
  'vanto:baseType'?: BaseType;
  'vanto:parentType'?: PreparedBean;
  'vanto:builtIn'?: boolean;
  'vanto:enumValuesMap'?: Set<string>;
}
