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

/** The fields that any response of the booking site may have in addition to its own data. */
export interface AnswerModel {
  errors?: ServerMessage[] | null;
  warnings?: ServerMessage[] | null;
  fatalErrors?: ServerMessage[] | null;
  pageTicket?: string | null;
}

/** Options for the handling of errors. The caller of a server action adds them to the response. */
export interface ErrorReaction {
  errorCallback?: () => void;
  hasErrorCallback?: boolean;
  /**
   * True if the action is part of a login. If its response reports that the session has ended, no new login is started,
   * since that would only repeat the action.
   */
  isOfNewSession?: boolean;
}

interface NoAnswer {
  /**
   * Why the caller receives no response:
   * - "offline": the device is offline.
   * - "session": there is no active session.
   * - "busy": another step has to be finished first.
   * - "doubt": the booking site may already have done what was requested. The caller may have to inform the traveller.
   */
  dropped?: 'offline' | 'session' | 'busy' | 'doubt';
}

/**
 * The result of a server action, as its caller receives it. If `error` is true, it isn't known whether the booking site
 * has carried out the action.
 */
export type Answer<Model = object> = ErrorReaction &
  NoAnswer &
  ProcessedResponse<{ model?: (Model & AnswerModel) | null; messageBean?: MessageBean }>;

export type AnswerTo<Name extends ActionName> = Answer<ModelOf<Name>>;

/** How the errors of a response are handled. */
interface Verdict {
  isShown: boolean;
  /** True if the errors prevent the response from being used. */
  stops: boolean;
  /** True if one of the errors belongs to an input field of the login page. */
  isOfLogin: boolean;
}

/** Shows the messages of the booking site, and decides whether a response with errors can still be used. */
export const answers = members<Controller>()({
  /** Shows the messages of a response, and returns its model if the response can be used. */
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

  /** Closes a yes/no question that no longer applies. Other messages stay open. */
  __closeQuestion(): void {
    this.json.setValue(this._data, 'popupYesNoQuestionOpen', false);
  },

  /** Shows a general error message, for example after an exception, and hides the loading indicators. */
  showFailure(): void {
    this.__abandonFlightStatus();
    kormex.appCtrl.removeSplashScreen();
    this.raiseEvent({ name: 'error.display', messages: [createGeneralMessage()] });
  },

  /**
   * Applies the rules for known error messages. A rule can replace the text, assign the message to an input field, or
   * start an action such as a new login.
   */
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
      if (isOfLogin && this.__isStatusShownOnFields()) this.raiseEvent({ name: 'login.error.ui.display', messages });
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
