/*
 * Looks up the keyboard navigation class by name on each call instead of importing it, so callers
 * have to handle undefined while it isn't loaded.
 */
import type { SectionConfiguration } from './SectionConfiguration';

interface NavigationManager {
  handleNavigation(
    keyMap: SectionConfiguration['keyMap'],
    tableNav: SectionConfiguration['tableNav'],
    event: vanto.DomEvent,
  ): void;
  focusFirst(element: Element | null, backwards?: boolean): boolean;
}

/** What handles the keyboard, when it is loaded. */
export function navigationManager(): NavigationManager | undefined {
  return Vanto.getClassRef('vanto.templates.NavigationManager') as NavigationManager | undefined;
}
