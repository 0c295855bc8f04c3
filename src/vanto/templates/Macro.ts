/**
 * A call to a template macro. For the name "row", it calls the method `macro_row` of `scope` with the arguments in
 * `args`.
 */
export interface MacroRecord {
  name: string;
  args: unknown[];
  scope: object;
}

/**
 * A macro as specified in a template: its name, or a record. Without a `scope`, it is a macro of the template itself.
 */
export type Macro = string | Partial<MacroRecord>;
