export interface ProfileCard {
  /** The id of the card, such as "CC_1" or "GHOST_1". */
  id: string;
  description: string | null;
  /** The card number, masked except for the last four digits. */
  accountNumber: string;
  addressId: string;
}

/** The user who is logged in. */
export interface User {
  userId: string;
  firstName: string;
  lastName: string;
  travelerId: string;
  traveller: boolean;
  approver: boolean;
  logged: boolean;
  lastLogin?: string | null;
  preferredLanguage?: string | null;
  defaultAirport?: string | null;
  defaultStation?: string | null;
  communityId?: string | null;
  creditCards?: ProfileCard[] | null;
}
