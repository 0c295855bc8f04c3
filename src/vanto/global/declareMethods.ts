/**
 * Creates the part of an interface definition that declares the given methods. TypeScript takes the types of the
 * methods from the class `Whole`.
 */
export const declareMethods =
  <Whole>() =>
  <Name extends keyof Whole & string>(...names: Name[]): Pick<Whole, Name> =>
    Object.fromEntries(names.map((name) => [name, 'Function'])) as Pick<Whole, Name>;
