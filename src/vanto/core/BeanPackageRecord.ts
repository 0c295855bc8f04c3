import type { PreparedBean } from './PreparedBean';

/** A package of beans (schemas for JSON data) in the form that the validator uses. */
export interface BeanPackageRecord {
  $package: string;
  $description?: string;
  $dependencies?: readonly string[];
  $namespaces?: Record<string, string>;
  $beans: Record<string, PreparedBean>;
}
