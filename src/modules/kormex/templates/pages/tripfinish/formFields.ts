/** A field of the page by its id or its name, which may hold blanks; the first of those that share it. */
export const findField = (page: JQuery, name: string): JQuery =>
  page.find(`:is(input, select, textarea):is([id="${name}"], [name="${name}"])`).first();

/** What a field holds; nothing when there is no such field, or when a list has no choice. */
export const findValue = (page: JQuery, name: string): string | undefined => findField(page, name).val()?.toString();

/** What waits for the end of the typing happens first; a message goes when its field is left. */
const leaveField = (): void => document.querySelector<HTMLElement>(':is(input, select, textarea):focus')?.blur();

/** Whether the field passes its own checks; one that is not there does. */
export function isValid(field: JQuery): boolean {
  leaveField();
  return (field.validate([]) ?? 0) < 0;
}

/** A part that the form itself has hidden asks for nothing. */
function isAsked(field: Element, form: Element): boolean {
  for (let element: Element | null = field; element && element !== form; element = element.parentElement) {
    if ((element as HTMLElement).style.display === 'none') return false;
  }
  return true;
}

/** Checks every field, so that all messages show at once. A form that is not there passes. */
export function checkForm(form: JQuery): boolean {
  leaveField();
  const fields = form.find('[validators]').filter((_index, field) => isAsked(field, form[0]));
  const results = fields.get().map((field) => isValid(jQuery(field)));
  return results.every(Boolean);
}

/** What is filled in, by the names of the fields; what is typed loses the blanks around it. */
export function readForm(form: JQuery): Record<string, string> {
  form.find('input').val((_index, typed) => typed.trim());
  return Object.fromEntries(form.serializeArray().flatMap(({ name, value }) => (value ? [[name, value]] : [])));
}

/** The first thing on the page that its checks have marked. */
export const findProblem = (page: JQuery): Element | undefined =>
  page.find('.tooltip-error, .selectError, .inputError').filter(':visible')[0];
