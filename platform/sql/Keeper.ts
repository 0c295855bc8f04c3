import type { Database } from '@sqlite.org/sqlite-wasm';

/** Where the databases' files lie between two transactions. */
export interface Keeper {
  open(name: string): Promise<Database>;
  /** Commits the open transaction; it is on the disk when this ends. */
  commit(name: string, database: Database): Promise<void>;
  remove(name: string): Promise<void>;
  /** Leaves the files to other pages. */
  release(): void;
}
