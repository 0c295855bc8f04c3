import type { PageModule } from './PageModule';

/** Describes a module controller that several pages can use. */
export interface CommonModule extends PageModule {
  /** If 1, the module is loaded when the site starts. If 2, it is loaded with the first page that refers to it. */
  priority: number;
}
