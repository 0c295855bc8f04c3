import type { HtmlAttributes } from '../templates/SectionConfiguration';

type Fill = (element: HTMLElement | null, args: unknown) => void;

/** What fills an embedded element; the names with one "d" are the older ones. */
export interface EmbedController {
  onEmbeddedElementCreate?: Fill;
  onEmbeddedElementDispose?: Fill;
  onEmbededElementCreate?: Fill;
  onEmbededElementDispose?: Fill;
}

export interface ElementConfiguration {
  controller?: EmbedController | null;
  args?: unknown;
  type?: string;
  attributes?: HtmlAttributes;
}
