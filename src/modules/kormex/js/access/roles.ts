import { backdrops, type Finder, findAll, isShown, nativeControls } from './elements';

/** A button hides what it holds from screen readers, so one that holds controls is a group. */
function findRole(element: HTMLElement): string {
  if (element.matches(backdrops)) return 'none';
  if (element.matches('.tab > *')) return 'tab';
  if (element.matches('.onoffswitch')) return 'switch';
  return element.querySelector(`${nativeControls}, [data-tap]`) ? 'group' : 'button';
}

/** A role that the template has written stays. The kind goes into `data-tap`, for the style sheets and the keys. */
function describeTappable(element: HTMLElement): void {
  if (element.matches(nativeControls)) {
    element.dataset.tap = 'native';
    return;
  }
  const role = element.getAttribute('role') ?? findRole(element);
  element.setAttribute('role', role);
  element.dataset.tap = role === 'none' || role === 'group' ? role : 'control';
  if (role === 'none') return;
  if (!element.hasAttribute('tabindex')) element.tabIndex = 0;
  const parent = element.parentElement;
  if (parent?.matches(':is(ul, ol, .tab):not([role])'))
    parent.setAttribute('role', role === 'tab' ? 'tablist' : 'none');
}

function describePopUp(box: HTMLElement): void {
  const title = box.querySelector('.header, .titlePop')?.textContent.trim();
  box.setAttribute('role', 'dialog');
  box.setAttribute('aria-modal', 'true');
  if (title && !box.hasAttribute('aria-label')) box.setAttribute('aria-label', title);
  // The arrow keys scroll what has the focus
  for (const text of findAll('.scrollbar, .contentPop', box)) text.tabIndex = 0;
}

function setState(element: Element, state: string, isOn: boolean): void {
  if (element.getAttribute(state) !== String(isOn)) element.setAttribute(state, String(isOn));
}

/** Tells screen readers what new elements are, and in which state the tabs, folds and switches are drawn. */
export function describeElements(find: Finder): void {
  find('[data-tap=""]').forEach(describeTappable);
  find('.modal:not([role])').forEach(describePopUp);
  for (const tab of find('.tab > [role=tab]')) setState(tab, 'aria-selected', tab.matches('.selected'));
  for (const opener of find('[aria-expanded][aria-controls]')) {
    const content = document.getElementById(opener.getAttribute('aria-controls') ?? '');
    setState(opener, 'aria-expanded', !!content && isShown(content));
  }
  for (const toggle of find('.onoffswitch[role=switch]')) {
    const isOn = !!toggle.querySelector(':checked') || !findAll('.onoffswitch-inactive', toggle).some(isShown);
    setState(toggle, 'aria-checked', isOn);
  }
}
