import type { AnyFunction } from '#types/definitions';

/** What "popupYesNoQuestion.display" holds. The question stays until "close.message" or the next page. */
export interface QuestionEvent {
  message: string;
  callbackScope?: object;
  /** Functions, or names of methods of the scope; they get the tap event. */
  callbackYes: AnyFunction | string;
  callbackNo: AnyFunction | string;
}
