import type { EventObject, InstanceOf } from '#types/definitions';
import { addInterfaceMethods } from './contextLink';
import type { RefreshConfiguration } from './RefreshConfiguration';

type ElementWrapper = vanto.templates.DomElementWrapper;

/** The pending timers that each template has started with `$wait`. */
const pendingTimers = new WeakMap<object, Set<ReturnType<typeof setTimeout>>>();

/** The base class of compiled templates and macro libraries. It is also the type of `this` in template scripts. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.Template',
  $extends: 'vanto.templates.BaseTemplate',
  $dependencies: ['vanto.templates.ITemplate', 'vanto.tools.contextual.environment.ContextualMenu'],
  $statics: {
    EXCEPTION_IN_CONTROL_PARAMETERS: "line %2: Uncaught runtime exception in control %3 for parameters '%1'",
    EXCEPTION_IN_REPEATER_PARAMETER: "line %2: Uncaught runtime exception in repeater parameter '%1'",
  },
  /**
   * The members that the framework adds to a template after creating it. Template scripts declare the exact types of
   * their `data` and `moduleCtrl` in their own `$fields`.
   */
  $fields: {} as {
    data: unknown;
    moduleCtrl: InstanceOf<'vanto.templates.IModuleCtrl'>;
    flowCtrl: unknown;
    moduleRes: Record<string, unknown>;

    /** Refreshes the template, or only the part that the configuration specifies. */
    $refresh(configuration?: RefreshConfiguration): void;
    /** Returns the id that an element has in the page, given the id that it has in this template. */
    $getId(id: string): string;
    /** Returns a wrapper for the element with this id. For a section, it is a `vanto.templates.SectionWrapper`. */
    $getElementById<W extends ElementWrapper = ElementWrapper>(id: string): W | null;
    $getChild(id: string, index: number): ElementWrapper | null;
    /**
     * Moves the focus to the element or widget with this id. To reach an embedded template, pass a list: the id of the
     * widget that shows the template, then the id inside it.
     */
    $focus(ids: string | string[]): void;
    /**
     * Stores which widget has the focus. `$getFocusedWidget` then returns the ids that `$focus` needs to focus that
     * widget again.
     */
    $setFocusedWidget(): void;
    $getFocusedWidget(): string[];
    getContainerScroll(): { scrollLeft: number; scrollTop: number } | null;
    setContainerScroll(scroll: { scrollLeft?: number | null; scrollTop?: number | null }): void;
    /** Returns a width in pixels that grows with the width of the template. `$vdim` does the same for heights. */
    $hdim(min: number, incrementFactor?: number, max?: number): number;
    $vdim(min: number, incrementFactor?: number, max?: number): number;

    /** `$beforeRefresh` and `$afterRefresh` are optional hooks that are called before and after each refresh. */
    $beforeRefresh?(configuration?: RefreshConfiguration): void;
    $afterRefresh?(configuration?: RefreshConfiguration): void;
    $focusFromParent?(): boolean;
  },
  $destructor: function () {
    for (const timer of pendingTimers.get(this) ?? []) clearTimeout(timer);
    this.$wait = () => Vanto.empty;
    this.$BaseTemplate.$destructor.call(this);
  },
  $prototype: {
    /** The width and height of the template in pixels. Undefined if the template doesn't limit its size. */
    $width: undefined as number | undefined,
    $height: undefined as number | undefined,

    $init(table: object): void {
      addInterfaceMethods(table, vanto.templates.ITemplate);
    },

    /**
     * Calls a function after the given number of milliseconds, unless the template has been disposed of by then.
     * Returns a function that cancels the call.
     */
    $wait(time: number, callback: () => void): () => void {
      const timers = pendingTimers.get(this) ?? new Set();
      const cancel = (): void => {
        clearTimeout(timer);
        timers.delete(timer);
      };
      const timer = setTimeout(() => {
        cancel();
        this.$callback(callback);
      }, time);
      pendingTimers.set(this, timers.add(timer));
      return cancel;
    },

    /** Called for each public event of the module controller. */
    onModuleEvent(_event: EventObject): void {},
    onFlowEvent(_event: EventObject): void {},
    /** Called once, before the first markup is written. */
    $dataReady(): void {},
    /** Called once, when the first markup has been inserted into the page. */
    $viewReady(): void {},
    /** Called after each rendering, when the markup is in the page, including that of embedded templates. */
    $displayReady(): void {},
  },
});
