import { findAll, isShown } from '../modules/kormex/js/access/elements';
import { readPhoneAnswer } from '../modules/kormex/js/shared/phoneAnswer';
import { readStoredActivation } from '../modules/kormex/js/shared/storedActivation';
import { activationFields, passwordMarker } from '../modules/kormex/records/activationFields';
import { createDefaultTarget, setAppEnvironment } from './startup/environment';
import { handleOpenURL, onNotification } from './startup/messages';

/** How long the first page gets to draw itself behind the splash screen, in milliseconds. */
const splashTime = 5500;

function hideSplashScreen(): void {
  setTimeout(() => {
    if (globalThis.plugins?.nativeControls) globalThis.plugins.splashScreen?.hide();
  }, splashTime);
}

function logIn(): void {
  const controller = kormex.appCtrl.getCtrl();
  controller.tracePageView({ type: 'event', category: 'KORMEX', action: 'LoginSSO_onStart', label: '' });
  controller.setActivationDataFromLocalStorage(true);
  controller.chooseLoginMethod(null, hideSplashScreen);
}

/** Takes over the activation that the phone remembers; one with a gap before the last field counts as none. */
function storeActivation(values: string[] | null): void {
  if (!Array.isArray(values) || !activationFields.slice(0, -1).every((_name, index) => values[index])) return;
  const record = Object.fromEntries(activationFields.map((name, index) => [name, values[index] || null]));
  localStorage.setObject('activationData', { ...record, password: passwordMarker });
}

function startApplication(answer: unknown): void {
  storeActivation(readPhoneAnswer(answer));
  createDefaultTarget();
  const activation = readStoredActivation();
  kormex.autoLogin = activation !== null;
  if (activation) setAppEnvironment(activation.farmUrl, activation.homeCommunity, activation.language);
  else setAppEnvironment(defaultURL, defaultSite, defaultLanguage);
  kormex.appCtrl.init('kormex/login', activation ? logIn : hideSplashScreen);
}

/** The sign-in page takes over the activation that the embedding program remembers. */
function startEmbedded(): void {
  createDefaultTarget();
  setAppEnvironment(defaultURL, defaultSite, defaultLanguage);
  kormex.appCtrl.init();
}

/** Without texts of the phone, the English ones that the package has as a class are loaded. */
function createController($resources: object | null): void {
  if ($resources) Vanto.resourcesDefinition({ $classpath: 'modules.KoRM ME.Res', $resources });
  const create = (): void => {
    kormex.appCtrl = new modules.kormex.js.AppCtrl();
    if (kormex.additionalFlow) startEmbedded();
    else globalThis.plugins?.preferences?.get([...activationFields], startApplication, startApplication);
  };
  Vanto.load({ classes: ['modules.kormex.js.AppCtrl', 'modules.KoRM ME.Res'], oncomplete: create });
}

/** Asks for the texts in the phone's language, then in its default one. */
function loadTexts(language: string | null): void {
  const receive = (answer: unknown): void => {
    const texts = readPhoneAnswer<object>(answer);
    if (!texts && language) loadTexts(null);
    else createController(texts);
  };
  globalThis.plugins?.resources?.get({ name: 'resources', locale: language }, receive, receive);
}

/** The menu pushes the page aside, with all that lies over it. */
function onMenuButton(): void {
  const isCovered = kormex.appCtrl?.isLoading || findAll('[aria-modal=true]').some(isShown);
  if (!isCovered) kormex.appCtrl?.getCtrl()?.toggleMenu();
}

function onDeviceReady(): void {
  document.addEventListener('menubutton', onMenuButton);
  // The booking site is another host, which the framework would ask by way of a frame
  vanto.core.IO._getTransport = () => 'vanto.core.transport.XHR';
  const { userAgent, maxTouchPoints } = navigator;
  // An iPad may call itself a Macintosh, which has no touch screen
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
