/** Returns the value of the field with the given id, or an empty string if the page has no such field. */
export const getFieldValue = (id: string): string => String(jQuery(`#${id}`).val() ?? '');
