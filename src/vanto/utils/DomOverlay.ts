type LoadingOverlay = vanto.utils.overlay.LoadingOverlay;
type CoveredElement = HTMLElement & { __overlay?: number };

/** The loading overlays of the page: one per element, kept in place while something scrolls or the page is resized. */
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
    /** By number; null while there is no overlay at all. */
    _overlays: Map<number, LoadingOverlay> | null;
    _bodyOverlay: LoadingOverlay | null;
  },
  $constructor: function () {
    this._overlays = null;
    this._bodyOverlay = null;
    vanto.utils.VantoWindow.$on({ unloadWindow: this._stopWatching, scope: this });
  },
  $destructor: function () {
    this._stopWatching();
    vanto.utils.VantoWindow.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** The number handed out last. */
    UNIQUE_ID_GENERATOR: 12,

    /** Covers an element and gives the number of its overlay; one that is there already is only placed anew. */
    create(element: CoveredElement, text?: string | null): number | undefined {
      const isBody = element === element.ownerDocument.body;
      const present = isBody ? this._bodyOverlay : this._overlays?.get(element.__overlay as number);
      if (present) {
        present.refresh();
        return isBody ? undefined : element.__overlay;
      }
      const number = ++this.UNIQUE_ID_GENERATOR;
      const overlay = new vanto.utils.overlay.LoadingOverlay(element, number, text);
      this._overlays ??= this._startWatching();
      if (isBody) {
        this._bodyOverlay = overlay;
      } else {
        this._overlays.set(number, overlay);
        element.__overlay = number;
      }
      return number;
    },

    /** Uncovers an element; gives the number of the overlay that it had. */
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
      if (this._overlays.size === 0 && !this._bodyOverlay) this._stopWatching();
    },

    _startWatching(): Map<number, LoadingOverlay> {
      vanto.utils.VantoWindow.attachWindow();
      // Scrolling does not bubble
      vanto.utils.Event.addListener(Vanto.$window, 'scroll', { fn: this._refreshPositions, scope: this }, true);
      vanto.templates.Layout.$on({ viewportResized: this._refreshPositions, scope: this });
      return new Map();
    },

    /** Forgets all overlays. */
    _stopWatching(): void {
      if (!this._overlays) return;
      this._overlays = null;
      this._bodyOverlay = null;
      vanto.utils.Event.removeListener(Vanto.$window, 'scroll', { fn: this._refreshPositions, scope: this });
      vanto.templates.Layout.$removeListeners({ viewportResized: this._refreshPositions, scope: this });
      vanto.utils.VantoWindow.detachWindow();
    },

    _refreshPositions(): void {
      if (!this.$assert(184, this._overlays)) return;
      for (const overlay of this._overlays?.values() ?? []) overlay.refreshPosition();
      this._bodyOverlay?.refreshPosition();
    },
  },
});
