import type { AnyFunction, EventMap, InterfaceMemberRecord, JsObject, ListenerMap } from '#types/definitions';

type Members = Record<string, InterfaceMemberRecord>;

interface InterfaceRecord {
  $classpath: string;
  $extends?: string;
  $events: EventMap;
  /** Any accepted form of a member until the interface is loaded, full records afterwards. */
  $interface?: Record<string, unknown>;
  $noargConstructor?: AnyFunction;
}

type Wrapped = JsObject & { __$interfaces?: Record<string, Wrapper> | null };

interface Wrapper {
  $classpath: string;
  $interfaces: Record<string, WrapperClass>;
  $events: EventMap;
  $destructor(): void;
  [member: string]: unknown;
}

interface WrapperClass {
  (this: Wrapper, object: Wrapped): void;
  prototype: Wrapper;
  interfaceDefinition: InterfaceRecord;
  superInterface: WrapperClass | null;
}

/** The member table of a class being built. */
type MemberTable = Record<string, unknown> &
  Pick<Wrapper, '$classpath' | '$events'> &
  Partial<Pick<Wrapper, '$interfaces'>>;

/** What every wrapper has; one whose interface declares no event takes listeners and never calls them. */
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

/** Number of the next interface; its wrappers keep their key in a member named after it. */
let serialNumber = 0;

/** The full record of a member; null when it is written in none of the accepted forms. */
function normalizeMember(value: unknown): InterfaceMemberRecord | null {
  if (typeof value === 'function') return { $type: 'Function' };
  if (Array.isArray(value)) return { $type: 'Object' };
  const { $signature, ...record } = (
    typeof value === 'string' ? { $type: value } : { ...Object(value) }
  ) as InterfaceMemberRecord;
  if (!['Function', 'Object', 'Interface'].includes(record.$type)) return null;
  const beanName = `vanto.core.CfgBeans.ItfMember${record.$type}Cfg`;
  // The first interfaces are loaded before the validator
  const checked = vanto.core.JsonValidator?.getBean(beanName);
  return !checked || vanto.core.JsonValidator.check(record, beanName) ? record : null;
}

function makeWrapperClass(definition: InterfaceRecord, members: Members, parent: WrapperClass | null): WrapperClass {
  const path = definition.$classpath;
  const key = `__iid${serialNumber++}`;
  const objects: Record<string, Wrapped> = Object.create(null);
  const table: Wrapper = Object.create(parent ? parent.prototype : baseMembers);
  const values = Object.keys(members).filter((name) => members[name].$type !== 'Function');

  /** The wrapped object; once it is disposed, only the removal of listeners is still in order. */
  const find = (wrapper: Wrapper, member: string): Wrapped | undefined => {
    const object = objects[wrapper[key] as string];
    if (!object && !(removingOperations as readonly string[]).includes(member)) {
      vanto.core.Interfaces.$logError(vanto.core.Interfaces.DISPOSED_OBJECT, [path, member]);
    }
    return object;
  };

  const wrapperClass = function (this: Wrapper, object: Wrapped): void {
    parent?.call(this, object);
    const id = vanto.core.Interfaces.generateKey(objects);
    objects[id] = object;
    this[key] = id;
    for (const name of values) {
      const value = (object as unknown as Record<string, unknown>)[name];
      const { $type, $classpath } = members[name];
      this[name] = $type === 'Object' ? value : value ? (value as JsObject).$interface($classpath as never) : null;
    }
  } as WrapperClass;

  table.$classpath = path;
  table.constructor = wrapperClass;
  table.$interfaces = { ...parent?.prototype.$interfaces, [path]: wrapperClass };
  table.$destructor = function (): void {
    // Linked to another wrapper, which lives on
    if (!Object.hasOwn(this, key)) return;
    for (const name of values) this[name] = null;
    delete objects[this[key] as string];
    this[key] = null;
    Object.getPrototypeOf(table).$destructor.call(this);
  };
  if (!parent) {
    table.$interface = function (this: Wrapper, asked: string | WrapperClass): unknown {
      const object = find(this, '$interface');
      return object ? vanto.core.Interfaces.getInterface(object, asked, this) : null;
    };
  }
  for (const name of Object.keys(members)) {
    const { $type, $callbackParam = null } = members[name];
    if ($type !== 'Function') continue;
    table[name] = function (this: Wrapper, ...args: unknown[]): unknown {
      return find(this, name)?.$call(path, name, args, $callbackParam);
    };
  }
  table.$events = {};
  const inheritsEvents = Vanto.__mergeEvents(table.$events, parent?.prototype.$events, path);
  if (Vanto.__mergeEvents(table.$events, definition.$events, path) && !inheritsEvents) {
    for (const name of listenerOperations) {
      table[name] = function (this: Wrapper, listeners: ListenerMap): void {
        find(this, name)?.[name](listeners, this);
      };
    }
  }

  definition.$noargConstructor = function () {};
  definition.$noargConstructor.prototype = table;
  return Object.assign(wrapperClass, { prototype: table, interfaceDefinition: definition, superInterface: parent });
}

