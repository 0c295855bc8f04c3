import type { JsObject } from '#types/definitions';
import type { ModuleDescription } from '../templates/ModuleDescription';
import type { ContainerConfiguration } from './container/ContainerConfiguration';

/** The configuration of the widget `vanto.widgets.Template`, which embeds a template in another one. */
export interface TemplateConfiguration extends ContainerConfiguration {
  defaultTemplate: string;
  data?: object | null;
  /** A module controller, or the description of one to create. Defaults to the controller of the enclosing template. */
  moduleCtrl?: JsObject | ModuleDescription | null;
  args?: unknown[];
  baseTabIndex?: number;
  xForceScrollbar?: boolean;
  yForceScrollbar?: boolean;
}
