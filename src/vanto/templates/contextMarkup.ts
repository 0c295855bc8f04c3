import type { CallbackRecord } from '#types/definitions';
import { defineMembers } from '../global/defineMembers';
import type { MarkupWriter, TemplateContext } from './engineTypes';
import type { SectionConfiguration } from './SectionConfiguration';
import type { Widget } from './Widget';

/** A widget library, which writes the markup of its widgets. */
interface Library {
  processWidgetMarkup(name: string, writer: MarkupWriter, cfg: object | undefined, line: number): void;
  processWidgetMarkupBegin(
    name: string,
    writer: MarkupWriter,
    cfg: object | undefined,
    line: number,
  ): Widget | undefined;
}

/** The methods that the macros of compiled templates call to write their markup. */
export const contextMarkup = defineMembers<TemplateContext>()({
  /**
   * Writes a value, or logs a warning if it is null or undefined. `classpath` names the template or macro library whose
   * macro is running.
   */
  __$write(value: unknown, line?: number, classpath?: string): void {
    if (value === null || value === undefined) {
      this.$logWarn(this.VAR_NULL_OR_UNDEFINED, [line, classpath ?? this.tplClasspath]);
    } else {
      (this._out as MarkupWriter).write(value);
    }
  },

  __$writeId(id: string, line?: number): void {
    const domId = (this._out as MarkupWriter).tplCtxt.__toDomId(id);
    if (domId) this.__$write(`id="${vanto.utils.String.encodeForQuotedHTMLAttribute(domId)}"`, line);
  },

  __$beginSection(line: number | null, isContainer: boolean, cfg: SectionConfiguration | string, type?: string): void {
    const section = typeof cfg === 'string' ? { id: cfg, ...(type && { type }) } : cfg;
    if (isContainer && !section.id) this.$logError(this.SECTION_MISSING_ID, [this.tplClasspath, line]);
    if (isContainer === !!section.macro) {
      this.$logError(this.SECTION_MACRO_MISUSED, [this.tplClasspath, line]);
      if (isContainer) section.macro = null;
    }
    (this._out as MarkupWriter).beginSection(section);
  },

  __$endSection(): void {
    (this._out as MarkupWriter).endSection();
  },

  __$statementOnEvent(event: string, callback: CallbackRecord, _line?: number): void {
    (this._out as MarkupWriter).pushDelegate(event, callback);
  },

  __$statementRepeater(_line: number, cfg: SectionConfiguration, contentPath?: string): void {
    (this._out as MarkupWriter).repeater(Object.assign({ contentPath }, cfg));
  },

  __$processWidgetMarkup(library: string, name: string, cfg: object | undefined, line: number): void {
    const writer = this._out as MarkupWriter;
    if (writer.sectionState !== writer.SECTION_KEEP) return;
    this.__findWidgetLibrary(library)?.processWidgetMarkup(name, writer, cfg, line);
  },

  /** Starts a widget that encloses other markup. Returns false if the enclosed markup must not be written. */
  __$beginContainerWidget(library: string, name: string, cfg: object | undefined, line: number): boolean {
    const writer = this._out as MarkupWriter;
    if (writer.sectionState === writer.SECTION_SKIP) return false;
    writer.skipContent = false;
    const widget = this.__findWidgetLibrary(library)?.processWidgetMarkupBegin(name, writer, cfg, line);
    if (!widget || writer.skipContent) {
      widget?.writeMarkupEnd?.(writer);
      return false;
    }
    writer.addToCtrlStack(widget);
    return true;
  },

  __$endContainerWidget(): void {
    const writer = this._out as MarkupWriter;
    writer.removeFromCtrlStack()?.writeMarkupEnd?.(writer);
  },

  __findWidgetLibrary(classpath: string): Library | undefined {
    const library = Vanto.getClassRef(classpath) as Library | undefined;
    if (!library) this.$logError(this.WIDGET_LIBRARY_NOT_FOUND, [classpath, this.tplClasspath]);
    return library;
  },

  /**
   * Implements the deprecated `bindRefreshTo` statement: the section that is being written will be refreshed when the
   * given data changes.
   */
  __$bindAutoRefresh(container: object, property: string | null, line: number): void {
    this.$logWarn(this.BINDREFRESHTO_STATEMENT_DEPRECATED, [this.tplClasspath, line]);
    const section = (this._out as MarkupWriter)._currentSection;
    if (!section) return;
    if (property === null && container === this.data) {
      section.registerBinding({ inside: this.__dataGround as { data: unknown }, to: 'data' });
      return;
    }
    if (property === null) this.$logError(this.SECTION_BINDING_ERROR_SINGLE_VAR, [line]);
    section.registerBinding({ inside: container, to: property as never });
  },

  /**
   * Implements the `createView` statement. Creates a view of the array in the persistent storage. If the storage
   * already contains the view, passes the array to it and refreshes it.
   *
   * The view is stored under `name`. If `path` isn't empty, `name` refers to an array instead, and `path` contains the
   * keys that lead from there to the view. Returns the value stored under `name`.
   */
  __$createView(name: string, path: (string | number)[], array: object): unknown {
    const storage = this.getPersistentStorage();
    let holder = storage;
    let key: string | number = name as string | number;
    for (const nextKey of path) {
      holder[key] ??= [];
      holder = holder[key] as Record<string | number, unknown>;
      key = nextKey;
    }
    const view = holder[key] as vanto.templates.View | undefined;
    if (view) {
      view.initialArray = array;
      view.refresh();
    } else {
      holder[key] = new vanto.templates.View(array);
    }
    return storage[name];
  },
});
