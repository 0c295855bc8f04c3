/**
 * The types behind `Vanto.classDefinition` and the similar functions. A generated registry maps each class path to the
 * type of the class's definition. This registry provides the type checker with the exact `this` of each method, the
 * accessors of parent classes and the global namespaces.
 */

/**
 * Maps each class path to the type that its definition file exports. The entries are in types/generated/registry.d.ts.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the generated registry adds the members
export interface ClassRegistry {}

export type ClassPath = keyof ClassRegistry & string;

/**
 * Maps the file extension of each kind of template, such as ".tpl", to the class paths of that kind. The entries are
 * generated, too.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the generated registry adds the members
export interface PathsByKind {}
/** Maps each template that extends another one to the class path of its parent. The entries are generated, too. */
// biome-ignore lint/suspicious/noEmptyInterface: the generated registry adds the members
export interface TemplateParents {}

export type TemplatePath = PathsByKind['.tpl'];
export type LibraryPath = PathsByKind['.tml'];
export type SheetPath = PathsByKind['.tpl.css'];
export type SheetLibraryPath = PathsByKind['.cml'];

// biome-ignore lint/suspicious/noExplicitAny: each callback has its own parameters
export type AnyFunction = (...args: any[]) => unknown;

/** The result of a definition call, for the type checker only. At run time, the call returns undefined. */
export interface ClassSpec<I, A extends unknown[] = [], S = unknown, One extends boolean = false> {
  readonly __instance: I;
  readonly __args: A;
  readonly __statics: S;
  readonly __singleton: One;
}

/**
 * The definition of a bean package, which describes the structure of records. It isn't a global variable: only the
 * validator uses it, by its class path.
 */
export interface BeanPackageSpec<P extends string, B> {
  readonly __package: P;
  readonly __beans: B;
}

/** The type of the objects of a class, singleton or interface. */
export type InstanceOf<P extends string> = P extends 'vanto.core.JsObject'
  ? JsObject
  : P extends keyof ClassRegistry
    ? ClassRegistry[P] extends { readonly __instance: infer I }
      ? I
      : unknown
    : unknown;

type ArgsOf<P extends string> = P extends 'vanto.core.JsObject'
  ? []
  : P extends keyof ClassRegistry
    ? ClassRegistry[P] extends { readonly __args: infer A extends unknown[] }
      ? A
      : unknown[]
    : unknown[];

/**
 * The type of the global name of a class, such as `vanto.utils.Json`: the instance of a singleton, or otherwise the
 * class.
 */
export type RefOf<P extends ClassPath> =
  ClassRegistry[P] extends ClassSpec<infer I, infer A, infer S, infer One>
    ? One extends true
      ? I & { classDefinition: DefinitionRecord }
      : ClassRef<I, A, S>
    : unknown;

export type ClassRef<I = JsObject, A extends unknown[] = unknown[], S = unknown> = (new (
  ...args: A
) => I) & {
  prototype: I;
  classDefinition: DefinitionRecord;
  superclass: object;
} & S;

type ClassName<P extends string> = P extends `${string}.${infer R}` ? ClassName<R> : P;

export type Merge<Parent, Own> = Omit<Parent, keyof Own> & Own;

type ParentAccess<E extends string> = InstanceOf<E> & {
  constructor: (this: unknown, ...args: ArgsOf<E>) => void;
  $destructor: (this: unknown) => void;
};

/**
 * The type of `this` in the methods of a class. It has the members of the parent class, the class's own members and
 * statics, and the accessor of the parent class. If a field and a static have the same name, the type of the field
 * applies.
 */
export type Self<E extends string, S, M, F> = Merge<InstanceOf<E>, F & M & Omit<S, keyof F>> & {
  [K in `$${ClassName<E>}`]: ParentAccess<E>;
};

export type EventMap = Record<string, string | { description?: string; properties?: object }>;

/** A resource that a provider supplies, instead of a packaged file. */
export interface ResourceProviderSpec {
  provider: string;
  handler?: string;
  resources?: unknown;
  onLoad?: string | AnyFunction;
}

export type LoaderType = 'JS' | 'TPL' | 'TML' | 'CSS' | 'CML' | 'TXT' | 'RES';

interface Dependencies {
  $dependencies?: readonly ClassPath[];
  $resources?: Record<string, string | ResourceProviderSpec>;
  $texts?: Record<string, string>;
  $templates?: readonly TemplatePath[];
  $css?: readonly SheetPath[];
  $macrolibs?: readonly LibraryPath[];
  $csslibs?: readonly SheetLibraryPath[];
}

