/**
 * The framework's own record of an entry in the browser's history. It is used where the browser itself doesn't store
 * the title and state of the entry.
 */
export interface HistoryEntry {
  /** The URL of the page without its fragment. Only set if the application was opened with this entry. */
  url?: string;
  /**
   * The time at which the entry was created, in milliseconds. It is increased if necessary, so that each entry has its
   * own id.
   */
  id: string;
  title: string;
  state: object | null;
}
