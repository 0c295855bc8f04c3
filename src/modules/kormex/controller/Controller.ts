import type { InstanceOf } from '#types/definitions';

/** The main module controller as its member files see it. */
export interface Controller extends InstanceOf<'modules.kormex.KormExModuleCtrl'> {}
