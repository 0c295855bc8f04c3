/*
 * Signs in through the mail client, then reloads the application three times, each time as a
 * separate step.
 */
import { activationCode } from '#site/data/travellers';
import { signIn } from '../mailClient';
import { testScenario } from './testScenario';

testScenario('mailClient', async (pane) => {
  const { page, go } = pane;
  const reloadPage = async (): Promise<void> => {
    // The timer lets `evaluate` return before the reload. The new document lacks `isOld`, which
    // ends the wait below.
    await page.evaluate('isOld = true, setTimeout(() => location.reload()), 0');
    await page.waitForFunction('!globalThis.isOld && globalThis.kormex?.appCtrl?.pageEngine');
  };
  await go('kormex/search', () => signIn(pane, activationCode));
  for (let times = 0; times < 3; times++) await go('kormex/search', reloadPage);
});
