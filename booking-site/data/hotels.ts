import type { Wording } from '../language';
import type { CountryCode } from './places';

/** The names of the facilities that a hotel can have, by facility code. */
export const facilities = {
  AIR: ['Air conditioning', 'Climatisation'],
  BAR: ['Bar', 'Bar'],
  BUS: ['Business centre', "Centre d'affaires"],
  HEA: ['Gym', 'Salle de sport'],
  LAU: ['Laundry', 'Blanchisserie'],
  MEE: ['Meeting rooms', 'Salles de réunion'],
  PAR: ['Parking', 'Parking'],
  PCH: ['Internet', 'Internet'],
  PET: ['Pets allowed', 'Animaux admis'],
  RES: ['Restaurant', 'Restaurant'],
  ROO: ['Room service', "Service d'étage"],
  SAF: ['Safe', 'Coffre-fort'],
  SPA: ['Spa', 'Spa'],
  SWI: ['Swimming pool', 'Piscine'],
} satisfies Record<string, Wording>;

type FacilityCode = keyof typeof facilities;

export interface Room {
  /** The code of the room in reservation systems. */
  code: string;
  name: Wording;
  /** The price per night in the currency of the country, including value added tax but not the city tax. */
  rate: number;
  /** Set if the room can be cancelled free of charge until 18:00 on the day of arrival. */
  isFlexible?: boolean;
  /** The company that resells the room. Missing if the hotel sells it itself. */
  seller?: SellerCode;
}

export interface Hotel {
  name: string;
  /** The hotel chain. Missing for an independent hotel. */
  chain?: ChainCode;
  stars: 3 | 4 | 5;
  street: string;
  postalCode: string;
  /** The code of an airport of the hotel's city, or of the station if the town has no airport. */
  nearbyPlace: string;
  latitude: number;
  longitude: number;
  phone: string;
  fax?: string;
  /** The hotel's rooms. The first one is the standard choice. */
  rooms: Room[];
  facilityCodes: FacilityCode[];
}

/** The companies that resell rooms of hotels, under their own conditions. */
export const sellers = {
  RW: { name: 'Roomwell', terms: 'https://www.roomwell.example/terms' },
} as const;

type SellerCode = keyof typeof sellers;

/** The independent hotels, which belong to no chain. */
export const independentHotels: Record<string, Hotel> = {
  AMSKAN: {
    name: 'Hotel De Zilveren Kan',
    stars: 4,
    street: 'Keizersgracht 214',
    postalCode: '1016 DX',
    nearbyPlace: 'AMS',
    latitude: 52.37314,
    longitude: 4.88585,
    phone: '+31 20 555 0148',
    rooms: [
      { code: 'A1D', name: ['Double room, canal view', 'Chambre double, vue canal'], rate: 168, isFlexible: true },
      { code: 'B1D', name: ['Attic room', 'Chambre mansardée'], rate: 139 },
    ],
    facilityCodes: ['BAR', 'PCH', 'PET'],
  },
  CPHHAV: {
    name: 'Hotel Havnegade',
    stars: 4,
    street: 'Havnegade 37',
    postalCode: '1058',
    nearbyPlace: 'CPH',
    latitude: 55.67817,
    longitude: 12.59152,
    phone: '+45 55 50 12 40',
    rooms: [
      {
        code: 'C1D',
        name: ['Standard double, free cancellation', 'Double standard, annulation gratuite'],
        rate: 1290,
        isFlexible: true,
      },
      { code: 'A1K', name: ['Harbour room', 'Chambre côté port'], rate: 1720, isFlexible: true },
    ],
    facilityCodes: ['BAR', 'HEA', 'LAU', 'PCH', 'RES'],
  },
  HELKAT: {
    name: 'Hotel Katajanokka Quay',
    stars: 4,
    street: 'Merikasarminkatu 8',
    postalCode: '00160',
    nearbyPlace: 'HEL',
    latitude: 60.16653,
    longitude: 24.96911,
    phone: '+358 9 555 0110',
    rooms: [
      { code: 'B1Q', name: ['Superior queen room', 'Chambre supérieure, lit queen size'], rate: 154, isFlexible: true },
      { code: 'S1K', name: ['Suite with sauna', 'Suite avec sauna'], rate: 318, isFlexible: true },
    ],
    facilityCodes: ['BAR', 'BUS', 'MEE', 'PCH', 'RES', 'SPA'],
  },
  NCEVIE: {
    name: 'Hôtel du Vieux Port',
    stars: 4,
    street: '14 quai Lunel',
    postalCode: '06300',
    nearbyPlace: 'NCE',
    latitude: 43.69539,
    longitude: 7.28356,
    phone: '+33 4 55 50 18 20',
    fax: '+33 4 55 50 18 29',
    rooms: [
      { code: 'A1D', name: ['Chambre double, vue mer', 'Chambre double, vue mer'], rate: 142, isFlexible: true },
      { code: 'C1D', name: ['Chambre double, côté cour', 'Chambre double, côté cour'], rate: 118 },
    ],
    facilityCodes: ['AIR', 'BAR', 'HEA', 'LAU', 'PAR', 'PCH', 'RES', 'ROO', 'SAF', 'SWI'],
  },
  NYCBRY: {
    name: 'The Bryant Row',
    stars: 4,
    street: '61 West 39th Street',
    postalCode: 'NY 10018',
    nearbyPlace: 'JFK',
    latitude: 40.75265,
    longitude: -73.98522,
    phone: '+1 212 555 0176',
    fax: '+1 212 555 0177',
    rooms: [
      { code: 'A1K', name: ['King room, city view', 'Chambre king size, vue ville'], rate: 289, isFlexible: true },
      { code: 'B1Q', name: ['Queen room', 'Chambre queen size'], rate: 244 },
    ],
    facilityCodes: ['AIR', 'BAR', 'BUS', 'HEA', 'LAU', 'MEE', 'PCH', 'RES', 'ROO', 'SAF'],
  },
  PARCAN: {
    name: 'Hôtel du Canal',
    stars: 3,
    street: '22 quai de Valmy',
    postalCode: '75010',
    nearbyPlace: 'CDG',
    latitude: 48.87024,
    longitude: 2.36571,
    phone: '+33 1 55 50 14 60',
    rooms: [
      { code: 'B1D', name: ['Superior double room', 'Chambre double supérieure'], rate: 176, isFlexible: true },
      { code: 'C1T', name: ['Twin room', 'Chambre à deux lits'], rate: 149 },
    ],
    facilityCodes: ['AIR', 'PCH', 'RES', 'SAF'],
  },
};

