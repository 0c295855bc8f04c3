import type { AnyFunction, EventMap, InterfaceMemberRecord, JsObject, ListenerMap } from '#types/definitions';

type Members = Record<string, InterfaceMemberRecord>;

interface InterfaceRecord {
  $classpath: string;
  $extends?: string;
  $events: EventMap;
  /**
   * The members by name. A definition can use short forms, such as the string "Function". They are replaced by full
   * records when the interface is loaded.
   */
  $interface?: Record<string, unknown>;
  $noargConstructor?: AnyFunction;
}

type WrappedObject = JsObject & { __$interfaces?: Record<string, Wrapper> | null };

interface Wrapper {
  $classpath: string;
  $interfaces: Record<string, WrapperClass>;
  $events: EventMap;
  $destructor(): void;
  [member: string]: unknown;
}

interface WrapperClass {
  (this: Wrapper, object: WrappedObject): void;
  prototype: Wrapper;
  interfaceDefinition: InterfaceRecord;
  superInterface: WrapperClass | null;
}

/** The prototype of a class that is being built. */
type ClassPrototype = Record<string, unknown> &
  Pick<Wrapper, '$classpath' | '$events'> &
  Partial<Pick<Wrapper, '$interfaces'>>;

/**
 * The members of every wrapper (an object that exposes only the members of an interface). The listener methods do
 * nothing here. Interfaces with events replace them.
 */
const baseMembers = {
  $interface(): void {},
  $destructor(): void {},
  $addListeners(): void {},
  $on(): void {},
  $onOnce(): void {},
  $removeListeners(): void {},
  $unregisterListeners(): void {},
  toString(this: Wrapper): string {
    return `[${this.$classpath}]`;
  },
};

const removingOperations = ['$removeListeners', '$unregisterListeners'] as const;
const listenerOperations = ['$addListeners', '$on', '$onOnce', ...removingOperations] as const;

/** The number of the next interface, used in the name of a private member of its wrappers, such as `__iid5`. */
let nextInterfaceNumber = 0;

/** Converts the definition of an interface member to a full record. Returns null if the definition is invalid. */
function normalizeInterfaceMember(value: unknown): InterfaceMemberRecord | null {
  if (typeof value === 'function') return { $type: 'Function' };
  if (Array.isArray(value)) return { $type: 'Object' };
  const { $signature, ...record } = (
    typeof value === 'string' ? { $type: value } : { ...Object(value) }
  ) as InterfaceMemberRecord;
  if (!['Function', 'Object', 'Interface'].includes(record.$type)) return null;
  const beanName = `vanto.core.CfgBeans.ItfMember${record.$type}Cfg`;
  // Skip this check for the first interfaces, because they are loaded before the validator.
  const memberBean = vanto.core.JsonValidator?.getBean(beanName);
  return !memberBean || vanto.core.JsonValidator.check(record, beanName) ? record : null;
}

