import type { Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import type { DatabaseStorage } from './DatabaseStorage';

interface StoredFile {
  bytes: Uint8Array;
  /** A random number that changes with each write. */
  stamp: number;
}

function openIndexedDb(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open('sql-store');
    request.onupgradeneeded = () => request.result.createObjectStore('files');
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

/**
 * Runs `createRequest` in a transaction, and returns the result when all changes are on the disk. Opens a new
 * connection each time, because a phone closes idle connections.
 */
async function runFileTransaction<Result>(
  mode: IDBTransactionMode,
  createRequest: (files: IDBObjectStore) => IDBRequest<Result>,
): Promise<Result> {
  const connection = await openIndexedDb();
  return new Promise<Result>((resolve, reject) => {
    const transaction = connection.transaction('files', mode, { durability: 'strict' });
    const request = createRequest(transaction.objectStore('files'));
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error ?? new Error('Another page has changed the database'));
  }).finally(() => connection.close());
}

/**
 * Stores each database as a single file. A transaction changes a copy in memory, which then replaces the whole file.
 */
export function createIndexedDbStorage({ capi, oo1, wasm }: Sqlite3Static): DatabaseStorage {
  let openedFile: StoredFile | undefined;
  return {
    async open(name) {
      openedFile = await runFileTransaction<StoredFile | undefined>('readonly', (files) => files.get(name));
      const database = new oo1.DB();
      const bytes = openedFile?.bytes;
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
      await runFileTransaction('readwrite', (files) => {
        const currentFileRequest: IDBRequest<StoredFile | undefined> = files.get(name);
        // In browsers without locks, another page may have changed the file in the meantime. The transaction then
        // fails.
        currentFileRequest.onsuccess = () => {
          if (currentFileRequest.result?.stamp === openedFile?.stamp) files.put(file, name);
          else files.transaction.abort();
        };
        return currentFileRequest;
      });
    },
    async remove(name) {
      await runFileTransaction('readwrite', (files) => files.delete(name));
    },
    release() {
      openedFile = undefined;
    },
  };
}
