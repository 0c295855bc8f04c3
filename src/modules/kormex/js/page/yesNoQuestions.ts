import type { PublicController } from '#kormex/controller/Controller';
import { stop, type TapEvent } from './taps';

/** Asks the traveller a yes/no question, for example before something is deleted. Either answer closes the question. */
export function askYesNoQuestion(
  moduleCtrl: PublicController,
  message: string,
  onYes: () => void,
  onNo?: () => void,
): void {
  const createButtonHandler = (onAnswer?: () => void) => (event: TapEvent) => {
    stop(event);
    moduleCtrl.raiseEvent('close.message');
    onAnswer?.();
  };
  moduleCtrl.raiseEvent({
    name: 'popupYesNoQuestion.display',
    message,
    callbackYes: createButtonHandler(onYes),
    callbackNo: createButtonHandler(onNo),
  });
}

/** Asks for confirmation before a part of a trip is removed. */
export function askBeforeDeleting(moduleCtrl: PublicController, part: string, onYes: () => void): void {
  askYesNoQuestion(
    moduleCtrl,
    `${moduleCtrl.getResourceSet().res.summary.label.deleteMessage.trim()}<br/>${part}`,
    onYes,
  );
}

/** Asks for confirmation before the trip plan is discarded and the search form opens. */
export function askBeforeDiscardingPlan(moduleCtrl: PublicController): void {
  askYesNoQuestion(moduleCtrl, moduleCtrl.getResourceSet().res.summary.label.warningText, () => {
    moduleCtrl.raiseEvent('summary.loading');
    moduleCtrl.deleteTripPlan(false, true);
  });
}

/** Asks for confirmation before a booked trip is cancelled. */
export function askBeforeCancellingTrip(moduleCtrl: PublicController, question: string, recordLocator: string): void {
  askYesNoQuestion(moduleCtrl, question, () => {
    moduleCtrl.raiseEvent('deletePNR.loading');
    moduleCtrl.pnrGlobalDelete({ pnr: recordLocator });
  });
}
