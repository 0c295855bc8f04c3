import type { AnyFunction, Callback } from '#types/definitions';

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Function',
  $singleton: true,
  $prototype: {
    /** Returns the function bound to `scope`. The `preset` arguments are passed before the arguments of each call. */
    bind<R>(fn: (...args: never[]) => R, scope: unknown, ...preset: unknown[]): (...args: unknown[]) => R {
      return fn.bind(scope, ...(preset as never[])) as (...args: unknown[]) => R;
    },
    /** Copies methods from the source to the target, bound to the source. The prefix is added to their names. */
    wrapObjectFn(source: object, target: object, names: readonly string[], prefix = ''): void {
      const methods = source as Record<string, AnyFunction>;
      for (const name of names) (target as Record<string, AnyFunction>)[prefix + name] = methods[name].bind(source);
    },
    /** Returns a function that passes its arguments to the callback as a list. */
    bindCallback(callback: Callback): (...args: unknown[]) => void {
      const { fn, scope, args } = this.$normCallback(callback);
      return (...callArgs) => {
        fn.call(scope, callArgs, args);
      };
    },
  },
});
