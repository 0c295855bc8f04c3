import { postAction } from '#kormex/io/postAction';
import { createOfflineMessages } from '#kormex/js/shared/offlineMessages';
import { type ActionRule, actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName, InputOf, ModelOf } from '#kormex/records/actions/ServerActions';
import { timeoutOf } from '#kormex/records/actions/timeouts';
import type { WithoutExtras } from '#kormex/records/actions/WithoutExtras';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { Answer } from './answers';
import type { Request } from './requests';

/** Called once, with the answer first, then `args`. */
export interface AnswerCallback<Model = never> {
  // biome-ignore lint/suspicious/noExplicitAny: each caller names what it passes on
  fn: (answer: Answer<Model>, args: any) => void;
  scope?: object;
  args?: unknown;
  /**
   * Takes the step once more. It needs nothing of the session, and waits for the next one when that is over; only a
   * request that has not been done is repeated.
   */
  again?: () => void;
  /** The first page of the session waits for the answer. */
  bringsFirstPage?: boolean;
}

/** An action that a sub-module asks the controller to send. */
export type ActionRequest<Name extends ActionName = ActionName> = {
  [Own in Name]: { actionName: Own; actionInput: InputOf<Own>; actionCallback: AnswerCallback<ModelOf<Own>> };
}[Name];

type Input = Request['input'];

/** Fields whose texts name something, and so are sent as they are: codes, keys, people and addresses. */
const exactFields = /(^cc|code|id|key|loginName|password|reason|value)$/i;

/** What changes something, or leads to a booking, is sent by itself. */
const isStep = ({ changes, isBookingStep }: ActionRule): boolean => !!changes || !!isBookingStep;

/** The one way out, for all modules: through the phone's own HTTP client where there is one, else through the framework. */
export const transport = members<Controller>()({
  /**
   * Sends an action, or tells the traveller why it can't be sent. The caller's record stays as it is, and goes with the
   * ticket that counts when it leaves.
   */
  _submitJsonRequest<Name extends ActionName, Given>(
    action: Name,
    input: Given & NoInfer<InputOf<Name> & WithoutExtras<Given, InputOf<Name>>>,
    callback: AnswerCallback<ModelOf<NoInfer<Name>>>,
  ): void {
    const rule = actionRules[action];
    const end = (answer: Answer): void => void this.$callback(callback, answer);
    const { again, bringsFirstPage } = callback;
    if (again && this.__needsLogin()) {
      this.__waitForLogin({ action, end, again });
      return;
    }
    const isLoggingIn = this.__isChangingSession();
    const dropped = this.__findHindrance(rule);
    if (dropped) {
      end({ dropped });
      if (isLoggingIn && (!rule.isSilent || kormex.appCtrl.isLoading)) this.__showLoginLoader();
      return;
    }
    const sent = this.__cleanJsonInput<Input>(input, rule.keepsTexts);
    const hasTicket = rule.givesTicket && Object.hasOwn(input, 'pageTicket');
    const pageTicket = this.getPageTicket();
    if (hasTicket && pageTicket) sent.pageTicket = pageTicket;
    const { lostBooking } = this.data;
    if (rule.isBookingStep && lostBooking) {
      // Exactly as it was sent, it is made once, and answered now. Anything else might be the second
      if (action === lostBooking.action && this.json.equals(sent, lostBooking.input)) {
        this.__send({ ...lostBooking, end, isRepeated: true });
      } else {
        this.data.lostBooking = null;
        end({ dropped: 'doubt' });
      }
      return;
    }
    if (hasTicket && this.__isTicketDoubtful()) {
      const refuse = (answer: Answer): void => {
        // The site has not let the booking go on, and has done nothing either
        const [messageBean] = this.createError('xxx', 'E', this.__describeUnsent(rule));
        end(answer.error ? { response: { messageBean } } : answer);
      };
      this.__renewTicket(() => this._submitJsonRequest<Name, Given>(action, input, callback), refuse);
      return;
    }
    this.__send({ action, input: sent, end, again, bringsFirstPage, sentAt: 0, trip: this.__findChangedTrip() });
  },

  /** Why nothing can be sent now. The traveller is told, or has something else under way. */
  __findHindrance(rule: ActionRule): Answer['dropped'] {
    if (!kormex.appCtrl.isOnline()) {
      this.__refuseOffline(rule);
      return 'offline';
    }
    if (rule.isOfLogin) return;
    if (this.__isChangingSession()) return 'session';
    if (!this.checkSessionTimeout()) {
      this.sessionExpired(rule.isBookingStep ? this.__describeUnsent(rule) : undefined);
      return 'session';
    }
    const isBusy = this.__requests.some(({ action, isLate }) => !isLate && isStep(actionRules[action]));
    if (isStep(rule) && isBusy) return 'busy';
    return rule.changes === 'plan' && this.__hasOpenChange() ? 'busy' : undefined;
  },

  /** What it means that a request has not left. */
  __describeUnsent({ isBookingStep }: ActionRule): string {
    const { NotSent, NothingBooked } = this.getResourceSet().res.application.label;
    return isBookingStep ? NothingBooked : NotSent;
  },

  __send(request: Request): void {
    const { action, input } = request;
    if (actionRules[action].changes === 'plan') this.__touchSiteTrip();
    vanto.core.IO.defaultTimeout = timeoutOf(action);
    localStorage.setObject('sleepTimestamp', Date.now());
    request.sentAt = performance.now();
    this.__keepRequests([...this.__requests, request]);
    const isNative = globalThis.plugins?.nativeHttpRequest && !kormex.appCtrl.isDemoMode();
    if (isNative && !actionRules[action].isOfPage) {
      postAction(this, action, input, (answer, session) => this.__receive(request, answer, session));
    } else {
      this.submitJsonRequest(action, input, (answer: Answer) => this.__receive(request, answer));
    }
  },

  /**
   * A copy as it is sent. Most actions take no "&"; only the first one of a text is replaced. What is not there is not
   * sent either.
   */
  __cleanJsonInput<Value>(value: unknown, keepsTexts = false): Value {
    if (typeof value === 'string') return (keepsTexts ? value : value.replace('&', 'and')) as Value;
    if (Array.isArray(value)) return value.map((entry) => this.__cleanJsonInput(entry ?? null, keepsTexts)) as Value;
    if (!value || typeof value !== 'object') return value as Value;
    const entries = Object.entries(value).flatMap(([name, entry]): [string, unknown][] => {
      // The data model's own notes lead back to where they started
      if (entry === undefined || this.json.isMetadata(name)) return [];
      return [[name, this.__cleanJsonInput(entry, keepsTexts || exactFields.test(name))]];
    });
    return Object.fromEntries(entries) as Value;
  },

  __refuseOffline({ isSilent }: ActionRule): void {
    const messages = createOfflineMessages(this.getResourceSet().res, !isSilent);
    this.raiseEvent({ name: 'mainRefresh' });
    this.raiseEvent({ name: 'login.loaded' });
    this.raiseEvent({ name: 'error.display', messages, ...(isSilent && { data: 'hide' }) });
    this.raiseEvent({ name: 'offline.pnrlist', pageID: this.getCurrentLayout().replace('/', '-') });
  },

  __keepSession(id: string): void {
    this.setSession({ paramName: 'jsessionid', id });
    this.jsessionid = id;
  },
});
