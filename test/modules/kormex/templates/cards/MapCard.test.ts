/*
 * Tests the map card: where its pins lie, which texts accompany them, when the map is left out,
 * and how the name box of a pin opens and closes. showMap renders the card with a default
 * departure that each test may override. The pins can appear after the card itself, so the tests
 * wait for them before they measure or touch anything.
 */
import { expect, test, vi } from 'vitest';
import type { MapCardData, MapPlace } from '#kormex/templates/cards/cards/MapCardScript';
import { createTestScreen } from '#test/modules/kormex/screen';
import { touch } from '#test/vanto/touch/fingers';

const screen = createTestScreen();

/**
 * The tags in the address have to show up as plain text, so inserting it as markup would fail the
 * test.
 */
const nice: MapPlace = { latitude: 43.66, longitude: 7.2, address: 'Rue Costes & <b>Bellonte</b>' };
const lyon: MapPlace = { latitude: 45.76, longitude: 4.86, address: '40 Rue de la Villette' };

async function showMap(data: Partial<MapCardData>): Promise<HTMLElement> {
  return screen.showCard('modules.kormex.templates.cards.cards.MapCard', { mapName: 'test', departure: nice, ...data });
}

const findPins = (div: Element): Element[] => [...div.querySelectorAll('.MapPushpinBase')];

test('the map of a rental car shows both pins, and both addresses with the company logo', async () => {
  const div = await showMap({ type: 'car', arrival: lyon, companyCode: 'EP' });
  await vi.waitUntil(() => findPins(div).length === 2);
  expect(screen.read('.carMapAddress')).toEqual(['1- Rue Costes & <b>Bellonte</b>', '2- 40 Rue de la Villette']);
  expect(div.querySelectorAll('.carMapCompanyLogo img')).toHaveLength(2);
  const frame = div.querySelector('.map')?.getBoundingClientRect() as DOMRect;
  for (const pin of findPins(div)) {
    const { left, right, top, bottom } = pin.getBoundingClientRect();
    // The whole area of both pins must lie strictly inside the frame, so the map has to choose a
    // section that fits both places with some margin.
    expect(left > frame.left && right < frame.right && top > frame.top && bottom < frame.bottom).toBe(true);
  }
  // The two pins of a rental car carry no number; the third text is the attribution of the map.
  expect(screen.read('.departurePinText, .leaflet-control-attribution')).toEqual(['', '', 'Map makers']);
});

test('a package page shows only the map, and there is no map without coordinates or while offline', async () => {
  const div = await showMap({ type: 'hotel', app: 'outlook', arrival: lyon });
  await vi.waitUntil(() => findPins(div).length === 2);
  expect(screen.read('.departurePinText')).toEqual(['1', '2']);
  expect(div.querySelector('.mapContainer, #mapAddress')).toBeNull();

  // This departure replaces the default one completely, so no coordinates remain and only the
  // address is shown.
  const nowhere = await showMap({ type: 'hotel', departure: { address: 'Quay 1' } });
  expect([nowhere.querySelector('.map'), nowhere.textContent?.trim()]).toEqual([null, 'Quay 1']);
  kormex.appCtrl.isOnline = () => false;
  // The default departure has coordinates, so here only the lost connection can keep the map away.
  expect((await showMap({ type: 'hotel', mapName: 'offline' })).querySelector('.map')).toBeNull();
});

test('a tap on a pin shows its name until the map moves', async () => {
  const place = { ...nice, showPinName: true, pinName: '<i>Port</i> & Co' };
  const div = await showMap({ type: 'hotel', departure: place });
  await vi.waitUntil(() => findPins(div).length === 1);
  const [pin] = findPins(div);
  const box = div.querySelector('.departurePinInfoboxContainer') as HTMLElement;
  // The name is in the box from the start and only the height of zero hides it, so the test
  // watches the height and not the text.
  expect([box.offsetHeight, box.textContent]).toEqual([0, place.pinName]);
  const { x, y } = pin.getBoundingClientRect();
  // The offset of 10 pixels from the corner places the finger on the pin itself.
  await touch('touchStart', [x + 10, y + 10]);
  await touch('touchEnd');
  await vi.waitUntil(() => box.offsetHeight === 70);
  expect(box.getBoundingClientRect().bottom).toBeLessThan(y);

  const { left, top } = (div.querySelector('.map') as HTMLElement).getBoundingClientRect();
  await touch('touchStart', [left + 20, top + 100]);
  // The finger drags the map sideways by 40 pixels in total, as each step is measured from the
  // starting point.
  for (const step of [10, 20, 40]) await touch('touchMove', [left + 20 + step, top + 100]);
  await touch('touchEnd');
  await vi.waitUntil(() => box.offsetHeight === 0);
});
