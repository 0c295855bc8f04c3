type ElementCallback<T, R> = (element: T, position: number, list: readonly T[]) => R;

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Array',
  $singleton: true,
  $prototype: {
    indexOf<T>(list: readonly T[], element: T): number {
      return list.indexOf(element);
    },
    contains<T>(list: readonly T[], element: T): boolean {
      return list.indexOf(element) !== -1;
    },
    /** Removes the first occurrence of an element. Returns whether the list contained it. */
    remove<T>(list: T[], element: T): boolean {
      return this.removeAt(list, list.indexOf(element));
    },
    removeAt(list: unknown[], position: number): boolean {
      return position >= 0 && list.splice(position, 1).length === 1;
    },
    clone<T>(list: readonly T[]): T[] {
      return list.slice();
    },
    isEmpty(list: readonly unknown[]): boolean {
      return list.length === 0;
    },
    /** Returns the elements that pass the test. This iterates over a copy, so the test may change the list. */
    filter<T>(list: readonly T[], test: ElementCallback<T, unknown>, scope?: unknown): T[] {
      return list.slice().filter((element, position) => test.call(scope, element, position, list));
    },
    /** Calls the action for each element of the list. This iterates over a copy, so the action may change the list. */
    forEach<T>(list: readonly T[], action: ElementCallback<T, void>, scope?: unknown): void {
      list.slice().forEach((element, position) => {
        action.call(scope, element, position, list);
      });
    },
    extractValuesFromMap<T>(map: Record<string, T>): T[] {
      return Object.values(map);
    },
  },
});
