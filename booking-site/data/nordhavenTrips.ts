import type { BookedTrip } from './BookedTrip';
import { inDays, inWeeksOnWeekday } from './tripStarts';

/** Creates the trips of the travellers of Nordhaven, one of the sample companies. */
export const createNordhavenTrips = (): BookedTrip[] => [
  {
    recordLocator: 'K7WQ2M',
    traveller: 'AWHITFIELD',
    name: 'Harbour terminal review',
    status: 'Confirmed',
    start: inDays(1),
    currency: 'GBP',
    air: {
      bounds: [
        [{ flight: 'BA 816', from: 'LHR 5', to: 'CPH 3', day: 0, time: '10:15', minutes: 115, aircraft: '32N' }],
        [{ flight: 'BA 819', from: 'CPH 3', to: 'LHR 5', day: 1, time: '18:05', minutes: 125, aircraft: '32N' }],
      ],
      fare: 214,
      taxes: 88.42,
    },
    hotels: [{ hotel: 'CPHHAV', from: 0, to: 1 }],
  },
  {
    recordLocator: 'P3LD9X',
    traveller: 'AWHITFIELD',
    name: 'Paris supplier day',
    status: 'Confirmed',
    start: inWeeksOnWeekday(2, 2),
    currency: 'GBP',
    rail: {
      journeys: [
        [{ train: 'ES 9014', from: 'GBSPX', to: 'FRPNO', day: 0, time: '09:31', minutes: 139 }],
        [{ train: 'ES 9047', from: 'FRPNO', to: 'GBSPX', day: 1, time: '18:01', minutes: 138 }],
      ],
      fare: 298,
      delivery: 'RTIC',
    },
    hotels: [{ hotel: 'PARCAN', from: 0, to: 1 }],
  },
  {
    recordLocator: 'T8HVR4',
    traveller: 'AWHITFIELD',
    status: 'Confirmed',
    start: inWeeksOnWeekday(3, 1),
    currency: 'GBP',
    air: {
      bounds: [
        [{ flight: 'BA 117', from: 'LHR 5', to: 'JFK 8', day: 0, time: '08:25', minutes: 490, aircraft: '77W' }],
        [{ flight: 'BA 112', from: 'JFK 8', to: 'LHR 5', day: 3, time: '18:30', minutes: 410, aircraft: '77W' }],
      ],
      fare: 1184,
      taxes: 497.61,
    },
    hotels: [{ hotel: 'NYCBRY', from: 0, to: 3 }],
    cars: [
      {
        company: 'ZE',
        airport: 'JFK',
        model: 'TOYOTA COROLLA OR SIMILAR',
        category: 'Intermediate',
        from: 0,
        to: 3,
        rate: 71.5,
      },
    ],
  },
  {
    recordLocator: 'M5ZC6J',
    traveller: 'AWHITFIELD',
    name: 'Canal museum workshop',
    status: 'Confirmed',
    start: inWeeksOnWeekday(4, 4),
    currency: 'GBP',
    air: {
      bounds: [
        [{ flight: 'U2 8873', from: 'LGW N', to: 'AMS', day: 0, time: '07:10', minutes: 75, aircraft: '320' }],
        [{ flight: 'U2 8880', from: 'AMS', to: 'LGW N', day: 1, time: '20:45', minutes: 70, aircraft: '320' }],
      ],
      fare: 96.48,
      taxes: 31,
      webFareIndexes: [0, 1],
    },
    hotels: [{ hotel: 'AMSKAN', from: 0, to: 1 }],
  },
  {
    recordLocator: 'R9GX2T',
    traveller: 'AWHITFIELD',
    name: 'Riviera yards tour',
    status: 'Confirmed',
    start: inWeeksOnWeekday(5, 1),
    currency: 'GBP',
    rail: {
      journeys: [[{ train: 'ES 9014', from: 'GBSPX', to: 'FRPNO', day: 0, time: '09:31', minutes: 139 }]],
      fare: 149,
      delivery: 'RTIC',
    },
    air: {
      bounds: [
        [{ flight: 'AF 7702', from: 'CDG 2F', to: 'NCE 2', day: 1, time: '09:35', minutes: 95, aircraft: '320' }],
        [{ flight: 'BA 347', from: 'NCE 1', to: 'LHR 5', day: 3, time: '19:40', minutes: 130, aircraft: '32Q' }],
      ],
      fare: 231,
      taxes: 94.68,
    },
    hotels: [
      { hotel: 'PARCAN', from: 0, to: 1 },
      { hotel: 'NCEVIE', from: 1, to: 3 },
    ],
    cars: [
      {
        company: 'EP',
        airport: 'NCE',
        model: 'RENAULT CLIO OR SIMILAR',
        category: 'Economy',
        from: 1,
        to: 3,
        rate: 48.9,
      },
    ],
    services: [
      {
        provider: 'LANTERN',
        price: 42,
        legs: [{ from: 'FRPNO', to: 'PARCAN', day: 0, time: '13:10', minutes: 25 }],
      },
    ],
  },
  {
    recordLocator: 'W2NF7B',
    traveller: 'AWHITFIELD',
    name: 'Shipyard site visit',
    status: 'Pending approval',
    start: inWeeksOnWeekday(6, 2),
    currency: 'GBP',
    air: {
      bounds: [
        [
          { flight: 'KL 1002', from: 'LHR 4', to: 'AMS', day: 0, time: '06:30', minutes: 85, aircraft: '73H' },
          { flight: 'KL 1165', from: 'AMS', to: 'HEL', day: 0, time: '09:55', minutes: 150, aircraft: '73H' },
        ],
        [
          { flight: 'KL 1168', from: 'HEL', to: 'AMS', day: 2, time: '17:20', minutes: 160, aircraft: '73H' },
          { flight: 'KL 1033', from: 'AMS', to: 'LHR 4', day: 2, time: '20:50', minutes: 80, aircraft: '73H' },
        ],
      ],
      fare: 342,
      taxes: 126.9,
    },
    hotels: [{ hotel: 'HELKAT', from: 0, to: 2 }],
  },
  {
    recordLocator: 'C9RS3G',
    traveller: 'AWHITFIELD',
    name: 'Pacific ports summit',
    status: 'Confirmed',
    start: inWeeksOnWeekday(28, 5),
    currency: 'GBP',
    air: {
      bounds: [
        [
          { flight: 'SQ 317', from: 'LHR 2', to: 'SIN 3', day: 0, time: '11:25', minutes: 785, aircraft: '77W' },
          { flight: 'SQ 285', from: 'SIN 3', to: 'AKL', day: 1, time: '09:10', minutes: 580, aircraft: '359' },
        ],
        [
          { flight: 'SQ 286', from: 'AKL', to: 'SIN 3', day: 6, time: '13:20', minutes: 655, aircraft: '359' },
          { flight: 'SQ 322', from: 'SIN 3', to: 'LHR 2', day: 6, time: '23:45', minutes: 850, aircraft: '77W' },
        ],
      ],
      fare: 1650,
      taxes: 412.3,
    },
  },
  {
    recordLocator: 'H4YK8D',
    traveller: 'AWHITFIELD',
    name: 'Design review',
    status: 'Confirmed',
    start: inWeeksOnWeekday(-3, 3),
    currency: 'GBP',
    air: {
      bounds: [
        [{ flight: 'BA 856', from: 'LHR 5', to: 'PRG 1', day: 0, time: '12:05', minutes: 120, aircraft: '320' }],
        [{ flight: 'BA 859', from: 'PRG 1', to: 'LHR 5', day: 1, time: '19:55', minutes: 130, aircraft: '320' }],
      ],
      fare: 178,
      taxes: 74.15,
    },
  },
  {
    recordLocator: 'B6TG5V',
    traveller: 'AWHITFIELD',
    status: 'Confirmed',
    start: inWeeksOnWeekday(-7, 1),
    currency: 'GBP',
    hotels: [{ hotel: 'PARCAN', from: 0, to: 2 }],
  },
  {
    recordLocator: 'L2QX7N',
    traveller: 'JMOREAU',
    name: 'Salon nautique',
    status: 'Confirmed',
    start: inDays(1),
    currency: 'EUR',
    air: {
      bounds: [
        [{ flight: 'AF 7702', from: 'CDG 2F', to: 'NCE 2', day: 0, time: '09:35', minutes: 95, aircraft: '320' }],
        [{ flight: 'AF 7715', from: 'NCE 2', to: 'CDG 2F', day: 2, time: '19:10', minutes: 100, aircraft: '320' }],
      ],
      fare: 182.5,
      taxes: 46.77,
    },
    hotels: [{ hotel: 'NCEVIE', from: 0, to: 2 }],
    cars: [
      {
        company: 'EP',
        airport: 'NCE',
        model: 'RENAULT CLIO OR SIMILAR',
        category: 'Economy',
        from: 0,
        to: 2,
        rate: 48.9,
      },
    ],
  },
  {
    recordLocator: 'F8JD4S',
    traveller: 'JMOREAU',
    status: 'Confirmed',
    start: inWeeksOnWeekday(2, 3),
    currency: 'EUR',
    rail: {
      journeys: [
        [{ train: 'SN 6609', from: 'FRPLY', to: 'FRLPD', day: 0, time: '07:58', minutes: 118 }],
        [{ train: 'SN 6626', from: 'FRLPD', to: 'FRPLY', day: 0, time: '18:04', minutes: 116 }],
      ],
      fare: 164,
      delivery: 'RTIC',
    },
  },
  {
    recordLocator: 'Z5MW9R',
    traveller: 'JMOREAU',
    name: 'Audit Lille',
    status: 'Pending approval',
    start: inWeeksOnWeekday(3, 4),
    currency: 'EUR',
    rail: {
      journeys: [
        [{ train: 'SN 7023', from: 'FRPNO', to: 'FRLIL', day: 0, time: '08:16', minutes: 62 }],
        [{ train: 'SN 7064', from: 'FRLIL', to: 'FRPNO', day: 0, time: '18:42', minutes: 62 }],
      ],
      fare: 112,
      delivery: 'RTIC',
    },
  },
  {
    recordLocator: 'D8VK3P',
    traveller: 'KLENZ',
    name: 'Abnahme im Hafen',
    status: 'Confirmed',
    start: inDays(1),
    currency: 'EUR',
    air: {
      bounds: [
        [{ flight: 'LH 826', from: 'FRA 1', to: 'CPH 3', day: 0, time: '09:20', minutes: 85, aircraft: '32N' }],
        [{ flight: 'LH 831', from: 'CPH 3', to: 'FRA 1', day: 1, time: '18:45', minutes: 90, aircraft: '32N' }],
      ],
      fare: 236,
      taxes: 91.74,
    },
    hotels: [{ hotel: 'CPHHAV', from: 0, to: 1 }],
  },
  {
    recordLocator: 'X5RG9L',
    traveller: 'KLENZ',
    name: 'Kundentermin München',
    status: 'Confirmed',
    start: inWeeksOnWeekday(2, 3),
    currency: 'EUR',
    rail: {
      journeys: [
        [{ train: 'DB 525', from: 'DEFRA', to: 'DEMUC', day: 0, time: '07:54', minutes: 192 }],
        [{ train: 'DB 628', from: 'DEMUC', to: 'DEFRA', day: 0, time: '17:55', minutes: 189 }],
      ],
      fare: 198,
      delivery: 'RTIC',
    },
  },
  {
    recordLocator: 'Q6TB4H',
    traveller: 'KLENZ',
    name: 'Terminalplanung New York',
    status: 'Pending approval',
    start: inWeeksOnWeekday(5, 1),
    currency: 'EUR',
    air: {
      bounds: [
        [{ flight: 'LH 400', from: 'FRA 1', to: 'JFK 4', day: 0, time: '10:55', minutes: 510, aircraft: '359' }],
        [{ flight: 'LH 401', from: 'JFK 4', to: 'FRA 1', day: 3, time: '16:10', minutes: 445, aircraft: '359' }],
      ],
      fare: 1128,
      taxes: 463.2,
    },
    hotels: [{ hotel: 'NYCBRY', from: 0, to: 3 }],
    cars: [
      {
        company: 'ZE',
        airport: 'JFK',
        model: 'TOYOTA COROLLA OR SIMILAR',
        category: 'Intermediate',
        from: 0,
        to: 3,
        rate: 71.5,
      },
    ],
  },
  {
    recordLocator: 'Y2CM7S',
    traveller: 'KLENZ',
    name: 'Werftbesuch',
    status: 'Confirmed',
    start: inWeeksOnWeekday(-4, 2),
    currency: 'EUR',
    air: {
      bounds: [
        [{ flight: 'LH 848', from: 'FRA 1', to: 'HEL', day: 0, time: '09:55', minutes: 150, aircraft: '32N' }],
        [{ flight: 'LH 851', from: 'HEL', to: 'FRA 1', day: 1, time: '17:10', minutes: 160, aircraft: '32N' }],
      ],
      fare: 312,
      taxes: 98.6,
    },
    hotels: [{ hotel: 'HELKAT', from: 0, to: 1 }],
  },
];
