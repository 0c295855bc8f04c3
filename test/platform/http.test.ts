import { expect, test } from 'vitest';
import { usePhone } from './phone';

declare const answers: unknown[];

const phone = usePhone({ serviceWorkers: 'block' });

test('a site that stays silent is given up after the time that the action may take', async () => {
  const { page } = phone;
  await page.clock.install();
  await phone.open();
  await page.route('**/korm/**', () => {});
  await page.clock.pauseAt(Date.now() + 3_600_000);
  await page.evaluate(() => {
    Object.assign(globalThis, { answers: [] });
    for (const action of ['retrieve', 'search', 'mobileLogin']) {
      const url = `https://${location.host}/korm/qvb/kormex/${action}`;
      const request = { url, session: '', action, siteCode: 'SITE', language: 'GB', octx: 'MOBILE' };
      plugins?.nativeHttpRequest?.post(request, {}, (answer) => answers.push([action, answer]));
    }
  });
  const takeAnswers = () => page.evaluate(() => answers.splice(0));
  await page.clock.runFor(60_000);
  for (const action of ['mobileLogin', 'search', 'retrieve']) {
    await page.clock.runFor(59_999);
    expect(await takeAnswers()).toEqual([]);
    await page.clock.runFor(1);
    await expect.poll(takeAnswers).toEqual([[action, {}]]);
  }
});
