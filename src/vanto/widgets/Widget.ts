import type { AnyFunction } from '#types/definitions';
import type { MarkupWriter, TemplateContext } from '../templates/engineTypes';
import type { ChangeRecord } from '../utils/ChangeRecord';
import type { WidgetBinding } from '../widgetLibs/WidgetBinding';
import type { WidgetConfiguration } from './WidgetConfiguration';

type WidgetElement = HTMLElement & { __widget?: object | null };

/** A widget that shows a tooltip while the pointer is over another widget. */
interface Tooltip {
  associatedWidgetMouseMove(widget: object, event: vanto.DomEvent): void;
  associatedWidgetMouseOver(widget: object, event: vanto.DomEvent): void;
  associatedWidgetMouseOut(widget: object, event: vanto.DomEvent): void;
}

/**
 * Whether a binding specifies both a record (`inside`) and one of its properties (`to`). `to` can also be 0, the first
 * index of a list.
 */
const isCompleteBinding = (binding: WidgetBinding | null | undefined): binding is WidgetBinding =>
  !!binding?.inside && (!!binding.to || (binding.to as unknown) === 0);

/**
 * The base class of the framework's classic widgets. When a property is bound to data, a change of either one also
 * updates the other.
 */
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
    /** Whether the configuration is valid. If not, the widget writes an error message in place of its markup. */
    _cfgOk: boolean;
    _domId: string;
    _domElt: WidgetElement | null;
    /** The margin in pixels for the sides that have no configured margin. */
    _defaultMargin: number;
    /** Whether the widget has an element of its own. */
    _hasMarkup: boolean;
    /** True while the content is still loading. The widget raises `ElementReady` when the content is displayed. */
    isDiffered: boolean;
    _delegateId: string | null;
    /** Whether the widget has already looked up its element. */
    _initDone: boolean;
    /** Whether the markup has been written. */
    _domReady: boolean;
    /**
     * The new values of bound properties whose data has changed while refreshes are suspended, by property name. They
     * are applied when refreshes resume.
     */
    _refreshMap: Map<string, unknown> | null;
    _cssClassNames: string;
    __initWhileContentChange: boolean;
    _tooltipWidget: Tooltip | null;
    /** Inline styles that are written before the other styles of the element. */
    _spanStyle?: string;
    /** Whether the subclass writes the attribute `tabindex` itself. */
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
    /**
     * The full name of the bean (schema) for the configuration. If it is null, the name is derived from the name of the
     * class.
     */
    _cfgBean: null as string | null,
    /**
     * Whether the widget looks up its element when it is initialised. If false, it does so when the element is first
     * needed.
     */
    _directInit: false as boolean,
    /** The name under which the skin defines the appearance of the widget. */
    _skinnableClass: null as string | null,

    /**
     * Sets the bound properties of the widget to the values in the data. If the data doesn't have a value yet, the
     * configured value is added to the data instead.
     */
    _initBindings(): void {
      const properties = this._cfg as Record<string, unknown>;
      for (const [name, binding] of Object.entries(this._cfg.bind ?? {})) {
        if (vanto.utils.Json.isMetadata(name) || !isCompleteBinding(binding)) continue;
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
        this._writeError(writer, '#ERROR#');
        return;
      }
      if (this._hasMarkup) this.__markupBegin(writer);
      this._widgetMarkup(writer);
      this.__markupEnd(writer);
    },

    writeMarkupBegin(writer: MarkupWriter): void {
      if (!this._cfgOk) {
        this._writeError(writer, '#ERROR - Begin#');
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

    _writeError(writer: MarkupWriter, title: string): void {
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
      const encodeAttribute = (text: string): string => vanto.utils.String.encodeForQuotedHTMLAttribute(text);
      const attributes = [
        `id="${encodeAttribute(this._domId)}"`,
        vanto.utils.Delegate.getMarkup(this._delegateId),
        `class="${this._cssClassNames}"`,
        `style="${this._buildInlineStyle()}"`,
      ];
      if (tooltip) attributes.push(`title="${encodeAttribute(tooltip)}"`);
      if (typeof tabIndex === 'number' && !this._customTabIndexProvided && !disabled) {
        attributes.push(`tabindex="${this._calculateTabIndex()}"`);
      }
      writer.write(`<span ${attributes.join(' ')}>`);
    },

    _buildInlineStyle(): string {
      const { width = -1, height = -1, verticalAlign, margins } = this._cfg;
      let styles = this._spanStyle ?? '';
      if (width >= 0) styles += `width:${width}px;`;
      if (height >= 0) styles += `height:${height}px;`;
      if (verticalAlign && this.verticalAlignTester.test(verticalAlign)) styles += `vertical-align:${verticalAlign};`;
      else if (verticalAlign) this.$logError(this.INVALID_VERTICAL_ALIGN, [verticalAlign]);
      const hasValidMargins = /^(-?\d+|x)( (-?\d+|x)){3}$/.test(margins ?? '');
      const sides = hasValidMargins ? (margins as string).split(' ') : ['x'];
      return `${styles}margin:${sides.map((side) => `${side === 'x' ? this._defaultMargin : side}px`).join(' ')};`;
    },

    /**
     * Returns the value of the attribute `tabindex`. A positive configured value is added to the base tab index of the
     * template. If the template has no base tab index, returns -1, so that the tab key skips the widget.
     */
    _calculateTabIndex(): number {
      const tabIndex = this._cfg.tabIndex as number;
      const base = this._context?._cfg?.baseTabIndex ?? -1;
      if (base < 0) return -1;
      return tabIndex > 0 ? base + tabIndex : tabIndex;
    },

    /** Subclasses can write the markup inside the widget's element here. */
    _widgetMarkup(_writer: MarkupWriter): void {},

    /**
     * Subclasses can write markup between the start tag of the widget's element and the content from the template here.
     */
    _widgetMarkupBegin(_writer: MarkupWriter): void {},

    _widgetMarkupEnd(_writer: MarkupWriter): void {},

    /** Called before the markup is written. Subclasses can check and complete the configuration here. */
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
      this._notifyTooltip('associatedWidgetMouseMove', event);
    },

    _dom_onmouseover(event: vanto.DomEvent): void {
      this._notifyTooltip('associatedWidgetMouseOver', event);
    },

    _dom_onmouseout(event: vanto.DomEvent): void {
      this._notifyTooltip('associatedWidgetMouseOut', event);
    },

    _notifyTooltip(operation: keyof Tooltip, event: vanto.DomEvent): void {
      if (!this._tooltipWidget) return;
      const wrapper = vanto.DomEvent.getWrapper(event);
      this._tooltipWidget[operation](this, wrapper);
      wrapper.disposeWrapper();
    },

    initWidget(): void {
      this._linkToTooltipWidget();
      this._registerBindings();
      // Registering the bindings may already have initialised the widget.
      if (this._directInit && this._hasMarkup && !this._initDone) this.initWidgetDom();
    },

    /** Connects the widget with its element. If no element is given, looks it up by its id. */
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

    /** Called when the widget has been connected with its element. */
    _init(): void {},

    /**
     * Stores the new value of a property that the widget itself has changed, and updates the bound data. Returns the
     * old and the new value, or undefined if they are equal.
     */
    setProperty(name: string, newValue: unknown): { oldValue: unknown; newValue: unknown } | null | undefined {
      if (!this._context) return null;
      const properties = this._cfg as Record<string, unknown>;
      const oldValue = properties[name];
      properties[name] = newValue;
      const binding = this._cfg.bind?.[name];
      if (isCompleteBinding(binding)) {
        const value = this._transform(binding.transform, newValue, 'fromWidget');
        const inside = binding.inside as Record<string, unknown>;
        vanto.utils.Json.setValue(inside, binding.to, value, this._bindingListeners[name]?.cb);
      }
      return oldValue === newValue ? undefined : { oldValue, newValue };
    },

    /** Changes a property and updates the widget, but not the bound data. */
    setWidgetProperty(name: string, newValue: unknown): void {
      if (!this._context) return;
      const properties = this._cfg as Record<string, unknown>;
      const oldValue = properties[name];
      if (oldValue === newValue) return;
      properties[name] = newValue;
      this._onBoundPropertyChange(name, newValue, oldValue);
    },

    /** Changes a property and updates both the widget and the bound data. */
    changeProperty(name: string, newValue: unknown): void {
      this.setWidgetProperty(name, newValue);
      this.setProperty(name, newValue);
    },

    getProperty(name: string): unknown {
      return this._context ? (this._cfg as Record<string, unknown>)[name] : null;
    },

    /**
     * Called when the data of a bound property changes. Updates the widget or, while refreshes are suspended, stores
     * the value until they resume.
     */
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

    /** Called after a property has changed, to update the element. */
    _onBoundPropertyChange(name: string, newValue: unknown, _oldValue: unknown): void {
      // `getDom` can initialise the widget, so don't call it for other properties.
      if (name !== 'tooltip' && name !== 'disabled') return;
      const element = this.getDom();
      if (!element) return;
      const { tabIndex } = this._cfg;
      if (name === 'tooltip') element.title = String(newValue ?? '');
      else if (newValue) element.removeAttribute('tabindex');
      else if (tabIndex && !element.hasAttribute('tabindex')) element.tabIndex = tabIndex;
    },

    /** Handles an event of the element. Returns false if the enclosing widgets must not receive the event. */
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
