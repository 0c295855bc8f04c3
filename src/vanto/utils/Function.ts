import type { AnyFunction, Callback } from '#types/definitions';

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Function',
  $singleton: true,
  $prototype: {
    /** The function called on the scope, with the preset arguments before its own. */
    bind<R>(fn: (...args: never[]) => R, scope: unknown, ...preset: unknown[]): (...args: unknown[]) => R {
      return fn.bind(scope, ...(preset as never[])) as (...args: unknown[]) => R;
    },
    /** Gives the target the source's methods, bound to the source, under their names with the prefix. */
    wrapObjectFn(source: object, target: object, names: readonly string[], prefix = ''): void {
      const methods = source as Record<string, AnyFunction>;
      for (const name of names) (target as Record<string, AnyFunction>)[prefix + name] = methods[name].bind(source);
    },
    /** A function that hands the list of its arguments to the callback. */
    bindCallback(callback: Callback): (...args: unknown[]) => void {
      const { fn, scope, args } = this.$normCallback(callback);
      return (...own) => {
        fn.call(scope, own, args);
      };
    },
  },
});
