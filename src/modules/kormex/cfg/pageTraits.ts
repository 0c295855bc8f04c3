import type { PageId } from './PageId';

/** What several parts of the application ask about a page. */
interface PageTraits {
  /** Nothing lies behind the page, so that back may lead out of the application. */
  isRoot?: true;
  /** The same within a mail client: a visit of the page begins the history anew. */
  isEmbeddedRoot?: true;
  /** The page shows nothing that has ended with the session: who asks for something there goes on after the login. */
  outlivesSession?: true;
  /** The page lists offers, which the header's options filter and sort. */
  hasOffers?: true;
  /** Operation of the main module controller that asks for the flight status when the page is pulled down. */
  statusRequest?: 'onFlightStatusClick' | 'onFlightPnrClick' | 'onFlightStatSegClick';
}

const noTraits: PageTraits = {};

/** Most pages have no row. */
const rows: { [Page in PageId]?: PageTraits } = {
  'kormex/login': { isRoot: true },
  'kormex/outlookLogin': { isRoot: true },
  'kormex/settings': { isEmbeddedRoot: true },
  'kormex/search': { isRoot: true, isEmbeddedRoot: true },
  'kormex/packageshoppersearch': { isRoot: true, isEmbeddedRoot: true },
  'kormex/outbound': { hasOffers: true },
  'kormex/inbound': { hasOffers: true },
  'kormex/classicsearch': { hasOffers: true },
  'kormex/hotel/multi': { hasOffers: true },
  'kormex/tripConfirmation': { isRoot: true },
  'kormex/approverPnrsList': { isRoot: true, outlivesSession: true },
  'kormex/approval': { outlivesSession: true },
  'kormex/pnrsList': {
    isRoot: true,
    isEmbeddedRoot: true,
    outlivesSession: true,
    statusRequest: 'onFlightStatusClick',
  },
  'kormex/pnr': { outlivesSession: true, statusRequest: 'onFlightPnrClick' },
  'kormex/segmentDetails': { statusRequest: 'onFlightStatSegClick' },
};

export const findTraits = (page: PageId): PageTraits => rows[page] ?? noTraits;
