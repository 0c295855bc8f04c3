/** An address of the traveller's profile. */
export interface ProfileAddress {
  /** "USER_1", "USER_2", "CC_1", "INV_1" and the like. */
  ADDRESS_ID: string;
  /** Only the traveller's own addresses have one. */
  TYPE?: string | null;
  NAME?: string | null;
  COMPANY_NAME?: string | null;
  FIRST_ADDRESS_LINE?: string | null;
  SECOND_ADDRESS_LINE?: string | null;
  ZIP_CODE?: string | null;
  CITY?: string | null;
  STATE?: string | null;
  COUNTRY?: string | null;
  /** Text of the address in the list of billing addresses, set on the device. */
  name?: string;
}

export interface SummaryTraveller {
  LIST_ADDRESS_INFORMATION?: ProfileAddress[] | null;
  IDENTITY_INFORMATION?: {
    MIDDLE_NAME?: string | null;
    /** "Mar 5, 1979 12:00:00 AM". */
    DATE_OF_BIRTH?: string | null;
    GENDER?: 'M' | 'F' | null;
  } | null;
}
