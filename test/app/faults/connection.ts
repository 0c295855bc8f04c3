import type { BrowserContext, Page, Route } from 'playwright-core';
import type { ActionName } from '#kormex/records/actions/ServerActions';

export const readActionName = (url: string): ActionName => {
  const [, module, action] = /korm\/qvb\/(\w+)\/(\w+)/.exec(url) ?? [];
  return (module === 'kormex' ? action : `${action}@${module}`) as ActionName;
};

export type Connection = ReturnType<typeof simulateConnection>;

/** Simulates the connection between the phone and the booking site. A test can interrupt it, or delay a response. */
export function simulateConnection(context: BrowserContext, page: Page, onSent: (name: ActionName) => void) {
  let pendingRequests = 0;
  let isCut = false;
  /** The action whose next response is delayed. */
  let heldAction: ActionName | null = null;
  let release: ((isDelivered: boolean) => void) | null = null;

  async function holdResponse(route: Route): Promise<void> {
    heldAction = null;
    const response = await route.fetch({ url: route.request().url().replace('https:', 'http:') });
    const isDelivered = await new Promise<boolean>((resolve) => {
      release = resolve;
    });
    // The session may have changed in the meantime, so don't deliver an outdated cookie.
    const { 'set-cookie': _, ...headers } = response.headers();
    // The page may have cancelled the request.
    await (isDelivered ? route.fulfill({ response, headers }) : route.abort()).catch(() => {});
  }

  return {
    async interceptRequests(): Promise<void> {
      await context.route('**/korm/qvb/**', async (route) => {
        const name = readActionName(route.request().url());
        onSent(name);
        if (isCut) await route.abort();
        else if (name === heldAction) await holdResponse(route);
        else await route.fallback();
      });
      await context.route('**/modules/shopper/**', (route) => (isCut ? route.abort() : route.fallback()));
      const count = (change: number) => (request: { url(): string }) => {
        if (request.url().includes('/korm/qvb/')) pendingRequests += change;
      };
      context.on('request', count(1));
      context.on('requestfinished', count(-1));
      context.on('requestfailed', count(-1));
    },

    /**
     * Interrupts or restores the connection, and informs the page as a phone would. The application's own files are on
     * the phone, so they remain available.
     */
    async setOffline(isOffline: boolean): Promise<void> {
      if (isCut === isOffline) return;
      isCut = isOffline;
      await page.evaluate((isOnline) => {
        Object.defineProperty(navigator, 'onLine', { configurable: true, value: isOnline });
        dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
      }, !isOffline);
    },

    /**
     * Delays the next response to the action until `release` is called. The booking site processes the request at once.
     */
    holdNextResponse(action: ActionName): void {
      heldAction = action;
    },
    isHolding: (): boolean => !!release,
    /** Delivers the delayed response, or drops it if `isDelivered` is false. */
    release(isDelivered: boolean): void {
      release?.(isDelivered);
      release = null;
    },
    /** Whether any request is pending besides the delayed one. */
    isOpen: (): boolean => pendingRequests > Number(!!release),
  };
}
