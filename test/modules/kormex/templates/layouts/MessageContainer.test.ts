/*
 * Raises events on a main controller and checks the texts, buttons and follow-up actions of the
 * message container that is rendered with it. Before a test runs, the controller is created, its
 * current layout is tied to the variable `page`, and the container is rendered. Tests then send
 * events through `raise` or `showMessages`, look at the result through `find`, `read` and
 * `shownTexts`, and close messages with `close` or a simulated touch. The module-level variables
 * are reassigned for each test and the helpers read them at call time, so a container that a test
 * renders itself is the one the helpers see. Such a test has to dispose the old context first.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { PageId } from '#kormex/cfg/PageId';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { PublicData } from '#kormex/records/PublicData';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { texts } from '#test/modules/kormex/texts';
import { type ShownTemplate, show } from '#test/vanto/templates/screen';
import { prepareScreen, touch } from '#test/vanto/touch/fingers';

type Script = modules.kormex.templates.layouts.MessageContainerScript;

let main: ReturnType<typeof createMainController>;
let data: PublicData;
/**
 * The mocked `getCurrentLayout` reads this variable whenever it is called, so an assignment moves
 * a test to another page without rendering anything.
 */
let page: string;
let container: ShownTemplate;

beforeAll(async () => {
  await prepareScreen();
  await startMainController();
});
beforeEach(async () => {
  // Clear the site parameters that another test has stored.
  sessionStorage.clear();
  // The order counts: `data` comes from the new controller, and the layout mock has to be in place
  // before the container is rendered, so that a layout lookup during rendering already gets
  // `page`.
  main = createMainController();
  data = main.controller.getData();
  page = 'kormex/search';
  vi.spyOn(main.controller, 'getCurrentLayout').mockImplementation(() => page as PageId);
  await showContainer();
});
afterEach(() => {
  // This also runs after a failed test, so fake timers that a test left behind cannot stop the
  // clock for the next one.
  vi.useRealTimers();
  vi.restoreAllMocks();
  // `container` refers to the latest rendering, so this disposes that one alone. Tests that render
  // again dispose the earlier context themselves.
  container.context.$dispose();
  document.body.innerHTML = '';
});

async function showContainer(): Promise<void> {
  const classpath = 'modules.kormex.templates.layouts.MessageContainer';
  // The container gets the same wrapper that `raise` sends its events to. With a different one,
  // the events of the tests would not reach it.
  container = await show(classpath, { moduleCtrl: main.wrapper as never });
}

/**
 * The properties of `event` are spread after the name, so a `name` among them would win.
 */
const raise = (name: string, event: object = {}): void => main.wrapper.raiseEvent({ name, ...event } as ModuleEvent);
/**
 * The defaults describe an error with the code 'xxx', so a test names a type or code just where
 * the result depends on it.
 */
const message = (localizedMessage: string, type = 'E', code: string | number = 'xxx'): ServerMessage => ({
  localizedMessage,
  type,
  code,
});
/**
 * The parameter is `unknown[]` because some tests pass null or entries without a text.
 */
const showMessages = (messages: unknown[], event: object = {}): void => raise('error.display', { messages, ...event });
const find = (selector: string): HTMLElement | null => container.div.querySelector(selector);
// biome-ignore lint/performance/useDomNodeTextContent: only innerText contains the visible line breaks
const read = (element: HTMLElement | null): string | undefined => element?.innerText.trim();
/**
 * White space around a line break belongs to the separator, so blank lines between blocks yield no
 * empty entries: "AF1 \n\n 1 bag" becomes ['AF1', '1 bag']. A missing element gives undefined,
 * which fails a comparison instead of throwing.
 */
const readLines = (selector: string): string[] | undefined => read(find(selector))?.split(/\s*\n\s*/);
/**
 * The elements come in document order, so comparing this array also checks the order of the
 * message groups.
 */
const shownTexts = (): unknown[] => [...container.div.querySelectorAll<HTMLElement>('.messageFormat')].map(read);

/**
 * One pair of mock functions serves all calls of `close`, so their calls add up within a test. A
 * test that counts them has to clear them first.
 */
