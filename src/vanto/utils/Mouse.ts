import type { PointerInput } from '../touch/PointerInput';

type Drag = vanto.utils.dragdrop.IDrag;

const presses = ['mousedown', 'touchstart'];
const moves = ['mousemove', 'touchmove'];
const releases = ['mouseup', 'touchend', 'touchcancel'];

/** Tells objects when the element that is marked with their id is dragged, by the mouse or a finger. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Mouse',
  $singleton: true,
  $dependencies: ['vanto.DomEvent', 'vanto.touch.Event', 'vanto.utils.Event', 'vanto.utils.VantoWindow'],
  $statics: {
    DRAGGABLE_ATTRIBUTE: 'vtdraggable',
  },
  $fields: {} as {
    _idList: Map<string, Drag>;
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
    vanto.utils.VantoWindow.$on({ attachWindow: this._connect, detachWindow: this._disconnect, scope: this });
    if (vanto.utils.VantoWindow.isWindowUsed()) this._connect();
  },
  $destructor: function (): void {
    this._disconnect();
    vanto.utils.VantoWindow.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** How many nodes the search for a mark may examine; -1 for all. */
    maxDepth: -1,

    /** Answers the id to mark the element with. */
    listen(kind: string, drag: Drag): string | undefined {
      if (kind !== 'drag') return;
      this._idCount++;
      const id = String(this._idCount);
      this._idList.set(id, drag);
      return id;
    },

    stopListen(_kind: string, id: string): void {
      const drag = this._idList.get(id);
      this._idList.delete(id);
      if (!drag || drag !== this._candidateForDrag) return;
      this._activeDrag = null;
      this._release();
    },

    _connect(): void {
      this._listen('addListener', presses, this._press);
    },
    _disconnect(): void {
      this._release();
      this._listen('removeListener', presses, this._press);
    },

    /** Hears on demand also what happens outside the window, before anybody can stop the event. */
    _listen(
      action: 'addListener' | 'removeListener',
      names: string[],
      fn: (event: PointerInput) => void,
      everywhere = false,
    ): void {
      const target = everywhere ? Vanto.$window : Vanto.$window.document.body;
      for (const name of names) vanto.utils.Event[action](target, name, { fn, scope: this }, everywhere);
    },

    _press(platformEvent: PointerInput): void {
      if (platformEvent.touches && platformEvent.touches.length > 1) return;
      // The end of the last drag is not heard when its element has gone
      this._release();
      const id = this._findId(platformEvent.target as Node);
      if (!id) return;
      const drag = this._idList.get(id);
      if (!this.$assert(116, drag)) return;
      const event = this._normalize(platformEvent);
      this._candidateForDrag = drag as Drag;
      this._dragStartPosition = { x: event.clientX, y: event.clientY };
      event.preventDefault(true);
      event.$dispose();
      this._listen('addListener', moves, this._move);
      this._listen('addListener', releases, this._release, true);
    },

    _findId(target: Node): string | null {
      const { body } = Vanto.$window.document;
      let budget = this.maxDepth;
      for (let node: Node | null = target; node && node !== body && budget !== 0; node = node.parentNode, budget--) {
        const id = (node as Partial<Element>).getAttribute?.(this.DRAGGABLE_ATTRIBUTE);
        if (id) return id;
      }
      return null;
    },

    /** A finger is where its first position is. */
    _normalize(platformEvent: PointerInput): vanto.DomEvent {
      const event = new vanto.DomEvent(platformEvent);
      if (!platformEvent.touches) return event;
      const [{ x, y }] = vanto.touch.Event.getPositions(platformEvent);
      event.clientX = x;
      event.clientY = y;
      return event;
    },

    _move(platformEvent: PointerInput): void {
      if (platformEvent.touches && platformEvent.touches.length !== 1) return;
      // Released over a frame, which keeps the event to itself
      if (platformEvent.buttons === 0) {
        this._release();
        return;
      }
      if (!this._activeDrag) {
        this._activeDrag = this._candidateForDrag;
        this._activeDrag?.start(this._dragStartPosition);
      }
      const event = this._normalize(platformEvent);
      this._activeDrag?.move(event);
      event.$dispose();
    },

    _release(): void {
      if (!this._candidateForDrag) return;
      const drag = this._activeDrag;
      this._candidateForDrag = null;
      this._activeDrag = null;
      this._listen('removeListener', moves, this._move);
      this._listen('removeListener', releases, this._release, true);
      drag?.end();
    },
  },
});
