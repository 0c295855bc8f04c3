import type { JsObject } from '#types/definitions';
import type { ModuleDescription } from '../templates/ModuleDescription';
import type { ContainerConfiguration } from './container/ContainerConfiguration';

/** What a template gives to show another one in a classic widget. */
export interface TemplateConfiguration extends ContainerConfiguration {
  defaultTemplate: string;
  data?: object | null;
  /** A module controller, or what to create one from; otherwise that of the template around is used. */
  moduleCtrl?: JsObject | ModuleDescription | null;
  args?: unknown[];
  baseTabIndex?: number;
  xForceScrollbar?: boolean;
  yForceScrollbar?: boolean;
}
