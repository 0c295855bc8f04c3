import type { Logging } from '#types/definitions';
import type { MarkupWriter, TemplateContext } from '../templates/engineTypes';

type LogParameters = Parameters<Logging['$logError']>[1];

/** Creates the ids of elements for widgets that were configured without an id. */
let idManager: vanto.utils.IdManager;

/** The base class of all widgets. It manages their style sheets, generated ids and log messages. */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgetLibs.BaseWidget',
  $dependencies: ['vanto.templates.CSSMgr', 'vanto.utils.Array', 'vanto.utils.IdManager'],
  $statics: {
    WIDGET_CONTAINER_ONLY: '%1This widget must be used as a container.',
    WIDGET_NOT_CONTAINER: '%1This widget cannot be used as a container.',
    WIDGET_DISPOSED_TWICE: 'This widget was disposed twice.',
  },
  $fields: {} as {
    _cfg: object;
    /** The context of the template that contains the widget. Null after the widget has been disposed of. */
    _context: TemplateContext | null;
    _lineNumber: number;
    _dynamicIds: string[];
    _cssLoaded: boolean;
  },
  $onload: () => {
    idManager = new vanto.utils.IdManager('w');
  },
  $onunload: () => {
    idManager.$dispose();
  },
  $constructor: function (cfg: object, context: TemplateContext, lineNumber: number): void {
    this._cfg = cfg;
    this._context = context;
    this._lineNumber = lineNumber;
    this._dynamicIds = [];
    vanto.templates.CSSMgr.loadWidgetDependencies(this.$classpath, this.$css);
    this._cssLoaded = true;
  },
  $destructor: function (): void {
    this._releaseAllDynamicIds();
    if (this._cssLoaded) vanto.templates.CSSMgr.unloadWidgetDependencies(this.$classpath, this.$css);
    else this.$logError(this.WIDGET_DISPOSED_TWICE);
    this._cssLoaded = false;
    this._context = null;
    this._cfg = {};
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /**
     * Writes the markup of a widget that the template uses without content. Subclasses that don't override this method
     * can only be used with content.
     */
    writeMarkup(_writer: MarkupWriter): void {
      this.$logError(this.WIDGET_CONTAINER_ONLY);
    },

    /**
     * Writes the markup that precedes the widget's content. Subclasses that don't override this method can't have
     * content.
     */
    writeMarkupBegin(_writer: MarkupWriter): void {
      this.$logError(this.WIDGET_NOT_CONTAINER);
    },

    writeMarkupEnd(_writer: MarkupWriter): void {},

    /** Called when the widget's markup has been added to the page. */
    initWidget(): void {},

    getDom(): HTMLElement | null {
      return null;
    },

    _createDynamicId(): string {
      const id = idManager.getId();
      this._dynamicIds.push(id);
      return id;
    },

    _releaseDynamicId(id: string): void {
      if (vanto.utils.Array.remove(this._dynamicIds, id)) idManager.releaseId(id);
    },

    _releaseAllDynamicIds(): void {
      for (const id of this._dynamicIds) idManager.releaseId(id);
      this._dynamicIds = [];
    },

    $logError(message: string, parameters?: LogParameters, exception?: unknown): string {
      return this.$JsObject.$logError.call(this, message, this.__addTemplateLocation(message, parameters), exception);
    },

    $logWarn(message: string, parameters?: LogParameters, exception?: unknown): string {
      return this.$JsObject.$logWarn.call(this, message, this.__addTemplateLocation(message, parameters), exception);
    },

    $logInfo(message: string, parameters?: LogParameters, exception?: unknown): string {
      return this.$JsObject.$logInfo.call(this, message, this.__addTemplateLocation(message, parameters), exception);
    },

    $logDebug(message: string, parameters?: LogParameters, exception?: unknown): string {
      return this.$JsObject.$logDebug.call(this, message, this.__addTemplateLocation(message, parameters), exception);
    },

    /**
     * Adds the template and line of the widget as the first parameter of a log message, if the message has a
     * placeholder for it. That is the case if it starts with "%1" or has more placeholders than parameters.
     */
    __addTemplateLocation(message: string, parameters: LogParameters): LogParameters {
      const otherParameters = [parameters ?? []].flat();
      const hasLocationPlaceholder = message.startsWith('%1') || message.includes(`%${otherParameters.length + 1}`);
      if (!this._context || !hasLocationPlaceholder) return parameters;
      return [`Template: ${this._context.tplClasspath}, Line: ${this._lineNumber}\n`, ...otherParameters];
    },
  },
});
