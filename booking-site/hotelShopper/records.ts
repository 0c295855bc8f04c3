/** What the hotel shopper's page and its site tell each other. */
export interface City {
  /** An airport of the city, or its station. */
  code: string;
  /** "Paris, France". */
  name: string;
}

/** What a search begins with: what fits the trip that is being planned. */
export interface Start {
  city: City | null;
  /** Days: "2027-03-09". Left out where nothing is planned yet. */
  checkIn?: string;
  checkOut?: string;
}

export interface RoomOffer {
  name: string;
  /** "152.30 GBP". */
  night: string;
  total: string;
  isInPolicy: boolean;
  conditions: string;
  /** Who sells it in place of the hotel. */
  seller: string | null;
}

/** Hotels and their rooms are known by their places in the lists. */
export interface HotelOffer {
  name: string;
  stars: number;
  address: string;
  /** Address of a picture, within the shopper's folder. */
  picture: string;
  facilities: string[];
  /** The lowest price of a night: "152 GBP". */
  from: string;
  rooms: RoomOffer[];
}

export interface HotelList {
  city: string;
  hotels: HotelOffer[];
}

export interface Terms {
  title: string;
  lines: string[];
}
