/*
 * Adds two trips in July to the sample site, moves the browser's clock to January, and reads the
 * trip cards and the train details in three time zones. The expected texts are the same in each
 * zone, since a departure is shown in the local time of its station.
 */
import { describe, expect, test } from 'vitest';
import { createTestApplication } from './application';
import { createTrip, readCards } from './plannedTrips';

const day = 86_400_000;
const nextYear = new Date().getUTCFullYear() + 1;

describe.each(['UTC', 'Pacific/Auckland', 'America/Los_Angeles'])('on a phone in the time zone %s', (timezoneId) => {
  const application = createTestApplication({ timezoneId });

  test('a trip in July shows its local departure date and time when it is viewed in January', async () => {
    const { page } = application;
    // The number of days from today to the departure. It is computed for each request, because the test may run past
    // midnight.
    const start = (): number => Date.UTC(nextYear, 6, 9) / day - Math.floor(Date.now() / day);
    const hotels = [{ hotel: 'PARCAN', from: 0, to: 1 }];
    application.site.trips.push(
      createTrip('EARLY1', 0, '00:30', { start, name: 'Audit', status: 'Pending approval', hotels }),
      createTrip('LATE23', 0, '23:30', { start }),
    );
    // Summer time makes the UTC offset in January differ from that in July, for example UTC+13 and
    // UTC+12 in Auckland. A shift by that hour would move 00:30 or 23:30 to another date.
    await page.clock.setFixedTime(Date.UTC(nextYear, 0, 15, 12));
    await application.logInAs('SLINDGREN');
    // In 2027, the UTC string starts with "Fri, 09 Jul", which gives "FRI".
    const weekday = new Date(Date.UTC(nextYear, 6, 9)).toUTCString().slice(0, 3).toUpperCase();
    const date = `${weekday}\nJUL\n09`;
    expect(await readCards(page)).toEqual([
      `Paris > Lyon\n${date}\nAudit\nEARLY1\nPending approval`,
      `Paris > Lyon\n${date}\nMy Trip to Lyon\nLATE23\nConfirmed`,
    ]);
    expect(await page.locator('#upcomingTripsId .cardContent').first().locator('svg').count()).toBe(2);

    await page.tap('text=LATE23');
    await application.waitForPage('kormex/pnr');
    const train = (await page.innerText('#wrapper .card')).replace(/\s+/g, ' ');
    expect(train).toContain(`Paris > Lyon ${date.replaceAll('\n', ' ')} 23:30`);
    // 23:30 plus 1h58m is 01:28 on the next day.
    expect(train).toMatch(/01:28.*1h58m \+1 day/);

    await page.tap('.headerMenuButton');
    await application.waitForPage('kormex/pnrsList');
    await application.openMenu();
    expect(await page.innerText('#leftMenuPNRsListLength')).toBe('2');
  });
});
