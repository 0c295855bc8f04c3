/*
 * Checks how the package pages turn dates and addresses from the booking site into text, and when
 * they offer a map. The helper is used directly, without showing a page.
 */
import { beforeAll, expect, test } from 'vitest';
import type { PackageAddress } from '#kormex/records/packages/PackageAddress';
import type { PackageProduct } from '#kormex/records/packages/PackageAvailability';
import { load, startFramework } from '#test/framework';

let helper: modules.kormex.templates.pages.packageshopper.PackageShopperHelper;

beforeAll(async () => {
  // The framework has to run before the class can be loaded, and the class is available under
  // `modules` only after that.
  await startFramework();
  await load('modules.kormex.templates.pages.packageshopper.PackageShopperHelper');
  helper = new modules.kormex.templates.pages.packageshopper.PackageShopperHelper();
});

test('dates and times are shown as the booking site sends them, not converted to the time zone of the device', () => {
  expect(helper.getTime('2014/11/11 18:10:00 GMT+0000')).toBe('18:10');
  expect(helper.getTime('2014/11/11 00:05:00 GMT+0000')).toBe('00:05');
  // The stay crosses the end of a year, close to midnight, so a conversion to local time could
  // shift a day. The year appears once, after the last date.
  const stay = { fromDate: '2015/12/30 23:30:00 GMT+0000', toDate: '2016/01/02 00:30:00 GMT+0000' };
  expect(helper.getHotelDates(stay as PackageProduct)).toBe('30 DEC | 2 JAN 2016');
  expect(helper.getHotelDates({ ...stay, fromDate: null } as PackageProduct)).toBe('2 JAN 2016');
});

// Each row adds its parts to an otherwise empty address. The name of the location stands in for
// missing address lines, and no stray comma may remain.
test.each<[Partial<PackageAddress>, string]>([
  [{ line1: '12 Rue A', zipCode: '75001' }, '12 Rue A, Paris 75001 France'],
  [{ line2: 'Hall 2' }, 'Hall 2, Paris France'],
  [{ location: { code: 'CDG', name: 'Charles de Gaulle' } }, 'Charles de Gaulle, Paris France'],
  [{}, 'Paris France'],
])('an address with %o is formatted as "%s"', (parts, text) => {
  const none = { line1: null, line2: null, zipCode: null, stateCode: null, location: null };
  const place = { city: { code: 'PAR', name: 'Paris' }, country: { code: 'FR', name: 'France' } };
  const address = { ...none, ...place, latitude: 0, longitude: null, ...parts };
  expect(helper.formatAddress(address)).toBe(text);
  expect(helper.displayMap(address)).toBe(false);
  // Zero is a valid coordinate; only `null` means that the position is unknown.
  expect(helper.displayMap({ ...address, longitude: 0 })).toBe(true);
});
