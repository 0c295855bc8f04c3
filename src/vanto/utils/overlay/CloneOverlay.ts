/** A translucent copy of an element, which is added to the same parent. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.overlay.CloneOverlay',
  $extends: 'vanto.utils.overlay.Overlay',
  // The copy joins the page before the base constructor runs, because that positions it at once
  // from offsets that exist only for rendered elements. An opacity of 0 is kept; only a missing or
  // null one becomes 0.5.
  $constructor: function (element: HTMLElement, configuration?: { opacity?: number } | null) {
    const copy = element.cloneNode(true) as HTMLElement;
    vanto.utils.Dom.setOpacity(copy, configuration?.opacity ?? 0.5);
    element.parentElement?.append(copy);
    this.$Overlay.constructor.call(this, copy);
  },
  $prototype: {
    // Returning the copy makes `element` and `overlay` the same node, so no extra box is created.
    _createOverlay(): HTMLElement {
      return this.element;
    },

    // Offsets are measured before the style changes, as they describe where normal layout has put
    // the copy.
    refreshPosition(): void {
      const { offsetLeft, offsetTop, style } = this.overlay;
      Object.assign(style, { position: 'absolute', left: `${offsetLeft}px`, top: `${offsetTop}px`, display: 'block' });
    },
  },
});
