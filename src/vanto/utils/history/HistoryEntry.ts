/** An entry of the browser's history that the browser does not describe itself. */
export interface HistoryEntry {
  /** Address of the page without its fragment; only for an entry that this application has found, not made. */
  url?: string;
  /** Time of its creation in milliseconds. */
  id: string;
  title: string;
  state: object | null;
}
