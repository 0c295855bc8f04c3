import type { JsObject } from '#types/definitions';
import type { MarkupWriter, Section, TemplateContext } from './engineTypes';

/** What the engine uses of a widget; most of it only when the widget has it. */
export interface Widget extends JsObject {
  /** True while the content is still on its way; the widget raises `ElementReady` when it is displayed. */
  isDiffered?: boolean;
  /** The context of the template that wrote the widget. */
  _context?: TemplateContext | null;
  /** The widget's own element. */
  _domElt?: HTMLElement | null;
  /** The context of the template that the widget shows. */
  subTplCtxt?: TemplateContext | null;
  /** The id under which the template finds the widget. */
  getId?(): string | null | undefined;
  getDom?(): HTMLElement | null;
  /** Called once the markup is in the page. */
  initWidget?(): void;
  writeMarkup?(writer: MarkupWriter): void;
  writeMarkupBegin?(writer: MarkupWriter): void;
  writeMarkupEnd?(writer: MarkupWriter): void;
  focus?(ids: string[] | null): unknown;
}

/** A widget as its section holds it. */
export interface WidgetEntry {
  type: 1;
  behavior: Widget;
  section: Section;
  id: string | null;
}
