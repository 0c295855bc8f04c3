/*
 * Tests the hotel page of a trip: its facts, facilities, number of nights and map. `showHotel`
 * opens the page for the trip's hotel, with an optional change to the record that simulates
 * missing or unusual data. The facility strip and the map appear with a delay, so the tests wait
 * for their elements before they check them.
 */
import { expect, test, vi } from 'vitest';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { ServerDate } from '#kormex/records/ServerDate';
import type { TripRecord } from '#kormex/records/TripRecord';
import { createTestScreen } from '#test/modules/kormex/screen';
import { showElement } from './showElement';

const screen = createTestScreen();

const showHotel = (change?: (trip: TripRecord & { hotels: HotelStay[] }) => void): Promise<HTMLElement> =>
  showElement(screen, ['kormex/hotelDetails', 'J4TN8W', 'hotels'], change as never);

test('shows the details and the facilities of a hotel, and its location on the map', async () => {
  await showHotel();
  expect(screen.events).toContainEqual({ name: 'navigation.updateTitle', arguments: ['Hôtel Du Vieux Port'] });
  expect(screen.read('.facts div')).toEqual([
    'Confirmed',
    expect.stringMatching(/^Reference: \d+$/),
    'Room Type: Chambre double, vue mer',
    'Reservation Name: Elena Brandt',
    'Hotel Notes : Additional taxes may apply.',
    'Fax number: +33 4 55 50 18 29',
    'Phone Number: +33 4 55 50 18 20',
  ]);
  // The link drops the spaces of the displayed number.
  expect(document.querySelector('.facts a')?.getAttribute('href')).toBe('tel:+33455501820');
  // The gym isn't listed because it has no icon, but it counts when the page decides whether the icons need to scroll.
  expect(screen.read('.facilitySection li')).toHaveLength(9);
  await vi.waitUntil(() => document.querySelector('#iscrollerHorizontal.touchScroller'));
  const strip = document.querySelector('#iscrollerHorizontal') as HTMLElement;
  // Simulate the larger font of a tablet.
  strip.style.fontSize = '24px';
  // Equal heights mean that the larger icons and labels still fit without being cut off
  // vertically.
  expect(strip.scrollHeight).toBe(strip.clientHeight);
  await vi.waitUntil(() => document.querySelector('#mapDiv_hotelMap .MapPushpinBase'));
  expect(screen.read('#mapAddress')).toEqual(['14 quai Lunel, 06300, Nice']);
});

const day = (date: string): ServerDate => ({ date: `${date} GMT+0000` }) as ServerDate;

// Nights are counted by calendar day, not by hours: one minute across midnight is one night, and
// 44 hours from July 3 to July 5 are two. A stay within one day still counts as one.
test.each([
  ['2027/07/03 23:59:00', '2027/07/04 00:00:00', '1 Night'],
  ['2027/07/03 15:00:00', '2027/07/05 11:00:00', '2 NIGHTS'],
  ['2027/07/03 09:00:00', '2027/07/03 18:00:00', '1 Night'],
])('a stay from %s to %s is shown as "%s"', async (from, to, nights) => {
  // In a hotel record, `departureDate` is the check-in and `arrivalDate` the check-out.
  await showHotel(({ hotels: [hotel] }) => Object.assign(hotel, { departureDate: day(from), arrivalDate: day(to) }));
  expect(screen.read('.nights')).toEqual([nights]);
});

test('a hotel without details, coordinates or a check-out date shows neither facilities nor a map', async () => {
  await showHotel((trip) => {
    const missing = {
      room: null,
      hotelInformation: null,
      travellerId: 7,
      arrivalDate: null,
      statusName: null,
      hotel: { hotelName: '<b>' },
    };
    Object.assign(trip.hotels[0], missing);
    // The trip contains a description of another hotel, but none of this one.
    trip.hotelContentBeans = [null, ...(trip.hotelContentBeans ?? [])];
  });
  expect(screen.read('.facts div')).toEqual([expect.stringMatching(/^Reference: /)]);
  // The check for an empty container would also pass before the container exists, so its arrival
  // is awaited first.
  await vi.waitUntil(() => document.querySelector('.mapContainer'));
  expect(screen.read('.facilitySection, .mapContainer > *')).toEqual([]);
  expect(screen.events).toContainEqual({ name: 'navigation.updateTitle', arguments: ['<b>'] });
  await showHotel(({ hotels: [hotel] }) => {
    // Blank coordinates differ from missing hotel information: the address is still shown, but
    // without a map.
    Object.assign(hotel.hotelInformation?.location ?? {}, { latitude: '', longitude: '' });
  });
  await vi.waitUntil(() => document.querySelector('#mapAddress'));
  expect(screen.read('.map')).toEqual([]);
});
