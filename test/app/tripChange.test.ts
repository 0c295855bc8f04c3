import { expect, test } from 'vitest';
import { useApplication } from './application';
import { describeTransports } from './variants';

const application = useApplication();

describeTransports(application, () => {
  test('a hotel that is added to a booked trip joins it once', async () => {
    const { page, site } = application;
    site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
    await application.logInAs('AWHITFIELD');
    const count = site.trips.length;
    const trip = site.trips.find(({ name }) => name === 'Canal museum workshop');
    await application.openMenuEntry('#home-mytrips-lk');
    await application.waitForPage('kormex/pnrsList');
    await page.tap('#upcomingTripsId .card:has-text("Canal museum workshop")');
    await application.waitForPage('kormex/pnr');
    await page.tap('[aria-label="Add a hotel"]');
    await application.waitForPage('kormex/search');
    await application.takeRoom('amst');
    await application.acceptPlan();
    await application.waitForPage('kormex/tripFinish');
    await page.tap('.hotelCardCollect button');
    await page.tap('#rightArrow button');
    await application.tapTwice('#confirmButton button');
    await application.waitForPage('kormex/tripConfirmation');
    expect(application.listActions().filter((action) => action === 'checkout')).toHaveLength(1);
    expect([site.trips.length, trip?.hotels?.length]).toEqual([count, 2]);
  });
});
