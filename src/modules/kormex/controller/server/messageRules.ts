import * as codes from '#kormex/records/messageCodes';
import type { LabelName } from '#kormex/records/ResourceSections';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { activationField, passwordField } from '../account/loginFields';
import type { Controller } from '../Controller';
import type { Answer, ErrorReaction } from './answers';
import { readContent } from './readContent';

interface Circumstances {
  message: ServerMessage;
  /** All errors of the answer. */
  errors: ServerMessage[];
  answer: ErrorReaction;
}

interface MessageRule {
  /** Section and key of the text that takes the place of the site's. */
  text?: LabelName;
  /** Element id of the login page's field that the message belongs to. */
  field?: string;
  isHidden?: boolean;
  /** The answer counts all the same. */
  isHarmless?: boolean;
  effect?(controller: Controller, circumstances: Circumstances): void;
}

/** The site no longer lets this device in without a password. */
const passwordNeeded: MessageRule = {
  field: passwordField,
  isHidden: true,
  effect(controller) {
    const activation = controller.getActivationData();
    if (!activation) return;
    Object.assign(activation, { ssoStatus: 'N', password: '' });
    if (controller.isOwnActivation()) controller.saveActivationData(activation);
  },
};

/** Nothing is said of it, but the loader goes. */
const phoneFailed: MessageRule = { isHidden: true, effect: (controller) => controller.raiseEvent('common.display') };

const wrongCredentials: MessageRule = { field: passwordField };

const sessionEnded: MessageRule = { isHidden: true, effect: (controller) => controller.sessionExpired() };

/** The next page, which the caller goes to, shows it again. */
const shownTwice: MessageRule = {
  isHarmless: true,
  effect: (_controller, { errors }) => kormex.appCtrl.setPreviousWarnings(errors),
};

const approvalFailed: MessageRule = {
  isHarmless: true,
  effect(_controller, { message, answer }) {
    if (String(message.subMessages?.[0]?.code) !== codes.decisionTaken) answer.hasErrorCallback = true;
  },
};

/** What an error means to the application. */
const rules: [codes: string[], rule: MessageRule][] = [
  [[codes.activationCodeUnknown], { text: ['activation', 'ActivationCodeNoMatch'], field: activationField }],
  [
    [codes.activationReplaced],
    {
      text: ['activation', 'LoginValidationFailed'],
      effect: (controller) => controller._traceUse('MOB_LoginSSO_NewActivation'),
    },
  ],
  [['httpAndorid', 'httpAndroid'], phoneFailed],
  [[codes.activationCodeUsed], { field: activationField }],
  [
    [codes.openElsewhere],
    {
      text: ['activation', 'LoginDuplicateSession'],
      field: passwordField,
      isHidden: true,
      effect(_controller, { message }) {
        message.type = 'W';
        const note = kormex.appCtrl.takeSessionNote();
        if (note) message.localizedMessage = `${note}<br/>${message.localizedMessage}`;
      },
    },
  ],
  [codes.passwordNeeded, passwordNeeded],
  [[codes.travellerMissing], { text: ['login', 'No_Traveler_Profile'], field: passwordField }],
  [[codes.activationExpired], { text: ['activation', 'ActivationMsg'], field: passwordField }],
  [[codes.passwordWrong, ...codes.loginRefused], wrongCredentials],
  [codes.sessionEnded, sessionEnded],
  [[codes.decisionRemark, codes.formRemark, ...codes.otherRemarks], shownTwice],
  [[codes.decisionFailed], approvalFailed],
];

export const isSessionOver = ({ code }: ServerMessage): boolean => codes.sessionEnded.includes(String(code));

/** Whether a request has come to nothing because its session is over. */
export const endsSession = (answer: Answer): boolean =>
  answer.dropped === 'session' || readContent(answer).errors.some(isSessionOver);

/** Whether the site refuses the request. That the session has ended is no refusal: the new login tells of it. */
export function isRefused(answer: Answer): boolean {
  const { errors, fatalErrors } = readContent(answer);
  return errors.length + fatalErrors.length > 0 && !errors.some(isSessionOver);
}

export function findRule({ code, localizedMessage, subMessages }: ServerMessage, answer: ErrorReaction): MessageRule {
  const [, rule] = rules.find(([known]) => known.includes(String(code))) ?? [];
  if (rule === sessionEnded && answer.isOfNewSession) return {};
  if (rule && (rule !== approvalFailed || subMessages?.length)) return rule;
  // The framework's text for a failure without a text of its own
  return localizedMessage?.includes('uncatalogued') ? { text: ['application', 'RequestExpired'] } : {};
}
