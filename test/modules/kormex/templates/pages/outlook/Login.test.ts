/*
 * Runs the login page for the mail client against a simulated booking site and checks what the
 * traveller sees after each step. A login has two stages: the activation code goes out first, and
 * the user ID and password follow if the site still needs them. The tests read the state from
 * indicators beside the fields and from the class of the button, and pass activation data as text
 * through `kormex.additionalFlow`. They share one screen, so the hooks set up and clear the global
 * settings around each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { returnToDefaultSite } from '#kormex/js/shared/defaultSite';
import { password } from '#site/data/travellers';
import { createTestScreen } from '#test/modules/kormex/screen';
import { texts } from '#test/modules/kormex/texts';

const screen = createTestScreen();
const anna = { loginName: 'AWHITFIELD', activationCode: 'HK4TW82QPM' };

const id = (name: string): string => `#kormex-login-${name}`;
/**
 * A missing element counts as hidden, so a `false` alone doesn't prove that the element exists.
 */
const isShown = (selector: string): boolean => !!document.querySelector(selector)?.checkVisibility();
/**
 * The state is what remains of a class name without its prefix: "loginButtonEnabled" becomes
 * "Enabled". Other classes stay in the list, which is why the tests use `toContain`.
 */
const readButtonState = (): string[] =>
  [...(document.querySelector('#signInButton')?.classList ?? [])].map((name) => name.replace('loginButton', ''));

/** Returns the state of each login field, such as "valid" or "loading read-only". */
const readStates = (): string[] =>
  ['activationCode', 'userId', 'password'].map((name) => {
    const field = document.querySelector<HTMLInputElement>(id(name));
    // Each indicator is an element of its own, with an id such as "kormex-login-userId_iv_valid".
    // A field without a visible indicator gives an empty string.
    const state = ['loading', 'valid', 'invalid'].filter((indicator) => isShown(`${id(name)}_iv_${indicator}`));
    return [...state, ...(field?.readOnly ? ['read-only'] : [])].join(' ');
  });

/**
 * The flow has to be in place before the page is shown, because the page takes the activation data
 * from it.
 */
async function open(activationData = '{}'): Promise<void> {
  kormex.additionalFlow = { callingApp: 'OUTLOOK', activationData };
  await screen.showPage('kormex/outlookLogin');
}

/** Enters a value without leaving the field. */
function type(name: string, value: string): void {
  const field = document.querySelector(id(name)) as HTMLInputElement;
  field.value = value;
  // Only an input event is sent, so the page has to react while the traveller is still typing.
  field.dispatchEvent(new Event('input', { bubbles: true }));
}

function press(name: string, key: string): void {
  // The page may read the older `keyCode`, so it is filled in for Enter, which has the code 13.
  const keyCode = key === 'Enter' ? 13 : 0;
  document
    .querySelector(id(name))
    ?.dispatchEvent(new KeyboardEvent('keydown', { key, keyCode, bubbles: true, cancelable: true }));
}

/** Enters the activation code of Anna, who has no single sign-on here and still needs her password afterwards. */
async function activate(): Promise<void> {
  // The account has to be changed before the code is submitted, since the answer of the site
  // decides whether the password is still needed.
  Object.assign(screen.site.travellers.find(({ loginName }) => loginName === anna.loginName) ?? {}, {
    singleSignOn: false,
  });
  await open();
  screen.enter(id('activationCode'), anna.activationCode);
  // The loading state exists only until the site answers, so it is checked before `waitForSite`.
  expect(readStates()).toEqual(['loading read-only', '', '']);
  expect(readButtonState()).toContain('Processing');
  await screen.waitForSite();
}

/** Waits until the form accepts another submission. It ignores a second one that follows at once. */
const waitUntilSubmittable = (): Promise<void> => new Promise((resolve) => setTimeout(resolve, 60));

beforeEach(() => {
  const { origin, protocol } = location;
  // `location.protocol` ends with a colon, which `slice` removes: "http:" becomes "http".
  const target = { farmUrl: origin, protocol: protocol.slice(0, -1), site: '6ADA6ADA', language: 'GB', octx: 'MOBILE' };
  Object.assign(kormex.defaultTarget, target, { isApp: false });
  returnToDefaultSite();
  Object.assign(kormex.appCtrl, { bIsOutlookContext: true, loginPage: 'kormex/outlookLogin' });
  kormex.useNewActivationProcess = true;
});
// Both settings are global and would otherwise carry over into the next test.
afterEach(() => {
  Object.assign(kormex, { additionalFlow: undefined, useNewActivationProcess: undefined });
  globalThis.fixedAssignmentTag = undefined;
});

