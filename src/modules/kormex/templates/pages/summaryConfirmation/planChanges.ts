import type { PublicController } from '#kormex/controller/Controller';
import { warnIfDemoMode } from '#kormex/js/page/warnIfDemoMode';
import { askBeforeCancellingTrip, askBeforeDeleting } from '#kormex/js/page/yesNoQuestions';
import { listPlannedHotels } from '#kormex/js/trips/listPlannedHotels';
import type { ElementDeletion } from '#kormex/records/tripPlan/ElementDeletion';
import type { PlanElement } from '#kormex/records/tripPlan/SummaryJson';

const isNotDeleted = ({ DELETED_ELEMENT }: PlanElement): boolean => !DELETED_ELEMENT;

/** Whether a booked trip that is being changed has only one part left. */
function isLastElement(moduleCtrl: PublicController): boolean {
  if (!moduleCtrl.getSummaryToPnr()) return false;
  const plan = moduleCtrl.getSummaryData();
  const { AIR, WEB_FARE, RAIL } = plan?.json ?? {};
  const flights = AIR?.[0] && (AIR[0].LIST_ITINERARY ?? []);
  const hasFlights = !!flights && (flights.length === 0 || flights.some(isNotDeleted));
  const hasWebFare = !!WEB_FARE?.[0] && isNotDeleted(WEB_FARE[0]);
  const rideTypeCount = [hasFlights || hasWebFare, RAIL?.some(isNotDeleted)].filter(Boolean).length;
  return rideTypeCount + listPlannedHotels(plan).length === 1;
}

/**
 * Asks the traveller whether to cancel the booked trip that is being changed. "{0}" in the question is replaced with
 * the record locator.
 */
export function askBeforeCancellingChangedTrip(moduleCtrl: PublicController, question: string): void {
  const recordLocator = moduleCtrl.getSummaryData()?.json?.REC_LOC || moduleCtrl.getCurrentPnr()?.recLoc || '';
  askBeforeCancellingTrip(moduleCtrl, question.replace('{0}', recordLocator), recordLocator);
}

/**
 * Deletes a part of the trip plan, after the traveller has confirmed it. If it is the last part of a booked trip,
 * offers to cancel the trip instead.
 */
export function deletePart(moduleCtrl: PublicController, deletion: ElementDeletion, partName: string): void {
  if (warnIfDemoMode(moduleCtrl)) return;
  if (isLastElement(moduleCtrl)) {
    askBeforeCancellingChangedTrip(moduleCtrl, moduleCtrl.getResourceSet().res.tripCancel.label.DeleteLastElement);
    return;
  }
  askBeforeDeleting(moduleCtrl, partName, () => {
    moduleCtrl.raiseEvent('summary.loading');
    moduleCtrl.deleteElement({ ...deletion, pageTicket: moduleCtrl.getPageTicket() });
  });
}
