import type { Page } from 'playwright-core';
import type { BookedTrip } from '#site/data/BookedTrip';

/** Creates a trip for Sofia Lindgren, who has no trips in the sample data. */
export function createTrip(
  recordLocator: string,
  start: number,
  time: string,
  more: Partial<BookedTrip> = {},
): BookedTrip {
  return {
    recordLocator,
    traveller: 'SLINDGREN',
    status: 'Confirmed',
    start: () => start,
    currency: 'EUR',
    rail: { journeys: [[{ train: 'SN 6609', from: 'FRPLY', to: 'FRLPD', day: 0, time, minutes: 118 }]], fare: 82 },
    ...more,
  };
}

export const readCards = (page: Page): Promise<string[]> => page.locator('#upcomingTripsId .card').allInnerTexts();
