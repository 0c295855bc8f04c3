import type { MarkupWriter, TemplateContext } from '../templates/engineTypes';
import type { Widget } from '../templates/Widget';

type MarkupMethod = 'writeMarkup' | 'writeMarkupBegin';
type WidgetClass = new (
  cfg: object,
  context: TemplateContext,
  line: number,
) => Widget & Required<Pick<Widget, MarkupMethod>>;

/** The base class of widget libraries. A library maps the widget names that templates use to widget classes. */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgetLibs.WidgetLib',
  $statics: {
    UNKWOWN_WIDGET: 'Unknown widget name in the library.',
    ERROR_WIDGET_INIT:
      'Template %1, line %2: an error occurred while initializing widget %3. Please check the name and classpath of the widget in the library, the constructor of the widget and its %4 method.',
  },
  $prototype: {
    widgets: {} as Record<string, string>,

    /**
     * Returns the classes to load before a template can use a widget, or null if the library has no widget of that
     * name. Classes that have been loaded are left out unless `includeLoaded` is true.
     */
    getWidgetDependencies(name: string, includeLoaded: boolean): string[] | null {
      if (!Object.hasOwn(this.widgets, name)) return null;
      const classpath = this.widgets[name];
      return includeLoaded || !Vanto.getClassRef(classpath) ? [classpath] : [];
    },

    /** Creates a widget that has no content, and writes its markup. */
    processWidgetMarkup(name: string, writer: MarkupWriter, cfg: object | undefined, line: number): void {
      this._createAndRenderWidget('writeMarkup', name, writer, cfg, line);
    },

    /** Creates a widget that has content, and writes the markup before the content. Returns undefined if this fails. */
    processWidgetMarkupBegin(
      name: string,
      writer: MarkupWriter,
      cfg: object | undefined,
      line: number,
    ): Widget | undefined {
      return this._createAndRenderWidget('writeMarkupBegin', name, writer, cfg, line);
    },

    _createAndRenderWidget(
      method: MarkupMethod,
      name: string,
      writer: MarkupWriter,
      cfg: object | undefined,
      line: number,
    ): Widget | undefined {
      try {
        if (!Object.hasOwn(this.widgets, name)) throw new Error(this.UNKWOWN_WIDGET);
        const widgetClass = Vanto.getClassRef(this.widgets[name]) as WidgetClass;
        const widget = new widgetClass(cfg || {}, writer.tplCtxt, line);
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
