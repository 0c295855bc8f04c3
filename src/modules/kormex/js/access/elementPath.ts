/** The path to an element: the element and its ancestors, each with its index in its parent. */
export type ElementPath = { element: Element; position: number }[];

export function getElementPath(element: Element): ElementPath {
  const parent = element.parentElement;
  return parent ? [{ element, position: [...parent.children].indexOf(element) }, ...getElementPath(parent)] : [];
}

/**
 * Finds the element of a path again after a refresh. If the element was replaced, returns the element that is now at
 * its position, but only if that one is tappable or has the same id. Otherwise returns null.
 */
export function findElementAtPath(path: ElementPath): HTMLElement | null {
  const connectedIndex = path.findIndex(({ element }) => element.isConnected);
  let element: Element | undefined = path[connectedIndex]?.element;
  for (let step = connectedIndex - 1; step >= 0; step--) element = element?.children[path[step].position];
  const isSame =
    connectedIndex === 0 || element?.matches('[data-tap]') || (element?.id && element.id === path[0].element.id);
  return element instanceof HTMLElement && isSame ? element : null;
}
