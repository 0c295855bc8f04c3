import { findAll, isShown } from '../modules/kormex/js/access/elements';
import { parsePhoneResponse } from '../modules/kormex/js/shared/phoneResponse';
import { readStoredActivation } from '../modules/kormex/js/shared/storedActivation';
import { activationFields, passwordMarker } from '../modules/kormex/records/activationFields';
import { createDefaultTarget, setAppEnvironment } from './startup/environment';
import { handleOpenURL, onNotification } from './startup/messages';

/** How long the splash screen stays visible while the first page is rendered behind it, in milliseconds. */
const splashDuration = 5500;

function hideSplashScreen(): void {
  setTimeout(() => {
    if (globalThis.plugins?.nativeControls) globalThis.plugins.splashScreen?.hide();
  }, splashDuration);
}

function logInAutomatically(): void {
  const controller = kormex.appCtrl.getCtrl();
  controller.tracePageView({ type: 'event', category: 'KORMEX', action: 'LoginSSO_onStart', label: '' });
  controller.setActivationDataFromLocalStorage(true);
  controller.chooseLoginMethod(null, hideSplashScreen);
}

/** Stores the activation that the phone has saved. Ignores it if any field except the last one is missing. */
function storeActivation(activationValues: string[] | null): void {
  if (
    !Array.isArray(activationValues) ||
    !activationFields.slice(0, -1).every((_name, index) => activationValues[index])
  )
    return;
  const record = Object.fromEntries(activationFields.map((name, index) => [name, activationValues[index] || null]));
  localStorage.setObject('activationData', { ...record, password: passwordMarker });
}

function startApplication(response: unknown): void {
  storeActivation(parsePhoneResponse(response));
  createDefaultTarget();
  const activation = readStoredActivation();
  kormex.autoLogin = activation !== null;
  if (activation) setAppEnvironment(activation.farmUrl, activation.homeCommunity, activation.language);
  else setAppEnvironment(defaultURL, defaultSite, defaultLanguage);
  kormex.appCtrl.init('kormex/login', activation ? logInAutomatically : hideSplashScreen);
}

/**
 * Starts the application inside another program. The login page then uses the activation that the other program has
 * stored.
 */
function startEmbeddedApplication(): void {
  createDefaultTarget();
  setAppEnvironment(defaultURL, defaultSite, defaultLanguage);
  kormex.appCtrl.init();
}

/**
 * Creates the application's controller. If the phone provides no texts, the English texts from the package are loaded.
 */
function createAppController($resources: object | null): void {
  if ($resources) Vanto.resourcesDefinition({ $classpath: 'modules.KoRM ME.Res', $resources });
  const createAndStart = (): void => {
    kormex.appCtrl = new modules.kormex.js.AppCtrl();
    if (kormex.additionalFlow) startEmbeddedApplication();
    else globalThis.plugins?.preferences?.get([...activationFields], startApplication, startApplication);
  };
  Vanto.load({ classes: ['modules.kormex.js.AppCtrl', 'modules.KoRM ME.Res'], oncomplete: createAndStart });
}

/** Requests the texts in the phone's language. If there are none, requests those in the default language. */
function loadTexts(language: string | null): void {
  const onResponse = (response: unknown): void => {
    const texts = parsePhoneResponse<object>(response);
    if (!texts && language) loadTexts(null);
    else createAppController(texts);
  };
  globalThis.plugins?.resources?.get({ name: 'resources', locale: language }, onResponse, onResponse);
}

/**
 * Opens or closes the menu, unless a loader or dialog covers the page. The menu would push the loader or dialog aside
 * together with the page.
 */
function onMenuButton(): void {
  const isPageCovered = kormex.appCtrl?.isLoading || findAll('[aria-modal=true]').some(isShown);
  if (!isPageCovered) kormex.appCtrl?.getCtrl()?.toggleMenu();
}

function onDeviceReady(): void {
  document.addEventListener('menubutton', onMenuButton);
  // Always use XMLHttpRequest. If the booking site is on another host, the framework would select a transport that
  // needs an outdated browser plug-in.
  vanto.core.IO._getTransport = () => 'vanto.core.transport.XHR';
  const { userAgent, maxTouchPoints } = navigator;
  // An iPad may identify itself as a Macintosh, but a Macintosh has no touch screen.
  const isTablet = userAgent.includes('Macintosh') && maxTouchPoints > 0;
  globalThis.operatingSystem = {
    iphone: isTablet || /iPhone|iPod|iPad/.test(userAgent),
    blackberry: userAgent.includes('BlackBerry'),
    android: /Android|Chrome/.test(userAgent),
  };
  loadTexts(locale.selectedLanguage);
}

if (!navigator.userAgent) {
  const userAgent = 'Mozilla/5.0 (iPhone; CPU iPhone OS 8_0 like Mac OS X) AppleWebKit';
  Object.defineProperty(navigator, 'userAgent', { value: userAgent });
}
Object.assign(jQuery.support, { touch: true });
Object.assign(globalThis, {
  kormex: globalThis.kormex ?? {},
  KormexApp: {
    initialize(_platform: string): void {
      document.addEventListener('deviceready', onDeviceReady, { capture: true, once: true });
    },
  },
  JSONData: {},
  uiResponseEvent: 'ontouchstart',
  handleOpenURL,
  onNotification,
});
