import { attempt } from '#kormex/js/shared/attempt';
import { setRequestParameters } from '#kormex/js/shared/bookingSite';
import { normaliseSwitches } from '#kormex/js/shared/normaliseSwitches';
import { isRecord } from '#kormex/js/shared/shapes';
import type { ActivationData } from '#kormex/records/ActivationData';
import type { LoginRequest } from '#kormex/records/actions/AccountActions';
import type { InputOf } from '#kormex/records/actions/ServerActions';
import { automaticLoginKey, passwordMarker } from '#kormex/records/activationFields';
import type { LoginResponse } from '#kormex/records/LoginResponse';
import { activationFailed, sessionOpenElsewhere } from '#kormex/records/messageCodes';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { User } from '#kormex/records/User';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';
import { readResponse } from '../server/readResponse';
import type { ActionResponse } from '../server/responses';
import type { LoginCompletedCallback } from './AccountData';
import type { LoginInput } from './LoginInput';
import { activationFieldId, passwordFieldId, userFieldId } from './loginFields';
import { storeAccount } from './traveller';

/** The fields of the user record that are converted to booleans. */
const booleanUserFields = ['traveller', 'approver', 'logged'];

type Credentials = Required<Pick<LoginRequest, 'loginName' | 'password'>>;

/** Logs the traveller in, either with user ID and password or by the device's activation alone. */
export const login = defineMembers<Controller>()({
  /**
   * Logs the traveller in, usually with the credentials in `input`. Without them, uses the activation of the device or,
   * if that isn't sufficient, the values in the login form.
   */
  chooseLoginMethod(input?: LoginInput | null, callback?: LoginCompletedCallback | null): void {
    attempt(this.$class, 'chooseLoginMethod', () => {
      Object.assign(this.data, { directLoginAfterActivation: false, trackManualLogin: false });
      this.data.loginCompletedCallback = callback;
      const activation = this.data.activationData;
      if (kormex.appCtrl.isDemoMode()) {
        this.__login({});
      } else if (!activation || !this.isActivationDataValid()) {
        this.data.trackManualLogin = true;
        this.__directLogin(input ?? {});
      } else if (activation.ssoStatus === 'N' && !activation.password) {
        this.data.directLoginAfterActivation = true;
        this.__directLoginAfterActivation(input);
      } else {
        this.__ssoLogin(input);
      }
    });
  },

  /**
   * Logs in with user ID and password. Sends no request if the login form is incomplete or if `skipRequest` is true.
   */
  __directLogin(input: LoginInput, skipRequest = false): void {
    if (!input.loginName && this.__redirectToLoginPage()) return;
    if (skipRequest || !jQuery('#login-formContainer').check([])) {
      this.applyLoginCompletedCallback();
      return;
    }
    this.__login({
      isAutologin: 'FALSE',
      rememberMe: 'FALSE',
      ...this.__readCredentials(),
      ...this.__getSiteRequestFields(),
      ...input,
    });
  },

  /**
   * Logs in for the first time after an activation. The booking site needs the password once; from then on, the device
   * logs in by itself.
   */
  __directLoginAfterActivation(input?: LoginInput | null): void {
    const { deviceIdCode } = this.data.activationData as ActivationData;
    if (!input) this.__showLoginFields();
    const skipRequest = !input && kormex.appCtrl.getIsOutlookContext();
    this.__directLogin({ ...input, rememberMe: 'TRUE', deviceIdCode }, skipRequest);
  },

  __showLoginFields(): void {
    kormex.appCtrl.endAutomaticLogin();
    if (!kormex.appCtrl.getIsOutlookContext()) {
      jQuery('#loginFormFields').show();
      return;
    }
    jQuery('#login-formContainer').addClass('visibleContent');
    this.raiseEvent({ name: 'login.ui.unsetLoginButtonProcessing', messages: 'loginButtonDisabled' });
    const field = jQuery(`#${activationFieldId}`);
    if (field.val()) return;
    const { activationCode } = this.data.activationData as ActivationData;
    field.val(activationCode);
    this.setCurrentActivationCode(activationCode);
    this.raiseEvent({ name: 'login.ui.setInputValid', messages: activationFieldId });
  },

  /** Logs in on an activated device. If no credentials are given, the activation is usually sufficient. */
  __ssoLogin(input?: LoginInput | null): void {
    const { deviceIdCode, loginName } = this.data.activationData as ActivationData;
    const device = { deviceIdCode, ...this.__getSiteRequestFields() };
    if (this.getHelpdeskOrganisation()) {
      if (this.__redirectToLoginPage()) return;
      this.__login({ isAutologin: 'FALSE', ...device, ...this.__readCredentials() });
    } else if (!input) {
      this.__login({ isAutologin: 'TRUE', loginName, ...device });
    } else if (input.loginName && input.password) {
      this.__login({ isAutologin: 'FALSE', rememberMe: 'TRUE', ...device, ...input, loginName: input.loginName });
    } else {
      this.applyLoginCompletedCallback(0);
    }
  },

  __getSiteRequestFields(): Pick<LoginRequest, 'language' | 'site' | 'selectedCommunity'> {
    const { language, site } = JSONData;
    return { language, site: site.slice(0, 4).repeat(2), selectedCommunity: this.getSiteCode() };
  },

  /** Opens the login page, so that the traveller can enter a password. Returns false if that page is already open. */
  __redirectToLoginPage(): boolean {
    if (this.getCurrentLayout() === kormex.appCtrl.loginPage) return false;
    this.__openLoginPage();
    this.applyLoginCompletedCallback(0);
    return true;
  },
  /** Opens the login page. Discards the requests that wait for a login, since another traveller may log in there. */
  __openLoginPage(): void {
    if (this.getUser()) this.__addSessionEndMessage();
    this.__discardWaitingSteps();
    kormex.appCtrl.load(kormex.appCtrl.loginPage);
  },

  /** Returns the user ID and password from the page's login fields. */
  __readCredentials(): Credentials {
    const page = this.getCurrentLayout().replace('/', '-').replace('outlookLogin', 'login');
    const read = (name: string, fallbackId: string): string => {
      const field = document.getElementById(`${page}-${name}`) ?? document.getElementById(fallbackId);
      return (field as HTMLInputElement | null)?.value ?? '';
    };
    return { loginName: read('userId', userFieldId), password: read('password', passwordFieldId) };
  },

  __login(input: InputOf<'mobileLogin'>): void {
    // Show the loader if nobody is logged in yet, or if requests of the traveller wait for this login. Otherwise the
    // session is renewed in the background.
    if (!this.getUser() || this.__waitingSteps.length > 0) this.__showLoginLoader();
    const helpdeskOrganisation = this.getHelpdeskOrganisation();
    const helpdeskLoginName2 = this.getHelpdeskLoginname2();
    if (helpdeskOrganisation && helpdeskLoginName2) {
      const helpdeskLoginName = this.getHelpdeskLoginname() ?? undefined;
      Object.assign(input, { helpdeskLoginName, helpdeskOrganisation, helpdeskLoginName2 } satisfies LoginInput);
    }
    Object.assign(this.data, { loginInput: input, loginState: 'new' } satisfies SessionData);
    this._submitJsonRequest('mobileLogin', input, { fn: this.__loginCallback, scope: this, args: input });
    this.__preloadFirstPage();
  },

  /**
   * Whether the login's progress and errors are shown on the form fields. This is only the case on the login page of
   * the embedded mode.
   */
  __isLoginStatusShownOnFields(): boolean {
    const { appCtrl } = kormex;
    return appCtrl.getIsOutlookContext() && this.getCurrentLayout() === appCtrl.loginPage;
  },

  __showLoginLoader(): void {
    if (this.__isLoginStatusShownOnFields()) {
      for (const messages of [userFieldId, passwordFieldId])
        this.raiseEvent({ name: 'login.ui.setInputLoading', messages });
      return;
    }
    const { loginLoading } = this.getResourceSet().res.loader.label;
    this.raiseEvent({ name: 'login.loading', ...(loginLoading && { messages: [loginLoading] }) });
  },

  /** Continues a login that was interrupted because the traveller has a session open elsewhere. Ends that session. */
  handleSessionDuplicated(): void {
    attempt(this.$class, 'handleSessionDuplicated', () => {
      this.raiseEvent({ name: 'close.message' });
      this.__showLoginLoader();
      this.data.loginState = 'new';
      const input = this.data.loginInput as LoginRequest;
      this._submitJsonRequest('mobileSessionDuplicated', input, { fn: this.__loginCallback, scope: this, args: input });
    });
  },

  applyLoginCompletedCallback(failed?: 0): void {
    this.$callback(this.data.loginCompletedCallback, failed);
  },

  /** Calls the login callback if its option `executeAfter` has delayed the call until now. */
  __applyDelayedLoginCallback(): void {
    if (this.__isLoginCallbackDelayed()) this.applyLoginCompletedCallback();
  },
  __isLoginCallbackDelayed(): boolean {
    const callback = this.data.loginCompletedCallback;
    return typeof callback === 'object' && callback?.executeAfter === true;
  },

  __loginCallback(response: ActionResponse<LoginResponse>, input: LoginInput): void {
    const isLost = response.error || response.noResponseReason === 'offline';
    if (isLost && this.getUser() && this.getCurrentLayout() !== kormex.appCtrl.loginPage) {
      this.applyLoginCompletedCallback(0);
      this.__onSessionRenewalFailed(response);
      return;
    }
    if (response.noResponseReason) {
      // In the state "due", the application logs in again when the device is back online. This works only for an
      // automatic login.
      if (response.noResponseReason === 'offline') this.data.loginState = input.isAutologin === 'TRUE' ? 'due' : null;
      return;
    }
    if (!this.__isLoginCallbackDelayed()) this.applyLoginCompletedCallback();
    const content = readResponse(response);
    const isSessionOpenElsewhere = content.errors.some(({ code }) => String(code) === sessionOpenElsewhere);
    // Keep the password only if the traveller has a session open elsewhere: ending that session requires it again.
    if (!isSessionOpenElsewhere) this.__clearPassword(input);
    // First report any requests that can't be sent without this login, because the login's own error message may open
    // another page.
    if (!isSessionOpenElsewhere && !content.model?.user) this.__discardWaitingSteps();
    const model = this.__handleResponse({ ...response, isPartOfLogin: true });
    if (model?.user) model.user = normaliseSwitches(model.user, booleanUserFields);
    if (model?.user?.logged !== true) {
      this.__onLoginFailed(isSessionOpenElsewhere);
      if (!model) return;
      const { ActivationUnknownError } = this.getResourceSet().res.activation.label;
      this.__showLoginError({
        localizedMessage: ActivationUnknownError,
        code: activationFailed,
        fieldRef: passwordFieldId,
      });
      return;
    }
    this.__storeLogin(model, model.user, input);
    const refusal = this.__getLoginRefusalReason(model.user);
    if (refusal) {
      this.data.user = null;
      this.__onLoginFailed();
      this.saveActivationData();
      this.setCurrentActivationCode(null);
      const message = { localizedMessage: refusal, code: '', fieldRef: passwordFieldId };
      if (this.__isLoginStatusShownOnFields()) this.__showLoginError(message);
      else kormex.appCtrl.load(kormex.appCtrl.loginPage, [message]);
      return;
    }
    this.__markLoginFieldsAsValid();
    if (!JSONData.isApp && !this.getSessionId()) this.jsessionid = model.sessionId;
    this.__storeAccountData(input.loginName, model);
    this.__finishLogin(input);
  },

  __clearPassword(input: LoginInput): void {
    if (this.data.loginInput !== input) return;
    const { password: _password, ...inputWithoutPassword } = input;
    this.data.loginInput = inputWithoutPassword;
  },

  /**
   * Resets the state after a failed login. If `isSessionOpenElsewhere` is true, the traveller is being asked whether to
   * end another session, so the login may still succeed.
   */
  __onLoginFailed(isSessionOpenElsewhere = false): void {
    if (!isSessionOpenElsewhere) this.__discardWaitingSteps();
    // If the demo couldn't be started, the next login has to be a real one.
    kormex.appCtrl.setDemoMode(false);
    this.data.loginState = this.getUser() ? 'due' : null;
    this.applyLoginCompletedCallback(0);
    if (localStorage.getObject(automaticLoginKey)) localStorage.setObject(automaticLoginKey, false);
  },

  __showLoginError(message: ServerMessage): void {
    const name = this.__isLoginStatusShownOnFields() ? 'login.error.ui.display' : 'error.display';
    this.raiseEvent({ name, messages: [message] });
  },

  __storeLogin(model: LoginResponse, user: User, { loginName, password }: LoginInput): void {
    const { data } = this;
    this.__setUser(user);
    this.__endRequestsOfSession();
    this.__clearEndedSessionData();
    if (!kormex.appCtrl.isDemoMode()) this.__claimSession();
    Object.assign(data, { loginState: 'new', siteTrip: null } satisfies SessionData);
    if (model.airCabins?.length) data.airCabins = model.airCabins;
    if (model.railCabins?.length) data.railCabins = model.railCabins;
    kormex.appCtrl.isLoggedIn = true;
    const site = isRecord(model.siteParameters) ? model.siteParameters : {};
    sessionStorage.setObject('siteParameters', normaliseSwitches(site));
    data.projectVersion = model.projectVersion;
    // Store a marker instead of the password. The activation data only needs to show that a password was entered.
    if (password && data.activationData) Object.assign(data.activationData, { password: passwordMarker, loginName });
  },

  /** Returns the reason why the traveller can't use the embedded mode, or null. */
  __getLoginRefusalReason({ traveller }: User): string | null {
    if (!kormex.appCtrl.getIsOutlookContext()) return null;
    const { No_Traveler_Profile, No_Booking_Flow } = this.getResourceSet().res.login.label;
    if (!traveller) return No_Traveler_Profile;
    return this.isBookingFuncAvailable() ? null : No_Booking_Flow;
  },

  /** Marks the accepted fields as valid on the login page of the embedded mode. */
  __markLoginFieldsAsValid(): void {
    if (!kormex.appCtrl.getIsOutlookContext()) return;
    const isActivated = this.data.activationData?.ssoStatus === 'Y';
    const fields = [...(isActivated ? [activationFieldId] : []), userFieldId, passwordFieldId];
    for (const messages of fields) this.raiseEvent({ name: 'login.ui.setInputValid', messages });
    this.raiseEvent({ name: 'login.loading', messages: [this.getResourceSet().res.application.label.LoggingIn] });
  },

  /** Stores the login response, but never the session ID or the credit cards. */
  __storeAccountData(loginName: string | undefined, model: LoginResponse): void {
    if (!loginName) return;
    const { sessionId: _session, ...account } = model;
    storeAccount(loginName, { ...account, user: { ...model.user, creditCards: null } });
  },

  __finishLogin({ loginName }: LoginInput): void {
    const { data } = this;
    const { activationData } = data;
    const { SITE_SSL_SUPPORT } = this.getSiteParameters() ?? {};
    if (SITE_SSL_SUPPORT === 'http' || SITE_SSL_SUPPORT === 'https') JSONData.protocol = SITE_SSL_SUPPORT;
    if (data.directLoginAfterActivation && activationData) {
      Object.assign(activationData, { ssoStatus: 'Y', password: passwordMarker, loginName });
      this.saveActivationData(activationData);
    } else if (data.trackManualLogin) {
      this._trackAction('MOB_Login_Manual');
    }
    if (!JSONData.isApp && activationData) localStorage.setObject(automaticLoginKey, true);

    const language = this.getPreferredLanguage();
    setRequestParameters(this.getSiteCode(), language);
    const locale = this.__convertPreferredLanguageToLocale(language);
    // The booking site lists Arabic for Morocco, whereas the application's Arabic texts are stored for Saudi Arabia.
    const preferredLocale = locale.toLowerCase() === 'ar_ma' ? 'ar_SA' : locale;
    this.preferredLocale = preferredLocale;
    // If `searchType` is set, the session was only renewed. The search form then keeps its contents.
    if (!data.searchType) this.__resetSearchForm();
    const { Environment } = vanto.core.environment;
    Environment.setLanguage(preferredLocale, () => this.__refreshProviders(preferredLocale));
    this.checkOpenUrlStatus();
  },
});
