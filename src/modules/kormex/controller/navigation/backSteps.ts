import type { PageId } from '#kormex/cfg/PageId';
import { findCloser } from '#kormex/js/access/elements';
import { ask } from '#kormex/js/page/ask';
import type { Controller, PublicController } from '../Controller';

interface BackStep {
  /** Pages that the step is for; all of them when missing. */
  pages?: PageId[];
  condition?: (controller: Controller) => boolean;
  run(controller: Controller): void;
}

const load = (pageId: PageId) => (): void => kormex.appCtrl.load(pageId);

/** Whether the booking changes a trip, and began on the trip's own page. */
const isChange = (controller: Controller): boolean => !!controller.getSummaryToPnr();
const isChangeFromTrip = (controller: Controller): boolean =>
  isChange(controller) && !!kormex.appCtrl.firstClickFromPnr;

/** The trip plan stays as it was. */
function giveUpAddition(controller: Controller): void {
  const { backToTripSummary } = controller.getResourceSet().res.summary.label;
  ask(controller.$publicInterface() as PublicController, backToTripSummary, () => {
    controller.fireListing(true);
    kormex.appCtrl.load('kormex/summary');
  });
}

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

/** What "back" means on a page; the first that fits counts, and without one the history goes back. */
export const backSteps: BackStep[] = [
  { condition: () => !!findCloser(), run: () => findCloser()?.click() },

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
  // The airline's site may have left pages of its own in the history
  { pages: ['kormex/checkin'], run: load('kormex/segmentDetails') },
  {
    pages: ['kormex/segmentDetails'],
    condition: (controller) => controller.getTripRight() !== 'APPROVE',
    run: load('kormex/pnr'),
  },
  { pages: ['kormex/approval'], run: load('kormex/approverPnrsList') },
  { pages: ['kormex/tripFinish'], run: load('kormex/summary') },

  { pages: ['kormex/outbound', 'kormex/classicsearch'], run: load('kormex/search') },
  { pages: ['kormex/inbound'], run: load('kormex/outbound') },
  { pages: ['kormex/packageshopper'], run: load('kormex/packageshoppersearch') },

  { pages: ['kormex/filter'], condition: hasCombinedResults, run: load('kormex/classicsearch') },
  {
    pages: ['kormex/filter'],
    condition: (controller) => !!controller.getFilterTplParams()?.bound,
    run: load('kormex/inbound'),
  },
  { pages: ['kormex/filter'], run: load('kormex/outbound') },

  { pages: ['kormex/webBookingDetails', 'kormex/ObFeesDetails'], run: load('kormex/tripFinish') },

  { pages: ['kormex/search'], condition: isChangeFromTrip, run: returnToTrip },
  { pages: ['kormex/search'], condition: (controller) => !!controller.getIsRebooking(), run: giveUpAddition },
  { pages: ['kormex/search'], condition: isChange, run: load('kormex/summary') },
];
