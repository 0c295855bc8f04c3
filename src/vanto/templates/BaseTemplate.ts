/*
 * Gives templates their common helpers and error messages. `$init` fills the method table with the
 * methods of `IBaseTemplate`, a JSON helper and the modifier function, while the context that runs
 * a template supplies its output function.
 */
import { addInterfaceMethods } from './contextLink';

/** The base class of templates and of CSS templates. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.BaseTemplate',
  $dependencies: ['vanto.utils.Json', 'vanto.templates.IBaseTemplate', 'vanto.templates.Modifiers'],
  $statics: {
    EXCEPTION_IN_MACRO: "Uncaught exception in macro '%1', line %2",
    EXCEPTION_IN_VARINIT: "Uncaught exception when initializing global variables in template '%1'.",
    ITERABLE_UNDEFINED: 'line %2: Template error: cannot iterate over a null or undefined variable.',
    EXCEPTION_IN_EXPRESSION: "line %2: Uncaught runtime exception in expression '%1'",
    EXCEPTION_IN_VAR_EXPRESSION: "line %2: Uncaught runtime exception in var expression '%1'",
    EXCEPTION_IN_SET_EXPRESSION: "line %2: Uncaught runtime exception in set expression '%1'",
    EXCEPTION_IN_CHECKDEFAULT_EXPRESSION: "line %2: Uncaught runtime exception in checkdefault expression '%1'",
    MACRO_NOT_FOUND: "line %1: Template error: macro '%2' is not defined.",
  },
  $fields: {} as {
    $json: vanto.utils.Json;
    /** Applies a modifier, such as "escape", to the first value. The other values are the arguments of the modifier. */
    $modifier(name: string, values: readonly unknown[]): unknown;
    /**
     * Assigned to each template by its context. Libraries receive the function of the template
     * that loads them, so their output ends up in the same place.
     */
    __$write(value: unknown, line?: number): void;
    /**
     * When this returns false, `CSSCtxt.initTemplate` stops and loads no libraries.
     */
    __$initTemplate(): boolean;
  },
  $prototype: {
    $init(table: object): void {
      addInterfaceMethods(table, vanto.templates.IBaseTemplate);
      // Assigned last, so these two replace interface methods of the same name. `callModifier` is
      // copied as a plain function: when called on a template, its `this` is the template and not
      // `Modifiers`.
      Object.assign(table, { $json: vanto.utils.Json, $modifier: vanto.templates.Modifiers.callModifier });
    },
  },
});
