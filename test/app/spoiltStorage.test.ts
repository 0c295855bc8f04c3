import { expect, test } from 'vitest';
import { findTraveller } from '#site/data/travellers';
import { expectErrors } from '../errors';
import { useApplication } from './application';

const application = useApplication();
const { sent, listActions, restart, submitLogin, logInAs, goAsFarAs, openMenuEntry, closeMessage } = application;

const { activationCode } = findTraveller('SLINDGREN');

const activation = {
  ...{ activationCode: 'OLDCODE123', farmUrl: 'gone.example', ssoStatus: 'Y', loginName: 'ANNA', password: '' },
  ...{ deviceIdCode: 'D1', language: 'GB', governingCommunity: 'GONEGONE', homeCommunity: 'GONE1234' },
};

/** Starts the application anew with these texts in its local storage. */
async function restartWith(texts: Record<string, string>): Promise<void> {
  await application.page.evaluate((given) => void Object.assign(localStorage, given), texts);
  await restart();
}

const fill = (storage: string): string =>
  `for (let size = 2 ** 22, key = 0; size >= 1; ) try { ${storage}.setItem(key++, 'x'.repeat(size)) } catch { size >>= 1 }`;

test('what can not be read counts as not stored', async () => {
  const { page } = application;
  const whole = JSON.stringify(activation);
  const others = { 'phone.preferences': '{', mobWebAutologin: '{', vt_history: '{', vt_pe_navigation_cache: '7' };
  await application.start();
  for (const activationData of [whole.slice(0, 40), '{}', '"x"', whole.replace('"GONE1234"', '7')]) {
    await restartWith({ activationData, ...others });
    expect([await page.evaluate('kormex.autoLogin'), listActions()], activationData).toEqual([false, []]);
  }
  await submitLogin({ activationCode });
  await application.waitForPage('kormex/pnrsList');
  await page.evaluate("localStorage.sleepTimestamp = '{'");
  await page.tap('#pastTripsTab');
  await expect.poll(() => sent.at(-1)?.data).toContain('PAST');
});

test('with a full storage the login goes through, and says that the activation is lost', async () => {
  const { page } = application;
  await page.addInitScript(`${fill('localStorage')}; ${fill('sessionStorage')}`);
  await logInAs('SLINDGREN');
  expect(await page.innerText('.errorDialog .popup')).toContain('the activation could not be saved');
  await closeMessage();
  // The site's parameters are known all the same
  await openMenuEntry('.leftMenuActionLine:has-text("Contact")');
  await page.waitForSelector('.contactName');
});

test('where the browser blocks site data, the application starts and logs in all the same', async () => {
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

test('a storage that fills up later costs only caches', async () => {
  const { page } = application;
  await logInAs('SLINDGREN');
  await page.evaluate(`localStorage.removeItem('SLINDGREN'); localStorage.sleepTimestamp = 0; ${fill('localStorage')}`);
  await restart();
  await application.waitForPage('kormex/pnrsList');
  expect(await page.isVisible('.errorDialog')).toBe(false);
  expect(listActions().filter((action) => action === 'mobileLogin')).toHaveLength(2);
});

test('when the site of the activation is gone, a new code goes to the default site', async () => {
  const { page } = application;
  expectErrors('Failed to load resource');
  await page.context().route('https://gone.example/**', (route) => route.abort());
  await application.start();
  await restartWith({ activationData: JSON.stringify(activation) });
  await closeMessage();
  await submitLogin({ activationCode });
  await application.waitForPage('kormex/pnrsList');
});

test("after a reset the next traveller's device has another code", async () => {
  const { page } = application;
  await goAsFarAs('kormex/settings');
  await page.tap('.btnReset');
  await page.tap('.popupYesNoQuestionYesBtn');
  await application.waitForPage('kormex/login');
  await submitLogin({ activationCode: findTraveller('MFELD').activationCode });
  await application.waitForPage('kormex/approverPnrsList');
  const codes = sent.flatMap(({ data }) => /"deviceIdCode":"([^"]+)/.exec(data)?.[1] ?? []);
  expect(codes).toEqual([codes[0], codes[0], codes[2], codes[2]]);
  expect(codes[2]).not.toBe(codes[0]);
});
