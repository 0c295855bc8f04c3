import type { AnyFunction } from '#types/definitions';

/**
 * The data of an event that asks the traveller a question, such as "popupYesNoQuestion.display". The question stays
 * open until the event "close.message" or until the page changes.
 */
export interface QuestionEvent {
  message: string;
  callbackScope?: object;
  /**
   * The callbacks for the two buttons: functions, or names of methods of `callbackScope`. They receive the tap event.
   */
  callbackYes: AnyFunction | string;
  callbackNo: AnyFunction | string;
}
