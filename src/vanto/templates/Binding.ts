/** A place in the data model that something on the screen follows: one key of a record or list, or all of it. */
export interface Binding {
  inside: object;
  to?: string | number | null;
  /** Whether changes anywhere below the bound value count too; they do unless this is false. */
  recursive?: boolean;
}
