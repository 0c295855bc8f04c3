import type { StateInfo } from './HistoryState';

/** What is known of the entry shown; no info for one that nobody has noted. */
export interface PresentEntry {
  data: object | null;
  info?: StateInfo;
  /** The entry's address without a fragment. */
  cleanUrl: string;
}

/** One way of keeping states and titles with the entries of the browser's history. */
export interface HistoryRecorder {
  read(): PresentEntry;
  write(method: 'pushState' | 'replaceState', data: object, info: StateInfo): void;
  getUrl(): string;
  /** Stops telling moves. */
  stop(): void;
}
