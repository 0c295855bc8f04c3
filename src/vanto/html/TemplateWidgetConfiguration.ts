import type { JsObject } from '#types/definitions';
import type { ModuleDescription } from '../templates/ModuleDescription';
import type { HtmlAttributes } from '../templates/SectionConfiguration';

/** The configuration of a widget that shows a template inside another one. */
export interface TemplateWidgetConfiguration {
  classpath: string;
  data?: object | null;
  /**
   * The module controller of the inner template, or a description for creating it. By default, the controller of the
   * enclosing template is used.
   */
  moduleCtrl?: JsObject | ModuleDescription | null;
  args?: unknown[];
  id?: string;
  type?: string;
  attributes?: HtmlAttributes;
}
