/** Returns the number that `choose` selects from two values. If only one of them is a number, returns that one. */
function selectNumber(a: unknown, b: unknown, choose: (a: number, b: number) => number): number | null {
  if (typeof a !== 'number') return typeof b === 'number' ? b : null;
  return typeof b === 'number' ? choose(a, b) : a;
}

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Math',
  $singleton: true,
  $prototype: {
    /**
     * Limits a number to the given range. Either limit may be missing. If they contradict each other, the upper one
     * applies.
     */
    normalize<T>(value: T, min?: number | null, max?: number | null): T {
      if (typeof value !== 'number') return value;
      return this.min(this.max(value, min), max) as T;
    },
    min(a: unknown, b: unknown): number | null {
      return selectNumber(a, b, Math.min);
    },
    max(a: unknown, b: unknown): number | null {
      return selectNumber(a, b, Math.max);
    },
  },
});
