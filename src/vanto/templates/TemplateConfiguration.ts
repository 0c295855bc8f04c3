import type { TemplateContext } from './engineTypes';
import type { Macro } from './Macro';

/** A size that follows the viewport: the minimum, and a share of what the viewport offers beyond its own. */
export interface RelativeSize {
  min: number;
  incrementFactor?: number;
  max?: number;
}

/** What a template context is set up with. */
export interface TemplateConfiguration {
  classpath: string;
  /** The class path asked for, when a customisation replaced it. */
  origClasspath?: string;
  /** Begins all DOM ids of the template; made up when it is missing. */
  id?: string;
  /** The id by which the hosting template knows this one. */
  originalId?: string;
  /** The page's element for the template, and the one inside it that the template fills. */
  div?: HTMLElement | null;
  tplDiv?: HTMLElement | null;
  data?: object | null;
  moduleCtrl?: object | null;
  /** The hosting template, whose data and controller are taken when none are given. */
  context?: TemplateContext | null;
  macro?: Macro | null;
  args?: unknown[];
  width?: number | RelativeSize;
  height?: number | RelativeSize;
  printOptions?: string;
  isRootTemplate?: boolean;
  /** Objects that live as long as the template. */
  toDispose?: { $dispose(): void }[];
  baseTabIndex?: number;
  provideContext?: boolean;
  reload?: boolean;
  reloadByPassCache?: boolean;
}
