/*
 * Converts sizes that depend on the viewport into pixels, and keeps registered elements up to date
 * when the window is resized. The limits from `setRootDim` and the measured viewport combine into
 * two shared root sizes, from which relative widths and heights are computed. One window listener
 * serves both the containers and the listeners of `viewportResized`. A resize starts a timer; when
 * it ends, the root sizes are updated first, then the containers, and the event is raised last.
 */
import type { ListenerMap } from '#types/definitions';
import type { SizeConstraints, SizeObject } from './contextElements';
import type { RelativeSize } from './TemplateConfiguration';

type Size = number | RelativeSize | null | undefined;

/** An element whose size is recalculated when the viewport is resized. */
interface ResizedContainer {
  domElt: HTMLElement;
  width: Size;
  height: Size;
}

/**
 * The leading space lets `setDivSize` append the class directly to `className`. Other values of
 * `overflow` add no class.
 */
const overflowClasses: Record<string, string | undefined> = { auto: ' xOverflowAuto', hidden: ' xOverflowHidden' };

/** Tracks the size of the viewport, and resizes the containers of templates when it changes. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.Layout',
  $singleton: true,
  $dependencies: [
    'vanto.core.Browser',
    'vanto.core.JsonValidator',
    'vanto.core.Timer',
    'vanto.templates.CfgBeans',
    'vanto.utils.Dom',
    'vanto.utils.Event',
    'vanto.utils.Math',
    'vanto.utils.VantoWindow',
  ],
  $events: {
    viewportResized: { properties: { viewportNewSize: 'width and height of the viewport in pixels' } },
  },
  $statics: {
    LAYOUT_INCOHERENT_MIN_MAX: 'Error while setting size configuration: min (%1) > max (%2).',
    MINSIZE_UNDEFINED: 'vdim or hdim cannot be used if container has no minimum size.',
  },
  $fields: {} as {
    viewportSize: { width: number; height: number };
    /**
     * The basis of all relative widths. Until `setRootDim` has set a minimum, converting a
     * relative width logs an error and gives just its own `min`.
     */
    _rootWidth: SizeObject;
    _rootHeight: SizeObject;
    /**
     * The elements to resize with the viewport. Null while this object isn't listening to the window's resize events.
     */
    _resizedContainers: ResizedContainer[] | null;
    _resizeTimer: string | null;
    _scrollbarsWidth: number | null;
    _listeners?: object | null;
  },
  $constructor: function (): void {
    this.viewportSize = vanto.utils.Dom._getViewportSize();
    this._rootWidth = { viewport: this.viewportSize.width };
    this._rootHeight = { viewport: this.viewportSize.height };
    this._resizedContainers = null;
    this._resizeTimer = null;
    this._scrollbarsWidth = null;
    vanto.utils.VantoWindow.$on({ unloadWindow: this._updateResizeListener, scope: this });
  },
  $destructor: function (): void {
    this._removeResizeListener();
    vanto.utils.VantoWindow.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    setRootDim(dimensions: { width?: SizeConstraints; height?: SizeConstraints }): void {
      vanto.core.JsonValidator.check(dimensions, 'vanto.templates.CfgBeans.RootDimCfg');
      if (dimensions.width) this.setSOSizeCfg(this._rootWidth, dimensions.width);
      if (dimensions.height) this.setSOSizeCfg(this._rootHeight, dimensions.height);
    },

    // A `value` replaces both limits, also in the caller's own object. Limits missing from
    // `constraints` clear earlier ones. With a min of 500 and a max of 300, an error is logged and
    // only the minimum remains.
    setSOSizeCfg(size: SizeObject, constraints: SizeConstraints): void {
      if (constraints.value != null) constraints.min = constraints.max = constraints.value;
      const { min, max, scrollbar } = constraints;
      Object.assign(size, { min, max, scrollbar });
      if (min != null && max != null && min > max) {
        this.$logError(this.LAYOUT_INCOHERENT_MIN_MAX, [min, max]);
        size.max = undefined;
      }
      size.value = this._computeSize(size);
    },

    setSOViewport(size: SizeObject, viewport: number | null | undefined): void {
      size.viewport = viewport ?? undefined;
      size.value = this._computeSize(size);
    },

    // Without limits there is no computed size. Without a viewport, the size is known only if it
    // is fixed: limits of 300 and 300 give 300, but 300 and 600 give undefined. In `minSizeMode`,
    // the minimum takes the place of the viewport.
    _computeSize({ min, max, viewport, scrollbar }: SizeObject): number | undefined {
      if (min == null && max == null) return;
      const availableSize = Vanto.minSizeMode ? (min ?? viewport) : viewport;
      if (availableSize == null) return min === max ? min : undefined;
      return vanto.utils.Math.normalize(availableSize - (scrollbar ? this.getScrollbarsWidth() : 0), min, max);
    },

    /**
     * Returns a size in pixels that grows with the container: from `minimum`, when the container has its minimum size,
     * up to `max`.
     */
    getSODim(
      { min, value }: SizeObject,
      minimum: number,
      incrementFactor?: number | null,
      max?: number | null,
    ): number {
      if (min == null) {
        this.$logError(this.MINSIZE_UNDEFINED);
        return minimum;
      }
      // Only the part of the root size above its minimum counts as growth. With a root `min` of
      // 800 and `value` of 1000, a `minimum` of 200 and a factor of 0.5 give 200 + 200 * 0.5 =
      // 300. An unknown `value` means no growth.
      const pixels = Math.trunc(minimum + ((value ?? min) - min) * (incrementFactor ?? 1));
      return vanto.utils.Math.normalize(pixels, null, max);
    },

    realWidth(size: Size): number | null | undefined {
      return this._toPixels(this._rootWidth, size);
    },

    realHeight(size: Size): number | null | undefined {
      return this._toPixels(this._rootHeight, size);
    },

    _toPixels(rootSize: SizeObject, size: Size): number | null | undefined {
      if (!size || typeof size !== 'object') return size;
      return this.getSODim(rootSize, size.min, size.incrementFactor, size.max);
    },

    setDivSize(element: HTMLElement, width: Size, height: Size, overflow = 'auto'): void {
      const realWidth = this.realWidth(width);
      const realHeight = this.realHeight(height);
      if (realWidth) element.style.width = `${realWidth}px`;
      if (realHeight) element.style.height = `${realHeight}px`;
      const isSized = realWidth != null || realHeight != null;
      const overflowClass = (isSized && overflowClasses[overflow]) || '';
      // Remove the class of an earlier call first, or a container that is resized repeatedly would
      // collect them.
      element.className = element.className.replace(/(\s+|^)xOverflow\w+/g, '') + overflowClass;
    },

    /** Recalculates the element's size whenever the viewport is resized, until `unregisterAutoresize` is called. */
    registerAutoresize(element: HTMLElement, width: Size, height: Size): void {
      // Creating the list also attaches the window listener. The element keeps its current size
      // until the viewport changes, since nothing is resized here.
      this._resizedContainers ??= this._addResizeListener();
      this._resizedContainers.push({ domElt: element, width, height });
    },

    unregisterAutoresize(element: HTMLElement): void {
      if (!this._resizedContainers) return;
      // Drops every entry of the element, even if it was registered twice. With no container left,
      // listening ends unless an event listener still needs it.
      this._resizedContainers = this._resizedContainers.filter(({ domElt }) => domElt !== element);
      this._updateResizeListener();
    },

    getScrollbarsWidth(): number {
      this._scrollbarsWidth ??= this._measureScrollbarWidth();
      return this._scrollbarsWidth;
    },

    _measureScrollbarWidth(): number {
      if (vanto.core.Browser.isMac && vanto.core.Browser.isWebkit) return 17;
      const { document } = Vanto.$window;
      const outer = document.createElement('div');
      outer.style.cssText = 'position:absolute;left:-10000px;top:-10000px;width:500px;height:500px';
      const inner = document.createElement('div');
      inner.style.cssText = 'width:100%;height:100%';
      outer.append(inner);
      // An element has a layout width only while it is in the document. If the inner width drops
      // from 500 to 483, the scrollbar takes 17 pixels; scrollbars that take no space give 0.
      document.body.append(outer);
      const widthWithoutScrollbar = inner.offsetWidth;
      outer.style.overflow = 'scroll';
      const widthWithScrollbar = inner.offsetWidth;
      outer.remove();
      return widthWithoutScrollbar - widthWithScrollbar;
    },

    // The inherited method has to run first, since the check that follows reads the registrations
    // it changes. The three overrides below keep the same order for the same reason.
    $addListeners(listeners: ListenerMap, source?: object): void {
      this.$JsObject.$addListeners.call(this, listeners, source);
      this._updateResizeListener();
    },

    $onOnce(listeners: ListenerMap, source?: object): void {
      this.$JsObject.$onOnce.call(this, listeners, source);
      this._updateResizeListener();
    },

    $removeListeners(listeners: ListenerMap, source?: object): void {
      this.$JsObject.$removeListeners.call(this, listeners, source);
      this._updateResizeListener();
    },

    $unregisterListeners(scope?: object | null, source?: object): void {
      this.$JsObject.$unregisterListeners.call(this, scope, source);
      this._updateResizeListener();
    },

    /**
     * Starts or stops listening to the window's resize events. They are needed while any listener or resizable
     * container is registered, unless the window is being unloaded.
     */
    _updateResizeListener(): void {
      const isListenerNeeded = Object.keys(this._listeners ?? {}).length > 0 || !!this._resizedContainers?.length;
      if (isListenerNeeded && !vanto.utils.VantoWindow._isUnloadingWindow)
        this._resizedContainers ??= this._addResizeListener();
      else this._removeResizeListener();
    },

    // Callers must store the returned array in `_resizedContainers`, which marks the listener as
    // attached. The viewport is measured again, because resizes went unnoticed while nothing was
    // listening.
    _addResizeListener(): ResizedContainer[] {
      this._updateViewportSize();
      vanto.utils.VantoWindow.attachWindow();
      vanto.utils.Event.addListener(Vanto.$window, 'resize', { fn: this._onWindowResize, scope: this });
      return [];
    },

    _removeResizeListener(): void {
      // Repeated calls do nothing, which keeps each `detachWindow` paired with one `attachWindow`.
      if (!this._resizedContainers) return;
      this._resizedContainers = null;
      this._cancelResizeTimer();
      vanto.utils.Event.removeListener(Vanto.$window, 'resize', { fn: this._onWindowResize, scope: this });
      vanto.utils.VantoWindow.detachWindow();
    },

    _cancelResizeTimer(): void {
      if (this._resizeTimer) vanto.core.Timer.cancelCallback(this._resizeTimer);
      this._resizeTimer = null;
    },

    // Each event restarts the delay, so a series of events leads to one pass after the last:
    // events at 0, 30 and 60 give a single pass at 110.
    _onWindowResize(): void {
      this._cancelResizeTimer();
      this._resizeTimer = vanto.core.Timer.addCallback({ fn: this._resizeContainers, scope: this, delay: 50 });
    },

    /** Updates the stored viewport size. Returns false if it hasn't changed. */
    _updateViewportSize(): boolean {
      const { width, height } = vanto.utils.Dom._getViewportSize();
      if (width === this.viewportSize.width && height === this.viewportSize.height) return false;
      this.viewportSize = { width, height };
      this.setSOViewport(this._rootWidth, width);
      this.setSOViewport(this._rootHeight, height);
      return true;
    },

    _resizeContainers(): void {
      this._resizeTimer = null;
      if (!this._updateViewportSize()) return;
      // Loop over a copy, because the list can change during the pass, and becomes null if
      // listening stops.
      for (const container of [...(this._resizedContainers ?? [])]) {
        // Resizing a container can refresh its template, which may remove other containers from the page. Skip those
        // that are no longer registered.
        if (this._resizedContainers?.includes(container)) this._resizeContainer(container);
      }
      // Measure the viewport again, since scrollbars may have appeared or disappeared.
      this.viewportSize = vanto.utils.Dom._getViewportSize();
      this.$raiseEvent({ name: 'viewportResized', viewportNewSize: this.viewportSize });
      this._updateResizeListener();
    },

    _resizeContainer({ domElt, width, height }: ResizedContainer): void {
      this.setDivSize(domElt, width, height);
      // The manager's class may not be loaded. Without a template context, only the element itself
      // is resized.
      const context = Vanto.getClassRef('vanto.templates.TemplateCtxtManager')?.getFromDom(domElt);
      if (context) {
        // Call both setters before testing the results. Joined directly by ||, a changed width
        // would keep the new height from being set.
        const hasNewWidth = context.$setViewportWidth(this.realWidth(width));
        const hasNewHeight = context.$setViewportHeight(this.realHeight(height));
        if (hasNewWidth || hasNewHeight) context.$refresh();
      }
      vanto.utils.Dom.refreshScrollbars(domElt);
    },
  },
});
