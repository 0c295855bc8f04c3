type KeysOf<Wanted> = Wanted extends object ? keyof Wanted : never;
type FieldOf<Wanted, Key> = Wanted extends object ? (Key extends keyof Wanted ? Wanted[Key] : never) : never;

/**
 * Makes the compiler reject fields of `Given` that `Wanted` doesn't have, at any depth, by giving them the type
 * `never`. TypeScript itself rejects such fields only in object literals. If `Wanted` names no fields, all fields are
 * accepted.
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
