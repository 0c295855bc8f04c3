type Options = Record<string, unknown>;
type Position = { clientX: number; clientY: number; pageX?: number; pageY?: number };

const pointerEvents =
  'click dblclick mouseover mouseout mousedown mouseup mousemove touchstart touchend touchmove dommousescroll ' +
  'mousewheel MSPointerDown MSPointerMove MSPointerUp';

const modifiers = { ctrlKey: false, altKey: false, shiftKey: false, metaKey: false };

/** Returns the defaults, overridden by the options that have the same name and the same type. */
function mergeWithDefaults<T extends object>(options: Options, defaults: T): T {
  const entries = Object.entries(defaults).map(([name, value]) => [
    name,
    typeof options[name] === typeof value ? options[name] : value,
  ]);
  return Object.fromEntries(entries);
}

/** Sets event properties that can't be passed to the event's constructor, such as `touches`. */
function defineEventProperties<E extends Event>(event: E, members: object): E {
  for (const [name, value] of Object.entries(members)) Object.defineProperty(event, name, { value });
  return event;
}

function getView(options: Options): Window {
  const view = options.view as Window | null | undefined;
  return view && view.window === view ? view : Vanto.$window;
}

function createTouchList(touches: unknown): object | undefined {
  if (!Array.isArray(touches)) return undefined;
  const touchList: Position[] = [...touches];
  for (const touch of touchList) {
    touch.pageX ??= touch.clientX;
    touch.pageY ??= touch.clientY;
  }
  return Object.assign(touchList, { item: (index: number) => touchList[index], identifiedTouch: () => touchList[0] });
}

function createPointerEvent(name: string, options: Options): Event {
  const { isPrimary, ...values } = mergeWithDefaults(options, {
    bubbles: true,
    cancelable: name !== 'mousemove',
    detail: 1,
    screenX: 0,
    screenY: 0,
    clientX: 0,
    clientY: 0,
    ...modifiers,
    button: 0,
    isPrimary: true,
  });
  const relatedTarget = options.relatedTarget instanceof EventTarget ? options.relatedTarget : null;
  return defineEventProperties(new MouseEvent(name, { view: getView(options), relatedTarget, ...values }), {
    isPrimary,
    pageX: values.clientX,
    pageY: values.clientY,
    touches: createTouchList(options.touches),
    changedTouches: createTouchList(options.changedTouches),
  });
}

function createKeyEvent(name: string, options: Options): Event {
  const { keyCode, charCode, ...values } = mergeWithDefaults(options, {
    bubbles: true,
    cancelable: true,
    ...modifiers,
    keyCode: 0,
    charCode: 0,
  });
  return defineEventProperties(new KeyboardEvent(name, { view: getView(options), ...values }), { keyCode, charCode });
}

function createFormEvent(name: string): Event {
  return new Event(name, { bubbles: name === 'change' });
}

/** The kinds of events: their names, the function that creates them, and the operation named in error messages. */
const families = [
  { names: pointerEvents.split(' '), make: createPointerEvent, operation: 'simulateEvent' },
  { names: ['keydown', 'keyup', 'keypress'], make: createKeyEvent, operation: 'simulateKeyEvent' },
  { names: ['focus', 'blur', 'change'], make: createFormEvent, operation: 'simulateHtmlEvent' },
];

/** Fires events at elements as if the user had caused them. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.FireDomEvent',
  $singleton: true,
  $dependencies: ['vanto.core.Browser'],
  $prototype: {
    fireEvent(name: string, element: EventTarget, options?: Options | null): void {
      const family = families.find(({ names }) => names.includes(name));
      if (!family) this.$logError(`simulate(): Event '${name}' can't be simulated.`);
      else if (!element) this.$logError(`${family.operation}(): Invalid target.`);
      else element.dispatchEvent(family.make(name, options ?? {}));
    },

    /** Fires the key events that keyboard navigation uses in the current browser. */
    fireKeydownEventAdaptedForKeyNav(element: EventTarget, options?: Options): void {
      this.fireEvent('keydown', element, options);
      if (!vanto.core.Browser.isSafari) this.fireEvent('keypress', element, options);
    },
  },
});
