import type { FlightOffer, PackageBound, PackageSegment } from '#kormex/records/packages/FlightOffer';
import type { CurrencyCode } from '../../data/places';
import { findTerminal } from '../../data/terminals';
import type { Choice, Offer } from '../../offers/Option';
import { findDuration, type Leg } from '../../timetable/journeys';
import { nameCabin } from '../cabin';
import { writeCompanies, writeCompany, writeEquipment, writeOperator } from '../leg';
import { writeClock } from '../moment';
import { addAmounts } from '../offer';
import { numberOffer, writePlace, writePrice } from './parts';

/** Returns the places and times from the departure of the first flight to the arrival of the last. */
const writeStretch = (
  first: Leg,
  last = first,
): Omit<PackageBound, 'airlines' | 'duration' | 'nbStops' | 'segments'> => ({
  from: writePlace(first.from),
  to: writePlace(last.to),
  fromDate: writeClock(first.departure.clock),
  toDate: writeClock(last.arrival.clock),
  fromTerminal: findTerminal(first.from, first.company),
  toTerminal: findTerminal(last.to, last.company),
});

const writeSegment = (leg: Leg, { fare }: Choice): PackageSegment => ({
  ...writeStretch(leg),
  carrierNumber: leg.number,
  supplier: writeCompany(leg),
  operatingSupplier: writeOperator(leg),
  equipment: writeEquipment(leg),
  cabin: { code: fare.family.cabin, name: nameCabin(fare.family.cabin) },
  rateType: { code: fare.family.code, name: fare.family.name },
});

export function writeBound(choice: Choice): PackageBound {
  const { journey } = choice.option;
  return {
    ...writeStretch(journey[0], journey[journey.length - 1]),
    airlines: writeCompanies(journey),
    duration: findDuration(journey),
    nbStops: journey.length - 1,
    segments: journey.map((leg) => writeSegment(leg, choice)),
  };
}

/** Airlines that require travellers to confirm that they carry no dangerous goods. */
const airlinesWithNotice = ['AA', 'BA', 'DL', 'LH'];

export const writeFlight = ({ id, bounds }: Offer, place: number, currency: CurrencyCode): FlightOffer => ({
  type: 'AIR',
  index: numberOffer(place),
  subIndex: null,
  recommendationId: id,
  price: writePrice(addAmounts(bounds), currency),
  dangerousGoods: bounds.some(({ option }) => airlinesWithNotice.includes(option.journey[0].company)),
  purchaseConditionsAvailable: true,
  bounds: bounds.map(writeBound),
});
