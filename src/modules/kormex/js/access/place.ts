/** The path to an element: the element and its ancestors, each with its index in its parent. */
export type Place = { element: Element; position: number }[];

export function findPlace(element: Element): Place {
  const parent = element.parentElement;
  return parent ? [{ element, position: [...parent.children].indexOf(element) }, ...findPlace(parent)] : [];
}

/**
 * Finds the element of a path again after a refresh. If the element was replaced, returns the element that is now at
 * its position, but only if that one is tappable or has the same id. Otherwise returns null.
 */
export function findAgain(place: Place): HTMLElement | null {
  const kept = place.findIndex(({ element }) => element.isConnected);
  let element: Element | undefined = place[kept]?.element;
  for (let step = kept - 1; step >= 0; step--) element = element?.children[place[step].position];
  const isSame = kept === 0 || element?.matches('[data-tap]') || (element?.id && element.id === place[0].element.id);
  return element instanceof HTMLElement && isSame ? element : null;
}
