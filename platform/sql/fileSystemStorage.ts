import type { Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import type { DatabaseStorage } from './DatabaseStorage';

/**
 * Whether the browser's private file system (OPFS) is available. Some web views don't have it, and others refuse access
 * in a private window.
 */
export async function canUseFileSystem(): Promise<boolean> {
  try {
    await navigator.storage.getDirectory();
    return 'createSyncAccessHandle' in FileSystemFileHandle.prototype;
  } catch {
    return false;
  }
}

export async function createFileSystemStorage(sqlite: Sqlite3Static): Promise<DatabaseStorage> {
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