/** Builds the wrapper classes of interfaces and hands out the wrappers of objects. */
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
      const wrapperClass = makeWrapperClass(definition, this._normalizeMembers(definition), parent ?? null);
      const dot = classpath.lastIndexOf('.');
      const namespace = Vanto.nspace(classpath.slice(0, Math.max(dot, 0))) as Record<string, unknown>;
      namespace[classpath.slice(dot + 1)] = wrapperClass;
      Vanto.$classes.push(wrapperClass);
      vanto.core.ClassMgr.notifyClassLoad(classpath);
    },

    /** Puts the full records of the usable members into the definition, and drops the others. */
    _normalizeMembers(definition: InterfaceRecord): Members {
      const members: Members = {};
      for (const [name, value] of Object.entries(definition.$interface ?? {})) {
        const record = normalizeMember(value);
        let message = '';
        if (!Vanto.checkJsVarName(name) || Object.hasOwn(baseMembers, name)) message = this.INVALID_INTERFACE_MEMBER;
        else if (!record) message = this.INVALID_INTERFACE_MEMBER_DEF;
        if (message) this.$logError(message, [definition.$classpath, name]);
        else members[name] = record as InterfaceMemberRecord;
      }
      definition.$interface = members;
      return members;
    },

    /** Adds an interface to the member table of a class being built; false when the class lacks a method of it. */
    applyInterface(path: string, table: MemberTable): boolean {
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

    /** The object's one wrapper for an interface; a wrapper may ask only for its own interface and its ancestors. */
    getInterface(object: Wrapped, asked: string | WrapperClass, asking?: Wrapper): Wrapper | null {
      const path = typeof asked === 'string' ? asked : asked.interfaceDefinition.$classpath;
      if (asking && !asking.$interfaces[path]) {
        this.$logError(this.INTERFACE_NOT_SUPPORTED, [path, asking.$classpath]);
        return null;
      }
      const present = object.__$interfaces?.[path];
      if (present) return present;
      if (!object.$interfaces[path]) {
        this.$logError(this.INTERFACE_NOT_SUPPORTED, [path, object.$classpath]);
        return null;
      }
      const wrapperClass = typeof asked === 'string' ? Vanto.getClassRef(path) : asked;
      if (!wrapperClass) return null;
      const wrapper = new (wrapperClass as unknown as new (object: Wrapped) => Wrapper)(object);
      object.__$interfaces ??= {};
      object.__$interfaces[path] = wrapper;
      return wrapper;
    },

    disposeInterfaces(object: Wrapped): void {
      for (const wrapper of Object.values(object.__$interfaces ?? {})) wrapper.$destructor();
      object.__$interfaces = null;
    },

    /** A random key that the map does not have. */
    generateKey(map: object): string {
      let key = String(Math.floor(Math.random() * 10_000_000));
      while (key in map) key += 'x';
      return key;
    },

    /** From now on the old wrapper, and those linked to it before, answer as the new one. */
    linkItfWrappers(old: object, replacement: object): void {
      (old as Wrapper).$destructor();
      for (const name of Object.keys(old)) delete (old as Record<string, unknown>)[name];
      Object.setPrototypeOf(old, replacement);
    },
  },
});
