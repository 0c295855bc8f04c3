/** What a page tells a card about a trip or one of its elements; cards add fields of their own. */
export interface RetrieveCardData {
  /** "AIR", "RAIL", "CAR", "HOTEL" or "WEB_FARE": chooses the icon. */
  type?: string;
  /** From where to where, joined by ">", or any other text. */
  title: string;
  /** Draws a title without ">" in the colour of trip titles. */
  isPnrTitle?: boolean;
  iconShow?: boolean;
  /** Shows `dateToDisplay`. */
  cardDate?: boolean;
  dateToDisplay?: Date | null;
  /** Shows the two dates below. */
  checkInCheckOutDate?: boolean;
  departureDate?: Date;
  arrivalDate?: Date;
  /** Shows the times of the two dates as well. */
  time?: boolean;
}
