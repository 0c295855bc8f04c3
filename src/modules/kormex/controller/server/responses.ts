import { attempt } from '#kormex/js/shared/attempt';
import { getLabelText } from '#kormex/js/shared/getLabelText';
import { createGeneralErrorMessage } from '#kormex/js/shared/ownMessages';
import type { ActionName, ModelOf } from '#kormex/records/actions/ServerActions';
import * as codes from '#kormex/records/messageCodes';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { defineMembers } from '#vanto/global/defineMembers';
import type { MessageBean, ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import type { Controller } from '../Controller';
import { findMessageRule } from './messageRules';
import { readResponse } from './readResponse';

/** The fields that any response of the booking site may have in addition to its own data. */
export interface ResponseModel {
  errors?: ServerMessage[] | null;
  warnings?: ServerMessage[] | null;
  fatalErrors?: ServerMessage[] | null;
  pageTicket?: string | null;
}

/** Options for the handling of errors. The caller of a server action adds them to the response. */
export interface ErrorHandlingOptions {
  errorCallback?: () => void;
  hasErrorCallback?: boolean;
  /**
   * True if the action is part of a login. If its response reports that the session has ended, no new login is started,
   * since that would only repeat the action.
   */
  isPartOfLogin?: boolean;
}

interface MissingResponse {
  /**
   * Why the caller receives no response:
   * - "offline": the device is offline.
   * - "session": there is no active session.
   * - "busy": another step has to be finished first.
   * - "doubt": the booking site may already have done what was requested. The caller may have to inform the traveller.
   */
  noResponseReason?: 'offline' | 'session' | 'busy' | 'doubt';
}

/**
 * The result of a server action, as its caller receives it. If `error` is true, it isn't known whether the booking site
 * has carried out the action.
 */
export type ActionResponse<Model = object> = ErrorHandlingOptions &
  MissingResponse &
  ProcessedResponse<{ model?: (Model & ResponseModel) | null; messageBean?: MessageBean }>;

export type ResponseTo<Name extends ActionName> = ActionResponse<ModelOf<Name>>;

/** How the errors of a response are handled. */
interface ErrorHandling {
  isShown: boolean;
  /** True if the errors prevent the response from being used. */
  stops: boolean;
  /** True if one of the errors belongs to an input field of the login page. */
  hasLoginFieldError: boolean;
}

/** Shows the messages of the booking site, and decides whether a response with errors can still be used. */
export const responses = defineMembers<Controller>()({
  /** Shows the messages of a response, and returns its model if the response can be used. */
  __handleResponse<Model>(response: ActionResponse<Model>): (Model & ResponseModel) | null | undefined {
    return attempt(this.$class, '__handleResponse', () => {
      if (response.noResponseReason) return null;
      const { model, errors, warnings, fatalErrors } = readResponse(response);
      if (errors.length + fatalErrors.length > 0) {
        const errorHandling = this.__applyMessageRules(errors, response);
        errors.push(...fatalErrors);
        errorHandling.isShown ||= fatalErrors.length > 0;
        this.__showErrors(errors, errorHandling, response.errorCallback);
        if (errorHandling.stops) return null;
      }
      this.__showWarnings(warnings);
      return model;
    });
  },

  /** Closes a yes/no question that no longer applies. Other messages stay open. */
  __closeYesNoQuestion(): void {
    this.json.setValue(this._data, 'popupYesNoQuestionOpen', false);
  },

  /** Shows a general error message, for example after an exception, and hides the loading indicators. */
  showGeneralError(): void {
    this.__endFlightStatusLoading();
    kormex.appCtrl.removeSplashScreen();
    this.raiseEvent({ name: 'error.display', messages: [createGeneralErrorMessage()] });
  },

  /**
   * Applies the rules for known error messages. A rule can replace the text, assign the message to an input field, or
   * start an action such as a new login.
   */
  __applyMessageRules(errors: ServerMessage[], response: ErrorHandlingOptions): ErrorHandling {
    const errorHandling = { isShown: true, stops: true, hasLoginFieldError: false };
    const { res } = this.getResourceSet();
    for (const message of errors) {
      const { text, field, isHidden, isHarmless, effect } = findMessageRule(message, response);
      if (text) message.localizedMessage = getLabelText(res, text);
      if (field) {
        message.fieldRef = field;
        errorHandling.hasLoginFieldError = true;
      }
      if (isHidden) errorHandling.isShown = false;
      if (isHarmless) errorHandling.stops = false;
      effect?.(this, { message, errors, response });
    }
    return errorHandling;
  },

  __showErrors(
    messages: ServerMessage[],
    { isShown, hasLoginFieldError }: ErrorHandling,
    errorCallback?: () => void,
  ): void {
    const { appCtrl } = kormex;
    if (!isShown && !hasLoginFieldError) return;
    appCtrl.removeSplashScreen();
    if (isShown) {
      if (hasLoginFieldError && this.__isLoginStatusShownOnFields())
        this.raiseEvent({ name: 'login.error.ui.display', messages });
      else this.raiseEvent({ name: 'error.display', messages, extraData: { errorCallback } });
      return;
    }
    this.raiseEvent({ name: 'login.loaded' });
    const isOnLoginPage = this.getCurrentLayout() === appCtrl.loginPage;
    if (isOnLoginPage || this.getActivationData()?.ssoStatus === 'Y') {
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
