/** What is chosen or typed in a field, by its id; an empty text when the page has no such field. */
export const readField = (id: string): string => String(jQuery(`#${id}`).val() ?? '');
