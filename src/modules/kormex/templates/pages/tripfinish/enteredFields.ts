/** What stood in a field of the form. Card numbers are among them: it stays in memory, and only until it is put back. */
export interface EnteredField {
  /** Says which field it is: ids and names repeat on the page. */
  key: string;
  value: string;
  isChecked: boolean;
}

type Field = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

const isChecked = (field: Field): boolean => field instanceof HTMLInputElement && field.checked;

/** The fields of the page by their form, id and name, and their position among those that have the same. */
function listFields(page: JQuery): Map<string, Field> {
  const fields = new Map<string, Field>();
  const counts: Record<string, number> = {};
  for (const field of page.find('input, select, textarea').get() as Field[]) {
    const name = [field.closest('form')?.id, field.id, field.name].join(' ');
    counts[name] = (counts[name] ?? 0) + 1;
    fields.set(`${name} ${counts[name]}`, field);
  }
  return fields;
}

export const readFields = (page: JQuery): EnteredField[] =>
  [...listFields(page)].map(([key, field]) => ({ key, value: field.value, isChecked: isChecked(field) }));

/** Puts the fields back that a new drawing has not filled by itself. A list tells its card, which may draw more of them. */
export function fillAgain(page: JQuery, entered: EnteredField[]): void {
  const put = (isList: boolean): void => {
    for (const { key, value, isChecked: wasChecked } of entered) {
      const field = listFields(page).get(key);
      if (!field || field instanceof HTMLSelectElement !== isList || ('readOnly' in field && field.readOnly)) continue;
      if (field.value === value && isChecked(field) === wasChecked) continue;
      field.value = value;
      if (field instanceof HTMLInputElement) field.checked = wasChecked;
      if (isList) field.dispatchEvent(new Event('change', { bubbles: true }));
    }
  };
  put(true);
  put(false);
}
