import type { EventObject, InstanceOf } from '#types/definitions';
import { addInterface } from './contextLink';
import type { RefreshConfiguration } from './RefreshConfiguration';

type ElementWrapper = vanto.templates.DomElementWrapper;

/** The running timers of each template. */
const waits = new WeakMap<object, Set<ReturnType<typeof setTimeout>>>();

/** Base of compiled templates and macro libraries; `this` of template scripts. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.Template',
  $extends: 'vanto.templates.BaseTemplate',
  $dependencies: ['vanto.templates.ITemplate', 'vanto.tools.contextual.environment.ContextualMenu'],
  $statics: {
    EXCEPTION_IN_CONTROL_PARAMETERS: "line %2: Uncaught runtime exception in control %3 for parameters '%1'",
    EXCEPTION_IN_REPEATER_PARAMETER: "line %2: Uncaught runtime exception in repeater parameter '%1'",
  },
  /** What the template's context gives; a script names the exact type of its data and controller in its own `$fields`. */
  $fields: {} as {
    data: unknown;
    moduleCtrl: InstanceOf<'vanto.templates.IModuleCtrl'>;
    flowCtrl: unknown;
    moduleRes: Record<string, unknown>;

    /** Redraws the template, or what the configuration names. */
    $refresh(configuration?: RefreshConfiguration): void;
    /** DOM id of an id of this template. */
    $getId(id: string): string;
    /** The element with that id; a section's is a `vanto.templates.SectionWrapper`. */
    $getElementById<W extends ElementWrapper = ElementWrapper>(id: string): W | null;
    $getChild(id: string, index: number): ElementWrapper | null;
    /** Gives the focus to an element or widget; a list leads into the templates of widgets. */
    $focus(ids: string | string[]): void;
    /** Remembers the widget that has the focus; `$getFocusedWidget` gives it in the form that `$focus` takes. */
    $setFocusedWidget(): void;
    $getFocusedWidget(): string[];
    getContainerScroll(): { scrollLeft: number; scrollTop: number } | null;
    setContainerScroll(scroll: { scrollLeft?: number | null; scrollTop?: number | null }): void;
    /** Widths and heights that follow the size of the template. */
    $hdim(min: number, incrementFactor?: number, max?: number): number;
    $vdim(min: number, incrementFactor?: number, max?: number): number;

    /** Called, where a template has them, before and after each time it is redrawn. */
    $beforeRefresh?(configuration?: RefreshConfiguration): void;
    $afterRefresh?(configuration?: RefreshConfiguration): void;
    $focusFromParent?(): boolean;
  },
  $destructor: function () {
    for (const timer of waits.get(this) ?? []) clearTimeout(timer);
    this.$wait = () => Vanto.empty;
    this.$BaseTemplate.$destructor.call(this);
  },
  $prototype: {
    /** Size of the container, when the template asks for one. */
    $width: undefined as number | undefined,
    $height: undefined as number | undefined,

    $init(table: object): void {
      addInterface(table, vanto.templates.ITemplate);
    },

    /** Does the work after so many milliseconds, unless the template has gone by then. Gives what takes it back. */
    $wait(time: number, work: () => void): () => void {
      const timers = waits.get(this) ?? new Set();
      const cancel = (): void => {
        clearTimeout(timer);
        timers.delete(timer);
      };
      const timer = setTimeout(() => {
        cancel();
        this.$callback(work);
      }, time);
      waits.set(this, timers.add(timer));
      return cancel;
    },

    /** Called for each event of the module controller. */
    onModuleEvent(_event: EventObject): void {},
    onFlowEvent(_event: EventObject): void {},
    /** Called once, before the first markup is written. */
    $dataReady(): void {},
    /** Called once, when the first markup is in the page. */
    $viewReady(): void {},
    /** Called each time markup is in the page, templates inside it included. */
    $displayReady(): void {},
  },
});
