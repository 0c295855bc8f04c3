/*
 * Turns package data into display text, without keeping any state between calls. The date methods
 * all end in `formatDateTime`, which fixes the time zone handling in one place, and the two range
 * methods share `_formatDateRange`. The last two methods answer yes or no instead of returning
 * text.
 */
import { formatDate } from '#kormex/js/dates/formatDate';
import { parseAmount } from '#kormex/js/shared/prices';
import type { Amount } from '#kormex/records/Amount';
import type { CarOffer } from '#kormex/records/packages/CarOffer';
import type { PackageBound } from '#kormex/records/packages/FlightOffer';
import type { PackageAddress } from '#kormex/records/packages/PackageAddress';
import type { PackageProduct } from '#kormex/records/packages/PackageAvailability';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';

/** Formats the dates, prices and addresses of a package. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.PackageShopperHelper',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Number'],
  $prototype: {
    /**
     * Formats a date that the booking site has sent. The site sends local times but labels them as GMT, so formatting
     * them as GMT shows the right time.
     */
    formatDateTime(value: string | Date | null | undefined, pattern: string, isUpperCase = false): string {
      // A missing value becomes NaN and so an invalid date. Passing null directly would give the
      // start of 1970.
      const text = formatDate(new Date(value ?? Number.NaN), pattern, true);
      return isUpperCase ? text.toUpperCase() : text;
    },
    getLegDate({ fromDate }: PackageBound): string {
      return this.formatDateTime(fromDate, 'd MMM yyyy', true);
    },
    getTime(value: string): string {
      return this.formatDateTime(value, 'HH:mm');
    },
    getHotelDates({ fromDate, toDate }: PackageProduct): string {
      return this._formatDateRange(fromDate, toDate);
    },
    getCarDates({ pickupDate, dropOffDate }: CarOffer): string {
      return this._formatDateRange(pickupDate, dropOffDate);
    },
    _formatDateRange(first?: string | null, last?: string | null): string {
      // Only the last date carries the year, as in "3 MAY | 10 MAY 2025". An empty text is dropped
      // together with its separator.
      const days = [this.formatDateTime(first, 'd MMM', true), this.formatDateTime(last, 'd MMM yyyy', true)];
      return days.filter(Boolean).join(' | ');
    },

    formatPrice(amount: Amount, pattern: string): string {
      // Falls back to the original amount only if parsing gives null or undefined, so a parsed 0
      // is kept.
      return vanto.utils.Number.formatCurrency(parseAmount(amount) ?? amount, pattern);
    },

    formatAddress({ line1, line2, location, city, zipCode, country }: PackageAddress): string {
      const parts = [
        ['', line1],
        [' ', line2],
        [', ', location?.name],
        [', ', city?.name],
        [' ', zipCode],
        [' ', country?.name],
      ] as const;
      // Each separator is added only if some text precedes it. The parts "1 Main St", "Nice" and
      // "06000" give "1 Main St, Nice 06000", and without the first line the result is "Nice
      // 06000".
      return parts.reduce((text, [separator, part]) => (part ? text + (text && separator) + part : text), '');
    },
    displayMap(address: PackageAddress | null | undefined): boolean {
      // Compares with the empty string instead of testing for truthiness, because 0 degrees is a
      // valid coordinate. Both coordinates must be present.
      return [address?.latitude, address?.longitude].every((degrees) => (degrees ?? '') !== '');
    },

    /** Whether any products are left in the package. The traveller can remove products from it. */
    checkedProduct(products: SelectedProduct[]): boolean {
      // An empty list gives false, just like a list whose products are all removed.
      return products.some(({ removed }) => !removed);
    },
  },
});
