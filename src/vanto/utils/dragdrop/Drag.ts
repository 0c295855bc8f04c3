import type { Geometry } from '../dom/Geometry';
import type { Placement } from '../dom/Placement';
import type { DragConfiguration } from './DragConfiguration';

let proxyCount = 0;

/** Returns the position and size of the visible part of an element, in page coordinates. */
function getPageGeometry(element: HTMLElement | null): Geometry | null {
  const geometry = vanto.utils.Dom.getGeometry(element);
  if (!geometry) return null;
  const { scrollLeft, scrollTop } = vanto.utils.Dom._getDocumentScroll();
  return { ...geometry, x: geometry.x + scrollLeft, y: geometry.y + scrollTop };
}

function setPosition(element: HTMLElement, { left, top }: Placement): void {
  Object.assign(element.style, { left: `${left}px`, top: `${top}px` });
}

/**
 * Lets the user drag an element with the mouse or a finger. If an overlay is configured, the overlay follows the
 * pointer, and the element moves when the drag ends.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.dragdrop.Drag',
  $implements: ['vanto.utils.dragdrop.IDrag'],
  $dependencies: ['vanto.utils.Dom', 'vanto.utils.Mouse', 'vanto.utils.Type'],
  $statics: {
    INVALID_ATTRIBUTE: "Invalid attribute '%1' in '%2'",
  },
  $fields: {} as {
    id: string;
    element: HTMLElement | null;
    params: DragConfiguration;
    handle: HTMLElement | null;
    cursor?: string;
    proxy: vanto.utils.overlay.Overlay | null;
    /**
     * `posX` and `posY` are the pointer position that matches the element's current position. They differ from the real
     * pointer position while a boundary stops the element.
     */
    posX: number;
    posY: number;
    listenerId?: number;
    _previousCursor: string;
    _isProxyClassLoaded: boolean;
    _boundary: Geometry | string | null;
    _startOffset: Placement;
    // `_initialGeometry` is the position and size of the moved element at the start of the drag, and `_geometry` the
    // current one. Both are in page coordinates. Subtract `_styleOrigin` to get `left` and `top` for the element's
    // style.
    _initialGeometry: Geometry | null;
    _geometry: Geometry | null;
    _styleOrigin: Placement;
  },
  $constructor: function (element: HTMLElement | string, params: DragConfiguration = {}): void {
    this.params = params;
    this.proxy = null;
    this._isProxyClassLoaded = false;
    this._geometry = null;
    this.element = this._resolveElement(element, 'id', 'constructor');
    this.handle = null;
    if (!this.element) return;
    this.id = this.element.id;
    if (params.handle) this.handle = this._resolveElement(params.handle, 'handle', 'params');
    const draggable = this.getDraggable() as HTMLElement;
    this.listenerId = vanto.utils.Mouse.listen('drag', this);
    draggable.setAttribute(vanto.utils.Mouse.DRAGGABLE_ATTRIBUTE, String(this.listenerId));
    this._previousCursor = draggable.style.cursor;
    this.cursor = params.cursor;
    if (params.cursor) draggable.style.cursor = params.cursor;
    if (params.proxy) this._loadProxyClass(params.proxy.type);
  },
  $destructor: function (): void {
    const draggable = this.getDraggable();
    if (draggable) {
      draggable.removeAttribute(vanto.utils.Mouse.DRAGGABLE_ATTRIBUTE);
      draggable.style.cursor = this._previousCursor;
    }
    if (this.listenerId) vanto.utils.Mouse.stopListen('drag', this.listenerId);
    this.proxy?.$dispose();
    this.proxy = this.element = this.handle = null;
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    getDraggable(): HTMLElement | null {
      return this.handle ?? this.element;
    },
    getElement(): HTMLElement | null {
      return this.element;
    },
    /**
     * Returns the element that follows the pointer: the overlay if one is configured, otherwise the dragged element.
     * Returns null if the overlay doesn't exist yet.
     */
    getMovable(): HTMLElement | null {
      return this.params.proxy ? (this.proxy?.overlay ?? null) : this.element;
    },

    _resolveElement(element: HTMLElement | string, attribute: string, location: string): HTMLElement | null {
      const resolvedElement = typeof element === 'string' ? vanto.utils.Dom.getElementById(element) : element;
      if (vanto.utils.Type.isHTMLElement(resolvedElement)) return resolvedElement as HTMLElement;
      this.$logError(this.INVALID_ATTRIBUTE, [attribute, location]);
      return null;
    },

    _loadProxyClass(type: string): void {
      Vanto.load({
        classes: [`vanto.utils.overlay.${type}`],
        oncomplete: () => {
          this._isProxyClassLoaded = true;
        },
        onerror: { fn: () => this.$logError(this.INVALID_ATTRIBUTE, ['proxy', 'params']), override: true },
      });
    },

    _createProxy(element: HTMLElement): void {
      const { type, cfg } = this.params.proxy as NonNullable<DragConfiguration['proxy']>;
      proxyCount++;
      const configuration = { ...cfg, id: this.id || `proxy_${proxyCount}` };
      this.proxy = new vanto.utils.overlay[type](element, configuration);
    },

    /**
     * Returns the area that the element can't leave: a box in page coordinates, or the constant `VIEWPORT`. Returns
     * null if there is no such area.
     */
    _getBoundary(): Geometry | string | null {
      const { constrainTo } = this.params;
      if (!constrainTo || constrainTo === vanto.utils.Dom.VIEWPORT) return constrainTo ?? null;
      return getPageGeometry(this._resolveElement(constrainTo, 'constrainTo', 'params'));
    },

    start({ x, y }: { x: number; y: number }): void {
      const { element } = this;
      if (!element) return;
      this.posX = x;
      this.posY = y;
      this._startOffset = vanto.utils.Dom.getOffset(element);
      element.style.position = 'absolute';
      setPosition(element, this._startOffset);
      this._boundary = this._getBoundary();
      if (this._isProxyClassLoaded) this._createProxy(element);
      const movable = this.getMovable();
      const geometry = getPageGeometry(movable);
      if (!movable || !geometry) return;
      this._geometry = this._initialGeometry = geometry;
      const offset = vanto.utils.Dom.getOffset(movable);
      this._styleOrigin = { left: geometry.x - offset.left, top: geometry.y - offset.top };
      this.$raiseEvent('dragstart');
    },

    move(event: { clientX: number; clientY: number }): void {
      const geometry = this._geometry;
      const movable = this.getMovable();
      if (!geometry || !movable) return;
      const { axis } = this.params;
      const targetGeometry = {
        ...geometry,
        x: geometry.x + event.clientX - this.posX,
        y: geometry.y + event.clientY - this.posY,
      };
      const allowedPosition = this._boundary
        ? vanto.utils.Dom.fitInside(targetGeometry, this._boundary)
        : { left: targetGeometry.x, top: targetGeometry.y };
      const x = axis === 'y' ? geometry.x : allowedPosition.left;
      const y = axis === 'x' ? geometry.y : allowedPosition.top;
      setPosition(movable, { left: x - this._styleOrigin.left, top: y - this._styleOrigin.top });
      // Change the stored pointer position only by the distance that the element has moved. If the pointer leaves the
      // boundary, the element then stays at the edge until the pointer comes back.
      this.posX += x - geometry.x;
      this.posY += y - geometry.y;
      this._geometry = { ...geometry, x, y };
      this.$raiseEvent('move');
    },

    end(): void {
      const { element, proxy, _geometry: geometry, _initialGeometry: initialGeometry } = this;
      this.proxy = null;
      this._geometry = null;
      if (element && proxy && geometry && initialGeometry) {
        const left = this._startOffset.left + geometry.x - initialGeometry.x;
        setPosition(element, { left, top: this._startOffset.top + geometry.y - initialGeometry.y });
      }
      proxy?.$dispose();
      if (geometry) this.$raiseEvent('dragend');
    },
  },
});
