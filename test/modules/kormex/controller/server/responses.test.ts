/*
 * Passes hand-made answers to the controller's __handleResponse and checks the model it returns,
 * the events it raises and the text it shows. A null model means that the caller gets nothing to
 * work with, while some errors still let the model through. The tests share one controller
 * variable, which is filled again before each test, and mocks stand in for page loads, session
 * renewal and the saving of activation data. The helper handle empties the event list first, so
 * names and messages belong to the latest answer.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { ActionResponse } from '#kormex/controller/server/responses';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { expectErrors } from '#test/errors';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { texts } from '#test/modules/kormex/texts';

let main: ReturnType<typeof createMainController>;
const loadPage = vi.fn();
const renewSession = vi.fn();
const saveActivation = vi.fn();

beforeAll(startMainController);

beforeEach(() => {
  // The mocks live as long as the module, so calls counted in one test would otherwise be counted
  // in the next.
  vi.clearAllMocks();
  localStorage.clear();
  main = createMainController();
  kormex.appCtrl.load = loadPage;
  // These replacements belong to one controller object, so they must be set again after each
  // createMainController.
  Object.assign(main.controller, { sessionExpired: renewSession, saveActivationData: saveActivation });
});

const activation = { farmUrl: 'farm.example', homeCommunity: 'ABCD1234', language: 'GB', deviceIdCode: 'D1' };

/**
 * The text is derived from the code, which lets a test see whether the controller kept the
 * server's text or put its own in place.
 */
const error = (code: string, more: Partial<ServerMessage> = {}): ServerMessage => ({
  code,
  type: 'E',
  localizedMessage: `Text of ${code}`,
  ...more,
});

interface Messages {
  errors?: ServerMessage[] | null;
  warnings?: ServerMessage[] | null;
  fatalErrors?: ServerMessage[] | null;
}

/**
 * Properties in more are spread last, so a response given there replaces the default one
 * completely, messages included. The answer is returned as well because the controller can write
 * to it.
 */
function handle(messages: Messages, more: object = {}): { model: unknown; names: string[]; answer: ActionResponse } {
  // Emptying the array in place keeps the reference that the controller's events are collected in.
  main.events.length = 0;
  const answer: ActionResponse = { response: { model: { ...messages, pageTicket: 'T1' } }, ...more };
  const model = main.controller.__handleResponse(answer);
  return { model, names: main.events.map(({ name }) => name), answer };
}

/**
 * Reads the last event, whatever its name, and gives undefined if there was no event or it carries
 * no messages.
 */
const shownMessages = (): ServerMessage[] | undefined =>
  (main.events.at(-1) as { messages?: ServerMessage[] } | undefined)?.messages;

const activationField = 'kormex-login-activationCode';
const passwordField = 'kormex-login-password';

// A row names just what differs from error(code). For 302 the result keeps the code and the type
// E, but takes its text from the activation labels and points at the activation code field. For
// 117201 the type also changes, from E to W.
test.each<[string, Partial<ServerMessage>]>([
  ['302', { localizedMessage: texts.activation.label.ActivationCodeNoMatch, fieldRef: activationField }],
  ['117300', { localizedMessage: texts.activation.label.LoginValidationFailed }],
  ['213006400', { localizedMessage: 'Text of 213006400', fieldRef: activationField }],
  ['117201', { localizedMessage: texts.activation.label.LoginDuplicateSession, fieldRef: passwordField, type: 'W' }],
  ['117230', { localizedMessage: 'Text of 117230', fieldRef: passwordField }],
  ['004', { localizedMessage: texts.login.label.No_Traveler_Profile, fieldRef: passwordField }],
  ['117400', { localizedMessage: texts.activation.label.ActivationMsg, fieldRef: passwordField }],
  ['117222', { localizedMessage: 'Text of 117222', fieldRef: passwordField }],
  ['4622', { localizedMessage: 'Text of 4622' }],
  ['any', { localizedMessage: 'Text of any' }],
])('the error %s on the login page has the expected text and field', (code, expected) => {
  const { model, names } = handle({ errors: [error(code)] });
  expect(model).toBeNull();
  // Other events may come first: 117201 raises login.loaded before its message.
  expect(names.at(-1)).toBe('error.display');
  expect(shownMessages()).toEqual([{ ...error(code), ...expected }]);
});

test('a remark that the site sends as an error is shown again on the next page, and the response is still used', () => {
  const errors = [error('2222')];
  const warnings = [error('W1', { type: 'W' })];
  const { model, names } = handle({ errors, warnings });
  expect(model).toMatchObject({ pageTicket: 'T1' });
  expect(names).toEqual(['error.display', 'warning.display']);
  // The remark 2222 is kept for the next page, but the warning W1, displayed at the same time, is
  // not.
  expect(kormex.appCtrl.getPreviousWarnings()).toEqual(errors);
});

