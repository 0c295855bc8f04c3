type Values = string | number | readonly (string | number)[];

const missing = 'NO TEMPLATE';

/**
 * Replaces the placeholders {0}, {1} and so on with the values. If a placeholder occurs several times, only the first
 * one is replaced.
 */
export function substitute(template: string | null | undefined, values?: Values | null): string {
  return [values === '' ? [] : (values ?? [])]
    .flat()
    .reduce<string>((text, value, index) => text.replace(`{${index}}`, () => String(value)), template ?? missing);
}

export function templateReplace(template: string | null | undefined, values?: Values | null): string {
  return values === null ? (template ?? missing).replace(/\{\d\}/g, '') : substitute(template, values);
}
