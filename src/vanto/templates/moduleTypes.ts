import type { InstanceOf } from '#types/definitions';

// Interfaces are resolved late, so controllers and their wrappers can name each other
export interface ModuleController extends InstanceOf<'vanto.templates.ModuleCtrl'> {}
export interface PublicModule extends InstanceOf<'vanto.templates.IModuleCtrl'> {}
