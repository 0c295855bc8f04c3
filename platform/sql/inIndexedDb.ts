import type { Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import type { Keeper } from './Keeper';

interface StoredFile {
  bytes: Uint8Array;
  /** New with every write. */
  stamp: number;
}

function connect(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open('sql-store');
    request.onupgradeneeded = () => request.result.createObjectStore('files');
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

/** Ends when all that `work` has asked for is on the disk. A phone drops idle connections, so none is kept. */
async function useFiles<Result>(
  mode: IDBTransactionMode,
  work: (files: IDBObjectStore) => IDBRequest<Result>,
): Promise<Result> {
  const connection = await connect();
  return new Promise<Result>((resolve, reject) => {
    const transaction = connection.transaction('files', mode, { durability: 'strict' });
    const request = work(transaction.objectStore('files'));
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error ?? new Error('Another page has changed the database'));
  }).finally(() => connection.close());
}

/** A transaction works on a copy in memory, which takes the stored file's place as a whole. */
export function keepInIndexedDb({ capi, oo1, wasm }: Sqlite3Static): Keeper {
  let opened: StoredFile | undefined;
  return {
    async open(name) {
      opened = await useFiles<StoredFile | undefined>('readonly', (files) => files.get(name));
      const database = new oo1.DB();
      const bytes = opened?.bytes;
      if (bytes instanceof Uint8Array) {
        const flags = capi.SQLITE_DESERIALIZE_FREEONCLOSE | capi.SQLITE_DESERIALIZE_RESIZEABLE;
        const copy = wasm.allocFromTypedArray(bytes);
        database.checkRc(capi.sqlite3_deserialize(database, 'main', copy, bytes.length, bytes.length, flags));
      }
      return database;
    },
    async commit(name, database) {
      const hasWritten = capi.sqlite3_txn_state(database, 'main') === capi.SQLITE_TXN_WRITE;
      database.exec('COMMIT');
      if (!hasWritten) return;
      const file: StoredFile = { bytes: capi.sqlite3_js_db_export(database), stamp: Math.random() };
      await useFiles('readwrite', (files) => {
        const present: IDBRequest<StoredFile | undefined> = files.get(name);
        // Where there are no locks, another page may have written meanwhile
        present.onsuccess = () => {
          if (present.result?.stamp === opened?.stamp) files.put(file, name);
          else files.transaction.abort();
        };
        return present;
      });
    },
    async remove(name) {
      await useFiles('readwrite', (files) => files.delete(name));
    },
    release() {
      opened = undefined;
    },
  };
}
