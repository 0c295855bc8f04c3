/*
 * Changes the products of a found travel package and checks how the details pages for flights,
 * hotels and cars display the result. Before each test a package search fills the screen, and the
 * package data it yields is kept in one shared variable. A test marks a product as selected, edits
 * its offer in place and then shows the page, so an edit has to come before the call that renders
 * it. The last two cases skip the pages and render the car card directly with data of their own.
 */
import { beforeEach, expect, test } from 'vitest';
import type { CarOffer } from '#kormex/records/packages/CarOffer';
import type { FlightOffer } from '#kormex/records/packages/FlightOffer';
import type { HotelOffer } from '#kormex/records/packages/HotelOffer';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';
import type { PackageShopperData } from '#kormex/records/packages/PackageShopperData';
import { chevronUp } from '#kormex/templates/lib/outlines';
import { expectErrors } from '#test/errors';
import { createTestScreen } from '#test/modules/kormex/screen';
import { searchPackage } from '#test/modules/packageshopper/searchPackage';

const screen = createTestScreen();
const { read, tap } = screen;

let packages: PackageShopperData;
beforeEach(async () => {
  await searchPackage(screen);
  // The pages read this very object, which is why a test can edit an offer here and see the change
  // on the next page.
  packages = screen.wrapper.packageShopper.getDataPackage();
});

/** Selects the product whose details the next page shows, and returns its current offer. */
function selectProduct<Offer extends FlightOffer | HotelOffer | CarOffer>(type: Offer['type']): Offer {
  // The cast hides that find returns undefined for a type that isn't in the selection. In that
  // case the return below throws.
  const product = packages.avail?.selection.products.find((entry) => entry.type === type) as SelectedProduct;
  packages.selectedProduct = product;
  return product.recommendation as Offer;
}

test('shows a connection with an overnight flight, and leaves out an unknown terminal', async () => {
  const { bounds } = selectProduct<FlightOffer>('AIR');
  const [first] = bounds[0].segments;
  const detroit = { code: 'DTW', name: 'Detroit <Metro>' };
  // Both flights are copies of the first one. The second departs at 21:40 and arrives at 02:15 on
  // the next day, hence +1d, and the null terminal must give an empty text instead of a label.
  bounds[0].segments = [
    { ...first, toTerminal: null, to: { ...first.to, location: detroit } },
    {
      ...first,
      fromDate: '2027/01/05 21:40:00 GMT+0000',
      toDate: '2027/01/06 02:15:00 GMT+0000',
      fromTerminal: '7',
    },
  ];
  await screen.showPage('kormex/displayFlightDetails');
  expect(read('.layoverLine')).toEqual(['Layover at Detroit <Metro> (DTW)']);
  expect(read('.firstSection .time')[1]).toBe('21:40');
  expect(read('.timeChange').slice(0, 2)).toEqual(['', '+1d']);
  expect(read('.terminalInfo').slice(1, 3)).toEqual(['', 'T. 7']);
});

test('an incomplete flight or car leaves the rest of the page intact', async () => {
  expectErrors("exception in macro 'flight'", "exception in macro 'layover'", "exception in macro 'car'");
  const { bounds } = selectProduct<FlightOffer>('AIR');
  const [first] = bounds[0].segments;
  bounds[0].segments = [{ ...first, supplier: null as never, to: { ...first.to, location: null as never } }, first];
  await screen.showPage('kormex/displayFlightDetails');
  // The flight without a supplier is rendered empty, while the flights after it keep their text.
  expect(read('.productContainer > .flight').map((text) => text !== '')).toEqual([false, true, true]);
  Object.assign(selectProduct<CarOffer>('CAR'), { company: null, pickupAddress: null });
  await screen.showPage('kormex/displayCarDetails');
  expect(read('.productContainer > .foldHeader')).toEqual(['Drop off', 'Car Terms']);
});

test('a hotel shows only pictures with web addresses, and displays markup as text', async () => {
  const offer = selectProduct<HotelOffer>('HOTEL');
  offer.description = '<b>Quiet</b>';
  // Plain objects inherit a property named constructor, so a simple lookup of an icon by that code
  // would find something. One icon is expected, the one for the bar.
  offer.facilities = [
    { code: 'BAR', name: 'Bar' },
    { code: 'constructor', name: 'Gym' },
  ];
  offer.imagesURLs = [{ url: 'javascript:alert(1)', width: 1, height: 1 }];
  await screen.showPage('kormex/displayHotelDetails');
  expect(document.querySelector('.offerPicture')).toBeNull();
  expect(read('.offerFacts')[0]).toContain('<b>Quiet</b>');
  expect(document.querySelectorAll('.features svg')).toHaveLength(1);
  const pointsUp = (): boolean => !!document.querySelector('.foldHeader svg')?.innerHTML.includes(chevronUp);
  expect(pointsUp()).toBe(true);
  tap('.foldHeader');
  expect(pointsUp()).toBe(false);
  // The section folded by the tap stays folded when the page is shown again, so a single visible
  // block of facts is left.
  await screen.showPage('kormex/displayHotelDetails');
  expect(read('.visibleDiv .offerFacts')).toEqual([expect.stringContaining('Chicago')]);
});

test('a car shows its category separately, and a warning if the addresses for pick-up and drop-off differ', async () => {
  const offer = selectProduct<CarOffer>('CAR');
  // The CLASS attribute moves to the category line, and the others stay in the list of features,
  // including the one whose id is a property that objects inherit.
  offer.carAttributes = [
    { id: 'CLASS', code: 'C', label: '', name: 'Compact' },
    { id: 'TYPE', code: '4', label: '', name: '4 doors' },
    { id: 'constructor' as 'TYPE', code: '', label: '', name: 'Radio' },
  ];
  offer.dropOffAddress = { ...offer.dropOffAddress, line1: 'Elsewhere' };
  await screen.showPage('kormex/displayCarDetails');
  expect(read('.offerFacts')[0]).toContain('Category Compact');
  expect(read('.features li')).toEqual(['4 doors', 'Radio']);
  expect(read('.addressWarning')).toEqual(Array(2).fill('Different addresses to pick up and drop off'));
});

test.each([
  [{ carModel: null, carAttributes: [{ name: 'Compact' }, { name: 'Manual' }] }, 'Compact, Manual'],
  [{ carModel: 'Renault Clio', carAttributes: null }, 'Renault Clio'],
])('a car with %j has its times in 24-hour format and the description "%s"', async (car, vehicle) => {
  // Just the company is borrowed from the found offer; places, dates and vehicle come from the
  // test.
  const { company } = selectProduct<CarOffer>('CAR');
  const place = { code: 'ORD', name: "O'Hare" };
  await screen.showCard('modules.kormex.templates.pages.packageshopper.CarContent', {
    ...{ company, ...car },
    ...{ pickUpLocation: place, pickUpDate: '2027/01/05 14:30:00 GMT+0000' },
    ...{ dropOffLocation: place, dropOffDate: '2027/01/07 09:30:00 GMT+0000' },
  });
  expect(read('.offerName ~ div')).toEqual(["Pick up: O'Hare at 14:30", "Drop off: O'Hare at 09:30", vehicle]);
});
