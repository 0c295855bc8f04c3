import { addInitialEntry, findInitialEntry, getCleanUrl } from './entries';
import type { HistoryEntry } from './HistoryEntry';
import type { HistoryRecorder } from './HistoryRecorder';

export const idKey = '&_hid=';

/**
 * Stores the state and title of each history entry in the list `entries`. The fragment of the page's URL contains the
 * id of the current entry. Used in browsers that can't store states in their history.
 */
export function createFragmentRecorder(entries: HistoryEntry[], onPopState: () => void): HistoryRecorder {
  const { HashManager } = vanto.utils;
  const { location } = Vanto.$window;
  const findCurrentEntry = (): HistoryEntry | undefined => {
    const [, id] = HashManager.getHashString().split(idKey);
    return entries.find((entry) => entry.id === id) ?? findInitialEntry(entries);
  };
  let currentEntry = findCurrentEntry() ?? addInitialEntry(entries);
  const onHashChange = (): void => {
    const entry = findCurrentEntry();
    if (!entry || entry === currentEntry) return;
    currentEntry = entry;
    onPopState();
  };
  HashManager.addCallback(onHashChange);
  return {
    getCurrentEntry() {
      const info = findCurrentEntry();
      return { data: info?.state ?? null, info, cleanUrl: getCleanUrl() };
    },
    write(method, state, { title, url = '' }) {
      // Two entries that are created in the same millisecond must not have the same id.
      const id = String(Math.max(Date.now(), Number(currentEntry.id) + 1));
      entries.length = entries.indexOf(currentEntry) + 1;
      currentEntry = { id, title, state };
      entries.push(currentEntry);
      if (method === 'pushState') HashManager.setHash(url + idKey + id);
      else location.replace(`${getCleanUrl()}#${url}${idKey}${id}`);
    },
    getUrl() {
      const fragment = HashManager.getHashString();
      return fragment ? fragment.split(idKey)[0] : location.href;
    },
    stop: () => HashManager.removeCallback(onHashChange),
  };
}
