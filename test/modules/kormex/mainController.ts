import { load, startFramework } from '../../framework';

type Controller = modules.kormex.KormExModuleCtrl;
export type Wrapper = modules.kormex.IKormExModuleCtrl;

/** Texts of the screens: each reads as its own key. */
const sections = new Proxy({}, { get: () => ({ label: new Proxy({}, { get: (_labels, key) => key }) }) });

/** Loads what the main module controller needs; it stands in a page of its own, without the screens. */
export async function startMainController(): Promise<void> {
  await startFramework();
  await import('../../../src/start/application');
  Object.assign(globalThis, {
    kormex: { defaultTarget: { farmUrl: 'https://default.example' } },
    JSONData: { farmUrl: location.origin, staticsBaseUrl: `${location.origin}/`, site: 'ABCD1234', language: 'GB' },
    locale: { selectedLanguage: 'en' },
  });
  Vanto.resourcesDefinition({ $classpath: 'modules.KoRM ME.Res', $resources: {} });
  await load('modules.kormex.KormExModuleCtrl', 'modules.kormex.js.AppCtrl');
}

/** A new controller as the application sees it, and all module events that it raises from now on. */
export function createMainController(): { controller: Controller; wrapper: Wrapper; events: { name: string }[] } {
  kormex.appCtrl?.$dispose();
  kormex.appCtrl = new modules.kormex.js.AppCtrl();
  const controller = new modules.kormex.KormExModuleCtrl();
  const wrapper = controller.$publicInterface() as unknown as Wrapper;
  controller.setResources(sections);
  kormex.appCtrl._controller = wrapper;
  const events: { name: string }[] = [];
  const keep = ({ src: _source, ...event }: { name: string; src?: unknown }): unknown => events.push(event);
  wrapper.registerListener({ fn: keep, scope: events });
  return { controller, wrapper, events };
}
