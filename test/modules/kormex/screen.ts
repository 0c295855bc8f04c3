import { afterEach, beforeAll, beforeEach, expect, vi } from 'vitest';
import type { PageId } from '#kormex/cfg/PageId';
import { getPageTemplate } from '#kormex/cfg/pageRows';
import { setRequestParameters, setSiteAddress } from '#kormex/js/shared/bookingSite';
import type { QuestionEvent } from '#kormex/records/QuestionEvent';
import { password } from '#site/data/travellers';
import { parseRequestInput } from '#site/envelope';
import { runAction } from '#site/runAction';
import type { Login, Session } from '#site/Sessions';
import { SiteClient } from '#site/SiteClient';
import { createState, type SiteState } from '#site/SiteState';
import { load } from '#test/framework';
import { show } from '#test/vanto/templates/screen';
import { dispatchTouchEvent, prepareScreen } from '#test/vanto/touch/fingers';
import type { ClassPath } from '#types/definitions';
import { createMainController, type MainController, startMainController } from './mainController';

interface Screen extends MainController {
  /** The sample booking site, new for each test. The test fails if the site has received an invalid request. */
  site: SiteState;
  /** The phone's session on the booking site. */
  session: Session;
  /** The pages that the application wanted to open. They aren't rendered, unless the test calls `showPage`. */
  opened: PageId[];
  /**
   * Logs in a traveller of the sample booking site. Afterwards, the controller has the user, the site's parameters and
   * the trip list.
   */
  logInAs(loginName: string): Promise<void>;
  /**
   * Returns a visitor that sends requests to the booking site directly, without the controller. It shares the session
   * of the traveller who is logged in, and therefore also the trip plan.
   */
  createVisitor(): SiteClient;
  /** Renders a page in place of the previous one, without the layout around it. */
  showPage(pageId: PageId): Promise<HTMLElement>;
  /** Renders a card or another part of a page. */
  showCard(classpath: ClassPath, data: object): Promise<HTMLElement>;
  /** Returns the text of each matching element, in a single line. */
  read(selector: string): string[];
  tap(selector: string): void;
  /** Enters a value into a field as a user does. Fails if the field doesn't accept the value. */
  enter(selector: string, value: string): void;
  /** Answers the last question with yes or no, and returns the text of the question. */
  reply(isYes: boolean): string;
  /** Waits until the booking site has responded to all requests, including those that were sent after a response. */
  waitForSite(): Promise<void>;
}

/**
 * Prepares a test file that renders pages and cards. They use the real main controller, the real texts and the sample
 * booking site.
 */
