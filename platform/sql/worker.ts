import sqlite3InitModule, { type BindingSpec, type Database, type SAHPoolUtil } from '@sqlite.org/sqlite-wasm';
import type { Reply, Request, Row } from './messages';

// Only the pool is used; the other file systems would ask for special headers
Object.assign(globalThis, { sqlite3ApiConfig: { disable: { vfs: { opfs: true, 'opfs-wl': true, kvvfs: true } } } });

let pool: SAHPoolUtil | undefined;
let database: Database | undefined;
let release = (): void => {};

/** The files can be open in one page at a time, so each transaction takes and releases them. */
function lockFiles(): Promise<void> {
  return new Promise((resolve, reject) => {
    const hold = (): Promise<void> =>
      new Promise((end) => {
        release = end;
        resolve();
      });
    navigator.locks.request('sql-store', hold).catch(reject);
  });
}

async function openPool(): Promise<SAHPoolUtil> {
  if (pool) return pool.unpauseVfs();
  const sqlite = await sqlite3InitModule();
  return sqlite.installOpfsSAHPoolVfs({ name: 'sql-store' });
}

function closeFiles(): void {
  database?.close();
  database = undefined;
  pool?.pauseVfs();
  release();
}

const actions: { [A in Request['action']]: (request: Extract<Request, { action: A }>) => Promise<Row[] | undefined> } =
  {
    async begin({ database: name }) {
      await lockFiles();
      pool = await openPool();
      database = new pool.OpfsSAHPoolDb(`/${name}`);
      database.exec('BEGIN');
      return undefined;
    },
    async run({ text, values }) {
      return database?.exec(text, { bind: values as BindingSpec, rowMode: 'object', returnValue: 'resultRows' });
    },
    async commit() {
      database?.exec('COMMIT');
      closeFiles();
      return undefined;
    },
    /** Closing undoes what was not committed. */
    async rollback() {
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
