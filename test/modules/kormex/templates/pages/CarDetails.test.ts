/*
 * Opens the details page of a car rental and checks the texts, the labels and the map pins it
 * renders. Each test goes through showCar, which can alter the first car of the trip before the
 * checks run. The map is filled asynchronously, so checks that depend on it wait until the pins or
 * addresses exist.
 */
import { expect, test, vi } from 'vitest';
import type { CarRental } from '#kormex/records/CarRental';
import { createTestScreen } from '#test/modules/kormex/screen';
import { showElement } from './showElement';

const screen = createTestScreen();

const showCar = (changes: object = {}): Promise<HTMLElement> =>
  showElement(screen, ['kormex/carDetails', 'J4TN8W', 'cars'], ({ cars }) => {
    // Replaces whole top-level fields of the first car. A null in the changes therefore removes
    // that part, and an empty object leaves the car as it is.
    Object.assign((cars as CarRental[])[0], changes);
  });

test('shows the times and the equipment of a car, and both rental offices on the map', async () => {
  await showCar();
  expect(screen.events).toContainEqual({ name: 'navigation.updateTitle', arguments: ['Europcar'] });
  expect(screen.read('.timeGeneric')).toEqual(['12:30', '16:00']);
  // Both selectors are read in one call, so the expected list also fixes their order on the page.
  expect(screen.read('.categorySection, .svgImage')).toEqual([
    'Category Compact : PEUGEOT 308 OR SIMILAR',
    '4/5 doors',
    'Automatic',
    'Yes',
  ]);
  await vi.waitUntil(() => document.querySelectorAll('.MapPushpinBase').length === 2);
  expect(screen.read('.carMapAddress')).toEqual([
    expect.stringMatching(/^1- .*NICE/),
    expect.stringMatching(/^2- .*LYON/),
  ]);
});

test('lists both rental offices even if the site has no maps', async () => {
  screen.site.parameters.KESTMAIN.SITE_MOB_BING_MAPS = false;
  await showCar();
  await vi.waitUntil(() => document.querySelector('.carMapAddress'));
  // Without a map the addresses lack the numbers "1-" and "2-" that otherwise link them to the
  // pins.
  expect(screen.read('.carMapAddress')).toEqual([expect.stringContaining('NICE'), expect.stringContaining('LYON')]);
  expect(screen.read('.map')).toEqual([]);
});

// Two hours across midnight are still one "Day", so the label doesn't count calendar dates. The
// first rental lasts 71 hours and gets the plural.
test.each([
  ['2027/07/01 10:00:00', '2027/07/04 09:00:00', 'DAYS'],
  ['2027/07/01 23:00:00', '2027/07/02 01:00:00', 'Day'],
  ['2027/07/01 10:00:00', '2027/07/01 18:00:00', 'Day'],
])('the duration of a rental from %s to %s is labelled "%s"', async (from, to, label) => {
  // The explicit offset keeps the duration independent of the time zone of the test machine.
  const dates = { departureDate: { date: `${from} GMT+0000` }, arrivalDate: { date: `${to} GMT+0000` } };
  await showCar(dates);
  expect(screen.read('.diffLabel')).toEqual([label]);
});

test('a car without details or a drop-off location shows only the pick-up location on the map', async () => {
  await showCar({ car: null, pickupCarCompanyBean: null, dropoffCarCompanyBean: null, arrivalLocation: null });
  // Only one "No" is left of the category and equipment texts, so missing details must not break
  // the page.
  expect(screen.read('.categorySection, .svgImage')).toEqual(['No']);
  await vi.waitUntil(() => document.querySelectorAll('.MapPushpinBase').length === 1);
});
