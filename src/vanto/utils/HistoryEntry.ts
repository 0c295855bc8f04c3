/** An entry of the browser's history that this application has found there, not made. */
export interface HistoryEntry {
  /** Address of the page without its fragment. */
  url: string;
  /** Time of its creation in milliseconds. */
  id: string;
  title: string;
  state: null;
}
