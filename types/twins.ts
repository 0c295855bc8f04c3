/**
 * The types for checking twins. A twin is the TypeScript version of a template, which build/twins generates for the
 * type checker. Nothing in this file exists at run time.
 */
import type { TemplateWidgetConfiguration } from '#vanto/html/TemplateWidgetConfiguration';
import type { ModifierName } from '#vanto/templates/Modifiers';
import type { SectionConfiguration } from '#vanto/templates/SectionConfiguration';
import type { TemplateParameter } from '#vanto/templates/TemplateParameter';
import type {
  AnyFunction,
  ApplicationMembers,
  Callback,
  ClassPath,
  ClassRegistry,
  InstanceOf,
  LibraryPath,
  Merge,
  PathsByKind,
  SheetLibraryPath,
  SheetPath,
  TemplatePath,
  TemplateScope,
} from './definitions';

/**
 * Maps the class path of each template to the type of everything that its macros can use. The entries are in the
 * generated TypeScript versions of the templates.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the twins add the members
export interface Twins {}

type SheetScope<P extends string> = `${P}Script` extends ClassPath
  ? TemplateScope<P>
  : InstanceOf<'vanto.templates.CSSTemplate'>;

/**
 * The members that a template, library or style sheet has if it doesn't extend another one, by file extension. A macro
 * library has no data, controller or texts.
 */
export interface Bases<P extends string> {
  '.tpl': TemplateScope<P>;
  '.tml': Omit<TemplateScope<P>, 'data' | 'moduleCtrl' | 'moduleRes'>;
  '.tpl.css': SheetScope<P>;
  '.cml': SheetScope<P>;
}

interface HeaderPaths<Kind extends keyof PathsByKind> {
  $extends?: PathsByKind[Kind] | (Kind extends '.cml' ? SheetPath : never);
  $dependencies?: ClassPath[];
  $templates?: TemplatePath[];
  $css?: SheetPath[];
  $macrolibs?: Record<string, LibraryPath>;
  $csslibs?: Record<string, SheetLibraryPath>;
  $wlibs?: Record<string, ClassPath>;
}

export type Header<Kind extends keyof PathsByKind> = Merge<Partial<TemplateParameter>, HeaderPaths<Kind>>;

/** The type of a resource that a template declares in `$res`, by its class path. */
export type Resource<P> = P extends ClassPath
  ? InstanceOf<P>
  : P extends 'modules.KoRM ME.Res'
    ? ApplicationMembers['moduleRes']['res']
    : unknown;

type HasIndexSignature<T> = string extends keyof T ? true : false;

/**
 * Whether a template variable outside the macros may have this name and value. A member of the framework can't be
 * overwritten. If the script or the parent declares a member of that name, the value must have the declared type,
 * including any index signature.
 */
export type Fits<Members, Name, Value> = Name extends keyof InstanceOf<'vanto.templates.Template'>
  ? false
  : Name extends keyof Members
    ? [Value, HasIndexSignature<Members[Name]>] extends [Members[Name], HasIndexSignature<Value> | false]
      ? true
      : false
    : true;

/** The values that result in readable text when they are written into the page. */
type Writable = string | number | boolean | null | undefined;

interface ExactModifiers {
  eat(value: unknown): string;
  dateformat(value: Date, pattern: string): string;
  timeformat(value: Date, pattern: string): string;
  default<T, Other>(value: T, other: Other, modifier?: ModifierName): NonNullable<T> | Other;
  empty<T, Other>(value: T, other: Other, modifier?: ModifierName): NonNullable<T> | Other;
}

type Modifiers = {
  [Name in ModifierName]: Name extends keyof ExactModifiers
    ? ExactModifiers[Name]
    : (value: Writable, ...options: unknown[]) => string;
};

/** The names of an object's methods. If the type of the object is unknown, any name is accepted. */
type MethodName<Scope> = [keyof Scope] extends [never]
  ? string
  : { [Name in keyof Scope]-?: Scope[Name] extends AnyFunction ? Name : never }[keyof Scope];

type TwinOf<P> = P extends keyof Twins ? Twins[P] : never;

interface InnerTemplate<Twin> {
  data?: Twin extends { data: infer Data } ? Data : never;
  args?: Twin extends { macro_main(...args: infer Arguments): void } ? Arguments : string[];
}

interface Entry<Key, Value> {
  key: Key;
  value: Value;
}

interface View<Value> extends Omit<vanto.templates.View, 'items'> {
  items: (Omit<vanto.templates.View['items'][number], 'value'> & { value: Value })[];
}

type ItemOf<Items> =
  Items extends View<infer Value> ? Value : Items extends ArrayLike<infer Value> ? Value : Items[keyof Items];

export declare const check: {
  holds<_Condition extends true>(): void;
  make<T>(): T;
  read<T>(value: T): void;
  /**
   * Called with the first value of a template variable. If this is a string such as "a", the variable accepts any other
   * string, too.
   */
  variable<T>(value: T): T;
  tuple<T extends unknown[] | []>(items: T): T;
  write(value: Writable): void;
  modifiers: Modifiers;

  walkList<const Items extends ArrayLike<unknown>>(items: Items): Entry<number, Items[number]>[];
  walkMap<Items extends object>(items: Items): Entry<keyof Items & string, ItemOf<Required<Items>>>[];
  walkView<Value>(view: View<Value>): (View<Value>['items'][number] & { key: number })[];
  walkAny<Items extends object>(items: Items | null | undefined): Entry<string | number, ItemOf<Items>>[];
  view<Items extends object>(items: Items): View<ItemOf<Items>>;

  callback(callback: Callback | string): void;
  callable<Scope>(scope: Scope, method: NoInfer<MethodName<Scope>> | Exclude<Callback, string>): void;
  handler<Arguments>(method: (event: never, args: Arguments) => unknown, args: NoInfer<Arguments>): void;
  binding<Container>(inside: Container, to: NoInfer<keyof Container> | null | undefined): void;
  section(configuration: SectionConfiguration | string): void;

  instance<P extends ClassPath>(classpath: P): InstanceOf<P>;
  widget<P extends string>(
    classpath: P,
    configuration: P extends ClassPath
      ? ClassRegistry[P] extends { __args: [infer First, ...unknown[]] }
        ? First
        : object
      : object,
  ): void;
  template<P extends string>(
    classpath: P,
    configuration: NoInfer<
      Merge<TemplateWidgetConfiguration, P extends TemplatePath ? InnerTemplate<TwinOf<P>> : object>
    >,
  ): void;
};