interface Chain {
  name: string;
  /** The text that follows the name of the city in the name of a hotel. */
  suffix?: string;
  stars: Hotel['stars'];
  /** The price per night in euros, in a country with average prices. */
  rate: number;
  facilityCodes: FacilityCode[];
  /** The types of room. `share` is the price of the room as a multiple of the chain's `rate`. */
  rooms: (Omit<Room, 'rate'> & { share: number })[];
}

/** The hotel chains. Each has a hotel in most cities. */
export const chains = {
  LAR: {
    name: 'Larkfield Inn',
    stars: 3,
    rate: 96,
    facilityCodes: ['BAR', 'PAR', 'PCH', 'PET'],
    rooms: [
      { code: 'C1D', name: ['Double room', 'Chambre double'], share: 1, isFlexible: true },
      {
        code: 'C1T',
        name: ['Twin room, paid in advance', "Chambre à deux lits, payée d'avance"],
        share: 0.85,
        seller: 'RW',
      },
    ],
  },
  NOR: {
    name: 'Norrgate',
    suffix: 'Central',
    stars: 4,
    rate: 139,
    facilityCodes: ['AIR', 'BAR', 'BUS', 'HEA', 'MEE', 'PCH', 'RES'],
    rooms: [
      { code: 'B1Q', name: ['Queen room', 'Chambre queen size'], share: 1, isFlexible: true },
      {
        code: 'B1K',
        name: ['King room with breakfast', 'Chambre king size avec petit-déjeuner'],
        share: 1.18,
        isFlexible: true,
      },
      { code: 'B2D', name: ['Queen room, not refundable', 'Chambre queen size, non remboursable'], share: 0.88 },
    ],
  },
  BEL: {
    name: 'Bellweather House',
    stars: 4,
    rate: 162,
    facilityCodes: ['AIR', 'BAR', 'HEA', 'LAU', 'PCH', 'RES', 'ROO', 'SAF'],
    rooms: [
      { code: 'A1D', name: ['Classic double room', 'Chambre double classique'], share: 1, isFlexible: true },
      { code: 'A1K', name: ['Corner room', "Chambre d'angle"], share: 1.35, isFlexible: true },
    ],
  },
  ARD: {
    name: 'The Ardenne Grand',
    stars: 5,
    rate: 286,
    facilityCodes: ['AIR', 'BAR', 'BUS', 'HEA', 'LAU', 'MEE', 'PAR', 'PCH', 'RES', 'ROO', 'SAF', 'SPA', 'SWI'],
    rooms: [
      { code: 'P1K', name: ['Deluxe king room', 'Chambre de luxe, lit king size'], share: 1, isFlexible: true },
      { code: 'S1K', name: ['Junior suite', 'Suite junior'], share: 1.6, isFlexible: true },
    ],
  },
} satisfies Record<string, Chain>;

