/*
 * Tests the lookups of custom fields, project codes and activities, and the data sent when
 * registering for push messages. Requests end in the submit mock instead of going to a server, and
 * respond passes a prepared model to the latest one. The results are then read from the recorded
 * events or from the wrapper. The mocks are shared by the tests, so their calls are cleared before
 * each one.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createMainController, respondToLastAction, startMainController } from '#test/modules/kormex/mainController';
import type { AppInfo, Plugins } from '#types/phone';

let main: ReturnType<typeof createMainController>;
const submit = vi.fn();
const getAppInfo = vi.fn<Plugins['nativeControls']['getAppInfo']>();

beforeAll(startMainController);

beforeEach(() => {
  vi.clearAllMocks();
  globalThis.plugins = {
    nativeControls: { getAppInfo } as never,
    device: { platform: 'Android', version: '14', uuid: 'U1' },
  };
  // The controller is new for each test, so the replacement of its request method has to be
  // repeated here.
  main = createMainController();
  main.controller._submitJsonRequest = submit;
});

/** Responds to the latest server action with the given data. */
const respond = (model: object): void => respondToLastAction(main, submit, model);

test('the values of a custom field are filtered by the text that the traveller types', () => {
  main.wrapper.autoCompleteCustomFields('c', 7);
  // The request names only the field, built from the id 7, and not the typed text. The third
  // argument is left out of the comparison.
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual(['getCustomFields', { input: 'CUSTOM_FIELD_7' }]);
  // The text "c" keeps CC100 and cc200, so case is ignored. XY doesn't match, and a code of null
  // must be dropped without an exception.
  respond({ pageTicket: 'T1', customFields: [{ code: 'CC100' }, { code: 'XY' }, { code: null }, { code: 'cc200' }] });
  expect(main.events).toEqual([
    { name: 'customFields.loaded', customFields: [{ code: 'CC100' }, { code: 'cc200' }] },
    { name: 'refresh.Iscroller' },
  ]);
  expect(main.wrapper.getPageTicket()).toBe('T1');
});

test('project codes are shown even if the response also contains warnings', () => {
  main.wrapper.autoCompleteEngagementCode('abc');
  const engagementCodes = [{ label: 'ABC1', description: null }];
  respond({ engagementCodes: [{ label: null }, ...engagementCodes] });
  const shown = [{ name: 'engagementCode.loaded', engagementCodes }, { name: 'refresh.Iscroller' }];
  expect(main.events).toEqual(shown);
  const messages = [{ code: 'W', localizedMessage: 'Too many' }];
  // This answers the same request a second time. The warning has to come before the codes, and
  // slice(2) skips the two events of the first answer.
  respond({ engagementCodes, warnings: messages });
  expect(main.events.slice(2)).toEqual([{ name: 'warning.display', messages }, ...shown]);
});

test.each([
  ['autoCompleteEngagementCode', { engagementCodes: [] }, 'engagementCode.loaded'],
  ['autoCompleteCustomFields', { customFields: [] }, 'customFields.loaded'],
] as const)('%s shows the results for the latest text, whichever response arrives last', (lookUp, model, name) => {
  // Two lookups are now pending, for "a" and for "al". The first answer goes to "al", the latest.
  for (const text of ['a', 'al']) main.wrapper[lookUp](text, 7);
  respond(model);
  expect(main.events.map((event) => event.name)).toEqual([name, 'refresh.Iscroller']);
  // Removing the latest recorded call makes "a" the last one, so the next answer arrives for an
  // outdated text. It must raise no event, not even for its error, and the count stays at 2.
  submit.mock.calls.pop();
  respond({ ...model, errors: [{ code: 'E', localizedMessage: 'Too many' }] });
  expect(main.events).toHaveLength(2);
});

test('only activities of the selected project are stored, even if those of another one arrive later', () => {
  const { wrapper } = main;
  wrapper.autoCompleteActivityCode('P1');
  // The project changes to P2 while the request for P1 is still pending, so the answer for P1 must
  // not be stored.
  wrapper.setEngagementCode({ label: 'P2', value: 'P2', description: 'Locks' });
  respond({ activityCodes: [{ label: 'DIG' }] });
  expect(wrapper.getActivityCodes()).toBeUndefined();
  wrapper.autoCompleteActivityCode('P2');
  respond({ activityCodes: [{ label: '' }, { label: 'SURVEY' }] });
  expect(wrapper.getActivityCodes()).toEqual([{ label: 'SURVEY' }]);
});

test('a custom field keeps only its latest value', () => {
  const { wrapper } = main;
  // The ids 1 and '1' mean the same field. C therefore replaces A, and two entries remain: C and
  // B.
  for (const [code, id] of [
    ['A', 1],
    ['B', 2],
    ['C', '1'],
  ] as const)
    wrapper.setCustomField({ code }, id);
  expect([wrapper.getCustomField('1')?.code, wrapper.getCustomField(2)?.code]).toEqual(['C', 'B']);
  expect(main.controller.data.cf).toHaveLength(2);
});

test('information about the application is requested only once, and sent with the registration for push messages', () => {
  const { wrapper } = main;
  expect(wrapper.getAppInfo()).toBeUndefined();
  const info: AppInfo = { appName: 'Trips', appVersionName: '1', deviceName: 'Phone' };
  // The first getAppInfo call on the wrapper returns undefined but asks the plugin. Its answer
  // arrives through the callback, the first argument of that plugin call, and later calls return
  // the stored object.
  getAppInfo.mock.calls[0][0](info);
  expect(wrapper.getAppInfo()).toBe(info);
  expect(getAppInfo).toHaveBeenCalledOnce();

  Object.assign(main.controller.data, { user: { userId: 'ANNA', travelerId: '7' } });
  // Without a gcm value nothing is submitted, so only the second call counts in the check below.
  wrapper.successNotificationRegister({});
  wrapper.successNotificationRegister({ gcm: 'G1' });
  const registration = {
    gcm: 'G1',
    osType: 'Android',
    coreCode: 'ABCD1234',
    loginName: 'ANNA',
    travellerId: '7',
    appName: 'Trips',
    deviceId: 'U1',
  };
  expect(submit).toHaveBeenCalledExactlyOnceWith('notificationSave', registration, expect.anything());
});
