import { pause } from '#kormex/js/page/pause';
import { attempt } from '#kormex/js/shared/attempt';
import { findPhoneLanguage, setRequestParameters, setSiteAddress } from '#kormex/js/shared/bookingSite';
import { returnToDefaultSite } from '#kormex/js/shared/defaultSite';
import { isText } from '#kormex/js/shared/shapes';
import { actionRules } from '#kormex/records/actions/actionRules';
import { automaticLogin } from '#kormex/records/activationFields';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { findPhoneTexts } from '#plugins/phoneTexts';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { Answer } from '../server/answers';
import { readContent } from '../server/readContent';
import { isDeed } from '../server/waitingSteps';
import { forgetStored } from './traveller';

type Continuation = (() => void) | { fn: () => void; scope?: object };

interface Logout {
  exits: boolean;
  callback?: Continuation;
}

/** The session counts as ended so many milliseconds before the booking site ends it. */
const reserve = 30_000;
const minute = 60_000;

/** Where the browser keeps which window has logged in last. */
const sessionOwner = 'sessionOwner';

/** How long a reset takes at least before the login page comes, in milliseconds. */
const resetDelay = 200;

function exitApplication(): void {
  const { application } = globalThis.plugins ?? {};
  if (application) application.exit();
  else window.close();
}

