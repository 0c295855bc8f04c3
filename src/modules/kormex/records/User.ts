export interface ProfileCard {
  /** "CC_1", "GHOST_1". */
  id: string;
  description: string | null;
  /** Masked but for the last four digits. */
  accountNumber: string;
  addressId: string;
}

/** The traveller who is logged in. */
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
