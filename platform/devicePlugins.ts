import type { Plugins } from '../types/phone';
import { calendar } from './calendar';
import { device } from './device';
import { dialogs } from './dialogs';

type Permissions = Plugins['permissions'];

/** A browser asks the person itself, at the moment of use. */
const grant: Permissions['check'] = (_permission, success) => {
  setTimeout(() => success({ hasPermission: true }));
};

/** The published plugins of a phone, as an ordinary browser can do their work. */
export const devicePlugins: Partial<Plugins> = {
  device,
  calendar,
  dialogs,
  permissions: { check: grant, request: grant },
  network: {
    get type() {
      return navigator.onLine ? 'wifi' : 'none';
    },
  },
  splashScreen: { show() {}, hide() {} },
  systemBrowser: {
    open(address) {
      const link = { href: address, target: '_blank', rel: 'noopener noreferrer' };
      Object.assign(document.createElement('a'), link).click();
    },
  },
  application: {
    exit() {
      window.close();
      // A tab that stays open goes back to where it was before the application, once the page has settled
      setTimeout(() => history.go(-1 - (globalThis.navigation?.currentEntry?.index ?? 0)));
    },
  },
};
