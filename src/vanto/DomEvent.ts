import { keyCodes } from './keyCodes';
import type { GestureDetail } from './touch/GestureDetail';

interface CopiedFields {
  target: HTMLElement;
  type: string;
  clientX: number;
  clientY: number;
  altKey: boolean;
  ctrlKey: boolean;
  shiftKey: boolean;
  pageX: number;
  pageY: number;
  relatedTarget: HTMLElement | null;
  button: number;
  direction: string;
  distance: number;
  duration: number;
  startX: number;
  startY: number;
  endX: number;
  endY: number;
  detail: GestureDetail;
  wheelDelta: number;
  wheelDeltaX: number;
  wheelDeltaY: number;
  screenX: number;
  screenY: number;
  touches: ArrayLike<Touch>;
  changedTouches: ArrayLike<Touch>;
  targetTouches: ArrayLike<Touch>;
  isPrimary: boolean;
}

interface DomEventFields extends CopiedFields {
  keyCode: number;
  charCode: number;
  isSpecialKey: boolean;
  hasPreventDefault: boolean;
  hasStopPropagation: boolean;
  /** The element whose delegated callback is being called. */
  delegateTarget: HTMLElement | null;
  /**
   * The number of references to the event, not counting the first. `disposeWrapper` disposes of the event when this is
   * 0.
   */
  _wrapperNumber: number;
  _source: SourceEvent | null;
}

/**
 * The event that is passed to the constructor: a browser event, another `DomEvent`, or a record that contains only a
 * type.
 */
interface SourceEvent extends CopiedFields {
  /** Exists only if the event is already a `DomEvent`. */
  $DomEvent?: unknown;
  keyCode: number;
  charCode: number;
  isSpecialKey: boolean;
  preventDefault?(): void;
  stopPropagation?(): void;
}

/**
 * The type of this class, for use in its own static methods. An interface avoids a circular type reference, because
 * TypeScript resolves interfaces lazily.
 */
interface NormalisedEvent extends vanto.DomEvent {}

type Modifiers = { ctrlKey?: boolean; altKey?: boolean };

/** Maps browser event types, in lower case, to the names that the framework uses for them. */
const types: Record<string, string | undefined> = {
  focusin: 'focus',
  focusout: 'blur',
  dommousescroll: 'mousewheel',
  webkitanimationstart: 'animationstart',
  webkitanimationiteration: 'animationiteration',
  webkitanimationend: 'animationend',
  webkittransitionend: 'transitionend',
};

/** Converts character codes to key codes. Each row has the first and last code of a range, and the number to add. */
const characterRanges = [
  [33, 37, 16],
  [42, 47, 64],
  [48, 57, 48],
  [97, 122, -32],
];

function toKeyCode(charCode: number): number {
  const range = characterRanges.find(([from, to]) => charCode >= from && charCode <= to);
  return range ? charCode + range[2] : charCode;
}

/** A browser event with normalised properties, or an event created by the framework itself. */
export default Vanto.classDefinition({
  $classpath: 'vanto.DomEvent',
  $statics: {
    ...keyCodes,

    /**
     * Wraps a browser event. If the event is already a `DomEvent`, returns the event itself. The caller must call
     * `disposeWrapper` when it no longer needs the event.
     */
    getWrapper(event: object): NormalisedEvent {
      if (!(event as SourceEvent).$DomEvent) return new vanto.DomEvent(event);
      const normalised = event as vanto.DomEvent;
      normalised._wrapperNumber++;
      return normalised;
    },

    getFakeEvent(type: string, target?: HTMLElement): NormalisedEvent {
      const event = new vanto.DomEvent({ type });
      event.type = type;
      event.target = target as HTMLElement;
      return event;
    },

    /**
     * Whether the key is an arrow or paging key, Home, End, Backspace, Tab, Enter or Escape, or is combined with Ctrl
     * or Alt. Insert and Delete never count as special keys.
     */
    isSpecialKey(keyCode: number, event: Modifiers): boolean {
      if ((keyCode >= 33 && keyCode <= 40) || [8, 9, 13, 27].includes(keyCode)) return true;
      if (keyCode === 45 || keyCode === 46) return false;
      return (!!event.ctrlKey && keyCode !== 17) || (!!event.altKey && keyCode !== 18);
    },

    isNavigationKey(keyCode: number): boolean {
      return (keyCode >= 33 && keyCode <= 40) || [9, 13, 27].includes(keyCode);
    },
  },
  $fields: {} as DomEventFields,
  $constructor: function (event: object): void {
    const source = event as SourceEvent;
    // Copy the properties one by one: a loop over their names takes ten times as long, and this code runs for every
    // event.
    this.target = source.target;
    this.clientX = source.clientX;
    this.clientY = source.clientY;
    this.altKey = source.altKey;
    this.ctrlKey = source.ctrlKey;
    this.shiftKey = source.shiftKey;
    this.pageX = source.pageX;
    this.pageY = source.pageY;
    this.relatedTarget = source.relatedTarget;
    this.button = source.button;
    this.direction = source.direction;
    this.distance = source.distance;
    this.duration = source.duration;
    this.startX = source.startX;
    this.startY = source.startY;
    this.endX = source.endX;
    this.endY = source.endY;
    this.detail = source.detail;
    this.wheelDelta = source.wheelDelta;
    this.wheelDeltaX = source.wheelDeltaX;
    this.wheelDeltaY = source.wheelDeltaY;
    this.screenX = source.screenX;
    this.screenY = source.screenY;
    this.touches = source.touches;
    this.changedTouches = source.changedTouches;
    this.targetTouches = source.targetTouches;
    this.isPrimary = source.isPrimary;
    const type = source.type.toLowerCase();
    this.type = types[type] ?? type;

    this.keyCode = 0;
    this.charCode = 0;
    this.isSpecialKey = false;
    if (source.$DomEvent) {
      this.keyCode = source.keyCode;
      this.charCode = source.charCode;
      this.isSpecialKey = source.isSpecialKey;
    } else if (type === 'keydown' || type === 'keyup' || type === 'keypress') {
      const isCharacter = type === 'keypress';
      this.charCode = isCharacter ? source.keyCode || source.charCode : 0;
      this.keyCode = isCharacter ? toKeyCode(this.charCode) : source.keyCode;
      this.isSpecialKey = vanto.DomEvent.isSpecialKey(this.keyCode, source);
    }
    this.hasPreventDefault = false;
    this.hasStopPropagation = false;
    this.delegateTarget = null;
    this._wrapperNumber = 0;
    this._source = source;
  },
  $destructor: function (): void {
    if (!this._source) return;
    this._source = null;
    this.target = null as never;
    this.delegateTarget = null;
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    preventDefault(stopPropagation?: boolean): void {
      this.hasPreventDefault = true;
      this._source?.preventDefault?.();
      if (stopPropagation === true) this.stopPropagation();
    },

    stopPropagation(): void {
      this.hasStopPropagation = true;
      this._source?.stopPropagation?.();
    },

    setTarget(target: HTMLElement): void {
      this.target = target;
    },

    /** Disposes of the event, unless other code that got it from `getWrapper` still uses it. */
    disposeWrapper(): void {
      if (this._wrapperNumber === 0) this.$dispose();
      else this._wrapperNumber--;
    },
  },
});