export function createTestScreen(): Screen {
  let openRequests = 0;

  /**
   * Connects the application to the sample booking site. Replaces the phone's HTTP client, and the framework's method
   * for modules that don't use that client.
   */
  function connect(site: SiteState): void {
    const session = site.sessions.add();
    screen.session = session;
    /**
     * Passes a request to the sample booking site, and its response to `receive`. Both are converted to JSON and back,
     * so that the application and the site share no records.
     */
    function sendToSite(
      name: string,
      parameters: Record<string, string>,
      readInput: () => unknown,
      receive: (data: object) => void,
    ): void {
      const model = JSON.stringify(runAction({ site, session, host: location.host, name, parameters, readInput }));
      openRequests++;
      queueMicrotask(() => {
        openRequests--;
        receive({ model: JSON.parse(model) });
      });
    }
    const post = (request: Record<string, string>, input: object, receive: (response: object) => void): void => {
      const [, module, action] = /korm\/qvb\/(.+)\/(\w+)/.exec(request.url) ?? [];
      const name = module === 'kormex' ? action : `${action}@${module}`;
      const parameters = { SITE: request.siteCode, LANGUAGE: request.language, OCTX: request.octx };
      const frameworkInfo = { session: { id: session.id } };
      sendToSite(
        name,
        parameters,
        () => JSON.parse(JSON.stringify(input)),
        (data) => receive({ frameworkInfo, data }),
      );
    };
    Object.assign(globalThis.plugins ?? {}, { nativeHttpRequest: { post } });
    const { RequestMgr } = vanto.modules;
    RequestMgr.submitJsonRequest = (request, input, callback) => {
      const name = String(request.actionName);
      const parameters = Object.fromEntries(
        ['SITE', 'LANGUAGE', 'OCTX'].map((key) => [key, decodeURIComponent(RequestMgr.getParam(key) ?? '')]),
      );
      const text = new vanto.modules.requestHandler.RequestHandler().serializeRequestData(input, request);
      const receive = RequestMgr.wrapResponseHandler((response) => RequestMgr.$callback(callback, response));
      sendToSite(
        name,
        parameters,
        () => parseRequestInput(`data=${text}`),
        (response) => receive({ response }),
      );
      return RequestMgr.EXECUTE_STATUS;
    };
  }

  function clear(): void {
    for (const context of [...vanto.templates.TemplateCtxtManager.getRootCtxts()]) context.$dispose();
    document.body.replaceChildren();
  }

  async function renderTemplate(classpath: string, data: object, args: unknown[] = []): Promise<HTMLElement> {
    return (await show(classpath, { data, args, moduleCtrl: screen.wrapper as never })).div;
  }

  const screen = {
    async logInAs(loginName) {
      const traveller = screen.site.travellers.find((person) => person.loginName === loginName);
      if (!traveller) throw new Error(`The sample site has no traveller with the login name ${loginName}`);
      Object.assign(JSONData, { site: traveller.site, language: traveller.language, octx: 'MOBILE' });
      setSiteAddress(location.origin);
      setRequestParameters(traveller.site, traveller.language);
      const { controller } = screen;
      const device = new SiteClient(screen.site, traveller);
      device.activate();
      const person = { loginName, password, deviceIdCode: device.deviceIdCode };
      screen.opened.length = 0;
      controller.__login({
        isAutologin: 'FALSE',
        rememberMe: 'TRUE',
        ...person,
        ...controller.__getSiteRequestFields(),
      });
      await vi.waitUntil(() => screen.opened.length > 0);
      await screen.waitForSite();
      screen.opened.length = 0;
      screen.events.length = 0;
    },
    createVisitor() {
      const { site, session } = screen;
      const { traveller } = session.login as Login;
      const client = new SiteClient(site, traveller, session);
      Object.assign(client.parameters, { SITE: traveller.site, LANGUAGE: traveller.language });
      return client;
    },
    showPage(pageId) {
      clear();
      const row = modules.kormex.cfg.FlowCfg[pageId];
      const myId = pageId.replace('/', '-');
      const getData = () => ({ pageData: { myId, bundle: row[0], key: row[1] } });
      Object.assign(kormex.appCtrl, { pageEngine: { currentPageId: pageId, getData, $dispose() {} } });
      return renderTemplate(getPageTemplate(row), screen.wrapper.getData(), [myId]);
    },
    showCard: (classpath, data) => renderTemplate(classpath, data),
    read: (selector) =>
      [...document.querySelectorAll(selector)].map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim()),
    tap(selector) {
      const element = document.querySelector(selector);
      if (!element) throw new Error(`No element to tap: ${selector}`);
      dispatchTouchEvent(element, 'touchstart', [[1, 1]]);
      dispatchTouchEvent(element, 'touchend', [], [[1, 1]]);
    },
    enter(selector, value) {
      const field = document.querySelector<HTMLInputElement | HTMLSelectElement>(selector);
      if (!field) throw new Error(`No field to fill in: ${selector}`);
      field.value = value;
      expect(field.value).toBe(value);
      for (const type of ['input', 'change']) field.dispatchEvent(new Event(type, { bubbles: true }));
    },
    reply(isYes) {
      const question = screen.events.findLast(({ name }) => name === 'popupYesNoQuestion.display');
      if (!question) throw new Error('The application has not asked a question');
      const { message, callbackScope: scope, callbackYes, callbackNo } = question as unknown as QuestionEvent;
      screen.controller.$callback({ fn: isYes ? callbackYes : callbackNo, scope }, new Event('tap'));
      return message;
    },
    async waitForSite() {
      while (openRequests > 0) await Promise.resolve();
    },
  } as Screen;

  beforeAll(async () => {
    await prepareScreen();
    await startMainController();
    await load(
      'modules.kormex.cfg.FlowCfg',
      'modules.kormex.KormExPatternURLCreationImpl',
      'vanto.templates.TemplateCtxtManager',
    );
  });
  beforeEach(async () => {
    localStorage.clear();
    sessionStorage.clear();
    locale.selectedLanguage = 'en';
    await new Promise((resolve) => vanto.core.environment.Environment.setLanguage('en_US', resolve));
    Object.assign(screen, createMainController(), { site: createState(), opened: [] });
    kormex.appCtrl.load = (pageId) => void screen.opened.push(pageId);
    connect(screen.site);
  });
  afterEach(() => {
    clear();
    expect(screen.site.invalidRequests, 'The booking site received invalid requests').toEqual([]);
  });
  return screen;
}
