import type { PublicController } from '#kormex/controller/Controller';
import { formatRawPrice } from '#kormex/js/shared/prices';
import { formatRouteCodes } from '../bagCatalogue';
import type { BagsData } from './BaggageCardScript';
import { listRides } from './bookedRides';

/**
 * Returns the bags of the booked trip that is being changed. Returns null if the trip has no bags, or if new flights
 * have been selected for it.
 */
export function getBookedBags(moduleCtrl: PublicController): BagsData | null {
  const trip = moduleCtrl.getSummaryToPnr() ? moduleCtrl.getCurrentPnr() : null;
  const bags = trip?.listBaggageservice ?? [];
  const areFlightsReplaced = moduleCtrl
    .getPriceList()
    ?.some(({ recommendation }) => recommendation.productType === 'AIR');
  if (bags.length === 0 || areFlightsReplaced) return null;
  const flights = (trip?.airItineraries ?? []).flatMap(listRides);
  return {
    title: formatRawPrice(bags[0].totalBaggagePrice, bags[0].totalBaggageCode),
    bags: bags.map(({ serviceName: bagName, segmentsIndex }) => {
      const bagFlights = flights.filter((_, position) => segmentsIndex?.some(({ index }) => index === position + 1));
      return { bagName, location: bagFlights.length > 0 ? formatRouteCodes(bagFlights) : null };
    }),
  };
}
