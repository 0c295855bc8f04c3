import type { LocalTime } from '#kormex/js/dates/LocalTime';

/** The data that a page passes to the card of a trip or a trip element. Some cards have additional fields. */
export interface RetrieveCardData {
  /**
   * The type of the trip element, such as "AIR" or "HOTEL", which determines the icon. Some cards have types of their
   * own.
   */
  type?: string;
  /** The departure and destination joined by ">", such as "London > Nice", or any other text. */
  title: string;
  /** Whether to show the title in the colour of trip titles. Ignored if the title contains ">". */
  isPnrTitle?: boolean;
  iconShow?: boolean;
  /** Whether to show `dateToDisplay`. */
  cardDate?: boolean;
  dateToDisplay?: Date | null;
  /** Whether to show `departureDate` and `arrivalDate`. */
  checkInCheckOutDate?: boolean;
  departureDate?: LocalTime;
  arrivalDate?: LocalTime;
  /** Whether to show the time of day with `departureDate` and `arrivalDate`. */
  time?: boolean;
}
