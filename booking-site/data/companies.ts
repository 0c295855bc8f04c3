import type { Wording } from '../language';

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

export const railCompanies: Record<string, string> = {
  BE: 'SNCB',
  DB: 'Deutsche Bahn',
  ES: 'Eurostar',
  GR: 'LNER',
  OB: 'ÖBB',
  RE: 'Renfe',
  SB: 'SBB',
  SN: 'SNCF',
  TI: 'Trenitalia',
  VR: 'VIA Rail',
  VT: 'Avanti West Coast',
  ZA: 'Amtrak',
};

export const carCompanies: Record<string, string> = {
  EP: 'Europcar',
  ZE: 'Hertz',
};

interface Office {
  street: string;
  postalCode: string;
  latitude: number;
  longitude: number;
}

/** Where cars are rented, by the airport or station. */
export const carOffices: Record<string, Office> = {
  FRLPD: { street: '40 Rue de la Villette', postalCode: '69003', latitude: 45.76103, longitude: 4.86139 },
  JFK: { street: '312 Federal Circle', postalCode: '11430', latitude: 40.66043, longitude: -73.80343 },
  NCE: { street: 'Rue Costes et Bellonte', postalCode: '06206', latitude: 43.66022, longitude: 7.20544 },
};

interface Provider {
  name: string;
  colour: string;
  information: Wording[];
  links: { address: string; text: Wording }[];
}

/** Whose services the agency adds to a trip by hand. */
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

/** By the codes of the hotels' descriptions. */
export const facilities = {
  AIR: ['Air conditioning', 'Climatisation'],
  BAR: ['Bar', 'Bar'],
  BUS: ['Business centre', "Centre d'affaires"],
  GYM: ['Gym', 'Salle de sport'],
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

interface Hotel {
  name: string;
  street: string;
  postalCode: string;
  /** Airport whose city it lies in. */
  near: string;
  latitude: number;
  longitude: number;
  phone: string;
  fax?: string;
  room: string;
  /** Price of a night in the currency of the country. */
  rate: number;
  has: (keyof typeof facilities)[];
}

export const hotels: Record<string, Hotel> = {
  AMSKAN: {
    name: 'Hotel De Zilveren Kan',
    street: 'Keizersgracht 214',
    postalCode: '1016 DX',
    near: 'AMS',
    latitude: 52.37314,
    longitude: 4.88585,
    phone: '+31 20 555 0148',
    room: 'Double room, canal view',
    rate: 168,
    has: ['BAR', 'PCH', 'PET'],
  },
  CPHHAV: {
    name: 'Hotel Havnegade',
    street: 'Havnegade 37',
    postalCode: '1058',
    near: 'CPH',
    latitude: 55.67817,
    longitude: 12.59152,
    phone: '+45 55 50 12 40',
    room: 'Standard double, free cancellation',
    rate: 1290,
    has: ['BAR', 'GYM', 'LAU', 'PCH', 'RES'],
  },
  HELKAT: {
    name: 'Hotel Katajanokka Quay',
    street: 'Merikasarminkatu 8',
    postalCode: '00160',
    near: 'HEL',
    latitude: 60.16653,
    longitude: 24.96911,
    phone: '+358 9 555 0110',
    room: 'Superior queen room',
    rate: 154,
    has: ['BAR', 'BUS', 'MEE', 'PCH', 'RES', 'SPA'],
  },
  NCEVIE: {
    name: 'Hôtel du Vieux Port',
    street: '14 quai Lunel',
    postalCode: '06300',
    near: 'NCE',
    latitude: 43.69539,
    longitude: 7.28356,
    phone: '+33 4 55 50 18 20',
    fax: '+33 4 55 50 18 29',
    room: 'Chambre double, vue mer',
    rate: 142,
    has: ['AIR', 'BAR', 'GYM', 'LAU', 'PAR', 'PCH', 'RES', 'ROO', 'SAF', 'SWI'],
  },
  NYCBRY: {
    name: 'The Bryant Row',
    street: '61 West 39th Street',
    postalCode: 'NY 10018',
    near: 'JFK',
    latitude: 40.75265,
    longitude: -73.98522,
    phone: '+1 212 555 0176',
    fax: '+1 212 555 0177',
    room: 'King room, city view',
    rate: 289,
    has: ['AIR', 'BAR', 'BUS', 'GYM', 'LAU', 'MEE', 'PCH', 'RES', 'ROO', 'SAF'],
  },
  PARCAN: {
    name: 'Hôtel du Canal',
    street: '22 quai de Valmy',
    postalCode: '75010',
    near: 'CDG',
    latitude: 48.87024,
    longitude: 2.36571,
    phone: '+33 1 55 50 14 60',
    room: 'Superior double room',
    rate: 176,
    has: ['AIR', 'PCH', 'RES', 'SAF'],
  },
};
