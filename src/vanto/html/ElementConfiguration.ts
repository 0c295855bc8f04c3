import type { Callback } from '#types/definitions';
import type { HtmlAttributes } from '../templates/SectionConfiguration';
import type { WidgetBinding } from '../widgetLibs/WidgetBinding';

/** A callback, the name of a method of the template, or a list of them. */
type Handlers = Callback | string | (Callback | string)[];

/** What a template gives for a widget that writes one html element. */
export interface ElementConfiguration {
  id?: string;
  tagName: string;
  attributes?: HtmlAttributes;
  bind?: Record<string, WidgetBinding>;
  on?: Record<string, Handlers>;
}
