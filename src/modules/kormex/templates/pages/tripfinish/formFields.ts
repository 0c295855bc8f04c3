/** Returns the first field of the page that has the given id or name. The name may contain spaces. */
export const findField = (page: JQuery, name: string): JQuery =>
  page.find(`:is(input, select, textarea):is([id="${name}"], [name="${name}"])`).first();

/** Returns the value of a field, or undefined if the field doesn't exist or is a list without a selected option. */
export const getFieldValue = (page: JQuery, name: string): string | undefined =>
  findField(page, name).val()?.toString();

/**
 * Removes the focus from the current field. Call this before checking fields, because a field's error message
 * disappears when the field loses the focus.
 */
const blurCurrentField = (): void => document.querySelector<HTMLElement>(':is(input, select, textarea):focus')?.blur();

/** Whether a field passes its own checks. A field that doesn't exist counts as valid. */
export function isFieldValid(field: JQuery): boolean {
  blurCurrentField();
  return (field.validate([]) ?? 0) < 0;
}

/** Whether a field has to be checked. Fields in hidden parts of the form are skipped. */
function isFieldVisible(field: Element, form: Element): boolean {
  for (let element: Element | null = field; element && element !== form; element = element.parentElement) {
    if ((element as HTMLElement).style.display === 'none') return false;
  }
  return true;
}

/**
 * Checks all fields of a form, so that all error messages are shown at once. A form that doesn't exist counts as valid.
 */
export function checkForm(form: JQuery): boolean {
  blurCurrentField();
  const fields = form.find('[validators]').filter((_index, field) => isFieldVisible(field, form[0]));
  const results = fields.get().map((field) => isFieldValid(jQuery(field)));
  return results.every(Boolean);
}

/** Returns the values of a form by field name. Text is trimmed, and empty fields are left out. */
export function readForm(form: JQuery): Record<string, string> {
  form.find('input').val((_index, typedText) => typedText.trim());
  return Object.fromEntries(form.serializeArray().flatMap(({ name, value }) => (value ? [[name, value]] : [])));
}

/** Returns the first visible element that a check has marked as wrong. */
export const findFirstError = (page: JQuery): Element | undefined =>
  page.find('.tooltip-error, .selectError, .inputError').filter(':visible')[0];
