import { postAction } from '#kormex/io/postAction';
import { createOfflineMessages } from '#kormex/js/shared/offlineMessages';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import { type ActionRule, actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName, InputOf, ModelOf } from '#kormex/records/actions/ServerActions';
import { getActionTimeout } from '#kormex/records/actions/timeouts';
import type { WithoutExtras } from '#kormex/records/actions/WithoutExtras';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { Request } from './requests';
import type { ActionResponse } from './responses';

/** The callback of a server action. `fn` is called at most once, with the response and `args`. */
export interface ResponseCallback<Model = never> {
  // biome-ignore lint/suspicious/noExplicitAny: each caller declares the type of its own `args`
  fn: (response: ActionResponse<Model>, args: any) => void;
  scope?: object;
  args?: unknown;
  /**
   * If the session has ended, this is called after the next login to repeat the step. Set it only for steps that don't
   * depend on data of the old session.
   */
  runAfterLogin?: () => void;
  /** True if the first page after a login waits for the response to this request. */
  isNeededForFirstPage?: boolean;
}

/** An action that a sub-module asks the controller to send. */
export type ActionRequest<Name extends ActionName = ActionName> = {
  [Own in Name]: { actionName: Own; actionInput: InputOf<Own>; actionCallback: ResponseCallback<ModelOf<Own>> };
}[Name];

type Input = Request['input'];

/** Matches the names of fields whose text must be sent unchanged, such as codes, keys and passwords. */
const verbatimFieldNames = /(^cc|code|id|key|loginName|password|reason|value)$/i;

/** Whether an action changes something or is part of a booking. Such actions are sent one at a time. */
const mustBeSentAlone = ({ changes, isBookingStep }: ActionRule): boolean => !!changes || !!isBookingStep;