function createWrapperClass(definition: InterfaceRecord, members: Members, parent: WrapperClass | null): WrapperClass {
  const interfacePath = definition.$classpath;
  const key = `__iid${nextInterfaceNumber++}`;
  const wrappedObjects: Record<string, WrappedObject> = Object.create(null);
  const prototype: Wrapper = Object.create(parent ? parent.prototype : baseMembers);
  const valueNames = Object.keys(members).filter((name) => members[name].$type !== 'Function');

  /** Returns the wrapped object. If it has been disposed of, logs an error, except for calls that remove listeners. */
  const getWrappedObject = (wrapper: Wrapper, member: string): WrappedObject | undefined => {
    const object = wrappedObjects[wrapper[key] as string];
    if (!object && !(removingOperations as readonly string[]).includes(member)) {
      vanto.core.Interfaces.$logError(vanto.core.Interfaces.DISPOSED_OBJECT, [interfacePath, member]);
    }
    return object;
  };

  const wrapperClass = function (this: Wrapper, object: WrappedObject): void {
    parent?.call(this, object);
    const id = vanto.core.Interfaces.generateKey(wrappedObjects);
    wrappedObjects[id] = object;
    this[key] = id;
    for (const name of valueNames) {
      const value = (object as unknown as Record<string, unknown>)[name];
      const { $type, $classpath } = members[name];
      this[name] = $type === 'Object' ? value : value ? (value as JsObject).$interface($classpath as never) : null;
    }
  } as WrapperClass;

  prototype.$classpath = interfacePath;
  prototype.constructor = wrapperClass;
  prototype.$interfaces = { ...parent?.prototype.$interfaces, [interfacePath]: wrapperClass };
  prototype.$destructor = function (): void {
    // If the wrapper has no key of its own, `linkItfWrappers` has linked it to another wrapper. Don't dispose of the
    // other wrapper, because it is still in use.
    if (!Object.hasOwn(this, key)) return;
    for (const name of valueNames) this[name] = null;
    delete wrappedObjects[this[key] as string];
    this[key] = null;
    Object.getPrototypeOf(prototype).$destructor.call(this);
  };
  if (!parent) {
    prototype.$interface = function (this: Wrapper, requestedInterface: string | WrapperClass): unknown {
      const object = getWrappedObject(this, '$interface');
      return object ? vanto.core.Interfaces.getInterface(object, requestedInterface, this) : null;
    };
  }
  for (const name of Object.keys(members)) {
    const { $type, $callbackParam = null } = members[name];
    if ($type !== 'Function') continue;
    prototype[name] = function (this: Wrapper, ...args: unknown[]): unknown {
      return getWrappedObject(this, name)?.$call(interfacePath, name, args, $callbackParam);
    };
  }
  prototype.$events = {};
  const inheritsEvents = Vanto.__mergeEvents(prototype.$events, parent?.prototype.$events, interfacePath);
  if (Vanto.__mergeEvents(prototype.$events, definition.$events, interfacePath) && !inheritsEvents) {
    for (const name of listenerOperations) {
      prototype[name] = function (this: Wrapper, listeners: ListenerMap): void {
        getWrappedObject(this, name)?.[name](listeners, this);
      };
    }
  }

  definition.$noargConstructor = function () {};
  definition.$noargConstructor.prototype = prototype;
  return Object.assign(wrapperClass, { prototype, interfaceDefinition: definition, superInterface: parent });
}

