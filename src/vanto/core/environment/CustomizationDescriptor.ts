import type { SubModuleDefinition } from '#vanto/templates/SubModuleDefinition';

/**
 * The changes that a deployment makes to the application. `templates` and `flows` map class paths to the class paths of
 * their replacements. `modules` maps class paths of module controllers to additional sub-modules.
 */
export interface CustomizationDescriptor {
  templates: Record<string, string>;
  flows: Record<string, string>;
  modules: Record<string, (SubModuleDefinition | string)[]>;
}
