/** Outlines the focused element in the style that is defined by the application setting `appOutlineStyle`. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.VisualFocus',
  $singleton: true,
  $dependencies: ['vanto.core.AppEnvironment'],
  $fields: {} as { _styleElement: HTMLStyleElement },
  $constructor: function (): void {
    const { document } = Vanto.$window;
    this._styleElement = document.createElement('style');
    document.head.append(this._styleElement);
    vanto.core.AppEnvironment.$on({ environmentChanged: this._applyOutlineStyle, scope: this });
    this._applyOutlineStyle();
  },
  $destructor: function (): void {
    vanto.core.AppEnvironment.$unregisterListeners(this);
    this._styleElement.remove();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    _applyOutlineStyle(): void {
      const outline = vanto.core.AppEnvironment.applicationSettings.appOutlineStyle;
      this._styleElement.textContent = outline ? `:focus { outline: ${outline}; }` : '';
    },
  },
});
