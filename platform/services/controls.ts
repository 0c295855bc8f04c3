import type { AppInfo } from '#types/phone';
import { version } from '../../package.json';
import { device } from '../device';

export const controls = {
  /** Does nothing: a browser has no native splash screen, and the page has its own. */
  showSplashScreen(): void {},
  hideSplashScreen(): void {},

  requestFocus(): void {
    window.focus();
  },

  hideKeyboard(): void {
    (document.activeElement as HTMLElement | null)?.blur();
  },

  getAppInfo(): AppInfo {
    return { appName: document.title, appVersionName: version, deviceName: device.platform };
  },
};
