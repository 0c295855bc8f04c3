type Field = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

/** What stands in a field. It may be a card number: keep it no longer than the form itself. */
export interface EnteredField {
  /** Says which field it is: ids and names repeat on a page. */
  key: string;
  value: string;
  isChecked: boolean;
}

const isChecked = (field: Field): boolean => field instanceof HTMLInputElement && field.checked;

/** The fields by their form, id and name, and their position among those that have the same. */
function listFields(area: JQuery): Map<string, Field> {
  const fields = new Map<string, Field>();
  const counts: Record<string, number> = {};
  for (const field of area.find('input, select, textarea').get() as Field[]) {
    const name = [field.closest('form')?.id, field.id, field.name].join(' ');
    counts[name] = (counts[name] ?? 0) + 1;
    fields.set(`${name} ${counts[name]}`, field);
  }
  return fields;
}

export const readFields = (area: JQuery): EnteredField[] =>
  [...listFields(area)].map(([key, field]) => ({ key, value: field.value, isChecked: isChecked(field) }));

/** Puts back what a new drawing has not filled in by itself. A list tells its card, which may draw more fields for it. */
export function fillAgain(area: JQuery, entered: EnteredField[]): void {
  const put = (isList: boolean): void => {
    for (const { key, value, isChecked: wasChecked } of entered) {
      const field = listFields(area).get(key);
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
