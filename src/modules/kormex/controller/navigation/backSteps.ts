import type { PageId } from '#kormex/cfg/PageId';
import { findCloseButton } from '#kormex/js/access/elements';
import { askYesNoQuestion } from '#kormex/js/page/yesNoQuestions';
import type { Controller, PublicController } from '../Controller';

interface BackStep {
  /** The pages to which the step applies. If missing, it applies to all pages. */
  pages?: PageId[];
  condition?: (controller: Controller) => boolean;
  run(controller: Controller): void;
}

const load = (pageId: PageId) => (): void => kormex.appCtrl.load(pageId);

/** Whether a booked trip is being changed. */
const isChangingTrip = (controller: Controller): boolean => !!controller.getSummaryToPnr();
/** Whether a change of a booked trip was started on the trip's own page, and the trip plan hasn't opened yet. */
const isChangeFromTripPage = (controller: Controller): boolean =>
  isChangingTrip(controller) && !!kormex.appCtrl.firstClickFromPnr;

/**
 * Called when the traveller goes back from a search for something to add to the trip plan. Asks for confirmation, then
 * returns to the unchanged trip plan.
 */
function askToCancelAddition(controller: Controller): void {
  const { backToTripSummary } = controller.getResourceSet().res.summary.label;
  askYesNoQuestion(controller.$publicInterface() as PublicController, backToTripSummary, () => {
    controller.fireListing(true);
    kormex.appCtrl.load('kormex/summary');
  });
}

function returnToTrip(controller: Controller): void {
  controller.__clearTripPlan();
  kormex.appCtrl.load('kormex/pnr');
}

/** Whether the search results are shown on the page "kormex/classicsearch", where each offer is a whole trip. */
function hasClassicResults(controller: Controller): boolean {
  if (!controller.getClassicSearchAvailability()) return false;
  const { SITE_ACTIVATE_OSS, SITE_FORCE_SV_DEFAULT_FG } = controller.getSiteParameters() ?? {};
  return SITE_ACTIVATE_OSS !== true || SITE_FORCE_SV_DEFAULT_FG !== true;
}

/**
 * Defines what going back does on each page. The first matching entry is used. If none matches, the application usually
 * goes back in the page history.
 */
export const backSteps: BackStep[] = [
  { condition: () => !!findCloseButton(), run: () => findCloseButton()?.click() },

  { pages: ['kormex/settings'], run: (controller) => controller.__loadLandingPage({}) },

  {
    pages: ['kormex/justification'],
    condition: (controller) => !!controller.getIsNoHotelJustification(),
    run: load('kormex/summary'),
  },
  { pages: ['kormex/justification'], condition: isChangeFromTripPage, run: returnToTrip },
  { pages: ['kormex/justification'], condition: isChangingTrip, run: load('kormex/summary') },
  {
    pages: ['kormex/justification'],
    run: (controller) => controller.raiseEvent({ name: 'justification.showWarning' }),
  },

  { pages: ['kormex/summary'], condition: isChangingTrip, run: (controller) => controller.__abandonPlan() },
  { pages: ['kormex/summary'], run: (controller) => controller.raiseEvent({ name: 'summary.showWarning' }) },

  {
    pages: ['kormex/engagementCode'],
    run() {
      kormex.appCtrl.transitionBackward = true;
      kormex.appCtrl.load('kormex/summary');
    },
  },
  {
    // The trip list may be missing if the trip was opened by a link or by the embedding program. Load it then.
    pages: ['kormex/pnr'],
    condition: (controller) => !controller.getPnrsList() && kormex.appCtrl.isOnline(),
    run: () => kormex.appCtrl.retrievePnrsList({ category: 'PLANNED' }),
  },
  { pages: ['kormex/pnr'], run: load('kormex/pnrsList') },
  // Don't use the page history, as the airline's site may have added its own pages to it.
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

  { pages: ['kormex/filter'], condition: hasClassicResults, run: load('kormex/classicsearch') },
  {
    pages: ['kormex/filter'],
    condition: (controller) => !!controller.getFilterTplParams()?.bound,
    run: load('kormex/inbound'),
  },
  { pages: ['kormex/filter'], run: load('kormex/outbound') },

  { pages: ['kormex/webBookingDetails', 'kormex/ObFeesDetails'], run: load('kormex/tripFinish') },

  { pages: ['kormex/search'], condition: isChangeFromTripPage, run: returnToTrip },
  { pages: ['kormex/search'], condition: (controller) => !!controller.getIsRebooking(), run: askToCancelAddition },
  { pages: ['kormex/search'], condition: isChangingTrip, run: load('kormex/summary') },
];
