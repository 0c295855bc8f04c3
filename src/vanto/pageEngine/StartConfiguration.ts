import type { Callback } from '#types/definitions';

export interface StartConfiguration {
  pageProvider: vanto.pageEngine.pageProviders.PageProviderInterface;
  /** Called with an error message if the site, a page or a part of a page can't be loaded. */
  onerror?: Callback;
  /** Called when the first page is shown, and also if the definition of that page is invalid. */
  oncomplete?: Callback;
}