const tapEvent = { preventDefault: vi.fn(), stopPropagation: vi.fn() };
/**
 * Calls the handler of the template's script directly, so a test can close the messages
 * synchronously, without waiting for a simulated touch.
 */
const close = (): void => (container.context._tpl as unknown as Script).onErrorCloseClick(tapEvent);

async function tap(selector: string): Promise<void> {
  // The touch goes to the middle of the element's box: with x = 10 and a width of 80, it lands at
  // 50. The element must exist, since the cast hides a null that would throw here.
  const { x, y, width, height } = (find(selector) as HTMLElement).getBoundingClientRect();
  await touch('touchStart', [x + width / 2, y + height / 2]);
  await touch('touchEnd');
}

// Errors come first, then warnings, then information, whatever the order of arrival. Null and the
// entry without a text are dropped, both errors share one element, and first letters become
// capitals. A `<br/>` turns into a line break, while `<b>` stays visible as text.
test('groups messages by type, and shows them as text with line breaks', () => {
  showMessages([
    null,
    message('saved', 'I'),
    message('no <b>such</b> trip<br/>call us'),
    { code: 1, type: 'E' },
    message('old fare', 'W', '117222'),
    message('second error'),
  ]);
  expect(shownTexts()).toEqual(['No <b>such</b> trip\ncall us\nSecond error', 'Old fare', 'Saved']);
  expect(read(find('.closeError'))).toBe('OK');
  raise('hotelShopper.error.hide');
  expect(find('.errorDialog')).toBeNull();
  // With this warning as the sole message the button says "Continue", whereas the mixture with
  // errors above had "OK".
  showMessages([message('go on?', 'W', 7685)]);
  expect(read(find('.closeError'))).toBe('Continue');
});

test.each([
  ['no text', { messages: [{ code: 1 }, null] }],
  ['no messages', {}],
  ['the instruction to hide its messages', { messages: [message('hidden')], data: 'hide' }],
])('an event with %s shows no message, but its callback is stored', (_what, event) => {
  const extraData = { errorCallback: () => {} };
  // `extraData` is added to each case after its own properties, so the cases differ in nothing but
  // their messages and the 'hide' instruction.
  raise('error.display', { ...event, extraData });
  expect([find('.errorDialog'), data.extraData]).toEqual([null, extraData]);
});

// Callbacks run first, in the order in which their messages arrived, and the actions of the codes
// follow: 117201 gives 'take over' and tripMailed gives 'back'. The third event repeats the text
// "first" with another code and adds no line. It also has no callback, yet the stored ones are
// kept.
test('adds a new message to the visible ones, and runs the follow-up actions of all when they are closed', () => {
  const { controller } = main;
  const steps: string[] = [];
  // Returns a function that can replace a method and records the moment of its call, so `steps`
  // shows the order as well as the fact.
  const note = (step: string) => (): unknown => steps.push(step);
  Object.assign(controller, { handleSessionDuplicated: note('take over'), mailGoBack: note('back') });
  showMessages([message('first', 'E', 117201)], { extraData: { errorCallback: note('first') } });
  showMessages([message('second', 'I', 'tripMailed')], { extraData: { errorCallback: note('second') } });
  showMessages([message('first')]);
  expect(shownTexts()).toEqual(['First', 'Second']);
  close();
  expect(steps).toEqual(['first', 'second', 'take over', 'back']);
  // The new message appears alone, which shows that closing has emptied the list and not just
  // hidden the dialog.
  showMessages([message('third')]);
  expect(shownTexts()).toEqual(['Third']);
});

test('closing a message on the next page does not open the page that it would have led to before', () => {
  // The mock returns undefined and keeps the test from really changing the page.
  const load = vi.spyOn(kormex.appCtrl, 'load').mockReturnValue();
  page = 'kormex/search';
  showMessages([message('adapted', 'W', 5694)]);
  // The page changes between showing and closing. Without this line, closing code 5694 would load
  // kormex/search, as the table of closing messages further down expects.
  page = 'kormex/outbound';
  close();
  expect(load).not.toHaveBeenCalled();
});

