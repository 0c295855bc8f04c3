/*
 * Checks that damaged, full or blocked browser storage doesn't keep a traveller from logging in.
 * Init scripts spoil the storage before the application's own scripts run, while `restartWith`
 * changes it in a running application and then starts that again, so `start` has to come first.
 * The results are read from the page shown and from the recorded requests. The last test compares
 * the device codes sent before and after a reset.
 */
import { expect, test } from 'vitest';
import { findTraveller } from '#site/data/travellers';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';

const application = createTestApplication();
const { sentRequests, listSentActions, restart, submitLogin, logInAs, logInAndOpen, openMenuEntry, closeMessage } =
  application;

const { activationCode } = findTraveller('SLINDGREN');

const activation = {
  ...{ activationCode: 'OLDCODE123', farmUrl: 'gone.example', ssoStatus: 'Y', loginName: 'ANNA', password: '' },
  ...{ deviceIdCode: 'D1', language: 'GB', governingCommunity: 'GONEGONE', homeCommunity: 'GONE1234' },
};

/** Restarts the application with these values in its local storage. */
async function restartWith(texts: Record<string, string>): Promise<void> {
  // `void` keeps the browser from returning the whole storage object as the result of the
  // evaluation.
  await application.page.evaluate((entries) => void Object.assign(localStorage, entries), texts);
  await restart();
}

/**
 * Starts with values of 4,194,304 characters and repeats a size until it no longer fits, then
 * halves it. When a single character fails too, the size becomes 0 and the loop ends. The key also
 * advances after a failure, so no value written by the loop is replaced by a later one.
 */
const createFillScript = (storage: string): string =>
  `for (let size = 2 ** 22, key = 0; size >= 1; ) try { ${storage}.setItem(key++, 'x'.repeat(size)) } catch { size >>= 1 }`;

test('stored data that cannot be read is ignored', async () => {
  const { page } = application;
  const whole = JSON.stringify(activation);
  const others = { 'phone.preferences': '{', mobWebAutologin: '{', vt_history: '{', vt_pe_navigation_cache: '7' };
  await application.start();
  // Cut after 40 characters, the record ends just behind the key `farmUrl` and isn't valid JSON.
  // The next two values can be parsed, but one has no fields and the other is a string. In the
  // last one, `homeCommunity` is a number.
  for (const activationData of [whole.slice(0, 40), '{}', '"x"', whole.replace('"GONE1234"', '7')]) {
    await restartWith({ activationData, ...others });
    expect([await page.evaluate('kormex.autoLogin'), listSentActions()], activationData).toEqual([false, []]);
  }
  await submitLogin({ activationCode });
  await application.waitForPage('kormex/pnrsList');
  await page.evaluate("localStorage.sleepTimestamp = '{'");
  await page.tap('#pastTripsTab');
  await expect.poll(() => sentRequests.at(-1)?.data).toContain('PAST');
});

test('with full storage, the login succeeds and reports that the activation could not be saved', async () => {
  const { page } = application;
  await page.addInitScript(`${createFillScript('localStorage')}; ${createFillScript('sessionStorage')}`);
  await logInAs('SLINDGREN');
  expect(await page.innerText('.errorDialog .popup')).toContain('the activation could not be saved');
  await closeMessage();
  // The parameters of the booking site are available, although they couldn't be stored.
  await openMenuEntry('.leftMenuActionLine:has-text("Contact")');
  await page.waitForSelector('.contactName');
});

test('if the browser blocks site data, the application still starts and logs in', async () => {
  const { page } = application;
  await page.addInitScript(() => {
    for (const name of ['localStorage', 'sessionStorage']) {
      const get = (): never => {
        throw new DOMException('Access is denied for this document', 'SecurityError');
      };
      Object.defineProperty(window, name, { get, configurable: true });
    }
  });
  await logInAs('SLINDGREN');
});

test('if the storage fills up after the login, the next start still logs in without a message', async () => {
  const { page } = application;
  await logInAs('SLINDGREN');
  // The entries are changed before the storage is filled, because afterwards there would be no
  // room to write them.
  await page.evaluate(
    `localStorage.removeItem('SLINDGREN'); localStorage.sleepTimestamp = 0; ${createFillScript('localStorage')}`,
  );
  await restart();
  await application.waitForPage('kormex/pnrsList');
  expect(await page.isVisible('.errorDialog')).toBe(false);
  expect(listSentActions().filter((action) => action === 'mobileLogin')).toHaveLength(2);
});

test('if the booking site of the activation no longer exists, a new activation code is sent to the default site', async () => {
  const { page } = application;
  expectErrors('Failed to load resource');
  await page.context().route('https://gone.example/**', (route) => route.abort());
  await application.start();
  await restartWith({ activationData: JSON.stringify(activation) });
  await closeMessage();
  await submitLogin({ activationCode });
  await application.waitForPage('kormex/pnrsList');
});

test('after a reset, the next traveller gets a new device code', async () => {
  const { page } = application;
  await logInAndOpen('kormex/settings');
  await page.tap('.btnReset');
  await page.tap('.popupYesNoQuestionYesBtn');
  await application.waitForPage('kormex/login');
  await submitLogin({ activationCode: findTraveller('MFELD').activationCode });
  await application.waitForPage('kormex/approverPnrsList');
  const codes = sentRequests.flatMap(({ data }) => /"deviceIdCode":"([^"]+)/.exec(data)?.[1] ?? []);
  // Two requests of each login carry a device code. Requests without one add nothing to the list,
  // so indexes 0 and 1 belong to the first traveller, and 2 and 3 to the second.
  expect(codes).toEqual([codes[0], codes[0], codes[2], codes[2]]);
  expect(codes[2]).not.toBe(codes[0]);
});
