import type { AnyFunction } from '#types/definitions';
import type { HtmlAttributes } from '../templates/SectionConfiguration';

/**
 * A controller that fills an embedded element. Its methods are called with the element and the configured arguments.
 * The names spelt "Embeded" are deprecated.
 */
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
