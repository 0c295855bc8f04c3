import type { MarkupWriter, TemplateContext } from '../templates/engineTypes';
import type { ElementConfiguration, EmbedController } from './ElementConfiguration';

const deprecatedNames = {
  onEmbeddedElementCreate: 'onEmbededElementCreate',
  onEmbeddedElementDispose: 'onEmbededElementDispose',
} as const satisfies Partial<Record<keyof EmbedController, keyof EmbedController>>;

/** A widget that writes an empty element, which a controller then fills. */
export default Vanto.classDefinition({
  $classpath: 'vanto.embed.Element',
  $extends: 'vanto.widgetLibs.BaseWidget',
  $dependencies: ['vanto.core.JsonValidator', 'vanto.embed.CfgBeans', 'vanto.utils.Dom', 'vanto.utils.Html'],
  $fields: {} as {
    _cfg: ElementConfiguration;
    _isValid: boolean;
    /** The id of the element. Null until the markup has been written. */
    _domId: string | null;
  },
  $constructor: function (cfg: object, context: TemplateContext, lineNumber: number): void {
    this.$BaseWidget.constructor.call(this, cfg, context, lineNumber);
    this._domId = null;
    this._isValid = vanto.core.JsonValidator.normalize({ json: cfg, beanName: this._cfgBean });
  },
  $destructor: function (): void {
    if (this._domId) this._notifyController('onEmbeddedElementDispose');
    this.$BaseWidget.$destructor.call(this);
  },
  $prototype: {
    /** The name of the bean that describes the configuration. Subclasses may override it. */
    _cfgBean: 'vanto.embed.CfgBeans.ElementCfg',

    writeMarkup(writer: MarkupWriter): void {
      if (!this._isValid) return;
      this._domId = this._createDynamicId();
      const { type, attributes } = this._cfg;
      const attributeList = attributes ? vanto.utils.Html.buildAttributeList(attributes) : '';
      writer.write(`<${type} id="${this._domId}"${attributeList}></${type}>`);
    },

    initWidget(): void {
      if (this._isValid) this._notifyController('onEmbeddedElementCreate');
    },

    _notifyController(operation: keyof typeof deprecatedNames): void {
      const { controller, args } = this._cfg;
      const deprecatedName = deprecatedNames[operation];
      const usesDeprecatedName = !!controller?.[deprecatedName];
      if (usesDeprecatedName) this.$logWarn(`${deprecatedName} has been deprecated, please use ${operation}`);
      const fn = controller?.[usesDeprecatedName ? deprecatedName : operation];
      const element = vanto.utils.Dom.getElementById(this._domId as string);
      if (fn) this.$callback({ fn, scope: controller, args: [element, args], apply: true, resIndex: -1 });
    },
  },
});
