import type { ResourceSections } from '#kormex/records/ResourceSections';
import { noteError } from '#test/errors';
import { load, startFramework } from '#test/framework';
import type { CreatedModule } from '#vanto/templates/CreatedModule';

type Controller = modules.kormex.KormExModuleCtrl;
export type Wrapper = modules.kormex.IKormExModuleCtrl;

/** Texts of the screens: each reads as its own key. */
const sections = new Proxy({} as ResourceSections, {
  get: () => ({ label: new Proxy({}, { get: (_labels, key) => key }) }),
});

/** Loads what the main module controller needs; it stands in a page of its own, without the screens. */
export async function startMainController(): Promise<void> {
  await startFramework();
  await import('#start/application');
  Object.assign(globalThis, {
    kormex: { defaultTarget: { farmUrl: 'https://default.example' } },
    JSONData: { farmUrl: location.origin, staticsBaseUrl: `${location.origin}/`, site: 'ABCD1234', language: 'GB' },
    locale: { selectedLanguage: 'en' },
    plugins: { resources: { get: (_request: object, success: (text: string) => void) => success('{}') } },
  });
  Vanto.resourcesDefinition({ $classpath: 'modules.KoRM ME.Res', $resources: {} });
  await load('modules.kormex.KormExModuleCtrl', 'modules.kormex.js.AppCtrl');
}

/** A new controller as the application sees it, and all module events that it raises from now on. */
export function createMainController(): { controller: Controller; wrapper: Wrapper; events: { name: string }[] } {
  kormex.appCtrl?.$dispose();
  kormex.appCtrl = new modules.kormex.js.AppCtrl();
  kormex.appCtrl.logError = noteError;
  let created = {} as CreatedModule;
  const take = (result: CreatedModule): unknown => (created = result);
  const description = { classpath: 'modules.kormex.KormExModuleCtrl' };
  vanto.templates.ModuleCtrlFactory.createModuleCtrl(description, take, true);
  const controller = created.moduleCtrlPrivate as Controller;
  const wrapper = created.moduleCtrl as unknown as Wrapper;
  controller.setResources(sections);
  kormex.appCtrl._controller = wrapper;
  const events: { name: string }[] = [];
  const keep = ({ src: _source, ...event }: { name: string; src?: unknown }): unknown => events.push(event);
  wrapper.registerListener({ fn: keep, scope: events });
  return { controller, wrapper, events };
}
