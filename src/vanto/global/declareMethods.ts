/** Declares methods for the definition of an interface, by name. Their types are taken from the class `Whole`. */
export const declareMethods =
  <Whole>() =>
  <Name extends keyof Whole & string>(...names: Name[]): Pick<Whole, Name> =>
    Object.fromEntries(names.map((name) => [name, 'Function'])) as Pick<Whole, Name>;
