type Field = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

/** The content of a form field. It may be a card number, so don't store it for longer than the form itself. */
export interface EnteredField {
  /** Identifies the field. Its id and name aren't enough, since both can occur more than once on a page. */
  key: string;
  value: string;
  isChecked: boolean;
}

const isChecked = (field: Field): boolean => field instanceof HTMLInputElement && field.checked;

/**
 * Returns the form fields inside `area` by key. A key consists of the form's id, the field's id and name, and a number
 * that distinguishes fields for which the rest of the key is the same.
 */
function getFieldsByKey(area: JQuery): Map<string, Field> {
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
  [...getFieldsByKey(area)].map(([key, field]) => ({ key, value: field.value, isChecked: isChecked(field) }));

/**
 * Restores the values that the traveller entered before a refresh. `select` elements come first, because a change of
 * their value may add more fields to the page.
 */
export function restoreFields(area: JQuery, enteredFields: EnteredField[]): void {
  const restore = (isSelect: boolean): void => {
    for (const { key, value, isChecked: wasChecked } of enteredFields) {
      const field = getFieldsByKey(area).get(key);
      if (!field || field instanceof HTMLSelectElement !== isSelect || ('readOnly' in field && field.readOnly))
        continue;
      if (field.value === value && isChecked(field) === wasChecked) continue;
      field.value = value;
      if (field instanceof HTMLInputElement) field.checked = wasChecked;
      if (isSelect) field.dispatchEvent(new Event('change', { bubbles: true }));
    }
  };
  restore(true);
  restore(false);
}
