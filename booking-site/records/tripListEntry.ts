import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { TripPlan } from '../data/TripPlan';
import { writeTrip } from './trip';

/** The site's codes of the trip states. */
const statusCodes = { Confirmed: 'Q', 'Pending approval': 'A', Rejected: 'R' };

export function writeListEntry(plan: TripPlan): TripListEntry {
  const { preview, airItineraries, trains, hotels, cars } = writeTrip(plan);
  const { date, timeStamp, formatTimeAsHHMM: time } = preview.departureDate;
  const isWebFare = plan.air?.webFare === true;
  const [origin, destination] = [preview.departureLocation, preview.arrivalLocation].map((place) => ({
    cityCode: place?.cityCode ?? '',
    cityName: place?.cityName ?? '',
  }));
  return {
    recordLocator: plan.recordLocator,
    tripStatus: { code: statusCodes[plan.status], name: plan.status },
    tripName: plan.name ?? 'None',
    itinerary: {
      origin,
      destination,
      departureDate: date,
      departureDateTime: timeStamp,
      departureHour: `${time.slice(0, 2)}:${time.slice(2)}`,
    },
    containingAirSegment: airItineraries !== null && !isWebFare,
    containingRailSegment: trains !== null,
    containingWebfareSegment: isWebFare,
    containingHotelSegment: hotels !== null,
    containingCarSegment: cars !== null,
  };
}