/** Keeps the session alive, renews and ends it. `loginState` says where it stands. */
export const session = members<Controller>()({
  /** False when the session has timed out. */
  checkSessionTimeout(): boolean {
    if (this.data.loginState === 'due' || !this.ownsSession()) return false;
    const limit = this.__findTimeLimit();
    const now = Date.now();
    const lastUse = localStorage.getObject<number>('sleepTimestamp', Number.isFinite) ?? now;
    return limit === null || now <= lastUse + limit;
  },
  /** Two windows of a browser share one session, which is that of the last login. */
  ownsSession(): boolean {
    const owner = localStorage.getObject(sessionOwner, isText);
    return !owner || !this.data.sessionMark || owner === this.data.sessionMark;
  },
  __takeSession(): void {
    this.data.sessionMark = String(Math.random());
    localStorage.setObject(sessionOwner, this.data.sessionMark);
  },
  /** The time after which an unused session ends, in milliseconds; null when none does. */
  __findTimeLimit(): number | null {
    const minutes = Number(this.getSiteParameters()?.SITE_INACTIVITY_TIMEOUT ?? 0);
    return minutes > 0 ? minutes * minute - reserve : null;
  },
  /** Whether a step has to wait for a login that is under way, or still to come. */
  __needsLogin(): boolean {
    return kormex.appCtrl.isOnline() && (this.__isLoggingIn() || !this.checkSessionTimeout());
  },
  /** The first page belongs to the login: it would take the place of what is opened before. */
  __isLoggingIn(): boolean {
    return this.__isChangingSession() || this.__requests.some(({ bringsFirstPage }) => bringsFirstPage);
  },

  /** Whether the next "login.loaded" hides the loader: nobody waits for more than the login. */
  getSessionExpiredBoolean(): boolean {
    const { loginState } = this.data;
    return (loginState === 'due' || loginState === 'new') && this.__steps.length === 0;
  },
  setSessionExpiredBoolean(isExpired?: boolean | null): void {
    this.data.loginState = isExpired ? 'due' : 'open';
  },

  /** The application comes to the front again. */
  manageResumeApp(isResumed = false): void {
    if (!isResumed) this.raiseEvent({ name: 'home.loading' });
    // The limit of the last session outlives its logout
    if (!this.getUser() || this.__findTimeLimit() === null) this.raiseEvent({ name: 'login.loaded' });
    else if (!this.checkSessionTimeout()) this.__renewSession();
    // What is under way keeps the session alive, too
    else if (!this.isWaiting()) this.__keepUserAlive();
  },
  __keepUserAlive(): void {
    this._submitJsonRequest('mobileKeepAlive', {}, { fn: this.__keepUserAliveCallback, scope: this });
    // No step of the traveller's waits for the answer
    this.__leaveQueue();
  },
  /** Only the site says that the session is over; a lost answer says nothing. */
  __keepUserAliveCallback(answer: Answer): void {
    if (answer.dropped) return;
    if (!answer.error && readContent(answer).errors.length > 0) this.__renewSession();
    else this.raiseEvent({ name: 'login.loaded' });
  },
  /**
   * The session has ended while nobody asked for anything. Who reads or writes is left alone, and so is who has no
   * network, unless something may have been booked.
   */
  __renewSession(): void {
    if (this.__isChangingSession()) return;
    const isReading = this.__isReading();
    if (isReading || !(kormex.appCtrl.isOnline() || this.mayBeBooked())) {
      this.data.loginState = 'due';
      this.raiseEvent({ name: 'login.loaded' });
      if (isReading) this.__awaitReader();
    } else {
      this.sessionExpired();
    }
  },
  /** What lies over a page that has ended with its session is read first; whoever has closed it hears of the end. */
  __awaitReader(): void {
    this.__wait('reader', pause, () => {
      if (this.data.loginState !== 'due' || !this.__needsSession()) return;
      if (this.__isReading()) this.__awaitReader();
      else this.__renewSession();
    });
  },

  /** Logs in again; the next page says why, and what it means for what the traveller was doing. */
  sessionExpired(given?: string): void {
    if (this.__isChangingSession()) return;
    this.__tellEnd(this.__describeDoubt() ?? given);
    // Who starts over must not find the same trip in the form
    if (this.mayBeBooked()) this.__beginForm();
    this.__endRequests();
    this.__forgetCheckout();
    // A question about what was open; that of a link is asked again after the login
    kormex.handleOpenUrl ||= !!this._data.popupYesNoQuestionOpen && !!this._data.activationWarning;
    this.__closeQuestion();
    const isInVain = this.__isRenewedInVain();
    this.data.loginState = 'due';
    if (isInVain) this.raiseEvent({ name: 'error.display', messages: kormex.appCtrl.getPreviousWarnings() ?? [] });
    else this.__autoLoginProcess();
  },
  /** Has the next page say that the session has ended, and what that means; each line once. */
  __tellEnd(meaning?: string): void {
    const { appCtrl } = kormex;
    const { SessionTimeout } = this.getResourceSet().res.application.label;
    const lines = [SessionTimeout, ...(appCtrl.takeSessionNote()?.split('<br/>') ?? []), meaning];
    const localizedMessage = [...new Set(lines)].filter(Boolean).join('<br/>');
    appCtrl.keepMessages([{ localizedMessage, code: 'sessionTout', type: 'E' }]);
  },
  /** What may have been done without the traveller knowing, and where to look. */
  __describeDoubt(): string | undefined {
    const { application, tripFinish } = this.getResourceSet().res;
    const { mayBeChanged, notConfirmed } = tripFinish.label;
    if (this.mayBeBooked()) return this.getSummaryToPnr() ? mayBeChanged : notConfirmed;
    const isChanging = this.__requests.some(({ action }) => actionRules[action].changes === 'trip');
    return isChanging ? application.label.NotAnswered : undefined;
  },
  /** The site ends a session that is new, as it would end the next one. */
  __isRenewedInVain(): boolean {
    return this.data.loginState === 'new' && this.checkSessionTimeout();
  },
  /** Without an activation, or where that is not enough, the traveller logs in. */
  __autoLoginProcess(): void {
    const { activationData } = this.data;
    this.data.loginState = 'due';
    setRequestParameters(JSONData.site, this.getLanguage());
    localStorage.setObject('sleepTimestamp', Date.now());
    if (!activationData) this._traceUse('MOB_Login_onSessionTimeOut');
    else if (!activationData.password) this._traceUse('MOBLoginSSO_onSessionTimeOut');
    if (activationData) this.chooseLoginMethod();
    else this.__leaveForFields();
  },

  /**
   * No session has followed the last one yet; OK, or the next step, tries again. After another try in vain nothing is left
   * that has ended, and the traveller can go on without a session.
   */
  __landInVain(answer: Answer): void {
    this.data.loginState = 'due';
    const firstPage = this.__findLandingPage(this.getUser());
    const isThere = this.getCurrentLayout() === firstPage && !kormex.appCtrl.getPreviousWarningsCount();
    if (this.__staysOnPage() || isThere) {
      this.__showKeptMessages();
      this.__dropSteps(answer.dropped === 'offline' ? 'offline' : 'session');
      this.__handleResponse(answer);
      return;
    }
    this.__dropSteps();
    this.__tellEnd();
    this.__leaveSession();
    this.__land(firstPage);
  },
  /** On a page that stays. Who changes something there has nothing to start over. */
  __showKeptMessages(): void {
    const { appCtrl } = kormex;
    const { SessionTimeout } = this.getResourceSet().res.application.label;
    const kept = appCtrl.getPreviousWarnings() ?? [];
    const isNews = ({ localizedMessage }: ServerMessage): boolean => localizedMessage !== SessionTimeout;
    const messages = this.__steps.some(isDeed) ? kept.filter(isNews) : kept;
    if (messages.length > 0) appCtrl.load(this.getCurrentLayout(), messages);
  },

  /** Goes to the login page afterwards, or calls back, or leaves the application. */
  logout(exits = false, callback?: Continuation): void {
    attempt(this.$class, 'logout', () => {
      const user = this.getUser();
      if (!user || (exits && !kormex.appCtrl.isOnline())) {
        if (exits) exitApplication();
        return;
      }
      this.raiseEvent({ name: 'logout.loading', messages: [this.getResourceSet().res.loader.label.logout] });
      const next = { exits, callback };
      // The site's session may be that of another window by now
      if (kormex.appCtrl.isDemoMode() || !this.ownsSession()) this.__logoutCallback({}, next);
      else
        this._submitJsonRequest(
          'locout',
          { loginName: user.userId },
          { fn: this.__logoutCallback, scope: this, args: next },
        );
    });
  },
  __logoutCallback({ dropped }: Answer, { exits, callback }: Logout): void {
    if (dropped) return;
    const { appCtrl } = kormex;
    this.cleanDataModel();
    // Somebody else may have logged in on the device by a password
    this.setActivationDataFromLocalStorage();
    // A link is for whoever was here; the demo has other trips
    if (!appCtrl.isDemoMode()) kormex.pnrDataFromCalendar = null;
    this.raiseEvent({ name: 'logout.loaded' });
    if (appCtrl.testCallBackEnabled) this.applyKillTestCompletedCallback();
    // A browser may keep its window open
    if (exits) exitApplication();
    appCtrl.setDemoMode(false);
    if (callback) this.$callback(callback);
    else this.__returnToLogin();
  },
  __returnToLogin(): void {
    const { appCtrl } = kormex;
    if (this.getCurrentLayout() === appCtrl.loginPage) {
      this.raiseEvent({ name: 'logout.loaded' });
      return;
    }
    appCtrl.transitionBackward = true;
    appCtrl.load(appCtrl.loginPage);
  },

  /** Makes the application what it was when it was installed. */
  resetApp(): void {
    this.logout(false, { fn: this.resetAppSecondStep, scope: this });
  },
  resetAppSecondStep(): void {
    attempt(this.$class, 'resetAppSecondStep', () => {
      localStorage.removeObject(this.data.activationData?.loginName ?? '');
      this.saveActivationData();
      // With a login name the device's code is that traveller's login
      Object.assign(this.data, { activationData: null, deviceIdCode: null, loginInput: null });
      this.setCurrentActivationCode(null);
      localStorage.removeObject(automaticLogin);
      kormex.appCtrl.setPreviousWarnings(null);
      kormex.pnrDataFromCalendar = null;
      forgetStored();
      this.__beginAnew();
    });
  },
  /** The device still belongs to whoever has activated it, with all that it has stored. */
  exitDemo(): void {
    attempt(this.$class, 'exitDemo', () => {
      kormex.appCtrl.setDemoMode(false);
      this.cleanDataModel();
      this.__beginAnew();
    });
  },

  /** Leads to the login page as a start does. */
  __beginAnew(): void {
    this.raiseEvent({ name: 'logout.loading' });
    this.setSession({ paramName: 'jsessionid', id: '' });
    this.__changeTexts(findPhoneTexts(locale), () => this.__finishReset());
  },
  __finishReset(): void {
    returnToDefaultSite();
    setSiteAddress(JSONData.farmUrl, findPhoneLanguage());
    this.setActivationDataFromLocalStorage(true);
    setTimeout(() => {
      this.raiseEvent({ name: 'close.message' });
      this.__returnToLogin();
    }, resetDelay);
  },
});
