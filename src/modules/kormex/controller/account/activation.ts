import { attempt } from '#kormex/js/shared/attempt';
import {
  applyEnvironment,
  getPhoneLanguage,
  setRequestParameters,
  setSiteAddress,
} from '#kormex/js/shared/bookingSite';
import { clearStoredActivation } from '#kormex/js/shared/defaultSite';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import { isNonEmptyString } from '#kormex/js/shared/shapes';
import { isActivationData } from '#kormex/js/shared/storedActivation';
import type { ActivationData } from '#kormex/records/ActivationData';
import type { ActivationResponse } from '#kormex/records/ActivationResponse';
import type { ActivationRequest } from '#kormex/records/actions/AccountActions';
import { activationFields, passwordMarker } from '#kormex/records/activationFields';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { ResponseTo } from '../server/responses';
import type { LoginCompletedCallback } from './AccountData';
import { createDeviceIdCode } from './deviceIdCode';
import { activationFieldId } from './loginFields';

/** Returns the activation data that the embedding program has provided, or null if any of it is missing. */
function readProvidedActivation(activationCode: string): ActivationResponse | null {
  const { activationTarget, activationLoginName, activationSiteCode, activationSSOStatus } = kormex;
  if (!activationTarget || !activationLoginName || !activationSiteCode || !activationSSOStatus) return null;
  return {
    activationCode,
    farmUrl: activationTarget,
    loginName: activationLoginName,
    siteCode: activationSiteCode,
    ssoStatus: activationSSOStatus,
    language: 'GB',
  };
}

