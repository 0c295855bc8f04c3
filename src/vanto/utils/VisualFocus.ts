/** Outlines the focused element in the style that is defined by the application setting `appOutlineStyle`. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.VisualFocus',
  $singleton: true,
  $dependencies: ['vanto.core.AppEnvironment'],
  $fields: {} as { _sheet: HTMLStyleElement },
  $constructor: function (): void {
    const { document } = Vanto.$window;
    this._sheet = document.createElement('style');
    document.head.append(this._sheet);
    vanto.core.AppEnvironment.$on({ environmentChanged: this._apply, scope: this });
    this._apply();
  },
  $destructor: function (): void {
    vanto.core.AppEnvironment.$unregisterListeners(this);
    this._sheet.remove();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    _apply(): void {
      const outline = vanto.core.AppEnvironment.applicationSettings.appOutlineStyle;
      this._sheet.textContent = outline ? `:focus { outline: ${outline}; }` : '';
    },
  },
});
