import type { Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import type { Keeper } from './Keeper';

/** Some web views have no private file system (OPFS), and others refuse it in a private window. */
export async function hasFileSystem(): Promise<boolean> {
  try {
    await navigator.storage.getDirectory();
    return 'createSyncAccessHandle' in FileSystemFileHandle.prototype;
  } catch {
    return false;
  }
}

export async function keepInFileSystem(sqlite: Sqlite3Static): Promise<Keeper> {
  const pool = await sqlite.installOpfsSAHPoolVfs({ name: 'sql-store' });
  return {
    async open(name) {
      await pool.unpauseVfs();
      return new pool.OpfsSAHPoolDb(`/${name}`);
    },
    async commit(_name, database) {
      database.exec('COMMIT');
    },
    async remove(name) {
      pool.unlink(`/${name}`);
      pool.unlink(`/${name}-journal`);
    },
    release() {
      pool.pauseVfs();
    },
  };
}
