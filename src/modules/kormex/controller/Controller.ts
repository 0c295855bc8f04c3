import type { InstanceOf } from '#types/definitions';

/** The main module controller with its private members, for the files that implement it. */
export interface Controller extends InstanceOf<'modules.kormex.KormExModuleCtrl'> {}

/** The public interface of the main module controller, for pages and the application controller. */
export interface PublicController extends InstanceOf<'modules.kormex.IKormExModuleCtrl'> {}
