/**
 * A city in the hotel search. All records in this file are exchanged between the hotel shopper and the booking site.
 */
export interface City {
  /** The code of an airport or a station in the city. */
  code: string;
  /** The name of the city with its country, such as "Paris, France". */
  name: string;
}

/** The initial values of the hotel search form. They match the trip that is being planned, if there is one. */
export interface Start {
  city: City | null;
  /** The dates of the stay, such as "2027-03-09". Missing if neither the trip plan nor the application provides any. */
  checkIn?: string;
  checkOut?: string;
}

export interface RoomOffer {
  name: string;
  /** The price per night, such as "152.30 GBP". */
  night: string;
  total: string;
  isInPolicy: boolean;
  conditions: string;
  /** The name of the company that sells the room, or null if the hotel sells it itself. */
  seller: string | null;
}

/**
 * A hotel found by the search. To select a room, the application sends the indexes of the hotel and of the room in
 * their lists.
 */
export interface HotelOffer {
  name: string;
  stars: number;
  address: string;
  /** The path of the hotel's picture, relative to the shopper's folder. */
  picture: string;
  facilities: string[];
  /** The lowest price per night, such as "152 GBP". */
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
