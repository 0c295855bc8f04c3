import * as codes from '#kormex/records/messageCodes';
import type { LabelPath } from '#kormex/records/ResourceSections';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { activationFieldId, passwordFieldId } from '../account/loginFields';
import type { Controller } from '../Controller';
import { readResponse } from './readResponse';
import type { ActionResponse, ErrorHandlingOptions } from './responses';

interface MessageContext {
  message: ServerMessage;
  /** The errors of the response, including `message`. */
  errors: ServerMessage[];
  response: ErrorHandlingOptions;
}

interface MessageRule {
  /** The section and key of the application's own text that replaces the text of the message. */
  text?: LabelPath;
  /** The element id of the input field on the login page that the message belongs to. */
  field?: string;
  isHidden?: boolean;
  /** True if the response can be used in spite of the error. */
  isHarmless?: boolean;
  effect?(controller: Controller, context: MessageContext): void;
}

/** Used when the booking site no longer accepts logins from this device without a password. */
const passwordNeeded: MessageRule = {
  field: passwordFieldId,
  isHidden: true,
  effect(controller) {
    const activation = controller.getActivationData();
    if (!activation) return;
    Object.assign(activation, { ssoStatus: 'N', password: '' });
    if (controller.isStoredActivationCurrent()) controller.saveActivationData(activation);
  },
};

/** Hides the loader without showing a message. */
const phoneFailed: MessageRule = { isHidden: true, effect: (controller) => controller.raiseEvent('common.display') };

const wrongCredentials: MessageRule = { field: passwordFieldId };

const expiredSession: MessageRule = { isHidden: true, effect: (controller) => controller.sessionExpired() };

/** Shows the errors now, and again on the page that opens next. */
const shownAgainOnNextPage: MessageRule = {
  isHarmless: true,
  effect: (_controller, { errors }) => kormex.appCtrl.setPreviousWarnings(errors),
};

const approvalFailed: MessageRule = {
  isHarmless: true,
  effect(_controller, { message, response }) {
    if (String(message.subMessages?.[0]?.code) !== codes.decisionRecorded) response.hasErrorCallback = true;
  },
};

/** The rules for error messages, by message code. */
const rules: [codes: string[], rule: MessageRule][] = [
  [[codes.activationCodeUnknown], { text: ['activation', 'ActivationCodeNoMatch'], field: activationFieldId }],
  [
    [codes.activationReplaced],
    {
      text: ['activation', 'LoginValidationFailed'],
      effect: (controller) => controller._trackAction('MOB_LoginSSO_NewActivation'),
    },
  ],
  [['httpAndorid', 'httpAndroid'], phoneFailed],
  [[codes.activationCodeUsed], { field: activationFieldId }],
  [
    [codes.sessionOpenElsewhere],
    {
      text: ['activation', 'LoginDuplicateSession'],
      field: passwordFieldId,
      isHidden: true,
      effect(_controller, { message }) {
        message.type = 'W';
        const note = kormex.appCtrl.removeSessionMessage();
        if (note) message.localizedMessage = `${note}<br/>${message.localizedMessage}`;
      },
    },
  ],
  [codes.passwordNeeded, passwordNeeded],
  [[codes.travellerMissing], { text: ['login', 'No_Traveler_Profile'], field: passwordFieldId }],
  [[codes.activationExpired], { text: ['activation', 'ActivationMsg'], field: passwordFieldId }],
  [[codes.passwordWrong, ...codes.loginRefused], wrongCredentials],
  [codes.sessionEnded, expiredSession],
  [[codes.decisionRemark, codes.formRemark, ...codes.harmlessErrors], shownAgainOnNextPage],
  [[codes.decisionFailed], approvalFailed],
];

export const isSessionEndMessage = ({ code }: ServerMessage): boolean => codes.sessionEnded.includes(String(code));

/** Whether a request has failed because its session has ended. */
export const hasSessionEnded = (response: ActionResponse): boolean =>
  response.noResponseReason === 'session' || readResponse(response).errors.some(isSessionEndMessage);

/** Whether a request has resulted in errors. False if one of them reports the end of the session. */
export function isRefused(response: ActionResponse): boolean {
  const { errors, fatalErrors } = readResponse(response);
  return errors.length + fatalErrors.length > 0 && !errors.some(isSessionEndMessage);
}

export function findMessageRule(
  { code, localizedMessage, subMessages }: ServerMessage,
  response: ErrorHandlingOptions,
): MessageRule {
  const [, rule] = rules.find(([known]) => known.includes(String(code))) ?? [];
  if (rule === expiredSession && response.isPartOfLogin) return {};
  if (rule && (rule !== approvalFailed || subMessages?.length)) return rule;
  // An error message that contains "uncatalogued" has no text for the traveller. Show a general text instead.
  return localizedMessage?.includes('uncatalogued') ? { text: ['application', 'RequestExpired'] } : {};
}
