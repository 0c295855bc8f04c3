type Options = Record<string, unknown>;
type Position = { clientX: number; clientY: number; pageX?: number; pageY?: number };

const pointerEvents =
  'click dblclick mouseover mouseout mousedown mouseup mousemove touchstart touchend touchmove dommousescroll ' +
  'mousewheel MSPointerDown MSPointerMove MSPointerUp';

const modifiers = { ctrlKey: false, altKey: false, shiftKey: false, metaKey: false };

/** The options of that name where their values are of the default's kind, the defaults elsewhere. */
function complete<T extends object>(options: Options, defaults: T): T {
  const entries = Object.entries(defaults).map(([name, value]) => [
    name,
    typeof options[name] === typeof value ? options[name] : value,
  ]);
  return Object.fromEntries(entries);
}

/** Gives the event members that its constructor does not take. */
function define<E extends Event>(event: E, members: object): E {
  for (const [name, value] of Object.entries(members)) Object.defineProperty(event, name, { value });
  return event;
}

function findView(options: Options): Window {
  const view = options.view as Window | null | undefined;
  return view && view.window === view ? view : Vanto.$window;
}

function makeTouchList(touches: unknown): object | undefined {
  if (!Array.isArray(touches)) return undefined;
  const list: Position[] = [...touches];
  for (const touch of list) {
    touch.pageX ??= touch.clientX;
    touch.pageY ??= touch.clientY;
  }
  return Object.assign(list, { item: (index: number) => list[index], identifiedTouch: () => list[0] });
}

function makePointerEvent(name: string, options: Options): Event {
  const { isPrimary, ...values } = complete(options, {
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
  return define(new MouseEvent(name, { view: findView(options), relatedTarget, ...values }), {
    isPrimary,
    pageX: values.clientX,
    pageY: values.clientY,
    touches: makeTouchList(options.touches),
    changedTouches: makeTouchList(options.changedTouches),
  });
}

function makeKeyEvent(name: string, options: Options): Event {
  const { keyCode, charCode, ...values } = complete(options, {
    bubbles: true,
    cancelable: true,
    ...modifiers,
    keyCode: 0,
    charCode: 0,
  });
  return define(new KeyboardEvent(name, { view: findView(options), ...values }), { keyCode, charCode });
}

function makeFormEvent(name: string): Event {
  return new Event(name, { bubbles: name === 'change' });
}

/** Each family of events: its names, how its events are made, and the operation that its messages name. */
const families = [
  { names: pointerEvents.split(' '), make: makePointerEvent, operation: 'simulateEvent' },
  { names: ['keydown', 'keyup', 'keypress'], make: makeKeyEvent, operation: 'simulateKeyEvent' },
  { names: ['focus', 'blur', 'change'], make: makeFormEvent, operation: 'simulateHtmlEvent' },
];

/** Fires events at elements as if a person had caused them. */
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

    /** Fires the key events that the platform's keyboard navigation waits for. */
    fireKeydownEventAdaptedForKeyNav(element: EventTarget, options?: Options): void {
      this.fireEvent('keydown', element, options);
      if (!vanto.core.Browser.isSafari) this.fireEvent('keypress', element, options);
    },
  },
});
