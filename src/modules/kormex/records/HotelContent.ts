export interface HotelFacility {
  /** A code of three letters, such as "PAR" or "SWI". */
  CODE: string;
  NAME: string;
  AVAILABLE: 'true' | 'false';
}

/** The description of a hotel. The booking site sends more fields, which the application doesn't use. */
export interface HotelContent {
  LIST_FACILITY?: HotelFacility[] | null;
}
