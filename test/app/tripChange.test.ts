/*
 * Books a hotel into an existing trip with a double tap on the confirm button, once for each
 * transport, and checks that a single checkout was sent.
 */
import { expect, test } from 'vitest';
import { createTestApplication } from './application';
import { describeTransports } from './variants';

const application = createTestApplication();

describeTransports(application, () => {
  test('a double tap on the confirm button adds the hotel to the booked trip only once', async () => {
    const { site } = application;
    site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
    await application.logInAs('AWHITFIELD');
    // Read before the booking, because the hotel must join the existing trip and leave the number
    // of trips unchanged.
    const count = site.trips.length;
    const trip = site.trips.find(({ name }) => name === 'Canal museum workshop');
    await application.addHotelTo('Canal museum workshop', 'amst');
    await application.tapTwice('#confirmButton button');
    await application.waitForPage('kormex/tripConfirmation');
    expect(application.listSentActions().filter((action) => action === 'checkout')).toHaveLength(1);
    expect([site.trips.length, trip?.hotels?.length]).toEqual([count, 2]);
  });
});