/** Creates wrappers: objects that expose only those members of another object that an interface declares. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.Interfaces',
  $singleton: true,
  $statics: {
    INVALID_INTERFACE_MEMBER:
      "The '%1' interface has a '%2' member, which does not respect the constraints on interface member names. This member will be ignored.",
    INVALID_INTERFACE_MEMBER_DEF:
      "Invalid definition for the '%2' member on the '%1' interface. This member will be ignored.",
    BASE_INTERFACE_UNDEFINED: 'Super interface for %1 is undefined (%2)',
    WRONG_BASE_INTERFACE:
      'Super interface for %1 is not properly defined: base interfaces (%2) must be defined through Vanto.interfaceDefinition.',
    METHOD_NOT_IMPLEMENTED: "Class '%1' has no implementation of method '%2', required by interface '%3'.",
    WRONG_INTERFACE:
      "Interface '%1' declared in the $implements section of class '%2' was not properly defined through Vanto.interfaceDefinition.",
    DISPOSED_OBJECT: "'%2' of interface '%1' was called after its object was disposed.",
  },
  $prototype: {
    loadInterface(definition: InterfaceRecord): void {
      const { $classpath: classpath, $extends: parentPath } = definition;
      const parent = parentPath ? (Vanto.getClassRef(parentPath as string) as WrapperClass | undefined) : null;
      if (parentPath && !parent?.interfaceDefinition) {
        this.$logError(parent ? this.WRONG_BASE_INTERFACE : this.BASE_INTERFACE_UNDEFINED, [classpath, parentPath]);
        vanto.core.ClassMgr.notifyClassLoadError(classpath);
        return;
      }
      const wrapperClass = createWrapperClass(definition, this._normalizeInterfaceMembers(definition), parent ?? null);
      const dot = classpath.lastIndexOf('.');
      const namespace = Vanto.nspace(classpath.slice(0, Math.max(dot, 0))) as Record<string, unknown>;
      namespace[classpath.slice(dot + 1)] = wrapperClass;
      Vanto.$classes.push(wrapperClass);
      vanto.core.ClassMgr.notifyClassLoad(classpath);
    },

    /** Replaces short forms of members in the definition with full records, and removes invalid members. */
    _normalizeInterfaceMembers(definition: InterfaceRecord): Members {
      const members: Members = {};
      for (const [name, value] of Object.entries(definition.$interface ?? {})) {
        const record = normalizeInterfaceMember(value);
        let message = '';
        if (!Vanto.checkJsVarName(name) || Object.hasOwn(baseMembers, name)) message = this.INVALID_INTERFACE_MEMBER;
        else if (!record) message = this.INVALID_INTERFACE_MEMBER_DEF;
        if (message) this.$logError(message, [definition.$classpath, name]);
        else members[name] = record as InterfaceMemberRecord;
      }
      definition.$interface = members;
      return members;
    },

    /**
     * Adds an interface to the prototype of a class that is being built. Returns false if the interface is invalid or
     * the class lacks one of its methods.
     */
    applyInterface(path: string, table: ClassPrototype): boolean {
      if (table.$interfaces?.[path]) return true;
      const wrapperClass = Vanto.getClassRef(path) as WrapperClass | undefined;
      if (!wrapperClass?.interfaceDefinition) {
        this.$logError(this.WRONG_INTERFACE, [path, table.$classpath]);
        return false;
      }
      const { interfaceDefinition: definition, superInterface: parent } = wrapperClass;
      if (parent && !this.applyInterface(parent.interfaceDefinition.$classpath, table)) return false;
      if (!Object.hasOwn(table, '$interfaces')) table.$interfaces = { ...table.$interfaces };
      (table.$interfaces as Record<string, WrapperClass>)[path] = wrapperClass;
      Vanto.__mergeEvents(table.$events, definition.$events, table.$classpath);
      for (const [name, { $type }] of Object.entries(definition.$interface as Members)) {
        if ($type !== 'Function' || typeof table[name] === 'function') continue;
        this.$logError(this.METHOD_NOT_IMPLEMENTED, [table.$classpath, name, path]);
        return false;
      }
      return true;
    },

    /**
     * Returns the object's wrapper for an interface, and creates it at the first call. If the call comes from another
     * wrapper (`requestingWrapper`), that wrapper's interface must be the requested interface or extend it.
     */
    getInterface(
      object: WrappedObject,
      requestedInterface: string | WrapperClass,
      requestingWrapper?: Wrapper,
    ): Wrapper | null {
      const path =
        typeof requestedInterface === 'string' ? requestedInterface : requestedInterface.interfaceDefinition.$classpath;
      if (requestingWrapper && !requestingWrapper.$interfaces[path]) {
        this.$logError(this.INTERFACE_NOT_SUPPORTED, [path, requestingWrapper.$classpath]);
        return null;
      }
      const existingWrapper = object.__$interfaces?.[path];
      if (existingWrapper) return existingWrapper;
      if (!object.$interfaces[path]) {
        this.$logError(this.INTERFACE_NOT_SUPPORTED, [path, object.$classpath]);
        return null;
      }
      const wrapperClass = typeof requestedInterface === 'string' ? Vanto.getClassRef(path) : requestedInterface;
      if (!wrapperClass) return null;
      const wrapper = new (wrapperClass as unknown as new (object: WrappedObject) => Wrapper)(object);
      object.__$interfaces ??= {};
      object.__$interfaces[path] = wrapper;
      return wrapper;
    },

    disposeInterfaces(object: WrappedObject): void {
      for (const wrapper of Object.values(object.__$interfaces ?? {})) wrapper.$destructor();
      object.__$interfaces = null;
    },

    /** Returns a random key that the map doesn't contain yet. */
    generateKey(map: object): string {
      let key = String(Math.floor(Math.random() * 10_000_000));
      while (key in map) key += 'x';
      return key;
    },

    /**
     * Makes `old` behave like `replacement`, which becomes its prototype. This also applies to wrappers that were
     * linked to `old` before.
     */
    linkItfWrappers(old: object, replacement: object): void {
      (old as Wrapper).$destructor();
      for (const name of Object.keys(old)) delete (old as Record<string, unknown>)[name];
      Object.setPrototypeOf(old, replacement);
    },
  },
});
