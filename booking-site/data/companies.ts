export const airlines: Record<string, string> = {
  AF: 'Air France',
  BA: 'British Airways',
  KL: 'KLM',
  SQ: 'Singapore Airlines',
  U2: 'easyJet',
};

export const aircraft: Record<string, string> = {
  '320': 'Airbus A320',
  '32N': 'Airbus A320neo',
  '32Q': 'Airbus A321neo',
  '359': 'Airbus A350-900',
  '73H': 'Boeing 737-800',
  '77W': 'Boeing 777-300ER',
};

export const railCompanies: Record<string, string> = {
  ES: 'Eurostar',
  SN: 'SNCF',
};

export const carCompanies: Record<string, string> = {
  EP: 'Europcar',
  ZE: 'Hertz',
};

interface Hotel {
  name: string;
  street: string;
  postalCode: string;
  /** Airport whose city it lies in. */
  near: string;
  latitude: number;
  longitude: number;
  phone: string;
  room: string;
  /** Price of a night in the currency of the country. */
  rate: number;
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
  },
  NCEVIE: {
    name: 'Hôtel du Vieux Port',
    street: '14 quai Lunel',
    postalCode: '06300',
    near: 'NCE',
    latitude: 43.69539,
    longitude: 7.28356,
    phone: '+33 4 55 50 18 20',
    room: 'Chambre double, vue mer',
    rate: 142,
  },
  NYCBRY: {
    name: 'The Bryant Row',
    street: '61 West 39th Street',
    postalCode: 'NY 10018',
    near: 'JFK',
    latitude: 40.75265,
    longitude: -73.98522,
    phone: '+1 212 555 0176',
    room: 'King room, city view',
    rate: 289,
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
  },
};
