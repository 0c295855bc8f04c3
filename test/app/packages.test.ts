import { expect, test } from 'vitest';
import { useApplication } from './application';
import { findBarriers } from './findBarriers';
import { describeSites } from './variants';

const application = useApplication();

describeSites(application, () => {
  test('a traveller can find a package, change its flight, and book it only once with a double tap', async () => {
    const { page } = application;
    await application.logInAs('DOKAFOR');
    await application.chooseArrival('ord', 'kormex/packageshoppersearch');
    expect(await findBarriers(page)).toEqual([]);
    await application.chooseStay();
    await page.selectOption('#tripReason', { index: 1 });
    await page.tap('.footerLayout button');

    await application.waitForPage('kormex/packageshopper');
    expect(await findBarriers(page)).toEqual([]);
    await page.tap('.productLinks .link');
    await application.waitForPage('kormex/changeelement');
    expect(await findBarriers(page)).toEqual([]);
    const price = await page.locator('.productContainer .productPrice').first().textContent();
    await page.tap('.buttonSelect');
    await application.waitForPage('kormex/packageshopper');
    expect(await page.locator('.productPrice').first().textContent()).toBe(price);

    await page.tap('.conditionsToAccept .onoffswitch');
    await application.tapTwice('.buttonEnabled');
    await application.waitForPage('kormex/tripConfirmation');
    expect(await page.isVisible('.notBooked')).toBe(false);
    await page.tap('.footerLayout button');
    await application.waitForPage('kormex/pnrsList');
    const booked = page.locator('#central-page :text("New York > Chicago")');
    await booked.first().waitFor();
    expect(await booked.count()).toBe(1);
  });
});
