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

interface Fields extends CopiedFields {
  keyCode: number;
  charCode: number;
  isSpecialKey: boolean;
  hasPreventDefault: boolean;
  hasStopPropagation: boolean;
  /** The marked element whose callback is being called. */
  delegateTarget: HTMLElement | null;
  /** Holders of the event beside the first one. */
  _wrapperNumber: number;
  _source: Source | null;
}

/** A platform event, a normalised one, or a record with a type only. */
interface Source extends CopiedFields {
  /** The accessor of this class, which only normalised events have. */
  $DomEvent?: unknown;
  keyCode: number;
  charCode: number;
  isSpecialKey: boolean;
  preventDefault?(): void;
  stopPropagation?(): void;
}

/** The class's own type for its statics; an interface is resolved late, so that there is no circle. */
interface NormalisedEvent extends vanto.DomEvent {}

type Modifiers = { ctrlKey?: boolean; altKey?: boolean };

/** Types that are known under another name, lower-cased. */
const types: Record<string, string | undefined> = {
  focusin: 'focus',
  focusout: 'blur',
  dommousescroll: 'mousewheel',
  webkitanimationstart: 'animationstart',
  webkitanimationiteration: 'animationiteration',
  webkitanimationend: 'animationend',
  webkittransitionend: 'transitionend',
};

/** Character codes from, to, and what to add for the code of their key. */
const characterRanges = [
  [33, 37, 16],
  [42, 47, 64],
  [48, 57, 48],
  [97, 122, -32],
];

function toKeyCode(character: number): number {
  const range = characterRanges.find(([from, to]) => character >= from && character <= to);
  return range ? character + range[2] : character;
}

/** A platform event under one set of names, or an event that the framework itself makes. */
export default Vanto.classDefinition({
  $classpath: 'vanto.DomEvent',
  $statics: {
    ...keyCodes,

    /** The event itself, with one more holder, when it is normalised already. */
    getWrapper(event: object): NormalisedEvent {
      if (!(event as Source).$DomEvent) return new vanto.DomEvent(event);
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

    /** Whether the key does something other than to type a character. */
    isSpecialKey(keyCode: number, event: Modifiers): boolean {
      if ((keyCode >= 33 && keyCode <= 40) || [8, 9, 13, 27].includes(keyCode)) return true;
      if (keyCode === 45 || keyCode === 46) return false;
      return (!!event.ctrlKey && keyCode !== 17) || (!!event.altKey && keyCode !== 18);
    },

    isNavigationKey(keyCode: number): boolean {
      return (keyCode >= 33 && keyCode <= 40) || [9, 13, 27].includes(keyCode);
    },
  },
  $fields: {} as Fields,
  $constructor: function (event: object): void {
    const source = event as Source;
    // One by one: a loop over the names takes ten times as long, and every event passes here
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

    /** Gives up one hold; the last one disposes the event. */
    disposeWrapper(): void {
      if (this._wrapperNumber === 0) this.$dispose();
      else this._wrapperNumber--;
    },
  },
});
