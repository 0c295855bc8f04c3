/*
 * Narrows a selected element to an air itinerary, whether regular or web fare.
 */
import type { SelectedElement } from '#kormex/controller/trips/TripData';
import type { AirItinerary } from '#kormex/records/AirItinerary';

export const isFlight = (element?: SelectedElement | null): element is AirItinerary =>
  element?.type === 'AIR' || element?.type === 'WEB_FARE';