test('a success message closes by itself, also on the next page, unless another message has been added', async () => {
  // Fake timers have to be installed before the event is raised, because a timer that was started
  // on the real clock would not follow `advanceTimersByTime`.
  vi.useFakeTimers();
  raise('success.display', { messages: [message('sent', 'I')] });
  // Disposing the first context must not cancel the countdown, which goes on for the container
  // that is rendered next.
  container.context.$dispose();
  await showContainer();
  // The limit is 10000 ms: the message is still there after 9999 ms, and one more millisecond
  // removes it from the page and from `data.messages`.
  vi.advanceTimersByTime(9999);
  expect(shownTexts()).toEqual(['Sent']);
  vi.advanceTimersByTime(1);
  expect([find('.errorDialog'), data.messages]).toEqual([null, []]);

  raise('success.display', { messages: [message('sent', 'I')] });
  vi.advanceTimersByTime(5000);
  // The second message arrives halfway through the countdown. After 5000 + 20000 ms, well past the
  // limit, both are still shown, so the addition has cancelled the automatic closing.
  showMessages([message('no connection')]);
  vi.advanceTimersByTime(20000);
  expect(shownTexts()).toEqual(['No connection', 'Sent']);
});

test('messages for the next page are shown until they are closed', async () => {
  // These messages are kept by `kormex.appCtrl` and not by the container, so they outlive the
  // context that is disposed next.
  kormex.appCtrl.setPreviousWarnings([message('expired', 'W')]);
  container.context.$dispose();
  await showContainer();
  expect(shownTexts()).toEqual(['Expired']);
  // The message hasn't been closed yet, so the next page shows it again.
  container.context.$dispose();
  await showContainer();
  expect(shownTexts()).toEqual(['Expired']);
  close();
  // A new rendering is needed for the proof: it would bring the message back if closing had
  // removed it from the page but not from the stored warnings.
  container.context.$dispose();
  await showContainer();
  expect(find('.errorDialog')).toBeNull();
});

test('does not show a closed message again on the next page', async () => {
  // Within this test, `read` is a message and hides the helper of the same name.
  const [read, unread] = [message('few seats left'), message('expired')];
  kormex.appCtrl.setPreviousWarnings([read, unread]);
  // The same message is both stored for the next page and shown now. Closing it has to take it out
  // of the stored list and leave the other one there.
  showMessages([read]);
  await tap('.closeError');
  expect(kormex.appCtrl.getPreviousWarnings()).toEqual([unread]);
});

// The stored message with the code sessionTout is placed before the new ones, and the rejected
// login with the code 117222 is left out. "Other" shows that the remaining new messages are kept.
test('shows the reason for the end of the session instead of the rejected login', () => {
  const note = message('Your session has expired', 'E', 'sessionTout');
  kormex.appCtrl.setPreviousWarnings([note]);
  showMessages([message('other'), message('login refused', 'E', 117222)]);
  expect(shownTexts()).toEqual(['Your session has expired\nOther']);

  close();
  const other = [message('one seat left', 'W')];
  // Counterpart: the stored warning is not about the end of the session, so the rejected login is
  // shown as usual. The warning is neither shown nor removed, and remains for the next page.
  kormex.appCtrl.setPreviousWarnings(other);
  showMessages([message('login refused', 'E', 117222)]);
  expect(shownTexts()).toEqual(['Login refused']);
  expect(kormex.appCtrl.getPreviousWarnings()).toEqual(other);
});

test('removes the focus from the text field, and renders the message again when the keyboard has closed', () => {
  vi.useFakeTimers();
  const input = document.body.appendChild(document.createElement('input'));
  input.focus();
  showMessages([message('too long', 'E', 68108)]);
  expect(document.activeElement).toBe(document.body);
  // The element is kept for a comparison by identity. Rendering again creates a new dialog, so a
  // different element with the same text proves that it happened within the 500 ms.
  const dialog = find('.errorDialog');
  vi.advanceTimersByTime(500);
  expect(find('.errorDialog')).not.toBe(dialog);
  expect(shownTexts()).toEqual(['Too long']);
});

