type Part = string | number | false | null | undefined;

/** The parts that there are, with a separator between them. */
export const joinParts = (separator: string, ...parts: Part[]): string => parts.filter(Boolean).join(separator);
/** "Ann Smith". */
export const joinWords = (...words: Part[]): string => joinParts(' ', ...words);
