/**
 * Holds linked lookup tables for places and money. A place refers to its country by key, and the
 * country gives its currency and time zone, so both can be reached from an airport or station
 * code. `euros` is the value of one unit in euros: 100 GBP count as 100 × 1.16 = 116 EUR.
 */
export const currencies = {
  CZK: { name: 'Czech Koruna', symbol: 'Kč', euros: 0.04 },
  DKK: { name: 'Danish Krone', symbol: 'kr', euros: 0.134 },
  EUR: { name: 'Euro', symbol: '€', euros: 1 },
  GBP: { name: 'British Pound', symbol: '£', euros: 1.16 },
  NZD: { name: 'New Zealand Dollar', symbol: '$', euros: 0.52 },
  SGD: { name: 'Singapore Dollar', symbol: '$', euros: 0.67 },
  USD: { name: 'US Dollar', symbol: '$', euros: 0.88 },
} as const;

/**
 * Derived from the keys above, so adding or removing a currency changes this type too.
 */
export type CurrencyCode = keyof typeof currencies;

/**
 * `satisfies` rejects a currency that has no entry in `currencies`, while `as const` keeps the
 * country codes and values as literal types. Each country has a single zone, so every US place
 * gets New York time.
 */
export const countries = {
  CZ: { name: 'Czech Republic', currency: 'CZK', zone: 'Europe/Prague' },
  DK: { name: 'Denmark', currency: 'DKK', zone: 'Europe/Copenhagen' },
  FI: { name: 'Finland', currency: 'EUR', zone: 'Europe/Helsinki' },
  FR: { name: 'France', currency: 'EUR', zone: 'Europe/Paris' },
  GB: { name: 'United Kingdom', currency: 'GBP', zone: 'Europe/London' },
  NL: { name: 'Netherlands', currency: 'EUR', zone: 'Europe/Amsterdam' },
  NZ: { name: 'New Zealand', currency: 'NZD', zone: 'Pacific/Auckland' },
  SG: { name: 'Singapore', currency: 'SGD', zone: 'Asia/Singapore' },
  US: { name: 'United States', currency: 'USD', zone: 'America/New_York' },
} as const satisfies Record<string, { name: string; currency: CurrencyCode; zone: string }>;

export interface Place {
  name: string;
  city: string;
  /** The place's own code when missing. */
  cityCode?: string;
  country: keyof typeof countries;
  latitude: number;
  longitude: number;
}

/**
 * Shared parts for the entries below. Without `as const`, `country` would widen to `string` and no
 * longer fit `Place`.
 */
const london = { city: 'London', cityCode: 'LON', country: 'GB' } as const;
const paris = { city: 'Paris', cityCode: 'PAR', country: 'FR' } as const;
const lille = { city: 'Lille', cityCode: 'FRLIL', country: 'FR' } as const;
const lyon = { city: 'Lyon', cityCode: 'FRLYS', country: 'FR' } as const;
const newYork = { city: 'New York', cityCode: 'NYC', country: 'US' } as const;

/**
 * LGW and LHR share the city code LON, whereas AMS sets none and so counts as its own city.
 */
export const airports: Record<string, Place> = {
  AKL: { name: 'Auckland Intl', city: 'Auckland', country: 'NZ', latitude: -37.00806, longitude: 174.79167 },
  AMS: { name: 'Schiphol', city: 'Amsterdam', country: 'NL', latitude: 52.30861, longitude: 4.76389 },
  CDG: { ...paris, name: 'Charles De Gaulle', latitude: 49.01278, longitude: 2.55 },
  CPH: { name: 'Kastrup', city: 'Copenhagen', country: 'DK', latitude: 55.61806, longitude: 12.65611 },
  HEL: { name: 'Vantaa', city: 'Helsinki', country: 'FI', latitude: 60.31722, longitude: 24.96333 },
  JFK: { ...newYork, name: 'John F Kennedy Intl', latitude: 40.63983, longitude: -73.77874 },
  LGW: { ...london, name: 'Gatwick', latitude: 51.14806, longitude: -0.19028 },
  LHR: { ...london, name: 'Heathrow', latitude: 51.4775, longitude: -0.46139 },
  NCE: { name: 'Cote D Azur', city: 'Nice', country: 'FR', latitude: 43.66528, longitude: 7.215 },
  PRG: { name: 'Vaclav Havel', city: 'Prague', country: 'CZ', latitude: 50.10083, longitude: 14.26 },
  SIN: { name: 'Changi', city: 'Singapore', country: 'SG', latitude: 1.35019, longitude: 103.99443 },
};

/**
 * An explicit `cityCode` must follow the spread to win: FRPNO gets FRPAR here, not the PAR that
 * CDG takes from `paris`.
 */
export const stations: Record<string, Place> = {
  FRLIL: { ...lille, name: 'LILLE EUROPE', latitude: 50.63917, longitude: 3.07556 },
  FRLPD: { ...lyon, name: 'LYON PART DIEU', latitude: 45.76056, longitude: 4.85944 },
  FRPLY: { ...paris, name: 'PARIS GARE DE LYON', cityCode: 'FRPAR', latitude: 48.84444, longitude: 2.37389 },
  FRPNO: { ...paris, name: 'PARIS GARE DU NORD', cityCode: 'FRPAR', latitude: 48.88083, longitude: 2.35528 },
  GBSPX: { ...london, name: 'LONDON ST PANCRAS', cityCode: 'GBLON', latitude: 51.53, longitude: -0.12528 },
};
