/*
 * Lays an extra element over a given one. The constructor stores the covered element, lets
 * `_createOverlay` supply the box and then calls `refresh`, so subclasses can replace creation and
 * positioning but must keep to this order. The box doesn't follow the element by itself: `refresh`
 * has to be called again when the layout changes.
 */
import type { OverlayConfiguration } from './OverlayConfiguration';

/** A box that covers the visible part of an element. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.overlay.Overlay',
  $dependencies: ['vanto.utils.Dom'],
  $fields: {} as { element: HTMLElement; overlay: HTMLElement },
  $constructor: function (element: HTMLElement, configuration?: OverlayConfiguration | null) {
    this.element = element;
    this.overlay = this._createOverlay(configuration ?? {});
    this.refresh();
  },
  // After this, `refresh` fails, because both references are null.
  $destructor: function () {
    this.overlay.remove();
    (this as { element: HTMLElement | null }).element = null;
    (this as { overlay: HTMLElement | null }).overlay = null;
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Creates the overlay's element and adds it to the page. */
    _createOverlay({
      type = 'div',
      id,
      className = 'xOverlay',
      position = 'fixed',
    }: OverlayConfiguration): HTMLElement {
      const { document } = Vanto.$window;
      const overlay = document.createElement(type);
      // Comparing with null keeps the id 0, which gives "xOverlay0".
      if (id != null) overlay.id = `xOverlay${id}`;
      overlay.className = className;
      overlay.style.position = position;
      document.body.append(overlay);
      return overlay;
    },

    /** Updates the position of the overlay, and its z-index so that it is above the covered element. */
    refresh(): void {
      this.refreshPosition();
      this.overlay.style.zIndex = String(this._computeZIndex());
    },

    // Geometry is relative to the viewport, so the scroll offsets are added for absolute
    // positioning. Borders are subtracted because they add to the CSS width: 200 with two borders
    // of 2 gives 196. Without geometry, the previous position stays.
    refreshPosition(): void {
      const geometry = vanto.utils.Dom.getGeometry(this.element);
      if (!geometry) return;
      const { scrollLeft, scrollTop } = vanto.utils.Dom._getDocumentScroll();
      // A width that isn't a number counts as 0.
      const border = (side: string): number =>
        Number.parseFloat(vanto.utils.Dom.getStyle(this.overlay, `border${side}Width`) ?? '') || 0;
      Object.assign(this.overlay.style, {
        position: 'absolute',
        display: 'block',
        left: `${geometry.x + scrollLeft}px`,
        top: `${geometry.y + scrollTop}px`,
        width: `${geometry.width - border('Left') - border('Right')}px`,
        height: `${geometry.height - border('Top') - border('Bottom')}px`,
      });
    },

    // Only inline values count; an empty one parses to NaN and fails the comparison. An ancestor
    // with 25000 gives 25001.
    _computeZIndex(): number {
      let zIndex = 20000;
      const { body } = this.element.ownerDocument;
      for (let node: HTMLElement | null = this.element; node && node !== body; node = node.parentElement) {
        const nodeZIndex = Number.parseInt(node.style.zIndex, 10);
        if (nodeZIndex > zIndex) zIndex = nodeZIndex + 1;
      }
      return zIndex;
    },
  },
});