test('a question calls the callback of the tapped button, and stays open until it is closed', async () => {
  const answers: unknown[] = [];
  // The scope records whether `this` is the scope itself, because a callback given by its name has
  // to be called as a method of it.
  const callbackScope = {
    accept(event: { type: string }) {
      answers.push([this === callbackScope, event.type]);
    },
  };
  const question = {
    message: 'Leave<br>now?',
    callbackScope,
    callbackYes: 'accept',
    // A callback may also be a function. This one raises the event that closes the question, since
    // the buttons do not close it themselves.
    callbackNo: () => raise('close.message'),
  };
  // Lists the "no" button first, then the "yes" button, the order used in the expectations below.
  const labels = (): (string | undefined)[] =>
    ['NoBtn', 'YesBtn'].map((name) => read(find(`.popupYesNoQuestion${name}`)));
  // The labels depend on the event and on the text: the activation warning offers Logout and
  // Continue, the text about a duplicate session Cancel and Continue, and other questions No and
  // Yes.
  raise('kormex.showActivationWarning', question);
  expect(labels()).toEqual(['Logout', 'Continue']);
  raise('popupYesNoQuestion.display', { ...question, message: texts.activation.label.LoginDuplicateSession });
  expect(labels()).toEqual(['Cancel', 'Continue']);
  raise('popupYesNoQuestion.display', question);
  expect(labels()).toEqual(['No', 'Yes']);
  expect(read(find('.popupYesNoQuestionMessage'))).toBe('Leave\nnow?');
  await tap('.popupYesNoQuestionYesBtn');
  expect(answers).toEqual([[true, 'tap']]);
  // This tap finds its button because the question stayed open after "yes". Now the callback
  // raises close.message, and the container of the question disappears.
  await tap('.popupYesNoQuestionNoBtn');
  expect(find('.popupYesNoQuestionContainer')).toBeNull();
});

// The Arabic texts contain Latin place names and still have to run from right to left. The last
// one begins with the invisible character U+2067, which opens a right-to-left isolate, so the
// first character is not a letter there.
test.each([
  ['ltr', 'Cancelled. Still booked: Nice > London.'],
  ['rtl', 'هل تريد الإلغاء؟ \u2067سيُلغى London > Nice فقط.\u2069'],
  ['rtl', '\u2067أُلغيت رحلتك.\u2069 \u2067لا يزال محجوزًا: Nice > London.\u2069'],
])('shows text in the direction of its language (%s)', (direction, text) => {
  // The same text is shown as a question and as a message, because the direction has to be right
  // in both elements.
  raise('popupYesNoQuestion.display', { message: text, callbackScope: {}, callbackYes: close, callbackNo: close });
  showMessages([message(text)]);
  const elements = [find('.popupYesNoQuestionMessage'), find('.messageFormat')] as HTMLElement[];
  expect(elements.map((element) => getComputedStyle(element).direction)).toEqual([direction, direction]);
});

