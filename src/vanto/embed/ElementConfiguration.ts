import type { AnyFunction } from '#types/definitions';
import type { HtmlAttributes } from '../templates/SectionConfiguration';

/** What fills an embedded element, by the element and its arguments; the names with one "d" are the older ones. */
export interface EmbedController {
  onEmbeddedElementCreate?: AnyFunction;
  onEmbeddedElementDispose?: AnyFunction;
  onEmbededElementCreate?: AnyFunction;
  onEmbededElementDispose?: AnyFunction;
}

export interface ElementConfiguration {
  controller?: EmbedController | null;
  args?: unknown;
  type?: string;
  attributes?: HtmlAttributes;
}
