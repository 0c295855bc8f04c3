/*
 * Opens and closes a popup as a bound value changes, and writes the closed state back to the data.
 * The constructor validates the configuration and registers the bindings, the markup reserves an
 * empty section, and `initWidget` opens the popup if the bound value is already true. Later
 * changes reach `_notifyDataChange`, which shows or closes the popup. When the popup has closed,
 * `onAfterClose` leads to `disposePopup`, which drops the popup object and stores false in the
 * model. `_popup` holds the current popup, or null when there is none.
 */
import type { PopupOptions } from '#vanto/popups/PopupConfiguration';
import type { MarkupWriter, TemplateContext } from '#vanto/templates/engineTypes';
import type { Macro } from '#vanto/templates/Macro';
import type { ChangeRecord } from '#vanto/utils/ChangeRecord';
import type { WidgetBinding } from '#vanto/widgetLibs/WidgetBinding';

interface PopupWidgetConfiguration extends PopupOptions {
  id?: string;
  contentMacro?: Macro;
  referenceId?: string | null;
  bind?: Record<string, WidgetBinding>;
  htmlContent?: string;
}

/** Shows the output of a template macro in a popup while a bound value in the data model is true. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.widgets.Popup',
  $extends: 'vanto.widgetLibs.BindableWidget',
  $css: ['vanto.touch.widgets.PopupCSS'],
  $dependencies: [
    'vanto.core.JsonValidator',
    'vanto.popups.Popup',
    'vanto.touch.widgets.PopupCfgBeans',
    'vanto.utils.Dom',
  ],
  $statics: {
    BINDING_NEEDED: "The property '%2' from Widget %1 should be bound to a data model",
    CSS_CLASS: 'touchLibPopup',
    WIDGET_CFG: 'vanto.touch.widgets.PopupCfgBeans.PopupCfg',
  },
  $fields: {} as {
    _cfg: PopupWidgetConfiguration;
    _isValid: boolean;
    _sectionId: string;
    _popup: vanto.popups.Popup | null;
  },
  $constructor: function (cfg: PopupWidgetConfiguration, context: TemplateContext, lineNumber: number): void {
    this.$BindableWidget.constructor.call(this, cfg, context, lineNumber);
    this._popup = null;
    this._isValid = vanto.core.JsonValidator.validateCfg(this.WIDGET_CFG, cfg);
    // An invalid configuration gets neither bindings nor a section id, so `writeMarkup` and
    // `initWidget` test `_isValid` before they use them.
    if (!this._isValid) return;
    this._registerBindings();
    this._sectionId = `__popup_${cfg.id ? context.$getId(cfg.id) : this._createDynamicId()}`;
  },
  $destructor: function (): void {
    this._discardPopup();
    this.$BindableWidget.$destructor.call(this);
  },
  $prototype: {
    /** The configuration properties whose bound values open and close the popup. */
    _visibilityProperties: ['visible'],

    getId(): string | undefined {
      return this._cfg.id;
    },

    /** Writes an empty section. Its content is written when the popup opens. */
    writeMarkup(writer: MarkupWriter): void {
      if (!this._isValid) return;
      writer.beginSection({ id: this._sectionId });
      writer.endSection();
    },

    initWidget(): void {
      if (!this._isValid) return;
      if (this._visibilityProperties.some((property) => this._isBoundPropertyTrue(property))) this.show();
      if (this._visibilityProperties.every((property) => !this._bindingListeners[property])) {
        this.$logWarn(this.BINDING_NEEDED, [this.$classpath, 'visible']);
      }
    },

    _isBoundPropertyTrue(property: string): boolean {
      const binding = this._bindingListeners[property];
      if (!binding) return false;
      const value = (binding.inside as Record<string, unknown>)[binding.to];
      // The comparison is strict: a transformed value such as 1 or 'true' doesn't open the popup
      // at start-up.
      return this._transform(binding.transform, value, 'toWidget') === true;
    },

    _notifyDataChange({ newValue }: ChangeRecord, property: string): void {
      if (!this._visibilityProperties.includes(property)) return;
      if (newValue) this.show();
      else this._popup?.close();
    },

    show(): void {
      const context = this._context;
      // If the popup is already open, another truthy value changes nothing, and the section isn't
      // refreshed.
      if (!context || this._popup?.isOpen) return;
      this._discardPopup();
      const writerCallback = { fn: this._writeContent, scope: this };
      const section = context.getRefreshedSection({ section: this._sectionId, writerCallback });
      if (!section) return;
      // Takes out the widget's own properties, so that `options` holds only what is passed on to
      // the popup.
      const { id, contentMacro, bind, htmlContent, referenceId, ...options } = this._cfg;
      const reference = referenceId ? vanto.utils.Dom.getElementById(context.$getId(referenceId)) : null;
      this._popup = new vanto.popups.Popup();
      this._popup.$on({ onAfterClose: this.disposePopup, scope: this });
      // A `domReference` in the configuration takes precedence over the element found through
      // `referenceId`.
      this._popup.open({ ...options, section, keepSection: true, domReference: options.domReference ?? reference });
    },

    _writeContent(writer: MarkupWriter): void {
      writer.write(`<div class="${this.CSS_CLASS}">`);
      if (this._cfg.contentMacro) writer.callMacro(this._cfg.contentMacro);
      writer.write('</div>');
    },

    /** Disposes of the popup, and marks it as closed in the data model. */
    disposePopup(): void {
      this._discardPopup();
      for (const property of this._visibilityProperties) {
        const binding = this._bindingListeners[property];
        if (!binding) continue;
        // The model may store the state in another form, so false is converted back by the same
        // transform that `_isBoundPropertyTrue` applies when reading.
        const value = this._transform(binding.transform, false, 'fromWidget');
        vanto.utils.Json.setValue(binding.inside as Record<string, unknown>, binding.to, value, binding.cb);
      }
    },

    _discardPopup(): void {
      const popup = this._popup;
      // The field is cleared first, so a nested call during the disposal finds null and does
      // nothing. The listeners go before `$dispose`, so that disposing of the widget can't lead to
      // `disposePopup` and a write to the model.
      this._popup = null;
      popup?.$unregisterListeners(this);
      popup?.$dispose();
    },
  },
});
