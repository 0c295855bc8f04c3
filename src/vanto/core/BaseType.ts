import type { BeanPackageRecord } from './BeanPackageRecord';
import type { PreparedBean } from './PreparedBean';
import type { ValueCheck } from './ValueCheck';

/** What one of the base types of beans does with a bean and with a value. */
export interface BaseType {
  typeName: string;
  /** Keeps the two steps below also while checks are off. */
  dontSkip?: boolean;
  /** Takes over what the bean inherits, and prepares the beans inside it. */
  preprocess?(bean: PreparedBean, name: string, beanPackage: BeanPackageRecord): void;
  process?(check: ValueCheck): void;
  makeFastNorm?(bean: PreparedBean): PreparedBean['$fastNorm'];
}
