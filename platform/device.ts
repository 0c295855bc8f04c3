import type { Plugins } from '../types/phone';

const systems = [
  ['Android', /Android ([\d.]+)/],
  ['iOS', /OS (\d[\d_]*) like Mac OS X/],
  ['Chrome', /Chrome\/([\d.]+)/],
  ['Safari', /Version\/([\d.]+).*Safari/],
  ['Firefox', /Firefox\/([\d.]+)/],
] as const;

const system = systems.find(([, pattern]) => pattern.test(navigator.userAgent));

/** Describes the phone. On a computer, `platform` and `version` are those of the browser. */
export const device: Plugins['device'] = {
  platform: system?.[0] ?? 'Browser',
  version: system?.[1].exec(navigator.userAgent)?.[1].replaceAll('_', '.') ?? '',
  get uuid() {
    const key = 'phone.uuid';
    const uuid = localStorage.getItem(key) ?? crypto.randomUUID();
    try {
      localStorage.setItem(key, uuid);
    } catch {
      // If the storage is full, return the id anyway. The next call may then return a different one.
    }
    return uuid;
  },
};
