import type { PointerInput } from '../touch/PointerInput';

type Drag = vanto.utils.dragdrop.IDrag;

const pressEvents = ['mousedown', 'touchstart'];
const moveEvents = ['mousemove', 'touchmove'];
const releaseEvents = ['mouseup', 'touchend', 'touchcancel'];

/**
 * Reports mouse and touch movements to the `Drag` object of the element that is being dragged. The element's
 * `vtdraggable` attribute contains the id of that object.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Mouse',
  $singleton: true,
  $dependencies: ['vanto.DomEvent', 'vanto.touch.Event', 'vanto.utils.Event', 'vanto.utils.VantoWindow'],
  $statics: {
    DRAGGABLE_ATTRIBUTE: 'vtdraggable',
  },
  $fields: {} as {
    _idList: Map<number, Drag>;
    _idCount: number;
    _candidateForDrag: Drag | null;
    _activeDrag: Drag | null;
    _dragStartPosition: { x: number; y: number };
  },
  $constructor: function (): void {
    this._idList = new Map();
    this._idCount = 0;
    this._candidateForDrag = null;
    this._activeDrag = null;
    this._dragStartPosition = { x: 0, y: 0 };
    vanto.utils.VantoWindow.$on({
      attachWindow: this._startPointerTracking,
      detachWindow: this._stopPointerTracking,
      scope: this,
    });
    if (vanto.utils.VantoWindow.isWindowUsed()) this._startPointerTracking();
  },
  $destructor: function (): void {
    this._stopPointerTracking();
    vanto.utils.VantoWindow.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** How many nodes to search for a draggable element, from the pressed element upwards; -1 for no limit. */
    maxDepth: -1,

    /**
     * Registers a `Drag` object and returns its id, which the caller stores in the `vtdraggable` attribute of the
     * element.
     */
    listen(kind: string, drag: Drag): number | undefined {
      if (kind !== 'drag') return;
      this._idCount++;
      this._idList.set(this._idCount, drag);
      return this._idCount;
    },

    stopListen(_kind: string, id: number): void {
      const drag = this._idList.get(id);
      this._idList.delete(id);
      if (!drag || drag !== this._candidateForDrag) return;
      this._activeDrag = null;
      this._endDrag();
    },

    _startPointerTracking(): void {
      this._updateListeners('addListener', pressEvents, this._onPress);
    },
    _stopPointerTracking(): void {
      this._endDrag();
      this._updateListeners('removeListener', pressEvents, this._onPress);
    },

    /**
     * Adds or removes listeners on the body. If `useWindow` is true, uses the window and the capture phase instead.
     * These listeners also receive events from outside the window, and events that another listener stops.
     */
    _updateListeners(
      action: 'addListener' | 'removeListener',
      names: string[],
      fn: (event: PointerInput) => void,
      useWindow = false,
    ): void {
      const target = useWindow ? Vanto.$window : Vanto.$window.document.body;
      for (const name of names) vanto.utils.Event[action](target, name, { fn, scope: this }, useWindow);
    },

    _onPress(platformEvent: PointerInput): void {
      if (platformEvent.touches && platformEvent.touches.length > 1) return;
      // If the element of the previous drag was removed, the browser hasn't reported the end of that drag. So end it
      // now.
      this._endDrag();
      const id = this._findDragId(platformEvent.target as Node);
      if (!id) return;
      const drag = this._idList.get(Number(id));
      if (!this.$assert(116, drag)) return;
      const event = this._createDragEvent(platformEvent);
      this._candidateForDrag = drag as Drag;
      this._dragStartPosition = { x: event.clientX, y: event.clientY };
      event.preventDefault(true);
      event.$dispose();
      this._updateListeners('addListener', moveEvents, this._onMove);
      this._updateListeners('addListener', releaseEvents, this._endDrag, true);
    },

    _findDragId(target: Node): string | null {
      const { body } = Vanto.$window.document;
      let remainingNodes = this.maxDepth;
      for (
        let node: Node | null = target;
        node && node !== body && remainingNodes !== 0;
        node = node.parentNode, remainingNodes--
      ) {
        const id = (node as Partial<Element>).getAttribute?.(this.DRAGGABLE_ATTRIBUTE);
        if (id) return id;
      }
      return null;
    },

    /** Creates the event object for drags. For a touch, it has the position of the first finger. */
    _createDragEvent(platformEvent: PointerInput): vanto.DomEvent {
      const event = new vanto.DomEvent(platformEvent);
      if (!platformEvent.touches) return event;
      const [{ x, y }] = vanto.touch.Event.getPositions(platformEvent);
      event.clientX = x;
      event.clientY = y;
      return event;
    },

    _onMove(platformEvent: PointerInput): void {
      if (platformEvent.touches && platformEvent.touches.length !== 1) return;
      // If no button is pressed any more, end the drag. The button was released over a frame, which doesn't report this
      // to the page around it.
      if (platformEvent.buttons === 0) {
        this._endDrag();
        return;
      }
      if (!this._activeDrag) {
        this._activeDrag = this._candidateForDrag;
        this._activeDrag?.start(this._dragStartPosition);
      }
      const event = this._createDragEvent(platformEvent);
      this._activeDrag?.move(event);
      event.$dispose();
    },

    _endDrag(): void {
      if (!this._candidateForDrag) return;
      const drag = this._activeDrag;
      this._candidateForDrag = null;
      this._activeDrag = null;
      this._updateListeners('removeListener', moveEvents, this._onMove);
      this._updateListeners('removeListener', releaseEvents, this._endDrag, true);
      drag?.end();
    },
  },
});
