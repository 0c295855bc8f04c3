/** Covers the visible part of an element while it is loading, optionally with a text. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.overlay.LoadingOverlay',
  $extends: 'vanto.utils.overlay.Overlay',
  // The base constructor has to run first, since it creates `overlay`, to which the label is
  // added. An empty text adds no label.
  $constructor: function (element: HTMLElement, id: number, text?: string | null) {
    this.$Overlay.constructor.call(this, element, { id, className: 'xLDI' });
    if (!text) return;
    const label = Vanto.$window.document.createElement('span');
    label.className = 'xLDI-text';
    label.textContent = text;
    this.overlay.append(label);
  },
  $prototype: {
    // Clips the element's rectangle to the viewport. With x = -50, a width of 200 and a viewport
    // 1000 wide, left is 0 and the width is min(150, 1000) - 0 = 150. An element without geometry,
    // or scrolled out of view, gets no positive size, and its overlay is hidden.
    refreshPosition(): void {
      const { style } = this.overlay;
      const geometry = vanto.utils.Dom.getGeometry(this.element);
      const viewport = vanto.utils.Dom._getViewportSize();
      const left = Math.max(geometry?.x ?? 0, 0);
      const top = Math.max(geometry?.y ?? 0, 0);
      const width = geometry ? Math.min(geometry.x + geometry.width, viewport.width) - left : 0;
      const height = geometry ? Math.min(geometry.y + geometry.height, viewport.height) - top : 0;
      if (width > 0 && height > 0) {
        Object.assign(style, { left: `${left}px`, top: `${top}px`, width: `${width}px`, height: `${height}px` });
        style.display = 'block';
      } else {
        style.display = 'none';
      }
    },
  },
});
