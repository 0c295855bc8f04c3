import type { Callback } from '#types/definitions';

/** What the page engine starts with. */
export interface StartConfiguration {
  pageProvider: vanto.pageEngine.pageProviders.PageProviderInterface;
  /** Receives the message of whatever keeps the site or a page from being shown. */
  onerror?: Callback;
  /** Called when the first page is shown. */
  oncomplete?: Callback;
}
