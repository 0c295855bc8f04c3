import type { PageId } from '#kormex/cfg/PageId';

/** Pages with nothing behind them. */
export const rootPages: PageId[] = [
  'kormex/login',
  'kormex/outlookLogin',
  'kormex/search',
  'kormex/packageshoppersearch',
  'kormex/pnrsList',
  'kormex/approverPnrsList',
  'kormex/tripConfirmation',
];