test('the details of fares and bags hide the pop-up of the result page until they are closed', async () => {
  page = 'kormex/outbound';
  // Looks at the inline style alone. An element that does not exist counts as not hidden.
  const isHidden = (id: string): boolean => document.getElementById(id)?.style.display === 'none';
  document.body.insertAdjacentHTML('beforeend', '<div id="fareDetails">Details</div><div id="popup">Pop-up</div>');
  // Builds an object with an empty list for each code, such as { BF: [], BG: [] }. The lists for
  // ML and BG are replaced below, and the expected lines show that empty categories get no
  // heading.
  const services = Object.fromEntries(
    'BF BG CO FF GT IE LG MD ML PT RO SA SB ST TS UN UP'.split(' ').map((code) => [code, []]),
  );
  const flight = { flightNumber: 'AF1', originCityName: 'Paris', destinationCityName: 'Rome', fareFamilyName: null };
  data.fareFamilyContentsToBeDisplayed = [
    {
      fareFamilyCode: 'FLEX',
      associatedSegments: [flight],
      fareFamilyCategorized: {
        ...services,
        ML: [{ description: 'Hot meal', indicator: 'ASK' }],
        BG: [{ description: 'One bag', indicator: 'INC' }],
      },
    },
  ];
  raise('fareFamilyContentView.display');
  expect([isHidden('popup'), isHidden('fareDetails')]).toEqual([true, false]);
  // The indicator INC is shown as "Included", while ASK appears unchanged.
  expect(readLines('.contentPop')).toEqual([
    'FLEX',
    'AF1 : Paris / Rome',
    'Baggage',
    'One bag',
    'Included',
    'Meal',
    'Hot meal',
    'ASK',
  ]);
  // The mock stays in a variable of its own because closing sets the property on `fareDetails` to
  // null. Its calls could not be counted through the wrapper afterwards.
  const openSVFareDetsils = vi.fn();
  // `Object.assign` returns its first argument, so `wrapper` is `main.wrapper` itself and the
  // container sees the added properties.
  const wrapper = Object.assign(main.wrapper, { fareDetails: { openSVFareDetsils }, shouldShowFareDetails: true });
  await tap('#fareFamilyPopup .footerPop');
  expect([find('.modal'), wrapper.fareDetails.openSVFareDetsils, openSVFareDetsils.mock.calls.length]).toEqual([
    null,
    null,
    1,
  ]);
  expect(isHidden('popup')).toBe(false);

  // The second heading has no `services` at all, which has to give "No baggage available" instead
  // of an error.
  data.baggageServicesToBeDisplayed = [
    { heading: 'AF1', services: [{ baggageName: '1 bag', price: '30 EUR' }] },
    { heading: 'AF2' },
  ];
  raise('catalogServicesView.display');
  expect(isHidden('fareDetails')).toBe(true);
  expect(readLines('.contentPop')).toEqual(['AF1', '1 bag', '30 EUR', 'AF2', 'No baggage available']);
  // `find` searches inside the container, so this #popup belongs to the baggage view and is not
  // the element that was added to the body above.
  await tap('#popup button');
  expect([find('.modal'), isHidden('fareDetails')]).toEqual([null, false]);
});

test('the pop-up shows the card of the current page, and a tap outside closes it', async () => {
  // A minimal template class: initialisation succeeds, and the main macro writes a fixed text.
  // That is enough to tell which card has been chosen.
  const $prototype = {
    __$initTemplate: () => true,
    macro_main(this: { __$write(text: string): void }) {
      this.__$write('Card');
    },
  };
  // Both cards are defined before the first event, so their classpaths are already known when the
  // pop-up asks for one.
  for (const card of ['MoreOptionsCard', 'FilterPopupCard']) {
    const $classpath = `modules.kormex.templates.cards.cards.${card}`;
    Vanto.classDefinition({ $classpath, $extends: 'vanto.templates.Template', $prototype } as never);
  }
  // Takes the last part of the classpath in the `_template` attribute, for example
  // "FilterPopupCard". The result is undefined when no card is shown.
  const getShownCard = (): string | null | undefined =>
    find('#validation [_template]')?.getAttribute('_template')?.split('.').at(-1);
  raise('popUpView.display');
  expect(getShownCard()).toBe('FilterPopupCard');
  // The text gives the overlay content to lay out, so that its box has an area the touch can hit.
  (find('#overlay') as HTMLElement).textContent = 'Mask';
  await tap('#overlay');
  expect([find('#overlay'), find('#validation')]).toEqual([null, null]);
  page = 'kormex/pnr';
  raise('popUpView.display');
  expect(getShownCard()).toBe('MoreOptionsCard');
  // This event closes messages and questions but has to leave the pop-up open. The pop-up has an
  // event of its own, popUpView.close.
  raise('close.message');
  expect(getShownCard()).toBe('MoreOptionsCard');
  raise('popUpView.close');
  expect(getShownCard()).toBeUndefined();

  page = 'kormex/hotel/multi';
  // On this page, showing the pop-up also raises storeValues. The saved value is an array itself,
  // so it arrives nested within `messages`.
  data.valueToSave = ['Hotels in Rome'];
  raise('popUpView.display');
  expect(main.events).toContainEqual({ name: 'storeValues', messages: [['Hotels in Rome']] });
});

