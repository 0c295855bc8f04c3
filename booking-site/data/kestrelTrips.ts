import type { BookedTrip } from './BookedTrip';
import { daysAgo, inDays, inWeeksOnWeekday } from './tripStarts';

/** Creates the trips of the travellers of Kestrel, one of the sample companies. */
export const createKestrelTrips = (): BookedTrip[] => [
  {
    recordLocator: 'J4TN8W',
    traveller: 'EBRANDT',
    name: 'Riviera to Rhône yards',
    status: 'Confirmed',
    start: inDays(1),
    currency: 'EUR',
    approval: {
      decisions: [
        {
          approver: 'TRIEDEL',
          action: 'A',
          time: daysAgo(12),
          remarks: 'Please bring the tender papers back with you.',
        },
        { approver: 'NHADDAD', action: 'A', time: daysAgo(9) },
      ],
    },
    air: {
      bounds: [
        [
          {
            flight: 'KL 2010',
            operatedBy: 'AF',
            from: 'AMS',
            to: 'CDG 2F',
            day: 0,
            time: '06:50',
            minutes: 75,
            aircraft: '320',
          },
          {
            flight: 'AF 7702',
            operatedBy: 'A5',
            from: 'CDG 2F',
            to: 'NCE 2',
            day: 0,
            time: '09:35',
            minutes: 95,
            aircraft: '320',
          },
        ],
      ],
      fare: 186,
      taxes: 61.35,
      bags: [{ name: 'Bag up to 23 kg', flights: [1, 2], price: 35 }],
    },
    hotels: [{ hotel: 'NCEVIE', from: 0, to: 2 }],
    cars: [
      {
        company: 'EP',
        airport: 'NCE',
        returnedAt: 'FRLPD',
        model: 'PEUGEOT 308 OR SIMILAR',
        category: 'Compact',
        from: 2,
        to: 3,
        rate: 112,
      },
    ],
    rail: {
      journeys: [
        [
          { train: 'SN 6626', from: 'FRLPD', to: 'FRPLY', day: 3, time: '18:04', minutes: 116 },
          { train: 'ES 9387', from: 'FRPNO', to: 'NLAMS', day: 3, time: '21:25', minutes: 203 },
        ],
      ],
      fare: 219,
      delivery: 'RPIC',
    },
  },
  {
    recordLocator: 'P9CX6D',
    traveller: 'EBRANDT',
    name: 'Hudson dredging tender',
    status: 'Confirmed',
    start: inWeeksOnWeekday(3, 2),
    currency: 'EUR',
    air: {
      bounds: [
        [
          { flight: 'U2 8880', from: 'AMS', to: 'LGW N', day: 0, time: '08:40', minutes: 70, aircraft: '320' },
          { flight: 'BA 177', from: 'LHR 5', to: 'JFK 8', day: 0, time: '13:05', minutes: 485, aircraft: '77W' },
        ],
        [{ flight: 'KL 644', from: 'JFK 4', to: 'AMS', day: 3, time: '21:55', minutes: 425, aircraft: '77W' }],
      ],
      fare: 1046,
      taxes: 388.7,
    },
    hotels: [{ hotel: 'NYCBRY', from: 0, to: 3 }],
    services: [
      {
        provider: 'LANTERN',
        price: 168,
        legs: [
          { from: 'JFK', to: 'NYCBRY', day: 0, time: '17:15', minutes: 70 },
          { from: 'NYCBRY', to: 'JFK', day: 3, time: '18:20' },
        ],
      },
    ],
  },
  {
    recordLocator: 'V3HD7R',
    traveller: 'EBRANDT',
    status: 'Confirmed',
    start: inWeeksOnWeekday(5, 3),
    currency: 'EUR',
    hotels: [{ hotel: 'CPHHAV', from: 0, to: 2 }],
  },
  {
    recordLocator: 'G6MB4X',
    traveller: 'EBRANDT',
    name: 'East coast harbour works',
    status: 'Pending approval',
    start: inWeeksOnWeekday(4, 1),
    currency: 'EUR',
    isOutOfPolicy: true,
    air: {
      bounds: [
        [
          { flight: 'AF 1241', from: 'AMS', to: 'CDG 2F', day: 0, time: '07:15', minutes: 80, aircraft: '320' },
          {
            flight: 'AF 3628',
            operatedBy: 'DL',
            from: 'CDG 2E',
            to: 'JFK 4',
            day: 0,
            time: '10:40',
            minutes: 510,
            aircraft: '339',
          },
        ],
        [{ flight: 'KL 618', from: 'BOS E', to: 'AMS', day: 4, time: '18:25', minutes: 400, aircraft: '789' }],
      ],
      fare: 1872,
      taxes: 441.25,
      subscriberCardAirline: 'AF',
    },
    rail: {
      journeys: [[{ train: 'ZA 2170', from: 'USNYP', to: 'USBOS', day: 3, time: '15:00', minutes: 222 }]],
      fare: 148,
      delivery: 'RPIC',
    },
    hotels: [{ hotel: 'NYCBRY', from: 0, to: 3 }],
    cars: [
      {
        company: 'ZE',
        airport: 'JFK',
        model: 'FORD ESCAPE OR SIMILAR',
        category: 'Standard SUV',
        from: 1,
        to: 2,
        rate: 94,
      },
    ],
    services: [
      {
        provider: 'LANTERN',
        price: 84,
        legs: [{ from: 'JFK', to: 'NYCBRY', day: 0, time: '14:15', minutes: 70 }],
      },
    ],
  },
  {
    recordLocator: 'T3XK8C',
    traveller: 'EBRANDT',
    name: 'Sorting plant audit',
    status: 'Pending approval',
    start: inWeeksOnWeekday(2, 4),
    currency: 'EUR',
    approval: { isInAnyOrder: true },
    rail: {
      journeys: [
        [{ train: 'ES 9322', from: 'NLAMS', to: 'BEBRU', day: 0, time: '08:10', minutes: 113 }],
        [{ train: 'ES 9363', from: 'BEBRU', to: 'NLAMS', day: 0, time: '18:52', minutes: 113 }],
      ],
      fare: 138,
      delivery: 'RPIC',
    },
  },
  {
    recordLocator: 'D7QF5Z',
    traveller: 'EBRANDT',
    name: 'Canal lock symposium',
    status: 'Pending approval',
    start: inWeeksOnWeekday(6, 3),
    currency: 'EUR',
    approval: {
      decisions: [
        {
          approver: 'TRIEDEL',
          action: 'A',
          time: daysAgo(2),
          remarks: 'She speaks on the second day; worth the two nights.',
        },
      ],
    },
    air: {
      bounds: [
        [{ flight: 'AF 1141', from: 'AMS', to: 'CDG 2F', day: 0, time: '09:25', minutes: 80, aircraft: '320' }],
        [{ flight: 'AF 1640', from: 'CDG 2F', to: 'AMS', day: 2, time: '18:35', minutes: 80, aircraft: '320' }],
      ],
      fare: 196,
      taxes: 72.4,
    },
    hotels: [{ hotel: 'PARCAN', from: 0, to: 2 }],
  },
  {
    recordLocator: 'Y2LN6P',
    traveller: 'NHADDAD',
    name: 'Pump supplier visit',
    status: 'Pending approval',
    start: inWeeksOnWeekday(3, 2),
    currency: 'EUR',
    air: {
      bounds: [
        [{ flight: 'U2 8870', from: 'AMS', to: 'LGW N', day: 0, time: '07:50', minutes: 70, aircraft: '320' }],
        [{ flight: 'U2 8877', from: 'LGW N', to: 'AMS', day: 0, time: '19:30', minutes: 75, aircraft: '320' }],
      ],
      fare: 118,
      taxes: 39.2,
      webFareIndexes: [0, 1],
    },
  },
];
