import type { AccountData } from './account/AccountData';
import type { BookingData } from './booking/BookingData';
import type { SearchData } from './search/SearchData';
import type { FareData } from './summary/FareData';
import type { TripData } from './trips/TripData';

interface Entries extends SearchData, FareData, TripData, BookingData, AccountData {}

/** What the main module controller knows of the traveller's session; null counts as missing. */
export type SessionData = { [Name in keyof Entries]?: Entries[Name] | null };
