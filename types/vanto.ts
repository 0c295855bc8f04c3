/*
 * Describes the framework's global object to the type checker, and nothing here exists at run
 * time. The definition methods infer types from the object they are given and carry them in the
 * `ClassSpec` or `BeanPackageSpec` they return. The lookup methods work from the other end: they
 * turn a known class path into the type of its class or instance.
 */
import type { messages } from '../src/vanto/global/messages';
import type {
  AnyFunction,
  BeanPackage,
  BeanPackageSpec,
  Callback,
  ClassPath,
  ClassSpec,
  Definition,
  DefinitionRecord,
  EventMap,
  InstanceOf,
  InterfaceBase,
  InterfaceDefinition,
  InterfaceWrapper,
  LoadDescription,
  Logging,
  Merge,
  RefOf,
  ScriptDefinition,
  ScriptSelf,
  Self,
} from './definitions';

/**
 * Derived from the value `messages`, so a message added there also becomes a member of the global
 * object.
 */
type Messages = Readonly<typeof messages>;

/** The global object of the framework. */
export interface VantoGlobal extends Logging, Messages {
  readonly $classpath: 'Vanto';
  readonly version: string;
  /** When the framework's first script ran, in milliseconds since 1970. */
  readonly startTime: number;
  /**
   * A declared global keeps its own type here, while any other name can be read but gives
   * `unknown`.
   */
  readonly $global: typeof globalThis & Record<string, unknown>;
  $frameworkWindow: (Window & typeof globalThis) | null;
  $window: Window & typeof globalThis;
  rootFolderPath: string;
  debug: boolean;
  memCheckMode: boolean;
  minSizeMode: boolean;
  enableProfiling: boolean;
  testMode?: boolean;
  domain: string | null;
  FRAMEWORK_PREFIX: string;
  FRAMEWORK_RESOURCES: string;
  $classDefinitions: Record<string, DefinitionRecord>;
  $classes: unknown[];
  __undisposedObjects: Record<string, object>;
  rootTemplates?: { $refresh(): void }[] | null;
  /** The context that was passed to `eval`, while the evaluated text runs. Null at other times. */
  evalContext: Record<string, unknown> | null;

  /**
   * `const P` keeps the class path as a literal type instead of widening it to `string`.
   * `ThisType` makes `this` inside the definition's methods a `Self`, built from the parent E and
   * the inferred S, M and F. If no parent is inferred, E is `vanto.core.JsObject`.
   */
  classDefinition<
    const P extends string,
    S = unknown,
    M = unknown,
    F = unknown,
    A extends unknown[] = [],
    E extends ClassPath | 'vanto.core.JsObject' = 'vanto.core.JsObject',
    const One extends boolean = false,
  >(definition: Definition<P, E, S, M, F, A, One> & ThisType<Self<E, S, M, F>>): ClassSpec<Self<E, S, M, F>, A, S, One>;

  /**
   * If E is the empty string, the interface's members are merged with `InterfaceBase`, otherwise
   * with the instance type of the parent E. `__events` keeps the exact event map V in the result.
   */
  interfaceDefinition<
    const P extends string,
    const I = unknown,
    E extends ClassPath | '' = '',
    V extends EventMap = Record<never, never>,
  >(
    definition: InterfaceDefinition<P, E, I, V>,
  ): ClassSpec<Merge<E extends '' ? InterfaceBase : InstanceOf<E>, InterfaceWrapper<I>>> & { readonly __events: V };

  tplScriptDefinition<const P extends string, S = unknown, M = unknown, F = unknown>(
    definition: ScriptDefinition<P, S, M, F> & ThisType<ScriptSelf<P, S, M, F>>,
  ): ClassSpec<ScriptSelf<P, S, M, F>, [], S>;

  /**
   * Passes a fixed `true` where `classDefinition` passes the inferred `One`.
   */
  resourcesDefinition<const P extends string, R>(definition: {
    $classpath: P;
    $resources: R;
  }): ClassSpec<R & InstanceOf<'vanto.core.JsObject'>, [], unknown, true>;

  beanDefinitions<const P extends string, B>(definition: BeanPackage<P, B>): BeanPackageSpec<P, B>;

  loadClass(classpath: string): void;
  loadSyncProviders(className: string): void;
  dispose(classRef?: unknown): unknown;
  __mergeEvents(target: EventMap, source: EventMap | undefined, classpath: string): boolean;
  nspace(path: string, create?: boolean, base?: object): Record<string, unknown> | null;
  /**
   * The overload for known paths must come first, because a `ClassPath` also matches `string` and
   * would then give `unknown`. Even for a known path, the caller has to handle undefined.
   */
  getClassRef<P extends ClassPath>(classpath: P): RefOf<P> | undefined;
  getClassRef(classpath: string): unknown;
  cleanGetClassRefCache(classpath?: string): void;
  getClassInstance<P extends ClassPath>(classpath: P, argument?: unknown): InstanceOf<P>;
  getClassInstance(classpath: string, argument?: unknown): unknown;
  isJsReservedWord(word: string): boolean;
  checkJsVarName(name: string): boolean;
  copyObject(source: object | null | undefined, destination: object): void;
  load(description: LoadDescription): void;
  loadTemplate(configuration: object, callback?: Callback): void;
  disposeTemplate(element: Element | string): boolean | undefined;
  setRootDim(dimensions: object): void;
  onDomReady(callback: Callback): void;
  activateTestMode(): void;
  copyGlobals(window: Window): void;
  eval(text: string, logicalPath?: string, context?: Record<string, unknown>): unknown;
  empty: AnyFunction;
  returnTrue: () => true;
  returnFalse: () => false;
  returnNull: () => null;
}
