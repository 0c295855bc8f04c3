/** What the state of an entry carries beside the caller's data. */
export interface StateInfo {
  /** Time of the entry's creation in milliseconds. */
  id: string;
  title: string;
  url?: string;
}

/** The form of states in the backward compatible mode, beside the members of `data`. */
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
