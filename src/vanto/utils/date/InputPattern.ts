/** A pattern such as "dd/MM/yyyy", or a function that reads the text itself. */
export type InputPattern = string | ((text: string) => unknown);
