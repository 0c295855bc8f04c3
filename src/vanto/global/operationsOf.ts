/** Interface members for operations of a class: callers see them with the types that they have there. */
export const operationsOf =
  <Whole>() =>
  <Name extends keyof Whole & string>(...names: Name[]): Pick<Whole, Name> =>
    Object.fromEntries(names.map((name) => [name, 'Function'])) as Pick<Whole, Name>;
