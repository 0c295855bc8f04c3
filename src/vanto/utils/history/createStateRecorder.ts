import { addInitialEntry, findInitialEntry, getCleanUrl } from './entries';
import type { HistoryEntry } from './HistoryEntry';
import type { HistoryRecorder } from './HistoryRecorder';
import type { StateInfo } from './HistoryState';

const readState = (): { __info?: StateInfo } | null => vanto.utils.Json.copy(Vanto.$window.history.state);

/**
 * Stores the state and title of each new history entry in the browser's own history. The list `entries` is only used
 * for the entries with which the application was opened.
 */
export function createStateRecorder(entries: HistoryEntry[], onPopState: () => void): HistoryRecorder {
  const page = Vanto.$window;
  page.onpopstate = onPopState;
  if (!readState()?.__info) addInitialEntry(entries);
  return {
    getCurrentEntry() {
      const data = readState();
      const info = data?.__info ?? findInitialEntry(entries);
      delete data?.__info;
      return { data, info, cleanUrl: getCleanUrl() };
    },
    write: (method, data, __info) => page.history[method]({ ...data, __info }, __info.title, __info.url),
    getUrl: () => readState()?.__info?.url ?? page.location.href,
    stop() {
      page.onpopstate = null;
    },
  };
}
