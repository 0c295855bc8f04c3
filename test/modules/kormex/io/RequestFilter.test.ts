/*
 * Checks the request filter that answers booking requests with packaged files. onRequest changes
 * the request object in place, choosing file, method and delay by the action, the module and the
 * flags of the application, and onResponse rewrites the response text in place. The class is
 * loaded once, while filter() replaces the global kormex for each request, so the flags of one
 * case do not reach the next.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';
import type { IORequest } from '#vanto/core/IORequest';

beforeAll(async () => {
  await startFramework();
  await load('modules.kormex.io.RequestFilter');
});

/**
 * Filters a request, and returns its method, URL and delay. If a packaged response replaces the booking site's, the URL
 * is the name of its file.
 */
function filter(sender: object | undefined, flags: string[] = []): string {
  // Turns ['mockRail', 'mockAir'] into { mockRail: true, mockAir: true }. Flags that are not
  // listed stay undefined.
  Object.assign(globalThis, { kormex: { appCtrl: Object.fromEntries(flags.map((name) => [name, true])) } });
  const request = { sender, url: 'site', method: 'POST', delay: 0 } as IORequest;
  new modules.kormex.io.RequestFilter().onRequest(request);
  // The greedy pattern removes everything up to the mocks folder. The address 'site' does not
  // match and stays visible as a sign that nothing was replaced.
  return `${request.method} ${request.url.replace(/.*modules\/kormex\/mocks\//, '')} ${request.delay}`;
}

// The name alone does not decide: "init" gets another file for another module, and "summary" needs
// a flag to get more than done.xml. With both mockRail and mockAir, the air file wins.
test.each<[actionName: string, flags: string[], outcome: string, moduleName?: string]>([
  ['search', [], 'GET searchOutbound.xml 1000'],
  ['init@outlook', [], 'GET initOutlookMock.xml 200'],
  ['init', [], 'GET initOutlookMock.xml 200', 'modules.outlook'],
  ['init', [], 'GET done.xml 0', 'modules.kormex'],
  ['searchPackageShopper@packageshopper', [], 'GET packageshopper.xml 100'],
  ['bookPackageShopper', [], 'GET confirmationPackageShopper.xml 0'],
  ['ignoreTripPlan', [], 'GET done.xml 0'],
  ['summary', ['mockRail', 'mockAir'], 'GET summaryAir.xml 200'],
  ['summary', [], 'GET done.xml 0'],
  ['retrieve', [], 'GET retrieve.xml 500'],
  ['tripFinish', ['mockHotel'], 'GET tripFinishHotel.xml 0'],
])('the action "%s" with the flags %j leads to "%s"', (actionName, flags, outcome, moduleName) => {
  const sender = { classpath: 'vanto.modules.RequestMgr', requestObject: { actionName, moduleName } };
  expect(filter(sender, flags)).toBe(outcome);
});

test('leaves downloads unchanged', () => {
  const loader = { classpath: 'vanto.core.FileLoader', requestObject: { actionName: 'search' } };
  // The file loader sends the same action name as the first case above, so the difference must
  // come from the sender.
  expect([filter(undefined), filter(loader)]).toEqual(['POST site 0', 'POST site 0']);
});

test('the demo traveller has the language of the phone', () => {
  Object.assign(globalThis, { locale: { language: 'es', country: 'AR' } });
  const res = { responseText: '{"userId":"ANNA","preferredLanguage":"GB"}' };
  new modules.kormex.io.RequestFilter().onResponse({ url: 'modules/kormex/mocks/login.xml', res } as never);
  // The filter writes into res, so the object is checked afterwards. GB is replaced by the
  // language in capitals, ES, and not by the country AR.
  expect(res.responseText).toContain('"preferredLanguage":"ES"');
});