// Without sub-messages, 4622 yields a null model, as the table above shows. With one, the model is
// returned, and sub-message 80 additionally marks the answer object itself.
test.each([
  ['79', undefined],
  ['80', true],
])('a failed approval with the sub-message %s sets hasErrorCallback to %s', (code, hasErrorCallback) => {
  const { model, answer } = handle({ errors: [error('4622', { subMessages: [error(code)] })] });
  expect(model).not.toBeNull();
  expect(answer.hasErrorCallback).toBe(hasErrorCallback);
});

test('a session that has ended is renewed without a message, but fatal errors are shown', () => {
  expect(handle({ errors: [error('3001')] })).toMatchObject({ model: null, names: [] });
  expect(renewSession).toHaveBeenCalledOnce();
  const fatal = error('F');
  expect(handle({ errors: [error('101')], fatalErrors: [fatal] }).names).toEqual(['error.display']);
  // Both kinds arrive in a single event, ordinary errors before fatal ones.
  expect(shownMessages()).toEqual([error('101'), fatal]);
});

test('an error of the phone shows no message, and hides the loader', () => {
  expect(handle({ errors: [error('httpAndroid')] })).toMatchObject({ model: null, names: ['common.display'] });
});

test('a duplicate session causes a question on the login page, after the reason why the last session ended', () => {
  kormex.appCtrl.setPreviousWarnings([error('sessionTout')]);
  expect(handle({ errors: [error('117201')] }).names).toEqual(['login.loaded', 'error.display']);
  // The stored reason comes first, joined to the new text by a line break. It is used up by this,
  // so the count drops to 0 and it can't appear twice.
  expect(shownMessages()?.[0].localizedMessage).toBe(
    `Text of sessionTout<br/>${texts.activation.label.LoginDuplicateSession}`,
  );
  expect(kormex.appCtrl.getPreviousWarningsCount()).toBe(0);

  // On a page other than the login page, no error.display is raised. The message travels as an
  // argument of the page load instead.
  kormex.appCtrl.pageEngine = { currentPageId: 'kormex/pnrsList', $dispose() {} } as never;
  expect(handle({ errors: [error('117201')] }).names).toEqual(['login.loaded']);
  expect(loadPage.mock.calls).toMatchObject([['kormex/login', [{ code: '117201' }]]]);
});

test('a device that needs the password again stores this state, unless another traveller has logged in on it', () => {
  const stored = { ...activation, ssoStatus: 'Y', password: '**********', loginName: 'ANNA' };
  localStorage.setObject('activationData', stored);
  // Memory says BEN while storage says ANNA, so saving would overwrite the data of another
  // traveller.
  main.controller.data.activationData = { ...stored, loginName: 'BEN' } as never;
  handle({ errors: [error('150060')] });
  expect(saveActivation).not.toHaveBeenCalled();
  // Takes ANNA from storage into memory, so the names agree and the same error is now saved, with
  // ssoStatus going from Y to N.
  main.controller.setActivationDataFromLocalStorage();
  handle({ errors: [error('150060')] });
  expect(saveActivation).toHaveBeenCalledExactlyOnceWith({ ...stored, ssoStatus: 'N', password: '' });
});

test('a remark about the checkout form is hidden on other pages, and a warning about typed text while another message is open', () => {
  expect(handle({ errors: null, warnings: [error('2223')] }).names).toEqual([]);
  expect(handle({ warnings: [error('68108')] }).names).toEqual(['warning.display']);
  document.body.insertAdjacentHTML('beforeend', '<p class="errorMacro"></p>');
  expect(handle({ warnings: [error('68108')] }).names).toEqual([]);
  // The document is shared by the tests of this file and beforeEach doesn't reset it, so the
  // element has to be removed here.
  document.querySelector('.errorMacro')?.remove();
});

test.each<[string, object, string | undefined]>([
  ['a message from the booking site', { response: { messageBean: { code: 7, localizedMessage: 'No' } } }, 'No'],
  ['a failed request', { error: true, errorData: { messageBean: { localizedMessage: 'Broken' } } }, 'Broken'],
  ['nothing', { response: null }, undefined],
])('a response with %s returns no model', (_name, answer, text) => {
  if (!text) expectErrors('__handleResponse');
  const { model } = handle({}, answer);
  // Accepts undefined as well as null, since both mean that there is no model.
  expect(model ?? null).toBeNull();
  expect(shownMessages()?.[0].localizedMessage).toBe(text);
});
