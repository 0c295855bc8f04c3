import sqlite3InitModule, { type BindingSpec, type Database } from '@sqlite.org/sqlite-wasm';
import { hasFileSystem, keepInFileSystem } from './inFileSystem';
import { keepInIndexedDb } from './inIndexedDb';
import type { Keeper } from './Keeper';
import type { Reply, Request, Row } from './messages';

// Only the pool is used; the other file systems would ask for special headers
Object.assign(globalThis, { sqlite3ApiConfig: { disable: { vfs: { opfs: true, 'opfs-wl': true, kvvfs: true } } } });

/** What SQLite answers for a malformed file and for one that is no database. */
const spoiltCodes = [11, 26];

let keeper: Keeper | undefined;
let open: { name: string; database: Database } | undefined;
let release = (): void => {};

/** The databases that were found whole, and in which nothing has failed since. */
const checked = new Set<string>();

/** The files can be open in one page at a time, so each transaction takes and releases them. */
function lockFiles(): Promise<void> {
  return new Promise((resolve, reject) => {
    const hold = (): Promise<void> =>
      new Promise((end) => {
        release = end;
        resolve();
      });
    // A web view that does not count the page as secure has no locks, and no file system either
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
    // The code's higher bits are details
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
      // The store is a cache: a spoilt file is made anew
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
    /** Closing undoes what was not committed. */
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
