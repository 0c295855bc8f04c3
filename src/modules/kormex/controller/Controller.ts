import type { InstanceOf } from '#types/definitions';

/** The main module controller as its member files see it. */
export interface Controller extends InstanceOf<'modules.kormex.KormExModuleCtrl'> {}

/** The controller as pages and the application controller see it. */
export interface PublicController extends InstanceOf<'modules.kormex.IKormExModuleCtrl'> {}
