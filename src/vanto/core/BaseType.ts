import type { BeanPackageRecord } from './BeanPackageRecord';
import type { PreparedBean } from './PreparedBean';
import type { ValueCheck } from './ValueCheck';

/**
 * A basic type of JSON data, such as String or Array. Prepares the beans (schemas) of this type, and checks values
 * against them.
 */
export interface BaseType {
  typeName: string;
  /** Whether to keep `preprocess` and `process` if data checks are disabled when the framework starts. */
  dontSkip?: boolean;
  /** Completes a bean with its inherited properties, and prepares the beans nested in it. */
  preprocess?(bean: PreparedBean, name: string, beanPackage: BeanPackageRecord): void;
  process?(check: ValueCheck): void;
  makeFastNorm?(bean: PreparedBean): PreparedBean['$fastNorm'];
}
