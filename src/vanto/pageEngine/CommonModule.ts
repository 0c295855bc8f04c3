import type { PageModule } from './PageModule';

/** A module controller that pages share. */
export interface CommonModule extends PageModule {
  /** 1: loaded when the site starts; 2: with the first page that refers to it. */
  priority: number;
}
