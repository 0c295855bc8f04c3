import type { Database } from '@sqlite.org/sqlite-wasm';

/**
 * Opens, saves and deletes the SQLite databases. One implementation uses the browser's private file system, and the
 * other one IndexedDB.
 */
export interface DatabaseStorage {
  open(name: string): Promise<Database>;
  /** Commits the open transaction. The promise is resolved when the changes are on the disk. */
  commit(name: string, database: Database): Promise<void>;
  remove(name: string): Promise<void>;
  /** Closes the files, so that other pages can use them. */
  release(): void;
}
