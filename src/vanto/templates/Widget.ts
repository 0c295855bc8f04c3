import type { JsObject } from '#types/definitions';
import type { MarkupWriter, Section, TemplateContext } from './engineTypes';

/** The members of a widget that the template engine uses. */
export interface Widget extends JsObject {
  /** True while the content is still loading. The widget raises `ElementReady` when the content is displayed. */
  isDiffered?: boolean;
  /** The context of the template that wrote the widget. */
  _context?: TemplateContext | null;
  /** The widget's own element. */
  _domElt?: HTMLElement | null;
  /** The context of the template that the widget shows. */
  subTplCtxt?: TemplateContext | null;
  /** Returns the id that the widget has in its template. */
  getId?(): string | null | undefined;
  getDom?(): HTMLElement | null;
  /** Called after the markup has been inserted into the page. */
  initWidget?(): void;
  writeMarkup?(writer: MarkupWriter): void;
  writeMarkupBegin?(writer: MarkupWriter): void;
  writeMarkupEnd?(writer: MarkupWriter): void;
  focus?(ids: string[] | null): unknown;
}

/** The entry for a widget in a section's content, which consists of widgets and nested sections. */
export interface WidgetEntry {
  type: 1;
  behavior: Widget;
  section: Section;
  id: string | null;
}