export type ChainCode = keyof typeof chains;

interface Market {
  /** The country code for phone numbers. */
  dialCode: number;
  /** The price level of the country as a multiple of the average level. */
  level: number;
  /** The value added tax in percent, which all prices include. */
  valueAddedTax: number;
  /** The city tax per night, in the currency of the country. It is added to the price. */
  cityTax?: number;
}

export const markets: Record<CountryCode, Market> = {
  AT: { dialCode: 43, level: 1.05, valueAddedTax: 10, cityTax: 3.2 },
  BE: { dialCode: 32, level: 1, valueAddedTax: 6, cityTax: 4 },
  BG: { dialCode: 359, level: 0.65, valueAddedTax: 9, cityTax: 1.5 },
  CA: { dialCode: 1, level: 1.1, valueAddedTax: 13 },
  CH: { dialCode: 41, level: 1.45, valueAddedTax: 3.8, cityTax: 3.5 },
  CY: { dialCode: 357, level: 0.9, valueAddedTax: 9 },
  CZ: { dialCode: 420, level: 0.8, valueAddedTax: 12, cityTax: 50 },
  DE: { dialCode: 49, level: 1, valueAddedTax: 7 },
  DK: { dialCode: 45, level: 1.25, valueAddedTax: 25 },
  EE: { dialCode: 372, level: 0.8, valueAddedTax: 13 },
  ES: { dialCode: 34, level: 0.95, valueAddedTax: 10 },
  FI: { dialCode: 358, level: 1.1, valueAddedTax: 14 },
  FR: { dialCode: 33, level: 1.1, valueAddedTax: 10, cityTax: 5.2 },
  GB: { dialCode: 44, level: 1.2, valueAddedTax: 20 },
  GR: { dialCode: 30, level: 0.9, valueAddedTax: 13, cityTax: 7 },
  HR: { dialCode: 385, level: 0.85, valueAddedTax: 13, cityTax: 1.9 },
  HU: { dialCode: 36, level: 0.75, valueAddedTax: 5, cityTax: 1200 },
  IE: { dialCode: 353, level: 1.25, valueAddedTax: 13.5 },
  IS: { dialCode: 354, level: 1.5, valueAddedTax: 11, cityTax: 800 },
  IT: { dialCode: 39, level: 1.05, valueAddedTax: 10, cityTax: 6 },
  LT: { dialCode: 370, level: 0.75, valueAddedTax: 9, cityTax: 2 },
  LU: { dialCode: 352, level: 1.2, valueAddedTax: 3 },
  LV: { dialCode: 371, level: 0.75, valueAddedTax: 12 },
  MT: { dialCode: 356, level: 0.9, valueAddedTax: 7, cityTax: 0.5 },
  MX: { dialCode: 52, level: 0.8, valueAddedTax: 16 },
  NL: { dialCode: 31, level: 1.2, valueAddedTax: 9, cityTax: 18 },
  NO: { dialCode: 47, level: 1.25, valueAddedTax: 12 },
  NZ: { dialCode: 64, level: 1, valueAddedTax: 15 },
  PL: { dialCode: 48, level: 0.75, valueAddedTax: 8 },
  PT: { dialCode: 351, level: 0.95, valueAddedTax: 6, cityTax: 4 },
  RO: { dialCode: 40, level: 0.7, valueAddedTax: 9 },
  RS: { dialCode: 381, level: 0.7, valueAddedTax: 10, cityTax: 160 },
  SE: { dialCode: 46, level: 1.1, valueAddedTax: 12 },
  SG: { dialCode: 65, level: 1.4, valueAddedTax: 9 },
  SI: { dialCode: 386, level: 0.85, valueAddedTax: 9.5, cityTax: 3.1 },
  SK: { dialCode: 421, level: 0.8, valueAddedTax: 5, cityTax: 3 },
  TR: { dialCode: 90, level: 0.7, valueAddedTax: 10 },
  US: { dialCode: 1, level: 1.4, valueAddedTax: 14 },
};