export interface Definition<P extends string, E extends string, S, M, F, A extends unknown[], One extends boolean>
  extends Dependencies {
  $classpath: P;
  $extends?: E;
  $extendsType?: LoaderType;
  $implements?: readonly ClassPath[];
  $singleton?: One;
  $events?: EventMap;
  $statics?: S;
  /**
   * The types of members that are only set by the constructor or a method, such as `{} as { url: string }`. Not used at
   * run time.
   */
  $fields?: F;
  $constructor?: (...args: A) => void;
  $destructor?: () => void;
  $prototype?: M | (() => M);
  $onload?: (classRef: never) => void;
  $onunload?: (classRef: never) => void;
}

/** The definition of any class, as the framework itself handles it. */
export interface DefinitionRecord {
  $classpath: string;
  $class?: string;
  $package?: string;
  $extends?: string;
  $extendsType?: string;
  $singleton?: boolean;
  $dependencies?: string[];
  $implements?: string[];
  $resources?: Record<string, string | ResourceProviderSpec>;
  $texts?: Record<string, string>;
  $templates?: string[];
  $css?: string[];
  $macrolibs?: string[];
  $csslibs?: string[];
  $statics?: Record<string, unknown>;
  $prototype?: Record<string, unknown> | (() => Record<string, unknown>);
  $events?: EventMap;
  $constructor?: AnyFunction;
  $destructor?: AnyFunction;
  $onload?: AnyFunction;
  $onunload?: AnyFunction;
  $noargConstructor?: AnyFunction;
}

export interface InterfaceMemberRecord<T = unknown> {
  $type: 'Function' | 'Object' | 'Interface';
  $callbackParam?: number;
  $classpath?: string;
  /** The type of the member for callers, such as `{} as (name: string) => void`. Not used at run time. */
  $signature?: T;
}

type InterfaceMember<T> = T extends AnyFunction
  ? T
  : T extends 'Function'
    ? AnyFunction
    : T extends { $signature: infer X }
      ? X
      : T extends { $type: 'Interface'; $classpath: infer C extends string }
        ? InstanceOf<C>
        : T extends { $type: 'Function' }
          ? AnyFunction
          : unknown;

export type InterfaceWrapper<I> = { -readonly [K in keyof I]: InterfaceMember<I[K]> };

export interface InterfaceBase {
  readonly $classpath: string;
  $interface<P extends ClassPath>(path: P): InstanceOf<P>;
  $addListeners(listeners: ListenerMap): void;
  $on(listeners: ListenerMap): void;
  $onOnce(listeners: ListenerMap): void;
  $removeListeners(listeners: ListenerMap): void;
  $unregisterListeners(scope?: object): void;
}

/** The names of the events that an interface declares itself. Inherited events are not included. */
export type EventOf<P extends ClassPath> = ClassRegistry[P] extends { readonly __events: infer V } ? keyof V : never;

/** For the `$fields` of a class: restricts the events that the class can raise to those of its interface. */
export interface RaisesEventsOf<P extends ClassPath> {
  $raiseEvent(event: EventOf<P> | { name: EventOf<P>; [field: string]: unknown }): void;
}

export interface InterfaceDefinition<P extends string, E extends string, I, V> {
  $classpath: P;
  $extends?: E;
  $events?: V;
  $interface?: I;
}

export interface ScriptDefinition<P extends string, S, M, F> extends Dependencies {
  $classpath: P;
  $statics?: S;
  /**
   * The types of members that come from the template or are set later, such as `{} as { data: TripList }`. Not used at
   * run time.
   */
  $fields?: F;
  $prototype?: M;
  $constructor?: () => void;
  $destructor?: () => void;
}

/**
 * The members that each template of the application has, with more precise types than in the framework. See
 * types/kormex.d.ts.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the application adds the members
export interface ApplicationMembers {}

interface FrameworkTemplate extends InstanceOf<'vanto.templates.Template'> {}
interface ApplicationTemplate extends Merge<FrameworkTemplate, ApplicationMembers> {}

/**
 * The members that a template has in addition to those of its own script. They come from its parent template, together
 * with an accessor of the parent's script. A template without a parent has the members of the application or the
 * framework.
 */
type Inherited<P extends string> = P extends keyof TemplateParents
  ? TemplateScope<TemplateParents[P]> & {
      [K in `$${ClassName<TemplateParents[P]>}Script`]: TemplateScope<TemplateParents[P]>;
    }
  : P extends `modules.${string}`
    ? ApplicationTemplate
    : FrameworkTemplate;

/**
 * The members that a template or macro library gets from the framework, from its script and from the scripts of its
 * parents.
 */
export type TemplateScope<P extends string> = `${P}Script` extends keyof ClassRegistry
  ? InstanceOf<`${P}Script`>
  : Inherited<P>;

