import type { Callback } from '#types/definitions';

/** The callbacks for a call to a page provider. Exactly one of them is called, once. */
export interface ProviderCallbacks {
  onsuccess?: Callback;
  onfailure?: Callback;
}
