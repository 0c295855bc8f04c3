import type { InstanceOf } from '#types/definitions';

// These are interfaces and not type aliases: TypeScript resolves interfaces lazily, so the types of controllers and
// their wrappers can refer to each other.
export interface ModuleController extends InstanceOf<'vanto.templates.ModuleCtrl'> {}
export interface PublicModule extends InstanceOf<'vanto.templates.IModuleCtrl'> {}
