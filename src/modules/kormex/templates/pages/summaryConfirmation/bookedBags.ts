import type { PublicController } from '#kormex/controller/Controller';
import { writeGivenPrice } from '#kormex/js/shared/prices';
import { writeRoute } from '../bagCatalogue';
import type { BagsData } from './BaggageCardScript';
import { listRides } from './bookedRides';

/**
 * Returns the bags of the booked trip that is being changed. Returns null if the trip has no bags, or if new flights
 * have been selected for it.
 */
export function findBookedBags(moduleCtrl: PublicController): BagsData | null {
  const trip = moduleCtrl.getSummaryToPnr() ? moduleCtrl.getCurrentPnr() : null;
  const bags = trip?.listBaggageservice ?? [];
  const isReplaced = moduleCtrl.getPriceList()?.some(({ recommendation }) => recommendation.productType === 'AIR');
  if (bags.length === 0 || isReplaced) return null;
  const flights = (trip?.airItineraries ?? []).flatMap(listRides);
  return {
    title: writeGivenPrice(bags[0].totalBaggagePrice, bags[0].totalBaggageCode),
    bags: bags.map(({ serviceName: bagName, segmentsIndex }) => {
      const own = flights.filter((_, place) => segmentsIndex?.some(({ index }) => index === place + 1));
      return { bagName, location: own.length > 0 ? writeRoute(own) : null };
    }),
  };
}
