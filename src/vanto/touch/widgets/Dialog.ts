/*
 * Keeps the old dialog available as a popup with its own style sheet, CSS class and configuration
 * bean. Creating one logs a deprecation warning, and `isVisible` is listed beside `visible` as a
 * visibility property.
 */
import type { TemplateContext } from '#vanto/templates/engineTypes';

/** The popup widget under its deprecated name. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.widgets.Dialog',
  $extends: 'vanto.touch.widgets.Popup',
  $css: ['vanto.touch.widgets.DialogCSS'],
  $dependencies: ['vanto.touch.widgets.DialogCfgBeans'],
  $statics: {
    CSS_CLASS: 'touchLibDialog',
    WIDGET_CFG: 'vanto.touch.widgets.DialogCfgBeans.DialogCfg',
  },
  $constructor: function (cfg: object, context: TemplateContext, lineNumber: number): void {
    this.$Popup.constructor.call(this, cfg, context, lineNumber);
    this.$logWarn('vanto.touch.widgets.Dialog has been deprecated, please use vanto.touch.widgets.Popup');
  },
  $prototype: {
    _visibilityProperties: ['isVisible', 'visible'],

    // Checks the deprecated binding once, before the popup's own initialisation.
    initWidget(): void {
      if (this._isBoundPropertyTrue('isVisible'))
        this.$logWarn('isVisible has been deprecated, please use visible instead');
      this.$Popup.initWidget.call(this);
    },
  },
});
