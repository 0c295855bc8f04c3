import type { HistoryEntry } from './HistoryEntry';

export function getCleanUrl(): string {
  const { origin, pathname, search } = Vanto.$window.location;
  return origin + pathname + search;
}

/** Adds a record of the history entry with which the application was opened. */
export function addInitialEntry(entries: HistoryEntry[]): HistoryEntry {
  const entry = { url: getCleanUrl(), id: String(Date.now()), title: Vanto.$window.document.title, state: null };
  entries.push(entry);
  return entry;
}

/** Returns the latest record that `addInitialEntry` has created for the current URL. */
export function findInitialEntry(entries: HistoryEntry[]): HistoryEntry | undefined {
  const url = getCleanUrl();
  return entries.findLast((entry) => entry.url === url);
}
