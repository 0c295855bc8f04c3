import type { Plugins } from '../types/phone';

const systems = [
  ['Android', /Android ([\d.]+)/],
  ['iOS', /OS (\d[\d_]*) like Mac OS X/],
  ['Chrome', /Chrome\/([\d.]+)/],
  ['Safari', /Version\/([\d.]+).*Safari/],
  ['Firefox', /Firefox\/([\d.]+)/],
] as const;

const system = systems.find(([, pattern]) => pattern.test(navigator.userAgent));

/** The phone, or the browser that stands for it. */
export const device: Plugins['device'] = {
  platform: system?.[0] ?? 'Browser',
  version: system?.[1].exec(navigator.userAgent)?.[1].replaceAll('_', '.') ?? '',
  get uuid() {
    const key = 'phone.uuid';
    const uuid = localStorage.getItem(key) ?? crypto.randomUUID();
    try {
      localStorage.setItem(key, uuid);
    } catch {
      // With a full storage the device has an id all the same, if not a lasting one
    }
    return uuid;
  },
};
