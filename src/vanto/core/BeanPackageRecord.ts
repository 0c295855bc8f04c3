import type { PreparedBean } from './PreparedBean';

/** A bean package as the validator handles it. */
export interface BeanPackageRecord {
  $package: string;
  $description?: string;
  $dependencies?: readonly string[];
  $namespaces?: Record<string, string>;
  $beans: Record<string, PreparedBean>;
}
