import type { PreparedBean } from './PreparedBean';

/** A value on its way through the checks, with the place where it lives. */
export interface ValueCheck {
  dataHolder: object;
  dataName: string | number;
  value: unknown;
  beanDef: PreparedBean;
  path: string;
}
