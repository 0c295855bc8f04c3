import type { JsObject } from '../../../types/definitions';

/** What a library needs of the writer that a template writes its markup into. */
interface Writer {
  tplCtxt: { tplClasspath: string };
  write(text: string): void;
  registerBehavior(widget: object): void;
}

interface Widget extends JsObject {
  writeMarkup(writer: Writer): void;
  writeMarkupBegin(writer: Writer): void;
}

/** Base of the widget libraries: each maps the names that templates use to widget classes. */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgetLibs.WidgetLib',
  $statics: {
    UNKWOWN_WIDGET: 'Unknown widget name in the library.',
    ERROR_WIDGET_INIT:
      'Template %1, line %2: an error occurred while initializing widget %3. Please check the name and classpath of the widget in the library, the constructor of the widget and its %4 method.',
  },
  $prototype: {
    widgets: {} as Record<string, string>,

    /** Classes to load before a template can use the widget; null for an unknown name. */
    getWidgetDependencies(name: string, includeLoaded: boolean): string[] | null {
      if (!Object.hasOwn(this.widgets, name)) return null;
      const classpath = this.widgets[name];
      return includeLoaded || !Vanto.getClassRef(classpath) ? [classpath] : [];
    },

    /** Makes a widget and lets it write its whole markup. */
    processWidgetMarkup(name: string, writer: Writer, configuration: object | undefined, line: number): void {
      this._write('writeMarkup', name, writer, configuration, line);
    },

    /** Makes a widget with content and lets it write what stands before the content; nothing when it fails. */
    processWidgetMarkupBegin(
      name: string,
      writer: Writer,
      configuration: object | undefined,
      line: number,
    ): JsObject | undefined {
      return this._write('writeMarkupBegin', name, writer, configuration, line);
    },

    _write(
      method: 'writeMarkup' | 'writeMarkupBegin',
      name: string,
      writer: Writer,
      configuration: object | undefined,
      line: number,
    ): JsObject | undefined {
      try {
        if (!Object.hasOwn(this.widgets, name)) throw new Error(this.UNKWOWN_WIDGET);
        const widgetClass = Vanto.getClassRef(this.widgets[name]) as new (...args: unknown[]) => Widget;
        const widget = new widgetClass(configuration || {}, writer.tplCtxt, line);
        writer.registerBehavior(widget);
        widget[method](writer);
        return widget;
      } catch (error) {
        writer.write(`#Error in widget:${name}#`);
        this.$logError(this.ERROR_WIDGET_INIT, [writer.tplCtxt.tplClasspath, line, name, method], error);
      }
    },
  },
});
