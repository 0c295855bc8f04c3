import { postAction } from '#kormex/io/postAction';
import { createOfflineMessages } from '#kormex/js/shared/offlineMessages';
import type { ActionName, InputOf, ModelOf } from '#kormex/records/actions/ServerActions';
import { timeoutOf } from '#kormex/records/actions/timeouts';
import type { WithoutExtras } from '#kormex/records/actions/WithoutExtras';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { Answer } from './answers';
import { completeAnswer, hasContent } from './completeAnswer';

/** Called with the answer first, then `args`; not at all when the request is refused or its traveller has left. */
export interface AnswerCallback<Model = never> {
  // biome-ignore lint/suspicious/noExplicitAny: each caller names what it passes on
  fn: (answer: Answer<Model>, args: any) => void;
  scope?: object;
  args?: unknown;
}

/** An action that a sub-module asks the controller to send. */
export type ActionRequest<Name extends ActionName = ActionName> = {
  [Own in Name]: { actionName: Own; actionInput: InputOf<Own>; actionCallback: AnswerCallback<ModelOf<Own>> };
}[Name];

type Input = Record<string, unknown>;

const loginActions: ActionName[] = ['activate', 'newActivation', 'mobileLogin', 'mobileSessionDuplicated'];

/** They begin or end a session, and so need none that lives. */
const actionsWithoutSession: ActionName[] = [...loginActions, 'locout'];

/** Offline the traveller reads of every other one that it was not sent. */
const silentActions: ActionName[] = [
  // The login page's banner says it
  ...loginActions,
  // They leave by themselves, or with each letter that is typed
  'mobileKeepAlive',
  'notificationSave',
  'getPnrsList',
  'retrievePnrs',
  'getTripFlightInfo',
  'autoComplete',
  'getProjectCodes',
  'getActivityCodes',
  'getCustomFields',
];

/** Their texts are sent as they were typed. */
const credentials = ['password', 'loginName'];

/** Carries the server actions: through the phone's own HTTP client where there is one, else through the framework. */
export const transport = members<Controller>()({
  /**
   * The one way out. While offline it refuses; when the session has timed out it renews that and forgets the action. The
   * caller's record stays as it is, and goes with the ticket that counts when it leaves.
   */
  _submitJsonRequest<Name extends ActionName, Given>(
    action: Name,
    input: Given & NoInfer<InputOf<Name> & WithoutExtras<Given, InputOf<Name>>>,
    callback: AnswerCallback<ModelOf<NoInfer<Name>>>,
  ): void {
    const { appCtrl } = kormex;
    if (!appCtrl.isOnline()) {
      this.__refuseOffline(action);
      return;
    }
    const needsSession = !actionsWithoutSession.includes(action);
    if (needsSession && !this.checkSessionTimeout()) {
      this.sessionExpired();
      return;
    }
    if (this.data.isTicketDoubtful && Object.hasOwn(input, 'pageTicket')) {
      const send = (): void => this._submitJsonRequest<Name, Given>(action, input, callback);
      this.__renewTicket(send, (answer) => this.$callback(callback, answer));
      return;
    }
    const cleaned = this.__cleanJsonInput<Input>(input);
    if (Object.hasOwn(input, 'pageTicket')) cleaned.pageTicket = this.getPageTicket() ?? cleaned.pageTicket;
    vanto.core.IO.defaultTimeout = timeoutOf(action);
    localStorage.setObject('sleepTimestamp', Date.now());
    const sentAt = performance.now();
    const sender = this.__identify(this.getUser());
    const receive = (processed: Answer): void => {
      if (needsSession && sender && sender !== this.__identify(this.getUser())) return;
      const answer = completeAnswer(action, processed);
      if (answer.error) this.doubtTicket();
      this.data.answeredRequest = sentAt;
      this.$callback(callback, answer);
    };
    const end = { fn: receive, scope: this };
    const isNative = globalThis.plugins?.nativeHttpRequest && !appCtrl.isDemoMode();
    if (isNative) this._submitNativeHTTPRequest(action, cleaned, end);
    else this.submitJsonRequest(action, cleaned, end);
  },

  /**
   * A copy as it is sent. The booking site takes no "&"; only the first one of a text is replaced. What is not there is
   * not sent either.
   */
  __cleanJsonInput<Value>(value: unknown): Value {
    if (typeof value === 'string') return value.replace('&', 'and') as Value;
    if (Array.isArray(value)) return value.map((entry) => this.__cleanJsonInput(entry)) as Value;
    if (!value || typeof value !== 'object' || value instanceof Date) return value as Value;
    const entries = Object.entries(value).flatMap(([name, entry]): [string, unknown][] => {
      // The data model's own notes lead back to where they started
      if (entry === undefined || this.json.isMetadata(name)) return [];
      return [[name, credentials.includes(name) ? entry : this.__cleanJsonInput(entry)]];
    });
    return Object.fromEntries(entries) as Value;
  },

  __refuseOffline(action: ActionName): void {
    const isSilent = silentActions.includes(action);
    const messages = createOfflineMessages(this.getResourceSet().res, !isSilent);
    this.raiseEvent({ name: 'mainRefresh' });
    this.raiseEvent({ name: 'login.loaded' });
    this.raiseEvent({ name: 'error.display', messages, ...(isSilent && { data: 'hide' }) });
    this.raiseEvent({ name: 'offline.pnrlist', pageID: this.getCurrentLayout().replace('/', '-') });
  },

  _submitNativeHTTPRequest(actionName: ActionName, input: object, callback: AnswerCallback): void {
    this.__writeDates(input as Input);
    const wrapper = this.$publicInterface() as modules.kormex.IKormExModuleCtrl;
    // Back and menu wait for the answer
    wrapper.disableBackButton = true;
    postAction(this, actionName, input, (answer, session) => {
      if (session || !hasContent(answer.response)) wrapper.disableBackButton = false;
      if (session) this.__keepSession(session.id);
      this.$callback(callback, answer);
    });
  },

  __keepSession(id: string): void {
    this.setSession({ paramName: 'jsessionid', id });
    this.jsessionid = id;
  },

  /** Those of a search leave as texts. */
  __writeDates(input: Input): void {
    for (const name of ['arrivalDate', 'departureDate']) {
      const date = input[name];
      if (date instanceof Date) input[name] = vanto.utils.Date.format(date, 'yyyy/MM/dd HH:mm:ss');
    }
  },
});
