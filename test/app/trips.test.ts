/*
 * Checks what the trip list shows to travellers and approvers: flight changes, trips that failed
 * to load, names with markup, and approval deadlines. Each test first adds its own trips to the
 * sample site and then logs in, so that the first list already contains them. Faults are switched
 * on with `setFault` and off by a call without an argument. All tests run once for each transport.
 */
import { expect, test } from 'vitest';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';
import { createTrip } from './plannedTrips';
import { describeTransports } from './variants';

const application = createTestApplication();
const { setFault, logInAs, openMenuEntry, closeMessage, pullToRefresh } = application;

describeTransports(application, () => {
  test('the flight status is updated when the trip list is opened from the menu, and when it is pulled down', async () => {
    const { page } = application;
    const flight = { from: 'CDG 2F', to: 'NCE 2', day: 0, time: '09:35', minutes: 95, aircraft: '320' };
    const air = { bounds: [[{ flight: 'AF 7702', ...flight }]], fare: 1, taxes: 1 };
    // The fourth argument replaces parts of the default trip: the train is removed and the flight
    // takes its place.
    application.site.trips.push(createTrip('FLIGHT', 1, '', { rail: undefined, air }));
    await logInAs('SLINDGREN');
    expect(await page.locator('.tripChangeDetails').count()).toBe(0);

    await openMenuEntry('#home-mytrips-lk');
    // A locator is evaluated anew at each use, so the same one serves to wait for the notice and
    // later for its removal.
    const change = page.locator('.tripChangeDetails');
    await change.waitFor();
    expect(await change.innerText()).toBe("The flight's departure gate has changed");
    expect(await page.innerText('.disclaimer')).toContain('we cannot guarantee its accuracy');
    // Wait longer than the delay after which the loader would cover the page.
    await page.waitForTimeout(600);
    expect(await page.isVisible('#loader')).toBe(false);

    // After the flight number has changed, the refresh must remove the notice instead of leaving
    // the earlier one on the card.
    air.bounds[0][0].flight = 'AF 7704';
    await pullToRefresh();
    await change.waitFor({ state: 'detached' });
    expect(await page.isVisible('#spinner')).toBe(false);
    expect(await page.isVisible('#pullTextLabel')).toBe(true);
  });

  test('after the trip list has failed to load, pulling it down loads the trips', async () => {
    const { page } = application;
    application.site.trips.push(createTrip('PULLED', 5, '08:00'));
    expectErrors('status of 500');
    // This fault names one action, so the login itself can succeed and the list alone fails.
    await setFault('error?action=getPnrsList');
    await logInAs('SLINDGREN');
    await closeMessage();
    expect(await page.innerText('#upcomingTripsId li')).toBe('The trips have not been loaded yet');
    await setFault();
    await pullToRefresh();
    await page.waitForSelector('text=PULLED');
  });

  test('if the past trips fail to load, their tab shows a text, and another tap on it loads them', async () => {
    const { page } = application;
    application.site.trips.push(createTrip('FUTURE', 5, '08:00'), createTrip('BYGONE', -5, '08:00'));
    await logInAs('SLINDGREN');
    expectErrors('status of 500');
    // Set after the login, because this fault isn't limited to an action and would otherwise
    // affect the login too.
    await setFault('error');
    await page.tap('#pastTripsTab');
    await closeMessage();
    expect(await page.innerText('#pastTripsId')).toBe('The trips have not been loaded yet');
    await setFault();
    // The tab is already selected, so this tap must cause a second request and not merely show the
    // tab again.
    await page.tap('#pastTripsTab');
    await page.waitForSelector('text=BYGONE');
    expect(await page.isVisible('text=FUTURE')).toBe(false);
    await page.tap('#upComingTripsTab');
    expect(await page.isVisible('text=FUTURE')).toBe(true);
  });

  test.each(['SLINDGREN', 'MFELD'])('%s sees markup in names as plain text', async (person) => {
    const { page } = application;
    application.site.trips.push(createTrip('MARKUP', 5, '08:00', { name: 'Audit', status: 'Pending approval' }));
    await setFault('markup');
    await logInAs(person);
    const card = page.locator('.card', { hasText: 'MARKUP' });
    // Markup that is shown as text appears literally in `innerText`. If it were parsed, it would
    // become an image element, which the next line would count.
    expect(await card.innerText()).toContain('<img src=x onerror=alert(1)>');
    expect(await page.locator('img[src=x]').count()).toBe(0);
  });

  test('an approver sees the traveller and the deadline of a pending trip, and can open it', async () => {
    const { page } = application;
    application.site.trips.push(createTrip('WAITER', 5, '08:00', { status: 'Pending approval' }));
    await logInAs('MFELD');
    const card = page.locator('.card', { hasText: 'WAITER' });
    // The flag `s` lets `.*` match across line breaks, so the lines of the date need not be
    // spelled out.
    expect(await card.innerText()).toMatch(
      /^Paris > Lyon\n.*\nApprove by - \d\d [A-Z]{3} \d{4}\nWAITER\nSofia Lindgren$/s,
    );
    // The wait starts before the tap, because a request that is sent earlier would be missed.
    const request = page.waitForRequest(/kormex\/retrieve\?/);
    await card.tap();
    // The body is JSON whose `data` is again a JSON text, so it is parsed twice.
    const { data } = (await request).postDataJSON();
    const cities = { arrLocation: 'Paris', depLocation: 'Lyon' };
    // The names sent are those of the approver, not of the traveller Sofia Lindgren.
    expect(JSON.parse(data)).toMatchObject({ recLoc: 'WAITER', firstName: 'Marcus', lastName: 'Feld', ...cities });
  });
});
