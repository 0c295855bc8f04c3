import type { Bean } from '#types/definitions';
import type { BaseType } from './BaseType';

/**
 * A bean (a schema for JSON data) after the validator has prepared it. The validator adds fields to the bean itself,
 * such as its metadata, whose keys start with "vanto:".
 */
export interface PreparedBean extends Bean {
  $properties?: Record<string, PreparedBean>;
  $contentType?: PreparedBean;
  $contentTypes?: readonly PreparedBean[];
  $keyType?: PreparedBean;
  /** The default value as a JavaScript expression. */
  $strDefault?: string;
  /** Whether the default value can be returned without copying it. */
  $simpleCopyType?: boolean;
  /** Fills in the missing defaults inside a value, without checking it. */
  $fastNorm?(value: unknown): unknown;
  $getDefault?(): unknown;
  'vanto:typeName'?: string;
  'vanto:baseType'?: BaseType;
  'vanto:parentType'?: PreparedBean;
  'vanto:builtIn'?: boolean;
  'vanto:enumValuesMap'?: Set<string>;
}
