import { recheckInterval } from '#kormex/js/page/recheckInterval';
import { attempt } from '#kormex/js/shared/attempt';
import { getPhoneLanguage, setRequestParameters, setSiteAddress } from '#kormex/js/shared/bookingSite';
import { returnToDefaultSite } from '#kormex/js/shared/defaultSite';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import { isNonEmptyString } from '#kormex/js/shared/shapes';
import { actionRules } from '#kormex/records/actions/actionRules';
import { automaticLoginKey } from '#kormex/records/activationFields';
import { sessionTimedOut } from '#kormex/records/messageCodes';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { getTextFolderForLocale } from '#plugins/phoneTexts';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import { readResponse } from '../server/readResponse';
import type { ActionResponse } from '../server/responses';
import { isChangeStep } from '../server/waitingSteps';
import { clearStoredTravellerData } from './traveller';

type LogoutCallback = (() => void) | { fn: () => void; scope?: object };

interface Logout {
  shouldExit: boolean;
  callback?: LogoutCallback;
}

/** The safety margin in milliseconds: a session counts as expired this long before the booking site ends it. */
const expiryMargin = 30_000;
const minute = 60_000;

/** The storage key for the ID of the browser window that logged in last. */
const sessionOwnerStorageKey = 'sessionOwner';

/** The delay between a reset of the application and the login page, in milliseconds. */
const resetDelay = 200;

function exitApplication(): void {
  const { application } = globalThis.plugins ?? {};
  if (application) application.exit();
  else window.close();
}

