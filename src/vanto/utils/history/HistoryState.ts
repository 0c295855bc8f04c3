/** The information that is stored for a history entry in addition to the caller's data. */
export interface StateInfo {
  /** The time at which the entry was created, in milliseconds. */
  id: string;
  title: string;
  url?: string;
}

/**
 * A history state in the backward compatible mode of `vanto.utils.History`. `data` is the state that the caller has
 * set. Its properties are also copied to the history state itself.
 */
export interface ExtendedState {
  data: object;
  normalized: true;
  title: string;
  id: string;
  url: string;
  cleanUrl: string;
  hash: string;
  hashedUrl: string;
}
