import type { TemplateContext } from './engineTypes';
import type { Macro } from './Macro';

/**
 * A size in pixels that grows with the viewport, from `min` up to `max`. With an `incrementFactor` of 0.5, it grows
 * half as much as the viewport.
 */
export interface RelativeSize {
  min: number;
  incrementFactor?: number;
  max?: number;
}

export interface TemplateConfiguration {
  classpath: string;
  /** The class path that was requested. It differs from `classpath` if a customisation has replaced the template. */
  origClasspath?: string;
  /** The prefix of all DOM ids in the template. Generated if it is missing. */
  id?: string;
  /** The id that identifies this template in the enclosing template. */
  originalId?: string;
  /** `div` is the container element in the page. `tplDiv` is the element inside it that contains the template. */
  div?: HTMLElement | null;
  tplDiv?: HTMLElement | null;
  data?: object | null;
  moduleCtrl?: object | null;
  /**
   * The context of the enclosing template. It provides the controller if `moduleCtrl` is missing, and also the data if
   * `data` is missing as well.
   */
  context?: TemplateContext | null;
  macro?: Macro | null;
  args?: unknown[];
  width?: number | RelativeSize;
  height?: number | RelativeSize;
  printOptions?: string;
  isRootTemplate?: boolean;
  /** Objects that are disposed of together with the template. */
  toDispose?: { $dispose(): void }[];
  baseTabIndex?: number;
  provideContext?: boolean;
  reload?: boolean;
  reloadByPassCache?: boolean;
}