test("sends a complete activation code, then the credentials, and doesn't pass the password to the mail client", async () => {
  await activate();
  expect(readStates()).toEqual(['valid', '', '']);
  expect(isShown('#login-formContainer')).toBe(true);
  type('userId', anna.loginName);
  // The user ID alone is not enough; the button waits for the password as well.
  expect(readButtonState()).toContain('Disabled');
  type('password', password);
  expect(readButtonState()).toContain('Enabled');
  await waitUntilSubmittable();
  press('password', 'Enter');
  // Checked without waiting, while the login request is still under way. The activation code keeps
  // its result from the first stage.
  expect(readStates()).toEqual(['valid', 'loading read-only', 'loading read-only']);
  await vi.waitUntil(() => screen.opened.length > 0);
  expect(screen.opened).toEqual(['kormex/search']);
  // The data for the mail client now records that single sign-on is possible, but must never
  // contain the password itself.
  expect(kormex.additionalFlow?.activationData).toContain('"ssoStatus":"Y"');
  expect(kormex.additionalFlow?.activationData).not.toContain(password);
});

// The columns are the typed code, the fixed code, the state of the button and whether the
// credentials appear. A code that equals the fixed or the current one is accepted without a
// request, and the button is then disabled until the credentials are entered.
test.each<[string, string | undefined, string, boolean]>([
  ['', undefined, 'Disabled', false],
  ['HK4TW82QP', undefined, 'Enabled', false],
  ['ZZZZZZZZZZ', undefined, 'Enabled', false],
  ['ZZZZZZZZZZ', 'ZZZZZZZZZZ', 'Disabled', true],
  ['HK4TW82QPM', undefined, 'Disabled', true],
])('with the code "%s" and the fixed code "%s", the login button is %s', async (tag, fixed, state, opens) => {
  globalThis.fixedAssignmentTag = fixed;
  screen.wrapper.setCurrentActivationCode('HK4TW82QPM');
  await open();
  // Typing "x" first makes the empty code of the first row a real change, and shows that the demo
  // button disappears and returns with the content of the field.
  type('activationCode', 'x');
  expect(isShown('#demoButton')).toBe(false);
  type('activationCode', tag);
  expect(isShown('#demoButton')).toBe(!tag);
  expect(readButtonState()).toContain(state);
  expect(isShown('#login-formContainer')).toBe(opens);
  expect(readStates()[0]).toBe(opens ? 'valid' : '');
});

test('an activation code that is too short is rejected at once, an unknown one by the booking site', async () => {
  await open();
  // This code has nine characters instead of ten, so the error appears without waiting for the
  // site.
  screen.enter(id('activationCode'), 'HK4TW82QP');
  screen.tap('#signInButton');
  expect(screen.read('.tooltip-error')).toEqual(['Please check your input (350011)']);
  await waitUntilSubmittable();
  screen.enter(id('activationCode'), 'ZZZZZZZZZZ');
  await screen.waitForSite();
  expect(screen.read('.tooltip-error')).toEqual([texts.activation.label.ActivationCodeNoMatch]);
  expect(readStates()).toEqual(['invalid', '', '']);
  expect(readButtonState()).toContain('Disabled');
});

test('a rejected login marks both credentials and shows its message once, as text, until one of them changes', async () => {
  await activate();
  // If the page inserted this message as markup, the text read from the tooltip would no longer
  // equal it.
  const localizedMessage = '<img src=x onerror=alert(1)>';
  const messages = [{ code: '117200', localizedMessage, fieldRef: 'kormex-login-password' }];
  type('userId', 'somebody');
  type('password', 'wrong');
  screen.wrapper.raiseEvent({ name: 'login.error.ui.display', messages });
  // Both fields are marked, but only one tooltip may have a text, so the empty ones are filtered
  // out before the comparison.
  expect(screen.read('.tooltip-error').filter(Boolean)).toEqual([localizedMessage]);
  expect(readStates()).toEqual(['valid', 'invalid', 'invalid']);
  expect(readButtonState()).toContain('Disabled');
  // Changing the user ID clears the mark of the password too, because the rejection applies to the
  // pair.
  type('userId', anna.loginName);
  expect(screen.read('.tooltip-error')).toEqual([]);
  expect(readStates()).toEqual(['valid', '', '']);
  expect(readButtonState()).toContain('Enabled');
});

