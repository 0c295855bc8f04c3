/** A piece of HTML whose texts are escaped. */
export class Markup {
  constructor(readonly text: string) {}
}

type Value = Markup | string | number | null | undefined | readonly Value[];

function write(value: Value): string {
  if (value instanceof Markup) return value.text;
  if (Array.isArray(value)) return value.map(write).join('');
  return vanto.utils.String.escapeForHTML(String(value ?? ''));
}

/** Marks a template text as HTML: markup`<b>${name}</b>`. What is no markup itself comes in as text. */
export const markup = (parts: TemplateStringsArray, ...values: Value[]): Markup =>
  new Markup(parts.reduce((text, part, index) => text + write(values[index - 1]) + part));
