import type { Callback } from '#types/definitions';

/** The two ways in which a page provider answers, exactly one of them once. */
export interface ProviderCallbacks {
  onsuccess?: Callback;
  onfailure?: Callback;
}
