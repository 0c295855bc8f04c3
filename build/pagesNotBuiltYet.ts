import type { PageId } from '#kormex/cfg/PageId';

/** Rows of the page table that have no template yet. This list only gets shorter. */
export const pagesNotBuiltYet: PageId[] = [
  'kormex/packageshopper',
  'kormex/changeelement',
  'kormex/displayFlightDetails',
  'kormex/displayHotelDetails',
  'kormex/displayCarDetails',
  'kormex/hotelPurchaseConditions',
  'kormex/outlookLogin',
];