test('taking over the session of another device does not start a login as well', () => {
  const { controller } = main;
  const [takeOver, logIn] = [vi.fn(), vi.fn()];
  Object.assign(controller, { handleSessionDuplicated: takeOver, chooseLoginMethod: logIn });
  // With the state 'due', closing sessionTout alone would start a login. The code 117201 is
  // present as well, and taking over the session has to win.
  controller.data.loginState = 'due';
  for (const code of ['sessionTout', '117201']) showMessages([message(code, 'E', code)]);
  close();
  expect([takeOver.mock.calls.length, logIn.mock.calls.length]).toEqual([1, 0]);
});

test('closing a message calls its callback only once', () => {
  const errorCallback = vi.fn();
  showMessages([message('rejected')], { extraData: { errorCallback } });
  close();
  // The expected [[]] means one call without arguments.
  expect([find('.errorDialog'), errorCallback.mock.calls]).toEqual([null, [[]]]);
  tapEvent.stopPropagation.mockClear();
  showMessages([message('another')]);
  close();
  // The second message brought no callback, so a second call could come only from the callback
  // stored with the first message.
  expect(errorCallback).toHaveBeenCalledOnce();
  expect(tapEvent.stopPropagation).toHaveBeenCalledOnce();
});

/**
 * What a row of the table below leaves out falls back to a neutral value: the page stays
 * kormex/search, the flow type is null, and there is no activation or summary data.
 */
type Situation = {
  hasPlan?: boolean;
  page?: string;
  /** True if the device is activated. */
  isActivated?: boolean;
  isAutologin?: string;
  flowType?: 'PLANNED';
  fieldRef?: string;
  loginState?: 'due' | 'open';
};

/**
 * These texts have to match what the mocks record: the prefix "load", "event" or "trips", followed
 * by the target, event name or category.
 */
const login = 'load kormex/login';
const hide = 'event hideActivation';
const planned = 'trips PLANNED';

// The codes are separated by spaces and shown together in one event. The expected steps must match
// exactly and in order, and an empty list means that closing has no further effect. Neighbouring
// rows often differ in one condition: 117200 on the settings page does nothing, but leads to the
// login once the device is activated.
test.each<[codes: string, Situation, expected: string[]]>([
  ['4649', { flowType: 'PLANNED' }, [planned, 'event refresh.Pnrslist']],
  ['4649', {}, ['event refresh.Pnrslist']],
  ['117201', {}, ['take over']],
  ['117222', { page: 'kormex/settings' }, [login, hide]],
  ['117222', { isActivated: true, isAutologin: 'TRUE' }, ['forget', 'reload', login]],
  ['117222', { isActivated: true, isAutologin: 'FALSE' }, []],
  ['150060', { isActivated: true, isAutologin: 'TRUE' }, [login, hide]],
  ['150060', {}, [hide]],
  ['117200', { page: 'kormex/settings' }, []],
  ['117200', { page: 'kormex/settings', isActivated: true }, [login, hide]],
  ['4002', { page: 'kormex/pnrsList' }, []],
  ['4002', {}, []],
  ['4002', { hasPlan: true }, ['load kormex/summary']],
  ['4002 5694', {}, ['load kormex/search']],
  ['4002 4002', {}, []],
  ['sessionTout', { loginState: 'open', isActivated: true, page: 'kormex/pnr' }, []],
  ['sessionTout', { loginState: 'due' }, ['event login.loading', 'log in']],
  ['150058', {}, [login]],
  ['5694', {}, ['load kormex/search']],
  ['tripMailed', {}, ['back']],
  ['214', { fieldRef: 'kormex-login-password' }, ['forget', 'reload']],
  ['214', { fieldRef: 'kormex-login-username' }, []],
  ['tripCancel', { page: 'kormex/tripConfirmation' }, ['event refresh.Pnrslist', 'load kormex/search']],
  ['tripCancel', {}, [planned]],
  ['unknown', { isActivated: true }, []],
])('closing the messages %s in the situation %o leads to %o', (codes, situation, expected) => {
  const { controller } = main;
  const { appCtrl } = kormex;
  const steps: string[] = [];
  page = situation.page ?? page;
  const note = (step: string) => (): unknown => steps.push(step);
  // `push` returns the new length, and `void` discards it because `load` is mocked as a method
  // without a result.
  vi.spyOn(appCtrl, 'load').mockImplementation((target) => void steps.push(`load ${target}`));
  vi.spyOn(appCtrl, 'getFlowType').mockReturnValue(situation.flowType ?? null);
  vi.spyOn(controller, 'retrievePnrsList').mockImplementation(({ category }) => void steps.push(`trips ${category}`));
  Object.assign(controller, {
    handleSessionDuplicated: note('take over'),
    saveActivationData: note('forget'),
    setActivationDataFromLocalStorage: note('reload'),
    mailGoBack: note('back'),
    // An empty object counts as existing activation data, and null as none.
    getActivationData: () => (situation.isActivated ? {} : null),
    getIsDirect: () => ({ isAutologin: situation.isAutologin }),
    getSummaryData: () => (situation.hasPlan ? {} : null),
    getControllerData: (name: 'loginState') => situation[name],
    chooseLoginMethod: note('log in'),
  });
  const { fieldRef } = situation;
  showMessages(codes.split(' ').map((code) => ({ ...message('text', 'E', code), fieldRef })));
  main.events.length = 0;
  // The method is saved before the spy replaces it. Calling `controller.raiseEvent` inside the
  // mock would call the mock again without end.
  const raiseEvent = controller.raiseEvent;
  vi.spyOn(controller, 'raiseEvent').mockImplementation((event) => {
    // The step is recorded before the event is passed on, so actions that its listeners trigger
    // come after it in `steps`.
    steps.push(`event ${(event as { name: string }).name}`);
    raiseEvent.call(controller, event);
  });
  close();
  expect(steps).toEqual(expected);
});

