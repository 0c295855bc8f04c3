import type { PageId } from './PageId';

/** Properties of a page that several parts of the application need. */
interface PageTraits {
  /** Back navigation usually ends on this page. Going back from here may leave the application. */
  isRoot?: true;
  /** When the application is embedded in a mail client, opening this page clears the page history. */
  isEmbeddedRoot?: true;
  /**
   * The contents of the page stay valid when the session ends, so the page can stay open while the application logs in
   * again.
   */
  outlivesSession?: true;
  /** The page lists offers, which can be filtered and sorted from the header. */
  hasOffers?: true;
  /**
   * The method of the main module controller that requests the flight status when the traveller pulls the page down.
   */
  flightStatusMethod?: 'onFlightStatusClick' | 'onFlightPnrClick' | 'onFlightStatSegClick';
}

const noTraits: PageTraits = {};

/** The traits of each page. Most pages have none. */
const traitsByPage: { [Page in PageId]?: PageTraits } = {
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
    flightStatusMethod: 'onFlightStatusClick',
  },
  'kormex/pnr': { outlivesSession: true, flightStatusMethod: 'onFlightPnrClick' },
  'kormex/segmentDetails': { flightStatusMethod: 'onFlightStatSegClick' },
};

export const getPageTraits = (page: PageId): PageTraits => traitsByPage[page] ?? noTraits;
