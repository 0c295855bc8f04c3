import type { JsObject } from '#types/definitions';
import type { ModuleDescription } from '../templates/ModuleDescription';
import type { HtmlAttributes } from '../templates/SectionConfiguration';

/** What a template gives to show another one inside itself. */
export interface TemplateWidgetConfiguration {
  classpath: string;
  data?: object | null;
  /** A module controller, or what to create one from; otherwise that of the template around is used. */
  moduleCtrl?: JsObject | ModuleDescription | null;
  args?: unknown[];
  id?: string;
  type?: string;
  attributes?: HtmlAttributes;
}