export type ScriptSelf<P extends string, S, M, F> = Merge<
  Inherited<P extends `${infer Template}Script` ? Template : P>,
  F & M & S
>;

export interface Bean {
  $type?: string;
  $description?: string;
  $default?: unknown;
  $mandatory?: boolean;
  $sample?: unknown;
  $properties?: Record<string, Bean>;
  $contentType?: Bean;
  $contentTypes?: readonly Bean[];
  $keyType?: Bean;
  $restricted?: boolean;
  $enumValues?: readonly string[];
  $regExp?: RegExp;
  $minValue?: number;
  $maxValue?: number;
  $classpath?: string;
}

export interface BeanPackage<P extends string, B> {
  $package: P;
  $description?: string;
  $dependencies?: readonly string[];
  $namespaces?: Record<string, string>;
  $beans: B;
}

/**
 * A callback with its scope and arguments. The type `Callback` also allows a plain function or a
 * `vanto.utils.Callback`.
 */
export interface CallbackRecord {
  fn: AnyFunction | string;
  scope?: object | null;
  args?: unknown;
  resIndex?: number;
  apply?: boolean;
}
export interface CallbackObject {
  $Callback: unknown;
  call(result?: unknown): unknown;
}
export type Callback = CallbackRecord | CallbackObject | AnyFunction;

/**
 * Maps the names of events to callbacks. The name "*" stands for all events. `scope` is the default scope of the
 * callbacks.
 */
export interface ListenerMap {
  scope?: object;
  [event: string]: Callback | string | object | undefined;
}

export interface EventObject {
  name: string;
  src?: unknown;
  [field: string]: unknown;
}

/** The information that an interceptor gets at each step of an intercepted call. */
export interface InterceptorInfo {
  step: 'CallBegin' | 'CallEnd' | 'Callback';
  method: string;
  args: unknown[];
  cancelDefault?: boolean;
  returnValue: unknown;
  callback?: Callback | null;
  callbackResult?: unknown;
  exception?: unknown;
}

type LogParameters = readonly unknown[] | string | number | boolean | null;

export interface Logging {
  $logDebug(message: string, parameters?: LogParameters, object?: unknown): string;
  $logInfo(message: string, parameters?: LogParameters, object?: unknown): string;
  $logWarn(message: string, parameters?: LogParameters, object?: unknown): string;
  $logError(message: string, parameters?: LogParameters, exception?: unknown): string;
}

/** The members of the framework's root class, which every other class inherits. */
export interface JsObject extends Logging {
  readonly $classpath: string;
  readonly $class: string;
  readonly $package: string;
  readonly $events: EventMap;
  readonly $interfaces: Record<string, unknown>;
  readonly $resources?: Record<string, unknown>;
  readonly $css?: string[];
  readonly UNDECLARED_EVENT: string;
  readonly MISSING_SCOPE: string;
  readonly INTERFACE_NOT_SUPPORTED: string;
  readonly ASSERT_FAILURE: string;
  readonly CALLBACK_ERROR: string;
  $addListeners(listeners: ListenerMap, source?: object): void;
  $on(listeners: ListenerMap, source?: object): void;
  $onOnce(listeners: ListenerMap, source?: object): void;
  $removeListeners(listeners: ListenerMap, source?: object): void;
  $unregisterListeners(scope?: object | null, source?: object): void;
  $raiseEvent(event: string | { name: string; [field: string]: unknown }): void;
  $callback(callback: Callback | null | undefined, result?: unknown, message?: string): unknown;
  $normCallback(callback: Callback | string): CallbackRecord & { fn: AnyFunction };
  $addInterceptor(interfacePath: string, interceptor: Callback | object): void;
  $removeInterceptors(interfacePath: string, scope?: object | null, fn?: AnyFunction | string): void;
  $call(interfacePath: string, member: string, args: ArrayLike<unknown>, callbackPosition?: number | null): unknown;
  $interface<P extends ClassPath>(path: P): InstanceOf<P>;
  $assert(id: number | string, condition: unknown): boolean;
  $destructor(): void;
  $dispose(): void;
  $logTimestamp(...args: unknown[]): void;
  $startMeasure(...args: unknown[]): void;
  $stopMeasure(...args: unknown[]): void;
  $alert(): void;
  toString(): string;
}

/**
 * The parameter of `Vanto.load`: what to load, in a list for each kind of file, and the callbacks for success and
 * failure.
 */
export interface LoadDescription {
  classes?: readonly string[];
  templates?: readonly string[];
  resources?: readonly string[];
  css?: readonly string[];
  tml?: readonly string[];
  txt?: readonly string[];
  cml?: readonly string[];
  oncomplete?: Callback;
  onerror?: Callback | (CallbackRecord & { override?: boolean });
}
