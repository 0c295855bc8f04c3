import type { PublicController } from '#kormex/controller/Controller';
import { stop, type TapEvent } from './taps';

/** Asks before something is done or given up. Either answer closes the question. */
export function ask(moduleCtrl: PublicController, message: string, onYes: () => void, onNo?: () => void): void {
  const answer = (work?: () => void) => (event: TapEvent) => {
    stop(event);
    moduleCtrl.raiseEvent('close.message');
    work?.();
  };
  moduleCtrl.raiseEvent({
    name: 'popupYesNoQuestion.display',
    message,
    callbackYes: answer(onYes),
    callbackNo: answer(onNo),
  });
}

/** Asks before a part is taken out of a trip. */
export function askToDelete(moduleCtrl: PublicController, part: string, onYes: () => void): void {
  ask(moduleCtrl, `${moduleCtrl.getResourceSet().res.summary.label.deleteMessage.trim()}<br/>${part}`, onYes);
}

/** Asks before the way back gives up the trip plan. */
export function askToDropPlan(moduleCtrl: PublicController): void {
  ask(moduleCtrl, moduleCtrl.getResourceSet().res.summary.label.warningText, () => {
    moduleCtrl.raiseEvent('summary.loading');
    moduleCtrl.deleteTripPlan(false, true);
  });
}

/** Asks before a booked trip is cancelled. */
export function askToCancelTrip(moduleCtrl: PublicController, question: string, recordLocator: string): void {
  ask(moduleCtrl, question, () => {
    moduleCtrl.raiseEvent('deletePNR.loading');
    moduleCtrl.pnrGlobalDelete({ pnr: recordLocator });
  });
}
