import type { SubModuleDefinition } from '#vanto/templates/SubModuleDefinition';

/** What a deployment changes: replaced templates and flows, and further sub-modules, by class path. */
export interface CustomizationDescriptor {
  templates: Record<string, string>;
  flows: Record<string, string>;
  modules: Record<string, (SubModuleDefinition | string)[]>;
}