/** Keeps the session with the booking site alive, renews it and ends it. */
export const session = defineMembers<Controller>()({
  /**
   * Whether the session can still be used. Returns false if it has ended, or if another browser window has logged in
   * since.
   */
  checkSessionTimeout(): boolean {
    if (this.data.loginState === 'due' || !this.ownsSession()) return false;
    const limit = this.__getSessionTimeout();
    const now = Date.now();
    const lastUse = localStorage.getObject<number>('sleepTimestamp', Number.isFinite) ?? now;
    return limit === null || now <= lastUse + limit;
  },
  /**
   * Whether the session belongs to this browser window. All windows share one session, which belongs to the window that
   * logged in last.
   */
  ownsSession(): boolean {
    const owner = localStorage.getObject(sessionOwnerStorageKey, isNonEmptyString);
    return !owner || !this.data.windowLoginId || owner === this.data.windowLoginId;
  },
  __claimSession(): void {
    this.data.windowLoginId = String(Math.random());
    localStorage.setObject(sessionOwnerStorageKey, this.data.windowLoginId);
  },
  /**
   * Returns the time after which an unused session counts as expired, in milliseconds, or null if it doesn't expire.
   */
  __getSessionTimeout(): number | null {
    const minutes = Number(this.getSiteParameters()?.SITE_INACTIVITY_TIMEOUT ?? 0);
    return minutes > 0 ? minutes * minute - expiryMargin : null;
  },
  /** Whether a request of the traveller has to wait for a login, which may already be in progress. */
  __needsLogin(): boolean {
    return kormex.appCtrl.isOnline() && (this.__isLoginOrLogoutPending() || !this.checkSessionTimeout());
  },
  /**
   * Whether a login or logout is in progress. A login isn't complete until its first page opens, because that page
   * would replace any page opened before.
   */
  __isLoginOrLogoutPending(): boolean {
    return this.__isChangingSession() || this.__requests.some(({ isNeededForFirstPage }) => isNeededForFirstPage);
  },

  /**
   * Whether the event "login.loaded" hides the loader. It does if the session has ended or is being renewed, and no
   * request of the traveller waits for the login.
   */
  getSessionExpiredBoolean(): boolean {
    const { loginState } = this.data;
    return (loginState === 'due' || loginState === 'new') && this.__waitingSteps.length === 0;
  },
  setSessionExpiredBoolean(isExpired?: boolean | null): void {
    this.data.loginState = isExpired ? 'due' : 'open';
  },

  /** Checks the session when the application returns to the foreground. */
  manageResumeApp(isResumed = false): void {
    if (!isResumed) this.raiseEvent({ name: 'home.loading' });
    // The time limit is still stored after a logout, so check first that somebody is logged in.
    if (!this.getUser() || this.__getSessionTimeout() === null) this.raiseEvent({ name: 'login.loaded' });
    else if (!this.checkSessionTimeout()) this.__renewSession();
    // A pending request already keeps the session alive, so don't send another one.
    else if (!this.hasPendingRequests()) this.__keepUserAlive();
  },
  __keepUserAlive(): void {
    this._submitJsonRequest('mobileKeepAlive', {}, { fn: this.__keepUserAliveCallback, scope: this });
    // Start a new queue, so that the traveller's next requests don't wait for this response.
    this.__startNewRequestQueue();
  },
  /**
   * Handles the response to the keep-alive request. Renews the session only if the booking site reports an error: a
   * lost response doesn't mean that the session has ended.
   */
  __keepUserAliveCallback(response: ActionResponse): void {
    if (response.noResponseReason) return;
    if (!response.error && readResponse(response).errors.length > 0) this.__renewSession();
    else this.raiseEvent({ name: 'login.loaded' });
  },
  /**
   * Renews a session that has ended. The login has to wait if the traveller is reading or writing, and usually also if
   * the device is offline.
   */
  __renewSession(): void {
    if (this.__isChangingSession()) return;
    const isReading = this.__isTravellerReadingOrWriting();
    if (isReading || !(kormex.appCtrl.isOnline() || this.hasUncertainBooking())) {
      this.data.loginState = 'due';
      this.raiseEvent({ name: 'login.loaded' });
      if (isReading) this.__renewSessionAfterReading();
    } else {
      this.sessionExpired();
    }
  },
  /** Waits until the traveller has finished reading, then renews the session if the current page needs one. */
  __renewSessionAfterReading(): void {
    this.__startTimer('reader', recheckInterval, () => {
      if (this.data.loginState !== 'due' || !this.__pageNeedsSession()) return;
      if (this.__isTravellerReadingOrWriting()) this.__renewSessionAfterReading();
      else this.__renewSession();
    });
  },

  /**
   * Called when the session has ended. Informs the traveller and usually logs in again. `explanation` may explain what
   * the end of the session means for the current step.
   */
  sessionExpired(explanation?: string): void {
    if (this.__isChangingSession()) return;
    this.__addSessionEndMessage(this.__getUncertaintyMessage() ?? explanation);
    // If the trip may already be booked, reset the search form, so that the traveller isn't led to book it again.
    if (this.hasUncertainBooking()) this.__resetSearchForm();
    this.__endRequestsOfSession();
    this.__clearCheckoutData();
    // Close any open question, since it belongs to the old session. If it is about an opened link, `handleOpenUrl`
    // makes the application ask again after the login.
    kormex.handleOpenUrl ||= !!this._data.popupYesNoQuestionOpen && !!this._data.activationWarning;
    this.__closeYesNoQuestion();
    const isRejected = this.__isNewSessionRejected();
    this.data.loginState = 'due';
    if (isRejected) this.raiseEvent({ name: 'error.display', messages: kormex.appCtrl.getPreviousWarnings() ?? [] });
    else this.__autoLoginProcess();
  },
  /**
   * Makes the next page report that the session has ended. `explanation` explains the consequences for the traveller.
   */
  __addSessionEndMessage(explanation?: string): void {
    const { appCtrl } = kormex;
    const { SessionTimeout } = this.getResourceSet().res.application.label;
    const lines = [SessionTimeout, ...(appCtrl.removeSessionMessage()?.split('<br/>') ?? []), explanation];
    const localizedMessage = [...new Set(lines)].filter(Boolean).join('<br/>');
    appCtrl.addPreviousWarnings([createOwnMessage(localizedMessage, 'E', sessionTimedOut)]);
  },
  /**
   * If a booking or change may have been made although its response is missing, returns a text that explains this to
   * the traveller.
   */
  __getUncertaintyMessage(): string | undefined {
    const { application, tripFinish } = this.getResourceSet().res;
    const { mayBeChanged, notConfirmed } = tripFinish.label;
    if (this.hasUncertainBooking()) return this.getSummaryToPnr() ? mayBeChanged : notConfirmed;
    const isChanging = this.__requests.some(({ action }) => actionRules[action].changes === 'trip');
    return isChanging ? application.label.NotAnswered : undefined;
  },
  /**
   * Whether the booking site has ended a session that had just begun. Another login wouldn't help, because the next
   * session would end, too.
   */
  __isNewSessionRejected(): boolean {
    return this.data.loginState === 'new' && this.checkSessionTimeout();
  },
  /**
   * Logs in automatically if the device is activated. If it isn't, or if the activation isn't sufficient, the traveller
   * has to log in.
   */
  __autoLoginProcess(): void {
    const { activationData } = this.data;
    this.data.loginState = 'due';
    setRequestParameters(JSONData.site, this.getLanguage());
    localStorage.setObject('sleepTimestamp', Date.now());
    if (!activationData) this._trackAction('MOB_Login_onSessionTimeOut');
    else if (!activationData.password) this._trackAction('MOBLoginSSO_onSessionTimeOut');
    if (activationData) this.chooseLoginMethod();
    else this.__openLoginPage();
  },

  /**
   * Called when the session couldn't be renewed because the login got no response. Usually opens the first page, where
   * the traveller can try again.
   */
  __onSessionRenewalFailed(response: ActionResponse): void {
    this.data.loginState = 'due';
    const firstPage = this.__getLandingPage(this.getUser());
    const isOnFirstPage = this.getCurrentLayout() === firstPage && !kormex.appCtrl.getPreviousWarningsCount();
    if (this.__canStayOnPage() || isOnFirstPage) {
      this.__showPendingMessages();
      this.__discardWaitingSteps(response.noResponseReason === 'offline' ? 'offline' : 'session');
      this.__handleResponse(response);
      return;
    }
    this.__discardWaitingSteps();
    this.__addSessionEndMessage();
    this.__clearEndedSessionData();
    this.__openLandingPage(firstPage);
  },
  /**
   * Shows the stored messages on the current page. If a change is waiting for the login, omits the message that the
   * session has ended, because the traveller doesn't have to start again.
   */
  __showPendingMessages(): void {
    const { appCtrl } = kormex;
    const { SessionTimeout } = this.getResourceSet().res.application.label;
    const pendingMessages = appCtrl.getPreviousWarnings() ?? [];
    const isOtherMessage = ({ localizedMessage }: ServerMessage): boolean => localizedMessage !== SessionTimeout;
    const messages = this.__waitingSteps.some(isChangeStep) ? pendingMessages.filter(isOtherMessage) : pendingMessages;
    if (messages.length > 0) appCtrl.load(this.getCurrentLayout(), messages);
  },

  /**
   * Logs the traveller out, then runs the callback or opens the login page. If `shouldExit` is true, closes the
   * application after the logout, or at once if no logout is possible.
   */
  logout(shouldExit = false, callback?: LogoutCallback): void {
    attempt(this.$class, 'logout', () => {
      const user = this.getUser();
      if (!user || (shouldExit && !kormex.appCtrl.isOnline())) {
        if (shouldExit) exitApplication();
        return;
      }
      this.raiseEvent({ name: 'logout.loading', messages: [this.getResourceSet().res.loader.label.logout] });
      const options = { shouldExit, callback };
      // If another browser window has taken over the session, don't end it on the booking site.
      if (kormex.appCtrl.isDemoMode() || !this.ownsSession()) this.__logoutCallback({}, options);
      else
        this._submitJsonRequest(
          'locout',
          { loginName: user.userId },
          { fn: this.__logoutCallback, scope: this, args: options },
        );
    });
  },
  __logoutCallback({ noResponseReason }: ActionResponse, { shouldExit, callback }: Logout): void {
    if (noResponseReason) return;
    const { appCtrl } = kormex;
    this.cleanDataModel();
    // Restore the stored activation: another traveller may have logged in with a password since.
    this.setActivationDataFromLocalStorage();
    // The trip from an opened link was meant for this traveller, so discard it. After the demo, keep it for the next
    // login.
    if (!appCtrl.isDemoMode()) kormex.pnrDataFromCalendar = null;
    this.raiseEvent({ name: 'logout.loaded' });
    if (appCtrl.testCallBackEnabled) this.applyKillTestCompletedCallback();
    // A browser may refuse to close the window, so the logout continues.
    if (shouldExit) exitApplication();
    appCtrl.setDemoMode(false);
    if (callback) this.$callback(callback);
    else this.__returnToLoginPage();
  },
  __returnToLoginPage(): void {
    const { appCtrl } = kormex;
    if (appCtrl.pageEngine?.currentPageId === appCtrl.loginPage) {
      this.raiseEvent({ name: 'logout.loaded' });
      return;
    }
    appCtrl.transitionBackward = true;
    appCtrl.load(appCtrl.loginPage);
  },

  /** Logs the traveller out, then removes the activation from the device. */
  resetApp(): void {
    this.logout(false, { fn: this.resetAppSecondStep, scope: this });
  },
  resetAppSecondStep(): void {
    attempt(this.$class, 'resetAppSecondStep', () => {
      localStorage.removeObject(this.data.activationData?.loginName ?? '');
      this.saveActivationData();
      // Also clear the device code: together with the traveller's login name, it is sufficient for a login.
      Object.assign(this.data, { activationData: null, deviceIdCode: null, loginInput: null });
      this.setCurrentActivationCode(null);
      localStorage.removeObject(automaticLoginKey);
      kormex.appCtrl.setPreviousWarnings(null);
      kormex.pnrDataFromCalendar = null;
      clearStoredTravellerData();
      this.__resetToLoginPage();
    });
  },
  /** Leaves the demo. The activation and the stored data remain on the device. */
  exitDemo(): void {
    attempt(this.$class, 'exitDemo', () => {
      kormex.appCtrl.setDemoMode(false);
      this.cleanDataModel();
      this.__resetToLoginPage();
    });
  },

  /** Returns to the login page with the same settings as after a start of the application. */
  __resetToLoginPage(): void {
    this.raiseEvent({ name: 'logout.loading' });
    this.setSession({ paramName: 'jsessionid', id: '' });
    this.__loadLanguageTexts(getTextFolderForLocale(locale), () => this.__finishResetToLoginPage());
  },
  __finishResetToLoginPage(): void {
    returnToDefaultSite();
    setSiteAddress(JSONData.farmUrl, getPhoneLanguage());
    this.setActivationDataFromLocalStorage(true);
    setTimeout(() => {
      this.raiseEvent({ name: 'close.message' });
      this.__returnToLoginPage();
    }, resetDelay);
  },
});