/** Sends server actions to the booking site, either through the phone's own HTTP client or through the framework. */
export const transport = defineMembers<Controller>()({
  /**
   * Sends a server action to the booking site. If that isn't possible now, the callback receives the reason, or the
   * action is sent after the next login.
   */
  _submitJsonRequest<Name extends ActionName, Given>(
    action: Name,
    input: Given & NoInfer<InputOf<Name> & WithoutExtras<Given, InputOf<Name>>>,
    callback: ResponseCallback<ModelOf<NoInfer<Name>>>,
  ): void {
    const rule = actionRules[action];
    const end = (response: ActionResponse): void => void this.$callback(callback, response);
    const { runAfterLogin, isNeededForFirstPage } = callback;
    if (runAfterLogin && this.__needsLogin()) {
      this.__waitForLogin({ action, end, runAfterLogin });
      return;
    }
    const isChangingSession = this.__isChangingSession();
    const noResponseReason = this.__findReasonNotToSend(rule);
    if (noResponseReason) {
      end({ noResponseReason });
      if (isChangingSession && (!rule.isSilent || kormex.appCtrl.isLoading)) this.__showLoginLoader();
      return;
    }
    const sentInput = this.__cleanJsonInput<Input>(input, rule.sendsTextsUnchanged);
    const needsTicket = rule.returnsPageTicket && Object.hasOwn(input, 'pageTicket');
    const pageTicket = this.getPageTicket();
    if (needsTicket && pageTicket) sentInput.pageTicket = pageTicket;
    const { uncertainBookingRequest } = this.data;
    if (rule.isBookingStep && uncertainBookingRequest) {
      // The response to the last booking was lost. If exactly the same request is sent again, the booking site returns
      // that response instead of booking twice. Any other request might book a second time.
      if (action === uncertainBookingRequest.action && this.json.equals(sentInput, uncertainBookingRequest.input)) {
        this.__sendRequest({ ...uncertainBookingRequest, end, isRepeated: true });
      } else {
        this.data.uncertainBookingRequest = null;
        end({ noResponseReason: 'doubt' });
      }
      return;
    }
    if (needsTicket && this.__isTicketUncertain()) {
      const onTicketFailure = (response: ActionResponse): void => {
        // `response` belongs to the request for a new page ticket. If that request got no response, the action itself
        // was never sent, so report that instead of an unknown result.
        const messageBean = createOwnMessage(this.__getNotSentExplanation(rule), 'E');
        end(response.error ? { response: { messageBean } } : response);
      };
      this.__requestNewTicket(() => this._submitJsonRequest<Name, Given>(action, input, callback), onTicketFailure);
      return;
    }
    this.__sendRequest({
      action,
      input: sentInput,
      end,
      runAfterLogin,
      isNeededForFirstPage,
      sentAt: 0,
      trip: this.__getChangedTripLocator(),
    });
  },

  /**
   * Returns the reason why an action can't be sent now, or undefined if it can be sent. Depending on the reason, also
   * informs the traveller.
   */
  __findReasonNotToSend(rule: ActionRule): ActionResponse['noResponseReason'] {
    if (!kormex.appCtrl.isOnline()) {
      this.__showOfflineMessage(rule);
      return 'offline';
    }
    if (rule.isLoginAction) return;
    if (this.__isChangingSession()) return 'session';
    if (!this.checkSessionTimeout()) {
      this.sessionExpired(rule.isBookingStep ? this.__getNotSentExplanation(rule) : undefined);
      return 'session';
    }
    const isBusy = this.__requests.some(
      ({ action, isFromEndedSession }) => !isFromEndedSession && mustBeSentAlone(actionRules[action]),
    );
    if (mustBeSentAlone(rule) && isBusy) return 'busy';
    return rule.changes === 'plan' && this.__askAboutUncertainChange() ? 'busy' : undefined;
  },

  __getNotSentExplanation({ isBookingStep }: ActionRule): string {
    const { NotSent, NothingBooked } = this.getResourceSet().res.application.label;
    return isBookingStep ? NothingBooked : NotSent;
  },

  __sendRequest(request: Request): void {
    const { action, input } = request;
    if (actionRules[action].changes === 'plan') this.__markSiteTripChanged();
    vanto.core.IO.defaultTimeout = getActionTimeout(action);
    localStorage.setObject('sleepTimestamp', Date.now());
    request.sentAt = performance.now();
    this.__setRequests([...this.__requests, request]);
    const isNative = globalThis.plugins?.nativeHttpRequest && !kormex.appCtrl.isDemoMode();
    if (isNative && !actionRules[action].isSentByPage) {
      postAction(this, action, input, (response, session) => this.__onServerResponse(request, response, session));
    } else {
      this.submitJsonRequest(action, input, (response: ActionResponse) => this.__onServerResponse(request, response));
    }
  },

  /**
   * Returns a copy of the input for sending. Most actions don't accept an "&", so the first one in each string is
   * replaced with "and". Strings that must be sent unchanged, such as codes and passwords, keep it. Dates are sent as
   * strings in the phone's local time.
   */
  __cleanJsonInput<Value>(value: unknown, keepsTexts = false): Value {
    if (typeof value === 'string') return (keepsTexts ? value : value.replace('&', 'and')) as Value;
    if (Array.isArray(value)) return value.map((entry) => this.__cleanJsonInput(entry ?? null, keepsTexts)) as Value;
    if (value instanceof Date) return vanto.utils.Date.format(value, 'yyyy/MM/dd HH:mm:ss') as Value;
    if (!value || typeof value !== 'object') return value as Value;
    const entries = Object.entries(value).flatMap(([name, entry]): [string, unknown][] => {
      // Omit the data model's metadata, which contains circular references.
      if (entry === undefined || this.json.isMetadata(name)) return [];
      return [[name, this.__cleanJsonInput(entry, keepsTexts || verbatimFieldNames.test(name))]];
    });
    return Object.fromEntries(entries) as Value;
  },

  __showOfflineMessage({ isSilent }: ActionRule): void {
    const messages = createOfflineMessages(this.getResourceSet().res, !isSilent);
    this.raiseEvent({ name: 'mainRefresh' });
    this.raiseEvent({ name: 'login.loaded' });
    this.raiseEvent({ name: 'error.display', messages, ...(isSilent && { data: 'hide' }) });
    this.raiseEvent({ name: 'offline.pnrlist', pageID: this.getCurrentLayout().replace('/', '-') });
  },

  __setSessionId(id: string): void {
    this.setSession({ paramName: 'jsessionid', id });
    this.jsessionid = id;
  },
});
