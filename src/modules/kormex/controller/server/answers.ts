import { attempt } from '#kormex/js/shared/attempt';
import { createGeneralMessage } from '#kormex/js/shared/generalMessage';
import { readLabel } from '#kormex/js/shared/readLabel';
import type { ActionName, ModelOf } from '#kormex/records/actions/ServerActions';
import * as codes from '#kormex/records/messageCodes';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { members } from '#vanto/global/members';
import type { MessageBean, ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import type { Controller } from '../Controller';
import { findRule } from './messageRules';
import { readContent } from './readContent';

/** What every answer of the booking site may hold beside its own data. */
export interface AnswerModel {
  errors?: ServerMessage[] | null;
  warnings?: ServerMessage[] | null;
  fatalErrors?: ServerMessage[] | null;
  pageTicket?: string | null;
}

/** What the caller of an action wants to do after an error, added to the answer. */
export interface ErrorReaction {
  errorCallback?: () => void;
  hasErrorCallback?: boolean;
  /** The action is a step of a login, which another login would only repeat. */
  isOfNewSession?: boolean;
}

/** How a request can end without an answer. */
interface NoAnswer {
  /**
   * The request was not sent, or nobody waits for its answer any more: without a network, or a session; while another
   * step is under way; or because the site may have done it before. But for the last the traveller has been told.
   */
  dropped?: 'offline' | 'session' | 'busy' | 'doubt';
}

/** How a server action has ended, as its caller hears it. With `error` it may have been done or not. */
export type Answer<Model = object> = ErrorReaction &
  NoAnswer &
  ProcessedResponse<{ model?: (Model & AnswerModel) | null; messageBean?: MessageBean }>;

export type AnswerTo<Name extends ActionName> = Answer<ModelOf<Name>>;

/** What the errors of an answer lead to. */
interface Verdict {
  isShown: boolean;
  /** The caller gets no model. */
  stops: boolean;
  /** One of the errors belongs to a field of the login page. */
  isOfLogin: boolean;
}

/** Shows what the booking site says, and decides whether its answer counts. */
export const answers = members<Controller>()({
  /** Gives the answer's model; without one the caller has nothing to do. */
  __handleResponse<Model>(answer: Answer<Model>): (Model & AnswerModel) | null | undefined {
    return attempt(this.$class, '__handleResponse', () => {
      if (answer.dropped) return null;
      const { model, errors, warnings, fatalErrors } = readContent(answer);
      if (errors.length + fatalErrors.length > 0) {
        const verdict = this.__judge(errors, answer);
        errors.push(...fatalErrors);
        verdict.isShown ||= fatalErrors.length > 0;
        this.__showErrors(errors, verdict, answer.errorCallback);
        if (verdict.stops) return null;
      }
      this.__showWarnings(warnings);
      return model;
    });
  },

  /** What it was about is gone. Unread messages stay. */
  __closeQuestion(): void {
    this.json.setValue(this._data, 'popupYesNoQuestionOpen', false);
  },

  /** Ends every wait after an exception. */
  showFailure(): void {
    this.__abandonFlightStatus();
    kormex.appCtrl.removeSplashScreen();
    this.raiseEvent({ name: 'error.display', messages: [createGeneralMessage()] });
  },

  /** Gives the messages the application's own texts and fields, and does what they ask for. */
  __judge(errors: ServerMessage[], answer: ErrorReaction): Verdict {
    const verdict = { isShown: true, stops: true, isOfLogin: false };
    const { res } = this.getResourceSet();
    for (const message of errors) {
      const { text, field, isHidden, isHarmless, effect } = findRule(message, answer);
      if (text) message.localizedMessage = readLabel(res, text);
      if (field) {
        message.fieldRef = field;
        verdict.isOfLogin = true;
      }
      if (isHidden) verdict.isShown = false;
      if (isHarmless) verdict.stops = false;
      effect?.(this, { message, errors, answer });
    }
    return verdict;
  },

  __showErrors(messages: ServerMessage[], { isShown, isOfLogin }: Verdict, errorCallback?: () => void): void {
    const { appCtrl } = kormex;
    if (!isShown && !isOfLogin) return;
    appCtrl.removeSplashScreen();
    if (isShown) {
      if (isOfLogin && this.__isShownOnFields()) this.raiseEvent({ name: 'login.error.ui.display', messages });
      else this.raiseEvent({ name: 'error.display', messages, extraData: { errorCallback } });
      return;
    }
    this.raiseEvent({ name: 'login.loaded' });
    const isAtHome = this.getCurrentLayout() === appCtrl.loginPage;
    if (isAtHome || this.getActivationData()?.ssoStatus === 'Y') {
      this.raiseEvent({ name: 'error.display', messages });
    } else {
      appCtrl.load(appCtrl.loginPage, messages);
    }
  },

  __showWarnings(messages: ServerMessage[]): void {
    if (messages.length === 0) return;
    const code = String(messages[0].code);
    if (code === codes.formRemark && this.getCurrentLayout() !== 'kormex/tripFinish') return;
    kormex.appCtrl.removeSplashScreen();
    if (code === codes.typedTextRefused && document.querySelector('.errorMacro')) return;
    this.raiseEvent({ name: 'warning.display', messages });
  },
});