test('after a network failure, each step can be repeated, including the login with only the activation', async () => {
  // The original `post` is kept so that the replacement can pass on the requests that should
  // succeed.
  const { post } = globalThis.plugins?.nativeHttpRequest ?? {};
  const sent: string[] = [];
  // `failingPost` reads this variable at each request, so changing it decides which action fails
  // next.
  let failing = 'newActivation';
  const failingPost: typeof post = (request, input, receive) => {
    sent.push(request.action);
    if (request.action === failing) receive({ data: {} });
    else post?.(request, input, receive);
  };
  Object.assign(globalThis.plugins?.nativeHttpRequest ?? {}, { post: failingPost });
  await open();
  screen.enter(id('activationCode'), anna.activationCode);
  // The loop assigns the outer `failing`. Each round first checks the outcome of the previous
  // attempt, then repeats it. The first round fails at the activation again, the second passes it
  // and fails at the login, and the third sends only the login, which succeeds.
  for (failing of ['newActivation', 'mobileLogin', '']) {
    expect(screen.events.at(-1)?.name).toBe('error.display');
    expect(readStates()).toEqual(['', '', '']);
    expect(readButtonState()).toContain('Enabled');
    await waitUntilSubmittable();
    screen.tap('#signInButton');
    await screen.waitForSite();
  }
  await vi.waitUntil(() => screen.opened.length > 0);
  // The activation occurs three times, one for the first entry and two for the repeats, and the
  // login twice. Only the first five actions are compared, so later requests don't matter.
  expect(sent.slice(0, 5)).toEqual(['newActivation', 'newActivation', 'newActivation', 'mobileLogin', 'mobileLogin']);
});

test('if the automatic login at the start fails, the traveller can try again without entering the activation code', async () => {
  await activate();
  // With the status "Y", the page tries to log in by itself as soon as it opens.
  const kept = kormex.additionalFlow?.activationData?.replace('"ssoStatus":"N"', '"ssoStatus":"Y"');
  const { post } = globalThis.plugins?.nativeHttpRequest ?? {};
  const failingPost: typeof post = (_request, _input, receive) => receive({ data: {} });
  Object.assign(globalThis.plugins?.nativeHttpRequest ?? {}, { post: failingPost });
  await open(kept);
  expect(screen.events.at(-1)?.name).toBe('error.display');
  expect(readButtonState()).toContain('Enabled');
  // This replacement never answers, so the test sees exactly the one request that the tap causes.
  const sent = vi.fn();
  Object.assign(globalThis.plugins?.nativeHttpRequest ?? {}, { post: sent });
  screen.tap('#signInButton');
  expect(sent.mock.calls).toMatchObject([[{ action: 'mobileLogin' }, { isAutologin: 'TRUE' }, expect.anything()]]);
  expect(kormex.additionalFlow?.activationData).toBe(kept);
});

// The cases are an empty object, text that isn't complete JSON, an object with nothing but the
// code, and JSON that isn't an object.
test.each(['{}', '{"activationCode', '{"activationCode":"HK4TW82QPM"}', '7'])(
  'the activation data %s from the mail client is invalid and clears the stored activation',
  async (text) => {
    // Old values are stored first, so that the test can tell clearing from never having been set.
    localStorage.setObject('activationData', { activationCode: 'old' });
    localStorage.setObject('mobWebAutologin', true);
    await open(text);
    expect(localStorage.getObject('activationData')).toBeNull();
    expect(localStorage.getObject('mobWebAutologin')).toBe(false);
    expect(readStates()).toEqual(['', '', '']);
  },
);

test('with valid activation data from the mail client, only the user ID and the password have to be entered', async () => {
  await activate();
  const kept = kormex.additionalFlow?.activationData ?? '';
  // The text contains a backslash before the apostrophe, which standard JSON doesn't allow. The
  // page has to accept it and still arrive at the plain name.
  await open(kept.replace(anna.loginName, "O\\'HARA"));
  expect(screen.wrapper.getActivationData()?.loginName).toBe("O'HARA");
  expect(document.querySelector<HTMLInputElement>(id('activationCode'))?.value).toBe(anna.activationCode);
  expect(readStates()).toEqual(['valid', '', '']);
  expect([isShown('#login-formContainer'), isShown('#demoButton')]).toEqual([true, false]);
});

test('asks for the password if the device is no longer allowed to log in automatically', async () => {
  await activate();
  await open(kormex.additionalFlow?.activationData?.replace('"ssoStatus":"N"', '"ssoStatus":"Y"'));
  await screen.waitForSite();
  expect(screen.events.at(-1)).toMatchObject({ name: 'error.display', messages: [{ code: '117230' }] });
  // The password is not asked for until the message is closed, so the form is still hidden here.
  expect(isShown('#login-formContainer')).toBe(false);
  // Simulate that the traveller closes the message.
  screen.wrapper.raiseEvent({ name: 'hideActivation' });
  expect(isShown('#login-formContainer')).toBe(true);
});

test('the instructions for signing up replace the login fields until they are closed', async () => {
  await open();
  screen.tap('#signUpButton');
  expect([isShown('#loginPageContent'), isShown('#signupPageContent')]).toEqual([false, true]);
  // Line breaks in the instructions have to arrive as elements, not as visible tags.
  expect(document.querySelectorAll('#signupPageContent br')).toHaveLength(3);
  screen.tap('.closeSignup');
  expect([isShown('#loginPageContent'), isShown('#signupPageContent')]).toEqual([true, false]);
});
