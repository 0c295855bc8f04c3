import type { BookedTrip } from './BookedTrip';
import { createKestrelTrips } from './kestrelTrips';
import { createNordhavenTrips } from './nordhavenTrips';
import { inWeeksOnWeekday } from './tripStarts';

/** Creates the trips with which a new booking site starts. */
export const createTrips = (): BookedTrip[] => [
  ...createNordhavenTrips(),
  {
    recordLocator: 'N3CP6H',
    traveller: 'DOKAFOR',
    name: 'Buyers fair',
    status: 'Confirmed',
    start: inWeeksOnWeekday(5, 1),
    currency: 'USD',
    air: {
      bounds: [
        [{ flight: 'BA 178', from: 'JFK 8', to: 'LHR 5', day: 0, time: '08:00', minutes: 415, aircraft: '77W' }],
        [{ flight: 'BA 183', from: 'LHR 5', to: 'JFK 8', day: 4, time: '19:15', minutes: 485, aircraft: '77W' }],
      ],
      fare: 962,
      taxes: 288.4,
    },
  },
  ...createKestrelTrips(),
];
