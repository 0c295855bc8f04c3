import type { Callback } from '#types/definitions';
import type { TemplateContext } from '../templates/engineTypes';
import type { ChangeRecord } from '../utils/ChangeRecord';
import type { DataListener } from '../utils/DataListener';
import type { Transform, WidgetBinding } from './WidgetBinding';

type Direction = 'toWidget' | 'fromWidget';
type Transformer = vanto.core.JsObject & { [K in Direction]?: (value: unknown) => unknown };

/** The base class of widgets whose properties can be bound to data. */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgetLibs.BindableWidget',
  $extends: 'vanto.widgetLibs.BaseWidget',
  $dependencies: ['vanto.utils.Json'],
  $statics: {
    INVALID_BEAN: "%1Invalid property '%2' in widget's '%3' configuration.",
  },
  $fields: {} as {
    _cfg: { bind?: Record<string, WidgetBinding> };
    /** The bindings and their data listeners, by the name of the bound property. */
    _bindingListeners: Record<string, WidgetBinding & { cb: DataListener }>;
  },
  $constructor: function (cfg: object, context: TemplateContext, lineNumber: number): void {
    this.$BaseWidget.constructor.call(this, cfg, context, lineNumber);
    this._bindingListeners = {};
  },
  $destructor: function (): void {
    for (const { inside, to, cb } of Object.values(this._bindingListeners)) {
      vanto.utils.Json.removeListener(inside, to, cb);
    }
    this._bindingListeners = {};
    this.$BaseWidget.$destructor.call(this);
  },
  $prototype: {
    _registerBindings(): void {
      for (const property of Object.keys(this._cfg.bind ?? {})) {
        if (!vanto.utils.Json.isMetadata(property)) this._registerSingleProperty(property);
      }
    },

    /** Adds a data listener for a bound property, and sets the property to the current value of the data. */
    _registerSingleProperty(property: string): void {
      try {
        const binding = this._cfg.bind?.[property] as WidgetBinding;
        const { inside, to, transform } = binding;
        const cb = { fn: this._notifyDataChange, scope: this, args: property };
        vanto.utils.Json.addListener(inside, to, cb, true);
        this._bindingListeners[property] = { inside, to, transform, cb };
        const value = (inside as Record<string, unknown>)[to];
        this.setWidgetProperty(property, this._transform(transform, value, 'toWidget'));
      } catch (error) {
        this.$logError(this.INVALID_BEAN, [property, 'bind'], error);
      }
    },

    /** Called when the data of a bound property changes. */
    _notifyDataChange(_change: ChangeRecord, _property: string): void {},

    /** Sets a bound property to a value from the data. Subclasses override this method. */
    setWidgetProperty(_property: string, _value: unknown): void {},

    _transform(transform: Transform | null | undefined, value: unknown, direction: Direction): unknown {
      if (!transform) return value;
      if (typeof transform === 'string' && transform.includes('.')) {
        const transformer = Vanto.getClassInstance(transform) as Transformer;
        const convert = transformer[direction];
        const converted = convert ? this.evalCallback({ fn: convert, scope: transformer }, value) : value;
        transformer.$dispose();
        return converted;
      }
      const callback = typeof transform === 'object' ? transform[direction] : transform;
      return callback ? this.evalCallback(callback, value) : value;
    },

    evalCallback(callback: Callback | string, value: unknown): unknown {
      return this._context?.evalCallback(callback as Callback, value);
    },
  },
});
