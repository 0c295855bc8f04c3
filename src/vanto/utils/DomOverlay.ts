type LoadingOverlay = vanto.utils.overlay.LoadingOverlay;
type CoveredElement = HTMLElement & { __overlay?: number };

/**
 * Manages the loading overlays of the page. Each element has at most one overlay. The overlays are repositioned when
 * anything scrolls or the viewport is resized.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.DomOverlay',
  $singleton: true,
  $dependencies: [
    'vanto.templates.Layout',
    'vanto.utils.Event',
    'vanto.utils.VantoWindow',
    'vanto.utils.overlay.LoadingOverlay',
  ],
  $fields: {} as {
    /** The overlays by number, except the overlay of the body. Null while the page has no overlay at all. */
    _overlays: Map<number, LoadingOverlay> | null;
    _bodyOverlay: LoadingOverlay | null;
  },
  $constructor: function () {
    this._overlays = null;
    this._bodyOverlay = null;
    vanto.utils.VantoWindow.$on({ unloadWindow: this._stopOverlayPositionUpdates, scope: this });
  },
  $destructor: function () {
    this._stopOverlayPositionUpdates();
    vanto.utils.VantoWindow.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** The number of the latest overlay. */
    UNIQUE_ID_GENERATOR: 12,

    /**
     * Covers an element with a loading overlay and returns the overlay's number. If the element already has an overlay,
     * only refreshes it. In that case, the result for the body is undefined.
     */
    create(element: CoveredElement, text?: string | null): number | undefined {
      const isBody = element === element.ownerDocument.body;
      const existingOverlay = isBody ? this._bodyOverlay : this._overlays?.get(element.__overlay as number);
      if (existingOverlay) {
        existingOverlay.refresh();
        return isBody ? undefined : element.__overlay;
      }
      const number = ++this.UNIQUE_ID_GENERATOR;
      const overlay = new vanto.utils.overlay.LoadingOverlay(element, number, text);
      this._overlays ??= this._startOverlayPositionUpdates();
      if (isBody) {
        this._bodyOverlay = overlay;
      } else {
        this._overlays.set(number, overlay);
        element.__overlay = number;
      }
      return number;
    },

    /**
     * Removes the overlay of an element, and returns the number of that overlay. Returns undefined for the body, and
     * for an element without an overlay.
     */
    detachFrom(element: CoveredElement): number | undefined {
      const number = element.__overlay;
      if (element === element.ownerDocument.body) {
        this._bodyOverlay?.$dispose();
        this._bodyOverlay = null;
      } else if (number === undefined || !this._overlays?.has(number)) {
        return;
      }
      this.disposeOverlays(number === undefined ? [] : [number]);
      return number;
    },

    disposeOverlays(numbers: number[]): void {
      if (!this._overlays || !Array.isArray(numbers)) return;
      for (const number of numbers) {
        const overlay = this._overlays.get(number);
        if (!overlay) continue;
        this._overlays.delete(number);
        delete (overlay.element as CoveredElement).__overlay;
        overlay.$dispose();
      }
      if (this._overlays.size === 0 && !this._bodyOverlay) this._stopOverlayPositionUpdates();
    },

    _startOverlayPositionUpdates(): Map<number, LoadingOverlay> {
      vanto.utils.VantoWindow.attachWindow();
      // Scroll events don't bubble, so listen in the capture phase.
      vanto.utils.Event.addListener(Vanto.$window, 'scroll', { fn: this._refreshOverlayPositions, scope: this }, true);
      vanto.templates.Layout.$on({ viewportResized: this._refreshOverlayPositions, scope: this });
      return new Map();
    },

    /** Removes the listeners and clears the list of overlays. */
    _stopOverlayPositionUpdates(): void {
      if (!this._overlays) return;
      this._overlays = null;
      this._bodyOverlay = null;
      vanto.utils.Event.removeListener(Vanto.$window, 'scroll', { fn: this._refreshOverlayPositions, scope: this });
      vanto.templates.Layout.$removeListeners({ viewportResized: this._refreshOverlayPositions, scope: this });
      vanto.utils.VantoWindow.detachWindow();
    },

    _refreshOverlayPositions(): void {
      if (!this.$assert(184, this._overlays)) return;
      for (const overlay of this._overlays?.values() ?? []) overlay.refreshPosition();
      this._bodyOverlay?.refreshPosition();
    },
  },
});
