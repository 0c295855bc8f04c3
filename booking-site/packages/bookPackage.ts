import { addTrip, makeFlights, makeStay } from '../checkout/bookBasket';
import { type Booked, findOutcome, isBookedInParts, type Outcome } from '../checkout/outcomes';
import type { Rental } from '../data/BookedTrip';
import type { Offer } from '../offers/Option';
import { countDays, writeHour } from '../records/moment';
import type { TravellerCall } from '../Topic';
import type { PackageRental, PackageStay } from './findPackages';

/** The parts of a package that the traveller has kept. */
export interface Kept {
  flight?: Offer;
  stay?: PackageStay;
  rental?: PackageRental;
}

const makeRental = ({ car, airport, pickUp, dropOff, rate }: PackageRental, firstDay: number): Rental => ({
  company: car.company,
  airport,
  model: car.model,
  category: car.category[0],
  rate,
  from: countDays(pickUp) - firstDay,
  to: countDays(dropOff) - firstDay,
  times: [writeHour(pickUp), writeHour(dropOff)],
});

function bookPart({ flight, stay, rental }: Kept, outcome: Outcome, call: TravellerCall): Booked {
  const starts = [
    flight?.bounds[0].option.journey[0].departure.clock,
    stay && Date.parse(stay.checkIn),
    rental?.pickUp,
  ].filter((start) => start !== undefined);
  const firstDay = countDays(Math.min(...starts));
  const parts = {
    reason: { code: call.booking.reason ?? undefined },
    start: () => firstDay - countDays(Date.now()),
    air: flight && makeFlights(flight.bounds, firstDay),
    hotels: stay && [makeStay({ ...stay, room: 0 }, firstDay)],
    cars: rental && [makeRental(rental, firstDay)],
  };
  return addTrip(parts, call, outcome);
}

export function bookPackage(kept: Kept, call: TravellerCall): Booked[] {
  const { flight, stay, rental } = kept;
  const single: Kept[] = [
    ...(flight ? [{ flight }] : []),
    ...(stay ? [{ stay }] : []),
    ...(rental ? [{ rental }] : []),
  ];
  const parts = isBookedInParts(call.site) ? single : [kept];
  return parts.map((part, position) => bookPart(part, findOutcome(call.site, position), call));
}
