import sqlite3InitModule, { type BindingSpec, type Database } from '@sqlite.org/sqlite-wasm';
import { hasFileSystem, keepInFileSystem } from './inFileSystem';
import { keepInIndexedDb } from './inIndexedDb';
import type { Keeper } from './Keeper';
import type { Reply, Request, Row } from './messages';

// The application uses only one of SQLite's file systems. Disable the others, some of which would need special HTTP
// headers.
Object.assign(globalThis, { sqlite3ApiConfig: { disable: { vfs: { opfs: true, 'opfs-wl': true, kvvfs: true } } } });

/** The result codes of SQLite for a damaged file, and for a file that isn't a database. */
const spoiltCodes = [11, 26];

let keeper: Keeper | undefined;
let open: { name: string; database: Database } | undefined;
let release = (): void => {};

/** The databases that have been checked for damage. After a failed transaction, all of them are checked again. */
const checked = new Set<string>();

/**
 * Waits until no other page uses the database files, then locks them, provided that the browser supports locks. Each
 * transaction does this, because only one page can have the files open at a time.
 */
function lockFiles(): Promise<void> {
  return new Promise((resolve, reject) => {
    const hold = (): Promise<void> =>
      new Promise((end) => {
        release = end;
        resolve();
      });
    // A web view that doesn't consider the page secure has no locks. It has no private file system either, so the
    // databases are stored in IndexedDB, which works without locks.
    if (navigator.locks) navigator.locks.request('sql-store', hold).catch(reject);
    else resolve();
  });
}

async function createKeeper(): Promise<Keeper> {
  const sqlite = await sqlite3InitModule();
  return (await hasFileSystem()) ? keepInFileSystem(sqlite) : keepInIndexedDb(sqlite);
}

async function isWhole(files: Keeper, name: string): Promise<boolean> {
  let database: Database | undefined;
  try {
    database = await files.open(name);
    return database.selectValue('PRAGMA integrity_check(1)') === 'ok';
  } catch (error) {
    // The lowest 8 bits identify the error. The higher bits only contain details.
    if (error instanceof Error && 'resultCode' in error && spoiltCodes.includes(Number(error.resultCode) & 0xff))
      return false;
    throw error;
  } finally {
    database?.close();
  }
}

function closeFiles(): void {
  open?.database.close();
  open = undefined;
  keeper?.release();
  release();
}

const actions: { [A in Request['action']]: (request: Extract<Request, { action: A }>) => Promise<Row[] | undefined> } =
  {
    async begin({ database: name }) {
      await lockFiles();
      keeper ??= await createKeeper();
      // The database is only a cache, so a damaged file can be deleted. Opening it again creates a new one.
      if (!checked.has(name) && !(await isWhole(keeper, name))) await keeper.remove(name);
      checked.add(name);
      open = { name, database: await keeper.open(name) };
      open.database.exec('BEGIN');
      return undefined;
    },
    async run({ text, values }) {
      return open?.database.exec(text, { bind: values as BindingSpec, rowMode: 'object', returnValue: 'resultRows' });
    },
    async commit() {
      if (open) await keeper?.commit(open.name, open.database);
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
  const reply = (answer: Reply): void => postMessage(answer);
  action(data).then(
    (rows) => reply({ rows }),
    ({ resultCode, message }) => reply({ error: { code: resultCode, message } }),
  );
});
