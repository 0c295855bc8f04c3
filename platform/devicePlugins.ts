import type { Plugins } from '../types/phone';
import { calendar } from './calendar';
import { device } from './device';
import { dialogs } from './dialogs';

type Permissions = Plugins['permissions'];

/** Grants every permission. If a feature really needs one, the browser asks the traveller. */
const grantPermission: Permissions['check'] = (_permission, success) => {
  setTimeout(() => success({ hasPermission: true }));
};

/** The plugins that `src/plugins` doesn't define, implemented with the features of an ordinary browser. */
export const devicePlugins: Partial<Plugins> = {
  device,
  calendar,
  dialogs,
  permissions: { check: grantPermission, request: grantPermission },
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
      // If the browser keeps the tab open, return to the page that was open before the application. The timeout lets a
      // page change in progress finish first.
      setTimeout(() => history.go(-1 - (globalThis.navigation?.currentEntry?.index ?? 0)));
    },
  },
};
