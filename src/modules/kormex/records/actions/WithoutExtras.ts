type KeysOf<Wanted> = Wanted extends object ? keyof Wanted : never;
type FieldOf<Wanted, Key> = Wanted extends object ? (Key extends keyof Wanted ? Wanted[Key] : never) : never;

/**
 * The given record, where every field that the wanted one lacks, at any depth, is of the type `never`. The compiler
 * itself finds such a field only in a literal.
 */
export type WithoutExtras<Given, Wanted> = Given extends Function
  ? Given
  : Given extends object
    ? [KeysOf<Wanted>] extends [never]
      ? Given
      : Given extends readonly (infer Entry)[]
        ? readonly WithoutExtras<Entry, FieldOf<Wanted, number>>[]
        : { [Key in keyof Given]: Key extends KeysOf<Wanted> ? WithoutExtras<Given[Key], FieldOf<Wanted, Key>> : never }
    : Given;
