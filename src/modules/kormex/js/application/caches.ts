import { defineMembers } from '#vanto/global/defineMembers';
import type { Application } from './Application';

/** Reads and writes values in the local storage, where they survive a restart of the application. */
export const caches = defineMembers<Application>()({
  addCache(key: string, value: unknown): void {
    localStorage.setText(key, typeof value === 'object' ? JSON.stringify(value) : String(value));
  },
  getCacheJSONDataByKey(key: string): unknown {
    return localStorage.getObject(key);
  },
  getCacheDataByKey(key: string): string | null {
    return localStorage.getText(key);
  },
  deleteCacheByKey(key: string): void {
    localStorage.removeObject(key);
  },
  deleteAllCache(): void {
    localStorage.clear();
  },
});