test('closing an approval error shows the result only if a decision was selected and has not been refused', () => {
  document.body.insertAdjacentHTML('beforeend', '<div id="confirmed" style="display: none">Done</div>');
  // A missing element would count as shown, so the hidden element has to be in the page before the
  // first check.
  const isShown = (): boolean => document.getElementById('confirmed')?.style.display !== 'none';
  page = 'kormex/approval';
  showMessages([message('not approved', 'E', 4622)]);
  close();
  expect(isShown()).toBe(false);
  // Second round: a decision has been selected but refused, so the result stays hidden. Resetting
  // the refusal alone makes it visible in the third round.
  Object.assign(data, { showButton: true, isDecisionRefused: true });
  showMessages([message('not approved', 'E', 4622)]);
  close();
  expect(isShown()).toBe(false);
  data.isDecisionRefused = false;
  showMessages([message('not approved', 'E', 4622)]);
  close();
  expect(isShown()).toBe(true);
});

test('a device that loses its activation uses the default booking site again', () => {
  kormex.defaultTarget = { farmUrl: 'https://default.example', site: 'DEFA', language: 'GB', octx: 'MOBILE' } as never;
  // Closing code 214 for the password field calls both methods, as the table above shows. With
  // mocks in their place, the test is left with the change of the booking site.
  Object.assign(main.controller, { saveActivationData: vi.fn(), setActivationDataFromLocalStorage: vi.fn() });
  showMessages([{ ...message('failed', 'E', 214), fieldRef: 'kormex-login-password' }]);
  close();
  expect(JSONData).toEqual(kormex.defaultTarget);
  expect(vanto.modules.RequestMgr.getParam('SITE')).toBe('DEFA');
  // The first argument begins with the `farmUrl` set above. The parts in braces are literal
  // placeholders, since the expected text stands in single quotes and not in a template string.
  const { implementation, args } = vanto.modules.urlService.environment.UrlService.getUrlServiceCfg();
  expect([implementation.split('.').at(-1), args[0]]).toEqual([
    'KormExPatternURLCreationImpl',
    'https://default.example/korm/qvb/${moduleName}/${actionName}',
  ]);
});
