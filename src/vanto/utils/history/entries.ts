import type { HistoryEntry } from './HistoryEntry';

export function getCleanUrl(): string {
  const { origin, pathname, search } = Vanto.$window.location;
  return origin + pathname + search;
}

/** Notes the entry that the application was opened with. */
export function addFoundEntry(entries: HistoryEntry[]): HistoryEntry {
  const entry = { url: getCleanUrl(), id: String(Date.now()), title: Vanto.$window.document.title, state: null };
  entries.push(entry);
  return entry;
}

/** The latest entry found at the present address. */
export function findFoundEntry(entries: HistoryEntry[]): HistoryEntry | undefined {
  const url = getCleanUrl();
  return entries.findLast((entry) => entry.url === url);
}
