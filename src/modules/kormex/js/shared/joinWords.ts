type Part = string | number | false | null | undefined;

/** Joins the parts with a separator, leaving out falsy ones. */
export const joinParts = (separator: string, ...parts: Part[]): string => parts.filter(Boolean).join(separator);
/** Joins the words with spaces, such as "Ann Smith". */
export const joinWords = (...words: Part[]): string => joinParts(' ', ...words);
