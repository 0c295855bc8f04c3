/*
 * Maps the short codes used in trip data to names for airlines, aircraft, railways and car rental
 * companies, and holds the details of rental offices and service providers. The tables are
 * separate, so the caller must know which kind of code it has. They are typed with plain string
 * keys, so the compiler accepts an unknown code, although the lookup then gives undefined.
 */
import type { Wording } from '../language';

/**
 * Codes that start with a digit need quotes, as '9E' does.
 */
export const airlines: Record<string, string> = {
  '9E': 'Endeavor Air',
  A3: 'Aegean Airlines',
  A5: 'HOP!',
  AA: 'American Airlines',
  AC: 'Air Canada',
  AF: 'Air France',
  AM: 'Aeromexico',
  AS: 'Alaska Airlines',
  AY: 'Finnair',
  AZ: 'ITA Airways',
  BA: 'British Airways',
  CL: 'Lufthansa CityLine',
  DL: 'Delta Air Lines',
  DY: 'Norwegian',
  EI: 'Aer Lingus',
  FR: 'Ryanair',
  IB: 'Iberia',
  KL: 'KLM',
  LH: 'Lufthansa',
  LO: 'LOT Polish Airlines',
  LX: 'Swiss',
  MQ: 'Envoy Air',
  NZ: 'Air New Zealand',
  OS: 'Austrian Airlines',
  QK: 'Jazz',
  SK: 'SAS',
  SQ: 'Singapore Airlines',
  TB: 'TUI fly',
  TK: 'Turkish Airlines',
  TP: 'TAP Air Portugal',
  U2: 'easyJet',
  UA: 'United Airlines',
  VY: 'Vueling',
  WA: 'KLM Cityhopper',
  WN: 'Southwest Airlines',
};

/**
 * Keys made only of digits are enumerated first, in ascending order: '333' comes before '32N' in a
 * loop, despite the order here.
 */
export const aircraft: Record<string, string> = {
  '223': 'Airbus A220-300',
  '320': 'Airbus A320',
  '32N': 'Airbus A320neo',
  '32Q': 'Airbus A321neo',
  '333': 'Airbus A330-300',
  '339': 'Airbus A330-900neo',
  '359': 'Airbus A350-900',
  '73H': 'Boeing 737-800',
  '7M8': 'Boeing 737 MAX 8',
  '77W': 'Boeing 777-300ER',
  '789': 'Boeing 787-9',
  CR9: 'Bombardier CRJ900',
  E75: 'Embraer 175',
  E90: 'Embraer 190',
};

/**
 * The key is the part of a train's name before the space, such as "ES" in "ES 9014".
 */
export const railCompanies: Record<string, string> = {
  BE: 'SNCB',
  DB: 'Deutsche Bahn',
  ES: 'Eurostar',
  GR: 'LNER',
  OB: 'ÖBB',
  RE: 'Renfe',
  SB: 'SBB',
  SJ: 'SJ',
  SN: 'SNCF',
  TI: 'Trenitalia',
  VR: 'VIA Rail',
  VT: 'Avanti West Coast',
  ZA: 'Amtrak',
};

export const carCompanies: Record<string, string> = {
  EP: 'Europcar',
  ET: 'Enterprise',
  ZE: 'Hertz',
  ZI: 'Avis',
};

export interface Office {
  street: string;
  /**
   * A string, because a leading zero counts, as in "06206".
   */
  postalCode: string;
  latitude: number;
  /**
   * In decimal degrees, negative west of Greenwich, as for JFK with -73.80343.
   */
  longitude: number;
}

/** The car rental offices that the sample trips use, by the code of the airport or station. */
export const carOffices: Record<string, Office> = {
  FRLPD: { street: '40 Rue de la Villette', postalCode: '69003', latitude: 45.76103, longitude: 4.86139 },
  JFK: { street: '312 Federal Circle', postalCode: '11430', latitude: 40.66043, longitude: -73.80343 },
  NCE: { street: 'Rue Costes et Bellonte', postalCode: '06206', latitude: 43.66022, longitude: 7.20544 },
};

interface Provider {
  name: string;
  colour: string;
  /**
   * Each entry is an English and French pair that can contain HTML. In a `<pre>` element, "\n"
   * starts a new line.
   */
  information: Wording[];
  links: { address: string; text: Wording }[];
}

/** The providers of services that the travel agency adds to a trip by hand. */
export const providers: Record<string, Provider> = {
  LANTERN: {
    name: 'Lantern Chauffeurs',
    colour: '#26475b',
    information: [
      ['Your driver waits at the exit with your name.', 'Votre chauffeur vous attend à la sortie avec votre nom.'],
      [
        '<pre>Dispatch, day and night:\n+44 20 5550 0152</pre>',
        '<pre>Régulation, jour et nuit :\n+44 20 5550 0152</pre>',
      ],
    ],
    links: [
      { address: 'https://www.lantern.example/rides', text: ['Change the pick-up', 'Modifier la prise en charge'] },
      { address: 'https://www.lantern.example/terms', text: ['Conditions', 'Conditions'] },
    ],
  },
};
