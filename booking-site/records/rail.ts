import type { RailLeg, Train } from '#kormex/records/Train';
import type { BookedTrip, TrainRide } from '../data/BookedTrip';
import { railCompanies } from '../data/companies';
import { findCabin, nameCabin } from './cabin';
import { findPlace } from './location';
import { findTimes, writeSpan } from './ride';

const findStations = (rides: TrainRide[]): Pick<Train, 'departurePlace' | 'arrivalPlace'> => ({
  departurePlace: findPlace(rides[0].from).name,
  arrivalPlace: findPlace(rides[rides.length - 1].to).name,
});

function writeLeg(ride: TrainRide, index: number, recordLocator: string, start: number): RailLeg {
  const [companyCode, trainNumber] = ride.train.split(' ');
  const id = String(index + 1);
  return {
    type: 'RAIL',
    id,
    itemId: index + 1,
    ...writeSpan([ride], start),
    ...findStations([ride]),
    confirmationNumber: recordLocator,
    companyCode,
    companyName: railCompanies[companyCode],
    trainNumber,
    trainCabinDescription: nameCabin(findCabin(ride, '2')),
    coachSeatList: [{ legId: id, trainCoachNumber: '3', trainSeatNumber: String(21 + 4 * index) }],
  };
}

export function writeTrains({ rail, recordLocator }: BookedTrip, start: number): Train[] | null {
  if (!rail) return null;
  return rail.journeys.map((rides, index) => {
    const duration =
      findTimes(rides[rides.length - 1], start).arrival.instant - findTimes(rides[0], start).departure.instant;
    return {
      type: 'RAIL',
      itemId: index + 1,
      ...writeSpan(rides, start),
      ...findStations(rides),
      confirmationNumber: recordLocator,
      duration: String(duration),
      listSegments: rides.map((ride, position) => writeLeg(ride, position, recordLocator, start)),
      segmentSize: rides.length,
    };
  });
}
