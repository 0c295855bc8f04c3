import { isOff } from '../utils/dom/isOff';
import type { HtmlAttributes } from './SectionConfiguration';

/** The attributes of a record as an element carries them; what is absent or off is left out. */
export function flattenAttributes(record: HtmlAttributes | null | undefined): Map<string, string> {
  const attributes = new Map<string, string>();
  const add = (name: string, value: unknown): void => {
    if (value !== null && value !== undefined && !isOff(name, value)) attributes.set(name, String(value));
  };
  for (const [name, value] of Object.entries(record ?? {})) {
    if (vanto.utils.Json.isMetadata(name)) continue;
    if (name === 'classList') add('class', value && [value].flat().join(' '));
    else if (name === 'dataset') {
      for (const [key, entry] of Object.entries(value ?? {})) {
        if (!vanto.utils.Json.isMetadata(key)) add(`data-${key}`, entry);
      }
    } else if (vanto.templates.DomElementWrapper.attributesWhiteList.test(name)) add(name, value);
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
