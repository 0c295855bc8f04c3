/** An element and those around it, each with its position in the next one. */
export type Place = { element: Element; position: number }[];

export function findPlace(element: Element): Place {
  const parent = element.parentElement;
  return parent ? [{ element, position: [...parent.children].indexOf(element) }, ...findPlace(parent)] : [];
}

/** The element itself or, when it has been drawn anew, the control that stands where it stood. A field keeps its id. */
export function findAgain(place: Place): HTMLElement | null {
  const kept = place.findIndex(({ element }) => element.isConnected);
  let element: Element | undefined = place[kept]?.element;
  for (let step = kept - 1; step >= 0; step--) element = element?.children[place[step].position];
  const isSame = kept === 0 || element?.matches('[data-tap]') || (element?.id && element.id === place[0].element.id);
  return element instanceof HTMLElement && isSame ? element : null;
}
