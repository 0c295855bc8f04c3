import sqlite3InitModule, { type BindingSpec, type Database } from '@sqlite.org/sqlite-wasm';
import type { DatabaseStorage } from './DatabaseStorage';
import { canUseFileSystem, createFileSystemStorage } from './fileSystemStorage';
import { createIndexedDbStorage } from './indexedDbStorage';
import type { Reply, Request, Row } from './messages';

// The application uses only one of SQLite's file systems. Disable the others, some of which would need special HTTP
// headers.
Object.assign(globalThis, { sqlite3ApiConfig: { disable: { vfs: { opfs: true, 'opfs-wl': true, kvvfs: true } } } });

/** The result codes of SQLite for a damaged file, and for a file that isn't a database. */
const damagedFileCodes = [11, 26];

let storage: DatabaseStorage | undefined;
let open: { name: string; database: Database } | undefined;
let releaseLock = (): void => {};

/** The databases that have been checked for damage. After a failed transaction, all of them are checked again. */
const checked = new Set<string>();

/**
 * Waits until no other page uses the database files, then locks them, provided that the browser supports locks. Each
 * transaction does this, because only one page can have the files open at a time.
 */
function lockFiles(): Promise<void> {
  return new Promise((resolve, reject) => {
    const holdLock = (): Promise<void> =>
      new Promise((end) => {
        releaseLock = end;
        resolve();
      });
    // A web view that doesn't consider the page secure has no locks. It has no private file system either, so the
    // databases are stored in IndexedDB, which works without locks.
    if (navigator.locks) navigator.locks.request('sql-store', holdLock).catch(reject);
    else resolve();
  });
}

async function createStorage(): Promise<DatabaseStorage> {
  const sqlite = await sqlite3InitModule();
  return (await canUseFileSystem()) ? createFileSystemStorage(sqlite) : createIndexedDbStorage(sqlite);
}

async function isDatabaseIntact(databaseStorage: DatabaseStorage, name: string): Promise<boolean> {
  let database: Database | undefined;
  try {
    database = await databaseStorage.open(name);
    return database.selectValue('PRAGMA integrity_check(1)') === 'ok';
  } catch (error) {
    // The lowest 8 bits identify the error. The higher bits only contain details.
    if (error instanceof Error && 'resultCode' in error && damagedFileCodes.includes(Number(error.resultCode) & 0xff))
      return false;
    throw error;
  } finally {
    database?.close();
  }
}

function closeFiles(): void {
  open?.database.close();
  open = undefined;
  storage?.release();
  releaseLock();
}

const actions: { [A in Request['action']]: (request: Extract<Request, { action: A }>) => Promise<Row[] | undefined> } =
  {
    async begin({ database: name }) {
      await lockFiles();
      storage ??= await createStorage();
      // The database is only a cache, so a damaged file can be deleted. Opening it again creates a new one.
      if (!checked.has(name) && !(await isDatabaseIntact(storage, name))) await storage.remove(name);
      checked.add(name);
      open = { name, database: await storage.open(name) };
      open.database.exec('BEGIN');
      return undefined;
    },
    async run({ text, values }) {
      return open?.database.exec(text, { bind: values as BindingSpec, rowMode: 'object', returnValue: 'resultRows' });
    },
    async commit() {
      if (open) await storage?.commit(open.name, open.database);
      closeFiles();
      return undefined;
    },
    /** Closes the database, which undoes all changes that were not committed. */
    async rollback() {
      checked.clear();
      closeFiles();
      return undefined;
    },
  };

addEventListener('message', ({ data }: MessageEvent<Request>) => {
  const action = actions[data.action] as (request: Request) => Promise<Row[] | undefined>;
  const reply = (response: Reply): void => postMessage(response);
  action(data).then(
    (rows) => reply({ rows }),
    ({ resultCode, message }) => reply({ error: { code: resultCode, message } }),
  );
});
