import type { Callback, CallbackRecord } from '#types/definitions';
import type { MarkupWriter, TemplateContext } from '../templates/engineTypes';
import type { ChangeRecord } from '../utils/ChangeRecord';
import type { ElementConfiguration } from './ElementConfiguration';

/** The tag names of HTML elements that have no content and no end tag. */
const voidTags = /^(?:area|base|br|col|embed|hr|img|input|link|meta|source|track|wbr)$/i;

/**
 * A widget that writes a single HTML element. Its properties can be bound to data, and its events call the template's
 * callbacks.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.html.Element',
  $extends: 'vanto.widgetLibs.BindableWidget',
  $dependencies: [
    'vanto.core.JsonValidator',
    'vanto.html.beans.ElementCfg',
    'vanto.templates.DomEventWrapper',
    'vanto.utils.Delegate',
    'vanto.utils.Dom',
    'vanto.utils.Html',
  ],
  $fields: {} as {
    _cfg: ElementConfiguration;
    _domId: string;
    _domElt: HTMLElement | null;
    /** The callbacks by event name. */
    _handlers: Record<string, CallbackRecord[]>;
    _delegateId: string | null;
  },
  $constructor: function (cfg: ElementConfiguration, context: TemplateContext, lineNumber: number): void {
    if (this.tagName) cfg.tagName = this.tagName;
    const isValid = vanto.core.JsonValidator.normalize({ json: cfg, beanName: this.$cfgBean });
    this.$BindableWidget.constructor.call(this, cfg, context, lineNumber);
    this._domElt = null;
    this._delegateId = null;
    if (!isValid) {
      const { empty } = Vanto;
      Object.assign(this, { writeMarkup: empty, writeMarkupBegin: empty, writeMarkupEnd: empty, initWidget: empty });
      return;
    }
    this._domId = cfg.id ? context.$getId(cfg.id) : this._createDynamicId();
    this._registerBindings();
    this._registerHandlers();
  },
  $destructor: function (): void {
    if (this._delegateId) vanto.utils.Delegate.remove(this._delegateId);
    this._delegateId = null;
    this._domElt = null;
    this.$BindableWidget.$destructor.call(this);
  },
  $prototype: {
    /** The name of the schema that the configuration is validated against. Subclasses can override it. */
    $cfgBean: 'vanto.html.beans.ElementCfg.Properties',
    /**
     * The tag name for subclasses whose widgets all have the same tag. If it is empty, the configuration specifies the
     * tag name.
     */
    tagName: '',

    writeMarkup(writer: MarkupWriter): void {
      const { tagName } = this._cfg;
      writer.write(`${this._getOpeningTag()}${voidTags.test(tagName) ? '/>' : `></${tagName}>`}`);
    },

    writeMarkupBegin(writer: MarkupWriter): void {
      writer.write(`${this._getOpeningTag()}>`);
    },

    writeMarkupEnd(writer: MarkupWriter): void {
      writer.write(`</${this._cfg.tagName}>`);
    },

    initWidget(): void {
      this._domElt = vanto.utils.Dom.getElementById(this._domId);
    },

    getDom(): HTMLElement | null {
      return this._domElt;
    },

    /** Returns the opening tag without the ">" at its end. */
    _getOpeningTag(): string {
      const { tagName, attributes } = this._cfg;
      const attributeList = attributes ? vanto.utils.Html.buildAttributeList(attributes) : '';
      const delegateMarkup = this._delegateId ? `${vanto.utils.Delegate.getMarkup(this._delegateId)} ` : '';
      return `<${tagName} id='${this._domId}' ${attributeList && `${attributeList} `}${delegateMarkup}`;
    },

    _registerHandlers(): void {
      const template = this._context?._tpl;
      this._handlers = {};
      for (const [event, callbacks] of Object.entries(this._cfg.on ?? {})) {
        if (!template || vanto.utils.Json.isMetadata(event)) continue;
        this._handlers[event] = [callbacks].flat().map((callback) => template.$normCallback(callback));
      }
      if (Object.keys(this._handlers).length === 0) return;
      this._delegateId = vanto.utils.Delegate.add({ fn: this._callHandlers, scope: this });
    },

    /** Calls the callbacks of an event in order, until one of them returns false. */
    _callHandlers(event: vanto.DomEvent): unknown {
      const context = this._context;
      const wrapper = new vanto.templates.DomEventWrapper(event);
      let result: unknown;
      for (const handler of this._handlers[event.type] ?? []) {
        result = context?.evalCallback(handler, wrapper);
        if (result === false) break;
      }
      wrapper.$dispose();
      return result;
    },

    /** Adds a callback for an event, before the existing callbacks or, if `append` is true, after them. */
    _chainListener(
      listeners: Required<ElementConfiguration>['on'],
      event: string,
      callback: Callback,
      append?: boolean,
    ): void {
      const existingCallbacks = [listeners[event] ?? []].flat();
      listeners[event] = append ? [...existingCallbacks, callback] : [callback, ...existingCallbacks];
    },

    _notifyDataChange(change: ChangeRecord, property: string): void {
      const transform = this._cfg.bind?.[property]?.transform;
      this.onbind(property, this._transform(transform, change.newValue, 'toWidget'), change.oldValue);
    },

    /**
     * Called when the data that a property is bound to changes. Subclasses can override this method to update the
     * element.
     */
    onbind(_property: string, _value: unknown, _oldValue: unknown): void {},
  },
});
