import type { AnyFunction } from '#types/definitions';
import type { MarkupWriter, TemplateContext } from '../templates/engineTypes';
import type { ChangeRecord } from '../utils/ChangeRecord';
import type { WidgetBinding } from '../widgetLibs/WidgetBinding';
import type { WidgetConfiguration } from './WidgetConfiguration';

type WidgetElement = HTMLElement & { __widget?: object | null };

/** A widget that shows a text or a template beside the pointer while that is over another widget. */
interface Tooltip {
  associatedWidgetMouseMove(widget: object, event: vanto.DomEvent): void;
  associatedWidgetMouseOver(widget: object, event: vanto.DomEvent): void;
  associatedWidgetMouseOut(widget: object, event: vanto.DomEvent): void;
}

/** Whether a binding names a place; that can be the first item of a list. */
const isComplete = (binding: WidgetBinding | null | undefined): binding is WidgetBinding =>
  !!binding?.inside && (!!binding.to || (binding.to as unknown) === 0);

/** Base of the classic widgets: one element that follows the data, and the data it. */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgets.Widget',
  $extends: 'vanto.widgetLibs.BindableWidget',
  $css: ['vanto.widgets.GlobalStyle'],
  $dependencies: [
    'vanto.DomEvent',
    'vanto.core.JsonValidator',
    'vanto.templates.RefreshManager',
    'vanto.utils.Delegate',
    'vanto.utils.Dom',
    'vanto.utils.Json',
    'vanto.utils.String',
    'vanto.widgets.CfgBeans',
    'vanto.widgets.VantoSkinInterface',
  ],
  $statics: {
    SKIN_NOT_READY:
      'CRITICAL ! There is no skin available, widgets can not be used. Check that the skin (css+js) is properly loaded.',
    WIDGET_NOT_FOUND: '%1Following %3 widget was not found in DOM: %2',
    WIDGET_TOOLTIP_NOT_FOUND: "%1Tooltip with id '%2', for widget %3 was not found in template '%4'.",
    WIDGET_BINDING_ERROR: '%1Binding failed in widget: \tInside:%2\tTo:%3',
    WIDGET_PROPERTY_DEPRECATION:
      "%1The following property is deprecated and will be removed from the framework in the near future. Refactor your code to avoid any issues. Property:'%2'.",
    INVALID_VERTICAL_ALIGN: "%1Invalid verticalAlign:'%2'.",
    verticalAlignTester: /^[a-z0-9%-]*$/,
  },
  $fields: {} as {
    _cfg: WidgetConfiguration;
    /** False for a widget that writes its faults in the place of itself. */
    _cfgOk: boolean;
    _domId: string;
    _domElt: WidgetElement | null;
    /** In pixels, where the configuration gives no margin. */
    _defaultMargin: number;
    /** False for a widget without an element of its own. */
    _hasMarkup: boolean;
    /** True while the display is not complete; the template then waits for `ElementReady`. */
    isDiffered: boolean;
    _delegateId: string | null;
    /** Whether the element was looked for. */
    _initDone: boolean;
    /** Whether the markup is written. */
    _domReady: boolean;
    /** Values that wait until refreshes go on, by the names of their properties. */
    _refreshMap: Map<string, unknown> | null;
    _cssClassNames: string;
    __initWhileContentChange: boolean;
    _tooltipWidget: Tooltip | null;
    /** Stands before the other styles of the element. */
    _spanStyle?: string;
    /** Whether the widget writes its tab index itself. */
    _customTabIndexProvided?: boolean;
  },
  $onload: function (): void {
    if (!Vanto.getClassRef('vanto.widgets.VantoSkin' as string)) this.$logError(this.SKIN_NOT_READY);
  },
  $constructor: function (cfg: WidgetConfiguration | null | undefined, context: TemplateContext, lineNumber: number) {
    const configuration = cfg ?? {};
    this.$BindableWidget.constructor.call(this, configuration, context, lineNumber);
    this._domElt = null;
    this._defaultMargin = 1;
    this._hasMarkup = true;
    this.isDiffered = false;
    this._delegateId = null;
    this._initDone = false;
    this._domReady = false;
    this._refreshMap = null;
    this._cssClassNames = 'xWidget';
    this.__initWhileContentChange = false;
    this._tooltipWidget = null;
    const beanName = this._cfgBean ?? `${this._cfgPackage}.${this.$class}Cfg`;
    this._cfgOk = vanto.core.JsonValidator.validateCfg(beanName, configuration);
    const { VantoSkinInterface } = vanto.widgets;
    const { sclass = 'std' } = configuration;
    if (this._skinnableClass && !VantoSkinInterface.checkSkinClassExists(this._skinnableClass, sclass)) {
      configuration.sclass = 'std';
    }
    if (configuration.bind) this._initBindings();
    if (configuration.id?.includes('+')) delete configuration.id;
    this._domId = configuration.id ? context.$getId(configuration.id) : this._createDynamicId();
  },
  $destructor: function (): void {
    this.removeDelegation();
    this._tooltipWidget = null;
    if (this._domElt) this._domElt.__widget = null;
    this.$BindableWidget.$destructor.call(this);
    this._domElt = null;
    this._refreshMap = null;
  },
  $prototype: {
    _cfgPackage: 'vanto.widgets.CfgBeans',
    /** Full name of the bean of the configuration; otherwise it has the name of the class. */
    _cfgBean: null as string | null,
    /** Whether the widget needs its element at once, and not only at the first event. */
    _directInit: false as boolean,
    /** The widget's name in the skin. */
    _skinnableClass: null as string | null,

    /** Takes the bound properties from the data; where those have none, gives them the configured value. */
    _initBindings(): void {
      const properties = this._cfg as Record<string, unknown>;
      for (const [name, binding] of Object.entries(this._cfg.bind ?? {})) {
        if (vanto.utils.Json.isMetadata(name) || !isComplete(binding)) continue;
        const { to, transform } = binding;
        const inside = binding.inside as Record<string, unknown>;
        if (Object.hasOwn(inside, to)) {
          const value = this._transform(transform, inside[to], 'toWidget');
          if (value !== undefined) properties[name] = value;
        } else if (Object.hasOwn(properties, name)) {
          vanto.utils.Json.setValue(inside, to, this._transform(transform, properties[name], 'fromWidget'));
        }
      }
    },

    writeMarkup(writer: MarkupWriter): void {
      if (!this._cfgOk) {
        this._writeFault(writer, '#ERROR#');
        return;
      }
      if (this._hasMarkup) this.__markupBegin(writer);
      this._widgetMarkup(writer);
      this.__markupEnd(writer);
    },

    writeMarkupBegin(writer: MarkupWriter): void {
      if (!this._cfgOk) {
        this._writeFault(writer, '#ERROR - Begin#');
        return;
      }
      if (this._hasMarkup) this.__markupBegin(writer);
      this._widgetMarkupBegin(writer);
    },

    writeMarkupEnd(writer: MarkupWriter): void {
      if (!this._cfgOk) {
        writer.write('#ERROR - End#');
        return;
      }
      this._widgetMarkupEnd(writer);
      this.__markupEnd(writer);
    },

    _writeFault(writer: MarkupWriter, title: string): void {
      const lines = [
        `Widget: ${this.$classpath}`,
        `Tpl:${this._context?.tplClasspath}`,
        `Line: ${this._lineNumber}`,
      ].map((line) => `<br/>${line}`);
      writer.write(`${title}<span style="font-size:x-small">${lines.join('')}</span>`);
    },

    getId(): string | undefined {
      return this._cfg.id;
    },

    __markupEnd(writer: MarkupWriter): void {
      if (this._hasMarkup) writer.write('</span>');
      this._domReady = true;
    },

    __markupBegin(writer: MarkupWriter): void {
      const { printOptions, block, tooltip, tabIndex, disabled } = this._cfg;
      this._cssClassNames = vanto.core.TplClassLoader.addPrintOptions(this._cssClassNames, printOptions);
      if (block) this._cssClassNames += ' xBlock';
      this._checkCfgConsistency();
      this._delegateId ??= vanto.utils.Delegate.add({ fn: this.delegate, scope: this });
      const encode = (text: string): string => vanto.utils.String.encodeForQuotedHTMLAttribute(text);
      const attributes = [
        `id="${encode(this._domId)}"`,
        vanto.utils.Delegate.getMarkup(this._delegateId),
        `class="${this._cssClassNames}"`,
        `style="${this._listStyles()}"`,
      ];
      if (tooltip) attributes.push(`title="${encode(tooltip)}"`);
      if (typeof tabIndex === 'number' && !this._customTabIndexProvided && !disabled) {
        attributes.push(`tabindex="${this._calculateTabIndex()}"`);
      }
      writer.write(`<span ${attributes.join(' ')}>`);
    },

    _listStyles(): string {
      const { width = -1, height = -1, verticalAlign, margins } = this._cfg;
      let styles = this._spanStyle ?? '';
      if (width >= 0) styles += `width:${width}px;`;
      if (height >= 0) styles += `height:${height}px;`;
      if (verticalAlign && this.verticalAlignTester.test(verticalAlign)) styles += `vertical-align:${verticalAlign};`;
      else if (verticalAlign) this.$logError(this.INVALID_VERTICAL_ALIGN, [verticalAlign]);
      const isSound = /^(-?\d+|x)( (-?\d+|x)){3}$/.test(margins ?? '');
      const sides = isSound ? (margins as string).split(' ') : ['x'];
      return `${styles}margin:${sides.map((side) => `${side === 'x' ? this._defaultMargin : side}px`).join(' ')};`;
    },

    /** The tab index in the page, where the template has a place in its order. */
    _calculateTabIndex(): number {
      const tabIndex = this._cfg.tabIndex as number;
      const base = this._context?._cfg?.baseTabIndex ?? -1;
      if (base < 0) return -1;
      return tabIndex > 0 ? base + tabIndex : tabIndex;
    },

    /** Writes what stands inside the element. */
    _widgetMarkup(_writer: MarkupWriter): void {},

    /** Writes what stands before the content that the template gives. */
    _widgetMarkupBegin(_writer: MarkupWriter): void {},

    _widgetMarkupEnd(_writer: MarkupWriter): void {},

    /** Called before anything is written. */
    _checkCfgConsistency(): void {},

    _linkToTooltipWidget(): void {
      const { tooltipId } = this._cfg;
      const context = this._context;
      if (!tooltipId || !context) return;
      this._tooltipWidget = context.getBehaviorById(tooltipId) as unknown as Tooltip | null;
      if (this._tooltipWidget) return;
      this.$logError(this.WIDGET_TOOLTIP_NOT_FOUND, [tooltipId, this.$class, context.tplClasspath]);
    },

    _dom_onmousemove(event: vanto.DomEvent): void {
      this._tellTooltip('associatedWidgetMouseMove', event);
    },

    _dom_onmouseover(event: vanto.DomEvent): void {
      this._tellTooltip('associatedWidgetMouseOver', event);
    },

    _dom_onmouseout(event: vanto.DomEvent): void {
      this._tellTooltip('associatedWidgetMouseOut', event);
    },

    _tellTooltip(operation: keyof Tooltip, event: vanto.DomEvent): void {
      if (!this._tooltipWidget) return;
      const wrapper = vanto.DomEvent.getWrapper(event);
      this._tooltipWidget[operation](this, wrapper);
      wrapper.disposeWrapper();
    },

    initWidget(): void {
      this._linkToTooltipWidget();
      this._registerBindings();
      if (this._directInit && this._hasMarkup) this.initWidgetDom();
    },

    /** Connects the widget with its element, which is looked for when it is not given. */
    initWidgetDom(element?: HTMLElement | null): void {
      this._initDone = true;
      this._domElt = element ?? vanto.utils.Dom.getElementById(this._domId);
      if (!this._domElt) {
        this.$logError(this.WIDGET_NOT_FOUND, [this._domId, this.$class]);
        return;
      }
      this._domElt.__widget = this;
      this._init();
    },

    /** Called once the widget has its element. */
    _init(): void {},

    /** Takes a value from the widget and gives it to the bound data; answers what changed. */
    setProperty(name: string, newValue: unknown): { oldValue: unknown; newValue: unknown } | null | undefined {
      if (!this._context) return null;
      const properties = this._cfg as Record<string, unknown>;
      const oldValue = properties[name];
      properties[name] = newValue;
      const binding = this._cfg.bind?.[name];
      if (isComplete(binding)) {
        const value = this._transform(binding.transform, newValue, 'fromWidget');
        const inside = binding.inside as Record<string, unknown>;
        vanto.utils.Json.setValue(inside, binding.to, value, this._bindingListeners[name]?.cb);
      }
      return oldValue === newValue ? undefined : { oldValue, newValue };
    },

    /** Gives the widget a value; the data do not learn of it. */
    setWidgetProperty(name: string, newValue: unknown): void {
      if (!this._context) return;
      const properties = this._cfg as Record<string, unknown>;
      const oldValue = properties[name];
      if (oldValue === newValue) return;
      properties[name] = newValue;
      this._onBoundPropertyChange(name, newValue, oldValue);
    },

    /** Gives a value to the widget and to the data. */
    changeProperty(name: string, newValue: unknown): void {
      this.setWidgetProperty(name, newValue);
      this.setProperty(name, newValue);
    },

    getProperty(name: string): unknown {
      return this._context ? (this._cfg as Record<string, unknown>)[name] : null;
    },

    /** Takes a changed value over, or keeps it until refreshes go on. */
    _notifyDataChange(_change: ChangeRecord, name: string): void {
      const binding = this._cfg.bind?.[name];
      if (!this._context || !binding) return;
      const data = (binding.inside as Record<string, unknown>)[binding.to];
      const value = this._transform(binding.transform, data, 'toWidget');
      const { RefreshManager } = vanto.templates;
      if (!RefreshManager.isStopped()) {
        this.setWidgetProperty(name, value);
        return;
      }
      if (!this._refreshMap) {
        this._refreshMap = new Map();
        RefreshManager.queue({ fn: this._notifyDataChangeCB, scope: this }, this);
      }
      this._refreshMap.set(name, value);
    },

    _notifyDataChangeCB(): void {
      const values = this._refreshMap;
      this._refreshMap = null;
      for (const [name, value] of values ?? []) this.setWidgetProperty(name, value);
    },

    /** Called when a property has a new value. */
    _onBoundPropertyChange(name: string, newValue: unknown, _oldValue: unknown): void {
      const element = this.getDom();
      if (!element) return;
      const { tabIndex } = this._cfg;
      if (name === 'tooltip') element.title = String(newValue ?? '');
      else if (name !== 'disabled') return;
      else if (newValue) element.removeAttribute('tabindex');
      else if (tabIndex && !element.hasAttribute('tabindex')) element.tabIndex = tabIndex;
    },

    /** Handles an event of the element; false keeps it from the widgets around. */
    delegate(event: vanto.DomEvent): boolean | undefined {
      const { disabled, readOnly } = this._cfg;
      if (disabled || readOnly) return undefined;
      if (!this._initDone) {
        this.__initWhileContentChange = event.type === 'contentchange';
        this.initWidgetDom(event.delegateTarget);
      }
      const handler = (this as unknown as Record<string, AnyFunction | undefined>)[`_dom_on${event.type}`];
      return handler?.call(this, event) !== false;
    },

    getDom(): HTMLElement | null {
      if (this._domReady && !this._initDone) this.initWidgetDom();
      return this._domElt;
    },

    removeDelegation(): void {
      if (this._delegateId) vanto.utils.Delegate.remove(this._delegateId);
      this._delegateId = null;
    },
  },
});
