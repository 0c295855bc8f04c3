import type { AccountData } from './AccountData';
import type { BookingData } from './BookingData';
import type { FareData } from './FareData';
import type { SearchData } from './SearchData';
import type { TripData } from './TripData';

interface Entries extends SearchData, FareData, TripData, BookingData, AccountData {}

/** What the main module controller knows of the traveller's session; null counts as missing. */
export type SessionData = { [Name in keyof Entries]?: Entries[Name] | null };
