/*
 * Checks how the main controller translates events of its submodules into page loads, events for
 * the pages, stored data and server requests. Each test starts with a new controller that has
 * loaded four submodules. The raise helper hands events straight to the controller's handler, so
 * no submodule has to produce them. Results are read from the loadPage mock, the recorded events
 * and the wrapper.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
const loadPage = vi.fn();

beforeAll(startMainController);

beforeEach(async () => {
  vi.clearAllMocks();
  main = createMainController();
  kormex.appCtrl.load = loadPage;
  const definitions = [
    { refpath: 'bookingCtrl', classpath: 'modules.kormex.subcontrollers.BookingCtrl' },
    { refpath: 'checkoutModule', classpath: 'modules.checkout.CheckoutModuleCtrl', initArgs: { debug: true } },
    { refpath: 'outlookModule', classpath: 'modules.outlook.OutlookModuleCtrl' },
    { refpath: 'purchaseConditions', classpath: 'modules.purchaseconditions.PurchaseConditions' },
  ];
  // loadSubModules reports its result through a callback, so it is wrapped in a promise. Without
  // waiting, the tests could raise events before the modules exist.
  const loaded = await new Promise<unknown>((resolve) => main.controller.loadSubModules(definitions, resolve));
  expect(loaded).toMatchObject({ errors: 0 });
  // Drops events raised during loading, because the tests compare the complete list.
  main.events.length = 0;
});

const raise = (name: string, more: object = {}): void => main.controller.onSubModuleEvent({ name, ...more });

test('events of the booking module open the pages of the checkout steps', () => {
  const messages = [{ code: 'W', localizedMessage: 'Warning' }];
  raise('tripFinish.loadTpl', { messages });
  expect(loadPage).toHaveBeenLastCalledWith('kormex/tripFinish', messages, true);
  raise('engagementCode.loadTpl');
  raise('checkoutBookingDetails.loadTpl');
  // One call came from tripFinish, so the two events after it add just one page load between them.
  // None of the three reaches the pages as an event.
  expect(loadPage).toHaveBeenCalledTimes(2);
  expect(main.events).toEqual([]);
});

test('events of the purchase conditions module are forwarded to the pages', () => {
  const output = { purchaseCondtionsList: ['a'], miniRulesList: ['b'] };
  raise('purchaseConditions.standardPurchaseConditionsAvailable', { args: { output } });
  raise('purchaseConditions.miniRulesAvailable', { args: { output, warnings: [] } });
  raise('purchaseConditions.error', { args: { errors: ['e'] } });
  raise('login.loaded', { detail: 1 });
  // The conditions event carries the list itself instead of the output around it. The mini rules
  // are only announced, with the warnings as messages, and are read from the wrapper below. One
  // error event becomes two, and an unknown detail such as 1 is not passed on.
  expect(main.events).toEqual([
    { name: 'purchaseConditions.standardPurchaseConditionsAvailable', args: { output: ['a'] } },
    { name: 'purchaseConditions.miniRulesAvailable.loaded', messages: [] },
    { name: 'error.display', messages: ['e'] },
    { name: 'purchaseConditions.standardPurchaseConditionsError', messages: ['e'] },
    { name: 'login.loaded', messages: undefined },
  ]);
  expect(main.wrapper.getMinirules()).toEqual(['b']);
});

test('events of the calendar are raised again without their date', () => {
  const names = ['dateClick', 'keyevent', 'focusChanged'];
  for (const name of names) raise(name, { date: new Date() });
  // toEqual ignores properties that are undefined, but a date that was still present would make
  // this fail.
  expect(main.events).toEqual(names.map((name) => ({ name, messages: undefined })));
});

test('the checkout module sends its requests through the main controller', () => {
  const submit = vi.spyOn(main.controller, '_submitJsonRequest').mockReturnValue();
  const actionCallback = { fn: () => {} };
  // The controller unpacks actionParams into the separate arguments of its own request method.
  raise('checkout.submit', { actionParams: { actionName: 'summary@checkout', actionInput: {}, actionCallback } });
  expect(submit).toHaveBeenCalledExactlyOnceWith('summary@checkout', {}, expect.anything());
  const answered = vi.fn();
  // The response travels the other way: the callback inside the event is called with the response
  // alone.
  raise('checkout.response', { actionCb: { fn: answered, scope: main }, response: 'R' });
  expect(answered).toHaveBeenCalledExactlyOnceWith('R');
});
