import type { HtmlAttributes } from './SectionConfiguration';

/** Attributes to which the text "false" says something; any other one goes when its value becomes false. */
const saysFalse = /^(?:aria-|data-|spellcheck$)/;

function selectEntries(record: object | null | undefined, prefix = ''): Record<string, unknown> {
  const isPresent = ([name, value]: [string, unknown]): boolean =>
    !vanto.utils.Json.isMetadata(name) &&
    value !== null &&
    value !== undefined &&
    (value !== false || saysFalse.test(prefix + name));
  return Object.fromEntries(Object.entries(record ?? {}).filter(isPresent));
}

/** What an element carries of the record that it is bound to. */
export function selectPresent(record: HtmlAttributes | null | undefined): HtmlAttributes {
  const present: HtmlAttributes = selectEntries(record);
  if (present.dataset) present.dataset = selectEntries(present.dataset, 'data-');
  return present;
}

/** The attributes with the section's own class names after those of their list. */
export function addClassNames(attributes: HtmlAttributes | null, names?: string): HtmlAttributes {
  if (!names) return attributes ?? {};
  return { ...attributes, classList: [attributes?.classList ?? [], names].flat() };
}

/** The attributes of such a selection by the names that they have in the page. */
export function flattenAttributes(record: HtmlAttributes): Map<string, string> {
  const attributes = new Map<string, string>();
  for (const [name, value] of Object.entries(record)) {
    if (name === 'classList') attributes.set('class', [value].flat().join(' '));
    else if (name === 'dataset') {
      for (const [key, entry] of Object.entries(value as object)) attributes.set(`data-${key}`, String(entry));
    } else if (vanto.templates.DomElementWrapper.attributesWhiteList.test(name)) attributes.set(name, String(value));
  }
  return attributes;
}

/** Brings an element from one set of attributes to another and leaves all its others alone. */
export function changeAttributes(element: Element, old: Map<string, string>, present: Map<string, string>): void {
  for (const name of old.keys()) {
    if (!present.has(name)) element.removeAttribute(name);
  }
  for (const [name, value] of present) {
    if (old.get(name) !== value) element.setAttribute(name, value);
  }
}
