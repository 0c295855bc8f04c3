/** A pattern for dates that the user types, such as "dd/MM/yyyy", or a function that parses the typed text itself. */
export type InputPattern = string | ((text: string) => unknown);
