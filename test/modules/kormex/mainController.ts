import type { Mock } from 'vitest';
import type { Request } from '#kormex/controller/server/requests';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { recordError } from '#test/errors';
import { load, startFramework } from '#test/framework';
import type { ResponseCallback } from '#types/phone';
import type { CreatedModule } from '#vanto/templates/CreatedModule';
import { readTextFile, texts } from './texts';

type Controller = modules.kormex.KormExModuleCtrl;
export type Wrapper = modules.kormex.IKormExModuleCtrl;

export interface MainController {
  controller: Controller;
  /** The public wrapper of the controller, which the pages use. */
  wrapper: Wrapper;
  /** The module events that the controller has raised. */
  events: { name: string }[];
}

/** The phone's plugin that reads the packaged texts. */
const resources = {
  get: (request: { name: string; locale: string | null }, success: (text: string) => void) =>
    success(readTextFile(request.name, request.locale ?? 'en')),
};

function defineTexts(): void {
  Vanto.resourcesDefinition({ $classpath: 'modules.KoRM ME.Res', $resources: structuredClone(texts) });
}

/** Loads the main module controller and what it depends on, but no pages. */
export async function startMainController(): Promise<void> {
  // Clear what the tests of another file have stored, such as the time limit of the session.
  sessionStorage.clear();
  localStorage.clear();
  await startFramework();
  await import('#start/application');
  Object.assign(globalThis, {
    kormex: { defaultTarget: { farmUrl: 'https://default.example' } },
    JSONData: { farmUrl: location.origin, staticsBaseUrl: `${location.origin}/`, site: 'ABCD1234', language: 'GB' },
    locale: { selectedLanguage: 'en' },
    plugins: { resources },
    operatingSystem: { android: true, iphone: false, blackberry: false },
    homeReservationSystem: '1A',
    // Show maps without background images.
    ...{ mapTiles: 'data:,', mapAttribution: 'Map makers', mapKey: 'own', mailSender: 'trips@example.com' },
  });
  defineTexts();
  // The pages load the date class before the controller needs it. Here there are no pages, so load it explicitly.
  await load('modules.kormex.KormExModuleCtrl', 'modules.kormex.js.AppCtrl', 'vanto.utils.Date');
}

/** Creates a new controller that has the English texts. */
export function createMainController(): MainController {
  defineTexts();
  kormex.appCtrl?.$dispose();
  kormex.appCtrl = new modules.kormex.js.AppCtrl();
  kormex.appCtrl.logError = recordError;
  let created = {} as CreatedModule;
  const storeResult = (result: CreatedModule): unknown => (created = result);
  const description = { classpath: 'modules.kormex.KormExModuleCtrl' };
  vanto.templates.ModuleCtrlFactory.createModuleCtrl(description, storeResult, true);
  const controller = created.moduleCtrlPrivate as Controller;
  const wrapper = created.moduleCtrl as unknown as Wrapper;
  kormex.appCtrl._controller = wrapper;
  const events: { name: string }[] = [];
  const recordEvent = ({ src: _source, ...event }: { name: string; src?: unknown }): unknown => events.push(event);
  wrapper.registerListener({ fn: recordEvent, scope: events });
  return { controller, wrapper, events };
}

interface MockPhone {
  network: { type: string };
  /** Returns the actions that were sent, each with its page ticket. */
  listSent(): [action: string, pageTicket: unknown][];
  /** Returns the input of the last request. */
  lastInput(): object | undefined;
  /**
   * Responds to the request with this index; -1 stands for the last one. If the model is null, the response is lost.
   */
  respond(index: number, model: object | null, messageBean?: object): void;
}

/** Replaces the phone's HTTP client with one whose requests stay pending until the test responds to them. */
export function mockPhone(): MockPhone {
  const requests: { action: string; input: Record<string, unknown>; callback: ResponseCallback }[] = [];
  const network = { type: 'wifi' };
  const post = ({ action }: { action: string }, input: object, callback: ResponseCallback): void =>
    void requests.push({ action, input: input as Record<string, unknown>, callback });
  Object.assign(globalThis.plugins ?? {}, { nativeControls: {}, nativeHttpRequest: { post }, network });
  return {
    network,
    listSent: () => requests.map(({ action, input }) => [action, input.pageTicket]),
    lastInput: () => requests.at(-1)?.input,
    respond: (index, model, messageBean) => requests.at(index)?.callback({ data: model && { model, messageBean } }),
  };
}

/**
 * Responds to the last action that the controller has passed to `submit`, a mock that replaces `_submitJsonRequest`.
 */
export function respondToLastAction({ controller }: { controller: Controller }, submit: Mock, model: object): void {
  const [action, , callback] = submit.mock.lastCall as [ActionName, object, { fn: () => void; args?: unknown }];
  const response = { response: { model } };
  controller.__updatePageTicket({ action, sentAt: performance.now() } as Request, response);
  controller.$callback(callback, response);
}
