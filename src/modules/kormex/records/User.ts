/** The traveller who is logged in. */
export interface User {
  userId: string;
  firstName: string;
  lastName: string;
  travelerId: string;
  traveller: boolean;
  approver: boolean;
  logged: boolean;
  lastLogin?: string;
  preferredLanguage?: string;
  defaultAirport?: string;
  defaultStation?: string;
  communityId?: string;
  creditCards?: unknown[];
}
