import type { BrowserContext, Page, Route } from 'playwright-core';
import type { ActionName } from '#kormex/records/actions/ServerActions';

export const readName = (url: string): ActionName => {
  const [, module, action] = /korm\/qvb\/(\w+)\/(\w+)/.exec(url) ?? [];
  return (module === 'kormex' ? action : `${action}@${module}`) as ActionName;
};

export type Line = ReturnType<typeof useLine>;

/** The way from the phone to the booking site. A test can cut it, and hold an answer back. */
export function useLine(context: BrowserContext, page: Page, onSent: (name: ActionName) => void) {
  let open = 0;
  let isCut = false;
  /** The action whose next answer is held back. */
  let awaited: ActionName | null = null;
  let release: ((isAnswered: boolean) => void) | null = null;

  async function holdBack(route: Route): Promise<void> {
    awaited = null;
    const response = await route.fetch({ url: route.request().url().replace('https:', 'http:') });
    const isAnswered = await new Promise<boolean>((resolve) => {
      release = resolve;
    });
    // The session may have changed meanwhile
    const { 'set-cookie': _, ...headers } = response.headers();
    // The page may have given up
    await (isAnswered ? route.fulfill({ response, headers }) : route.abort()).catch(() => {});
  }

  return {
    async begin(): Promise<void> {
      await context.route('**/korm/qvb/**', async (route) => {
        const name = readName(route.request().url());
        onSent(name);
        if (isCut) await route.abort();
        else if (name === awaited) await holdBack(route);
        else await route.fallback();
      });
      await context.route('**/modules/shopper/**', (route) => (isCut ? route.abort() : route.fallback()));
      const count = (change: number) => (request: { url(): string }) => {
        if (request.url().includes('/korm/qvb/')) open += change;
      };
      context.on('request', count(1));
      context.on('requestfinished', count(-1));
      context.on('requestfailed', count(-1));
    },

    /** As a phone tells it. The application's own files are on the phone, and stay in reach. */
    async setOffline(isOffline: boolean): Promise<void> {
      if (isCut === isOffline) return;
      isCut = isOffline;
      await page.evaluate((isOnline) => {
        Object.defineProperty(navigator, 'onLine', { configurable: true, value: isOnline });
        dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
      }, !isOffline);
    },

    /** The site does what it is asked for, but its answer to that action waits. */
    hold(action: ActionName): void {
      awaited = action;
    },
    isHolding: (): boolean => !!release,
    /** Lets the answer come, or get lost. */
    release(isAnswered: boolean): void {
      release?.(isAnswered);
      release = null;
    },
    /** Whether any other request is under way. */
    isOpen: (): boolean => open > Number(!!release),
  };
}
