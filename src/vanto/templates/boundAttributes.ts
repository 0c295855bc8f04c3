import type { HtmlAttributes } from './SectionConfiguration';

/** Attributes for which "false" is a meaningful value. Other attributes are removed when their value becomes false. */
const attributesAllowingFalse = /^(?:aria-|data-|spellcheck$)/;

function selectPresentEntries(record: object | null | undefined, prefix = ''): Record<string, unknown> {
  const isPresent = ([name, value]: [string, unknown]): boolean =>
    !vanto.utils.Json.isMetadata(name) &&
    value !== null &&
    value !== undefined &&
    (value !== false || attributesAllowingFalse.test(prefix + name));
  return Object.fromEntries(Object.entries(record ?? {}).filter(isPresent));
}

/**
 * Returns the attributes that the element should have. Leaves out null and undefined values, and also false, except for
 * attributes such as `aria-pressed`.
 */
export function selectPresentAttributes(record: HtmlAttributes | null | undefined): HtmlAttributes {
  const attributes: HtmlAttributes = selectPresentEntries(record);
  if (attributes.dataset) attributes.dataset = selectPresentEntries(attributes.dataset, 'data-');
  return attributes;
}

/** Returns the attributes with additional class names at the end of the class list. */
export function addClassNames(attributes: HtmlAttributes | null, names?: string): HtmlAttributes {
  if (!names) return attributes ?? {};
  return { ...attributes, classList: [attributes?.classList ?? [], names].flat() };
}

/**
 * Converts attributes to their HTML names and values, such as "class" for `classList`. Leaves out the attributes that
 * templates may not set.
 */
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

/**
 * Changes an element's attributes from `oldAttributes` to `newAttributes`. Attributes that are in neither of these maps
 * stay unchanged.
 */
export function changeAttributes(
  element: Element,
  oldAttributes: Map<string, string>,
  newAttributes: Map<string, string>,
): void {
  for (const name of oldAttributes.keys()) {
    if (!newAttributes.has(name)) element.removeAttribute(name);
  }
  for (const [name, value] of newAttributes) {
    if (oldAttributes.get(name) !== value) element.setAttribute(name, value);
  }
}
