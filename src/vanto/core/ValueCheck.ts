import type { PreparedBean } from './PreparedBean';

/**
 * A value to check against a bean (schema). `dataHolder` is the object that contains the value, and `path` is used in
 * error messages.
 */
export interface ValueCheck {
  dataHolder: object;
  dataName: string | number;
  value: unknown;
  beanDef: PreparedBean;
  path: string;
}
