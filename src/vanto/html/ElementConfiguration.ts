import type { Callback } from '#types/definitions';
import type { HtmlAttributes } from '../templates/SectionConfiguration';
import type { WidgetBinding } from '../widgetLibs/WidgetBinding';

/** A callback, the name of one of the template's methods, or a list of these. */
type Handlers = Callback | string | (Callback | string)[];

/** The configuration of a widget that writes a single HTML element. */
export interface ElementConfiguration {
  id?: string;
  tagName: string;
  attributes?: HtmlAttributes;
  bind?: Record<string, WidgetBinding>;
  on?: Record<string, Handlers>;
}
