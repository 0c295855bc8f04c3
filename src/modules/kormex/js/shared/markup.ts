/** A piece of HTML in which the inserted texts have been escaped. */
export class Markup {
  constructor(readonly text: string) {}
}

type Value = Markup | string | number | null | undefined | readonly Value[];

function toMarkupText(value: Value): string {
  if (value instanceof Markup) return value.text;
  if (Array.isArray(value)) return value.map(toMarkupText).join('');
  return vanto.utils.String.escapeForHTML(String(value ?? ''));
}

/**
 * Creates HTML from a template literal, such as markup`<b>${name}</b>`. Inserted values are escaped, unless they are
 * `Markup` themselves.
 */
export const markup = (parts: TemplateStringsArray, ...values: Value[]): Markup =>
  new Markup(parts.reduce((text, part, index) => text + toMarkupText(values[index - 1]) + part));