/** Binds the application on this device to the traveller's booking site. */
export const activation = defineMembers<Controller>()({
  startActivationProcess(code: string, callback?: LoginCompletedCallback): void {
    attempt(this.$class, 'startActivationProcess', () => {
      if (kormex.appCtrl.getIsOutlookContext()) {
        this.raiseEvent({ name: 'login.ui.setInputLoading', messages: activationFieldId });
      } else {
        const { activationLoading } = this.getResourceSet().res.loader.label;
        this.raiseEvent({ name: 'activation.loading', messages: [activationLoading] });
      }
      clearStoredActivation(this);
      // Send the request to the default booking site, because the site of an earlier activation may no longer exist.
      applyEnvironment(kormex.defaultTarget);
      this.__getFarmURLForActivation(code, callback);
      this.__preloadFirstPage();
    });
  },

  /**
   * Starts the activation. In the old process, the default booking site first returns the host name of the traveller's
   * own site. A second request then activates the device there.
   */
  __getFarmURLForActivation(activationCode: string, callback?: LoginCompletedCallback): void {
    if (!kormex.useNewActivationProcess) {
      const responseCallback = { fn: this.__getFarmURLForActivationCallback, scope: this, args: { activationCode } };
      this._submitJsonRequest('activate', { activationCode }, responseCallback);
      return;
    }
    const model = readProvidedActivation(activationCode);
    if (model) {
      this.__newActivationActionCallback({ response: { model } }, callback);
      return;
    }
    const input = { activationCode, deviceIdCode: this.__getDeviceIdCode() };
    const responseCallback = { fn: this.__newActivationActionCallback, scope: this, args: callback };
    this._submitJsonRequest('newActivation', input, responseCallback);
  },

  __newActivationActionCallback(response: ResponseTo<'newActivation'>, callback?: LoginCompletedCallback): void {
    applyEnvironment();
    const model = this.__handleResponse(response);
    if (!model || !this.__storeActivation({ ...model, farmUrl: kormex.activationTarget || model.farmUrl })) return;
    if (!kormex.appCtrl.getIsOutlookContext()) this.raiseEvent({ name: 'activation.loaded' });
    else if (model.ssoStatus !== 'Y') this.raiseEvent({ name: 'login.ui.setInputValid', messages: activationFieldId });
    this.chooseLoginMethod(null, callback);
  },

  __getFarmURLForActivationCallback(response: ResponseTo<'activate'>, args: { activationCode: string }): void {
    const model = this.__handleResponse(response);
    if (!isNonEmptyString(model?.farmUrl)) {
      applyEnvironment();
      if (model) this.__showActivationError();
      return;
    }
    this.data.farmUrl = model.farmUrl;
    if (JSONData.isApp) setSiteAddress(`https://${model.farmUrl}`, getPhoneLanguage());
    this.activationManager.activate(model.farmUrl, args.activationCode, this.__getDeviceIdCode());
  },

  activateLogin(request: ActivationRequest): void {
    this._submitJsonRequest('newActivation', request, { fn: this.__activateLoginCallback, scope: this });
  },

  __activateLoginCallback(response: ResponseTo<'newActivation'>): void {
    applyEnvironment();
    if (this.__handleResponse(response)) this.activationComplete(response);
  },

  activationComplete(response: ResponseTo<'newActivation'>): void {
    const model = response.response?.model as ActivationResponse;
    if (!this.__storeActivation(model)) return;
    const helpdesk = model.helpdeskLoginName ? model : null;
    this.setHelpdeskLoginname(helpdesk?.loginName);
    this.setHelpdeskOrganisation(helpdesk?.helpdeskOrganisation);
    this.setHelpdeskLoginname2(helpdesk?.helpdeskLoginName);
    this.raiseEvent({ name: 'activation.loaded' });
    this.chooseLoginMethod();
  },

  __showActivationError(): void {
    const { ACTIVATION_UNKNOWN_ERROR } = this.activationManager;
    const { ActivationUnknownError } = this.getResourceSet().res.activation.label;
    const messages = this.createError(ACTIVATION_UNKNOWN_ERROR, 'E', ActivationUnknownError);
    this.raiseEvent({ name: 'error.display', messages });
  },

  /** Stores the activation. Returns false, and reports an error, if the response is incomplete. */
  __storeActivation(model: ActivationResponse): boolean {
    const { farmUrl, siteCode, activationCode } = model;
    const result = { farmUrl, activationCode, activationData: model };
    if (!isNonEmptyString(siteCode) || !this.__setActivationDataFromServletResult(result)) {
      this.__showActivationError();
      return false;
    }
    this.data.farmUrl = farmUrl;
    this._trackAction('MOB_Activation');
    this.setCurrentActivationCode(activationCode);
    return true;
  },

  __setActivationDataFromServletResult(result: {
    farmUrl: string;
    activationCode: string;
    activationData: Omit<ActivationResponse, 'farmUrl' | 'activationCode'>;
  }): boolean {
    const { farmUrl, activationCode, activationData } = result;
    const { siteCode, ssoStatus, loginName, language, selectedCommunity } = activationData;
    const record = {
      activationCode,
      farmUrl,
      ssoStatus,
      loginName,
      password: '',
      deviceIdCode: this.__getDeviceIdCode(),
      language,
      governingCommunity: siteCode.slice(0, 4).repeat(2),
      homeCommunity: siteCode,
      selectedCommunity: selectedCommunity || null,
    };
    if (!isActivationData(record)) return false;
    this.data.activationData = record;
    this.saveActivationData(record);
    // Reset the protocol, which may still be that of an earlier site.
    JSONData.protocol = kormex.defaultTarget.protocol;
    this.__updateVantoEnvironmentWithActivationData();
    return true;
  },

  /**
   * Stores the activation in every place where the next start may look for it. Without a record, removes the stored
   * activation.
   */
  saveActivationData(record?: ActivationData | null): void {
    const key = `${kormex.accountName}activationData`;
    const activationData = record ? { ...record, password: record.password && passwordMarker } : null;
    if (!activationData) localStorage.removeObject(key);
    else if (!localStorage.setObject(key, activationData)) this.__warnOfFullStorage();

    if (JSONData.isApp && globalThis.plugins?.preferences) {
      this.__saveActivationDataInAppPreferences(activationData);
    } else if (kormex.appCtrl.getIsOutlookContext()) {
      // The login page of the embedded mode reads this value whenever it is shown.
      Object.assign(kormex.additionalFlow ?? {}, { activationData: activationData && JSON.stringify(activationData) });
      if (activationData) this.postData({ _actionName: 'saveActivationData', activationData });
      else this.postData({ _actionName: 'clearActivationData' });
    }
  },

  /** Makes the next page warn that the activation couldn't be stored. The login continues. */
  __warnOfFullStorage(): void {
    const { ActivationNotStored } = this.getResourceSet().res.activation.label;
    kormex.appCtrl.setPreviousWarnings([createOwnMessage(ActivationNotStored, 'W')]);
  },

  /** Writes every activation field, so that no value of an earlier activation remains. */
  __saveActivationDataInAppPreferences(record: ActivationData | null): void {
    globalThis.plugins?.preferences?.set(activationFields.map((name) => ({ name, value: record?.[name] ?? '' })));
  },

  getActivationDataFromLocalStorage(): ActivationData | null {
    return kormex.appCtrl.getActivationDataFromLocalStorage();
  },
  setActivationDataFromLocalStorage(updateEnvironment?: boolean): void {
    this.data.activationData = this.getActivationDataFromLocalStorage();
    if (updateEnvironment && this.data.activationData) this.__updateVantoEnvironmentWithActivationData();
  },
  /** Returns false if another traveller has logged in with a password since the device was activated. */
  isStoredActivationCurrent(): boolean {
    return this.data.activationData?.loginName === this.getActivationDataFromLocalStorage()?.loginName;
  },
  isActivationDataValid(): boolean {
    return !!this.getActivationDataFromLocalStorage()?.deviceIdCode;
  },
  getCurrentActivationCode(): string {
    return this.currentActivationCode ?? '';
  },
  setCurrentActivationCode(code: string | null): void {
    this.currentActivationCode = code;
  },

  /** Switches the application to the traveller's own booking site. */
  __updateVantoEnvironmentWithActivationData(): void {
    const { farmUrl, language, homeCommunity, selectedCommunity } = this.data.activationData as ActivationData;
    const address = `${JSONData.protocol}://${farmUrl}`;
    const [primaryLanguage, country] = this.__convertPreferredLanguageToLocale(language).split('_');
    globalThis.JSONData = {
      ...JSONData,
      language,
      locale: { language: primaryLanguage, country },
      site: homeCommunity,
      staticsBaseUrl: `${address}/`,
      farmUrl: address,
      selectedCommunity,
    };
    setSiteAddress(address, { primaryLanguage, region: country });
    setRequestParameters(homeCommunity, language);
  },

  /** Converts the booking site's language code to a locale, for example "GB" to "en_GB". */
  __convertPreferredLanguageToLocale(code: string): string {
    const rows = Object.values(this.getGlobalList('LANGUAGE_ISO')) as string[][];
    const name = rows.find(([rowCode]) => rowCode === code)?.[3];
    if (!name) {
      console.log('ERROR: NO MATCH FOR CONVERSION LANGUAGE');
      return 'en_GB';
    }
    const [language, ...country] = name.split('_');
    return [language, ...country.map((part) => part.toUpperCase())].join('_');
  },

  /** Returns the 64-character code that identifies this device, and creates it if it doesn't exist yet. */
  __getDeviceIdCode(): string {
    this.data.deviceIdCode ??= createDeviceIdCode();
    return this.data.deviceIdCode;
  },
});
