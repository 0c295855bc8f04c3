/** A macro to run: the method `macro_` + name of the scope, with these arguments. */
export interface MacroRecord {
  name: string;
  args: unknown[];
  scope: object;
}

/** A macro as templates name it; its own template is the default scope. */
export type Macro = string | Partial<MacroRecord>;
