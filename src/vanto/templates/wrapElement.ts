/*
 * Creates a new `DomElementWrapper` at each call, or returns null if there is no element.
 */
import type { InstanceOf } from '#types/definitions';

export interface ElementWrapper extends InstanceOf<'vanto.templates.DomElementWrapper'> {}

export const wrapElement = (element: Element | null | undefined): ElementWrapper | null =>
  element ? new vanto.templates.DomElementWrapper(element) : null;
