import { expect, test } from 'vitest';
import { useApplication } from './application';
import { findBarriers } from './findBarriers';
import { describeSites } from './variants';

const application = useApplication({ timezoneId: 'Pacific/Auckland' });

describeSites(application, () => {
  test('the trip plan page shows the conditions and the policy, and the plan must be accepted again after going back from the checkout form', async () => {
    const { page, site } = application;
    site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
    await application.logInAs('AWHITFIELD');
    await application.searchFor('cdg');
    await application.takeFlights('In policy');
    await application.waitForPage('kormex/summary');
    expect(await findBarriers(page)).toEqual([]);

    await page.tap('.sumPurchaseCondition');
    await page.waitForSelector('.planConditions .miniRules');
    expect(await findBarriers(page)).toEqual([]);
    await page.tap('.planConditions .buttonOk');
    await page.tap('.policyText');
    expect(await findBarriers(page)).toEqual([]);
    await page.tap('.buttonOk:visible');

    await application.acceptPlan();
    await application.waitForPage('kormex/tripFinish');
    await page.tap('.headerMenuButton');
    await application.waitForPage('kormex/summary');
    expect(await page.isDisabled('#summaryConfirmButton')).toBe(true);
  });
});
