/*
 * Books the parts of a package that are left in the selection, either together as one trip or as a
 * separate trip for each part, as the site requires. For each trip, bookPackagePart finds the
 * first day among its parts, converts their dates to offsets from that day, and hands the result
 * to addTrip with a simulated outcome.
 */
import { addTrip, createAirPart, createHotelStay } from '../checkout/bookTripPlan';
import { getSimulatedOutcome, type Outcome, type PartBookingResult, shouldBookInParts } from '../checkout/outcomes';
import type { Rental } from '../data/BookedTrip';
import type { Offer } from '../offers/Offer';
import { formatTime, getDayNumber } from '../records/moment';
import type { TravellerContext } from '../Topic';
import type { PackageRental, PackageStay } from './findPackages';

/** The parts of a package that the traveller has kept. */
export interface PackageSelection {
  flight?: Offer;
  stay?: PackageStay;
  rental?: PackageRental;
}

const createRental = ({ car, airport, pickUp, dropOff, rate }: PackageRental, firstDay: number): Rental => ({
  company: car.company,
  airport,
  model: car.model,
  category: car.category[0],
  rate,
  from: getDayNumber(pickUp) - firstDay,
  to: getDayNumber(dropOff) - firstDay,
  times: [formatTime(pickUp), formatTime(dropOff)],
});

function bookPackagePart(
  { flight, stay, rental }: PackageSelection,
  outcome: Outcome,
  context: TravellerContext,
): PartBookingResult {
  // The earliest start counts, whichever part it belongs to. At least one part must be present,
  // because Math.min of an empty list is Infinity.
  const startTimes = [
    flight?.bounds[0].option.journey[0].departure.clock,
    stay && Date.parse(stay.checkIn),
    rental?.pickUp,
  ].filter((start) => start !== undefined);
  const firstDay = getDayNumber(Math.min(...startTimes));
  const parts = {
    reason: { code: context.booking.tripReasonCode ?? undefined },
    // Counted from today at each call, so the trip keeps its calendar date as days pass: a trip
    // that starts in 5 days today starts in 4 tomorrow.
    start: () => firstDay - getDayNumber(Date.now()),
    air: flight && createAirPart(flight.bounds, firstDay),
    hotels: stay && [createHotelStay({ ...stay, room: 0 }, firstDay)],
    cars: rental && [createRental(rental, firstDay)],
  };
  return addTrip(parts, context, outcome);
}

export function bookPackage(selection: PackageSelection, context: TravellerContext): PartBookingResult[] {
  const { flight, stay, rental } = selection;
  const separateParts: PackageSelection[] = [
    ...(flight ? [{ flight }] : []),
    ...(stay ? [{ stay }] : []),
    ...(rental ? [{ rental }] : []),
  ];
  // Positions count only the parts that are present. Without a flight, a separately booked stay
  // has position 0 and gets the outcome for that position.
  const parts = shouldBookInParts(context.site) ? separateParts : [selection];
  return parts.map((part, position) => bookPackagePart(part, getSimulatedOutcome(context.site, position), context));
}
