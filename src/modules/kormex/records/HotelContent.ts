export interface HotelFacility {
  /** Three letters: "PAR", "SWI". */
  CODE: string;
  NAME: string;
  AVAILABLE: 'true' | 'false';
}

/** The description of a hotel; it holds more than is read. */
export interface HotelContent {
  LIST_FACILITY?: HotelFacility[] | null;
}
