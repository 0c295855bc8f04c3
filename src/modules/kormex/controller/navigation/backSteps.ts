import type { PageId } from '#kormex/cfg/PageId';
import type { Controller } from '../Controller';

interface BackStep {
  /** All of them when missing. */
  pages?: PageId[];
  condition?: (controller: Controller) => boolean;
  run(controller: Controller): void;
}

const load = (pageId: PageId) => (): void => kormex.appCtrl.load(pageId);

/** By the element's own style only; templates write it there. */
const isShown = (id: string): boolean => {
  const display = document.getElementById(id)?.style.display;
  return display === '' || display === 'block';
};
const hide = (elements: string) => (): void => {
  jQuery(elements).hide();
};

/** Whether the booking changes a trip, and began on the trip's own page. */
const isChange = (controller: Controller): boolean => !!controller.getSummaryToPnr();
const isChangeFromTrip = (controller: Controller): boolean =>
  isChange(controller) && !!kormex.appCtrl.firstClickFromPnr;

function returnToTrip(controller: Controller): void {
  controller.__endPlan();
  kormex.appCtrl.load('kormex/pnr');
}

/** Whether the results shown are those of the combined list. */
function hasCombinedResults(controller: Controller): boolean {
  if (!controller.getClassicSearchAvailability()) return false;
  const { SITE_ACTIVATE_OSS, SITE_FORCE_SV_DEFAULT_FG } = controller.getSiteParameters() ?? {};
  return SITE_ACTIVATE_OSS !== true || SITE_FORCE_SV_DEFAULT_FG !== true;
}

const resultPages: PageId[] = ['kormex/outbound', 'kormex/classicsearch'];

/** What "back" means on a page; the first that fits counts, and without one the history goes back. */
export const backSteps: BackStep[] = [
  {
    condition: (controller) => controller.getData().popUpView === true,
    run: (controller) => controller.raiseEvent('popUpView.close'),
  },

  { pages: ['kormex/settings'], run: (controller) => controller.__loadLandingPage({}) },

  {
    pages: ['kormex/justification'],
    condition: (controller) => !!controller.getIsNoHotelJustification(),
    run: load('kormex/summary'),
  },
  { pages: ['kormex/justification'], condition: isChangeFromTrip, run: returnToTrip },
  { pages: ['kormex/justification'], condition: isChange, run: load('kormex/summary') },
  {
    pages: ['kormex/justification'],
    run: (controller) => controller.raiseEvent({ name: 'justification.showWarning' }),
  },

  { pages: ['kormex/summary'], condition: () => isShown('validation'), run: hide('#validation, #overlay') },
  { pages: ['kormex/summary'], condition: () => isShown('dangerousLayer'), run: hide('#dangerousLayer, #overlay') },
  { pages: ['kormex/summary'], condition: isChange, run: (controller) => controller.__leavePlan() },
  { pages: ['kormex/summary'], run: (controller) => controller.raiseEvent({ name: 'summary.showWarning' }) },

  {
    pages: ['kormex/engagementCode'],
    run() {
      kormex.appCtrl.transitionBackward = true;
      kormex.appCtrl.load('kormex/summary');
    },
  },
  {
    // A trip that a link or the host names is opened without the list
    pages: ['kormex/pnr'],
    condition: (controller) => !controller.getPnrsList() && kormex.appCtrl.isOnline(),
    run: () => kormex.appCtrl.retrievePnrsList({ category: 'PLANNED' }),
  },
  { pages: ['kormex/pnr'], run: load('kormex/pnrsList') },
  { pages: ['kormex/approval'], run: load('kormex/approverPnrsList') },
  { pages: ['kormex/tripFinish'], run: load('kormex/summary') },

  { pages: resultPages, run: load('kormex/search') },
  { pages: ['kormex/inbound'], run: load('kormex/outbound') },

  { pages: ['kormex/filter'], condition: hasCombinedResults, run: load('kormex/classicsearch') },
  {
    pages: ['kormex/filter'],
    condition: (controller) => !!controller.getFilterTplParams()?.bound,
    run: load('kormex/inbound'),
  },
  { pages: ['kormex/filter'], run: load('kormex/outbound') },

  {
    pages: ['kormex/webBookingDetails'],
    condition: () => isShown('purchaseLayer'),
    run: hide('#purchaseLayer, #overlay'),
  },
  {
    pages: ['kormex/webBookingDetails'],
    condition: () => !document.getElementById('validation'),
    run: load('kormex/tripFinish'),
  },
  {
    pages: ['kormex/webBookingDetails'],
    condition: () => isShown('validation'),
    run: hide('#validation, #overlay, .overlay'),
  },

  { pages: ['kormex/search'], condition: isChangeFromTrip, run: returnToTrip },
  { pages: ['kormex/search'], condition: isChange, run: load('kormex/summary') },
];
