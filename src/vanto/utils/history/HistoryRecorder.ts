import type { StateInfo } from './HistoryState';

/** The current entry of the browser's history. `info` is missing if the framework has no record of the entry. */
export interface CurrentEntry {
  data: object | null;
  info?: StateInfo;
  /** The URL of the page without its fragment. */
  cleanUrl: string;
}

/**
 * Stores a state and a title for each entry of the browser's history. There are two implementations:
 * `createStateRecorder` uses the browser's own history states, and `createFragmentRecorder` uses the fragment of the
 * URL.
 */
export interface HistoryRecorder {
  getCurrentEntry(): CurrentEntry;
  write(method: 'pushState' | 'replaceState', data: object, info: StateInfo): void;
  getUrl(): string;
  /** Stops reacting when the user goes back or forward in the history. */
  stop(): void;
}
