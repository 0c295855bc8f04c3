/*
 * Converts the rail part of a booked trip into train records, one per journey, each with a leg for
 * every ride. Journeys and legs use the same helpers for endpoints and station names: a leg passes
 * a list with just its own ride. The start value is handed down unchanged, so all times are
 * computed from the same base.
 */
import type { RailLeg, Train } from '#kormex/records/Train';
import type { BookedTrip, TrainRide } from '../data/BookedTrip';
import { railCompanies } from '../data/companies';
import { getBookedCabin, getCabinName } from './cabin';
import { getPlace } from './location';
import { createEndpoints, getRideTimes } from './ride';

/**
 * Needs at least one ride. Stations where the traveller changes trains are skipped.
 */
const getStationNames = (rides: TrainRide[]): Pick<Train, 'departurePlace' | 'arrivalPlace'> => ({
  departurePlace: getPlace(rides[0].from).name,
  arrivalPlace: getPlace(rides[rides.length - 1].to).name,
});

function createLeg(ride: TrainRide, index: number, recordLocator: string, start: number): RailLeg {
  // The company code and the number are separated by a space in the booked ride.
  const [companyCode, trainNumber] = ride.train.split(' ');
  const id = String(index + 1);
  // The index counts within a journey, so leg numbers restart at 1 for the next one. Seats follow
  // from it too: 21, 25, 29.
  return {
    type: 'RAIL',
    id,
    itemId: index + 1,
    ...createEndpoints([ride], start),
    ...getStationNames([ride]),
    confirmationNumber: recordLocator,
    companyCode,
    companyName: railCompanies[companyCode],
    trainNumber,
    trainCabinDescription: getCabinName(getBookedCabin(ride, '2')),
    coachSeatList: [{ legId: id, trainCoachNumber: '3', trainSeatNumber: String(21 + 4 * index) }],
  };
}

export function createTrains({ rail, recordLocator }: BookedTrip, start: number): Train[] | null {
  if (!rail) return null;
  return rail.journeys.map((rides, index) => {
    // Runs from the first departure to the last arrival, so waiting between trains is included.
    const duration =
      getRideTimes(rides[rides.length - 1], start).arrival.instant - getRideTimes(rides[0], start).departure.instant;
    return {
      type: 'RAIL',
      itemId: index + 1,
      ...createEndpoints(rides, start),
      ...getStationNames(rides),
      confirmationNumber: recordLocator,
      duration: String(duration),
      listSegments: rides.map((ride, position) => createLeg(ride, position, recordLocator, start)),
      segmentSize: rides.length,
    };
  });
}
