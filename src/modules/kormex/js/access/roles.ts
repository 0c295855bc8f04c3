import { backdrops, type Finder, findAll, isShown, nativeControls } from './elements';

/**
 * Returns the role of a tappable element. The default is "button", or "group" if the element contains other controls,
 * because screen readers ignore controls inside a button.
 */
function getTappableRole(element: HTMLElement): string {
  if (element.matches(backdrops)) return 'none';
  if (element.matches('.tab > *')) return 'tab';
  if (element.matches('.onoffswitch')) return 'switch';
  return element.querySelector(`${nativeControls}, [data-tap]`) ? 'group' : 'button';
}

/**
 * Stores the kind of a tappable element in `data-tap`, for use in the style sheets and the key handling. An element
 * that isn't a native control also gets a role and, unless its role is "none", becomes focusable.
 */
function makeTappableAccessible(element: HTMLElement): void {
  if (element.matches(nativeControls)) {
    element.dataset.tap = 'native';
    return;
  }
  const role = element.getAttribute('role') ?? getTappableRole(element);
  element.setAttribute('role', role);
  element.dataset.tap = role === 'none' || role === 'group' ? role : 'control';
  if (role === 'none') return;
  if (!element.hasAttribute('tabindex')) element.tabIndex = 0;
  const parent = element.parentElement;
  if (parent?.matches(':is(ul, ol, .tab):not([role])'))
    parent.setAttribute('role', role === 'tab' ? 'tablist' : 'none');
}

function makePopUpAccessible(box: HTMLElement): void {
  const title = box.querySelector('.header, .titlePop')?.textContent.trim();
  box.setAttribute('role', 'dialog');
  box.setAttribute('aria-modal', 'true');
  if (title && !box.hasAttribute('aria-label')) box.setAttribute('aria-label', title);
  // Make scrollable text focusable, so that the arrow keys can scroll it.
  for (const text of findAll('.scrollbar, .contentPop', box)) text.tabIndex = 0;
}

function setAriaState(element: Element, state: string, isOn: boolean): void {
  if (element.getAttribute(state) !== String(isOn)) element.setAttribute(state, String(isOn));
}

/** Sets the roles of new elements for screen readers, and updates the states of tabs, expandable parts and switches. */
export function updateRolesAndStates(find: Finder): void {
  find('[data-tap=""]').forEach(makeTappableAccessible);
  find('.modal:not([role])').forEach(makePopUpAccessible);
  for (const tab of find('.tab > [role=tab]')) setAriaState(tab, 'aria-selected', tab.matches('.selected'));
  for (const opener of find('[aria-expanded][aria-controls]')) {
    const content = document.getElementById(opener.getAttribute('aria-controls') ?? '');
    setAriaState(opener, 'aria-expanded', !!content && isShown(content));
  }
  for (const toggle of find('.onoffswitch[role=switch]')) {
    const isOn = !!toggle.querySelector(':checked') || !findAll('.onoffswitch-inactive', toggle).some(isShown);
    setAriaState(toggle, 'aria-checked', isOn);
  }
}
