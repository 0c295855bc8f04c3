export interface ProfileAddress {
  /** An id such as "USER_1", "USER_2", "CC_1" or "INV_1". */
  ADDRESS_ID: string;
  /** Only the traveller's own addresses have a type. */
  TYPE?: string | null;
  NAME?: string | null;
  COMPANY_NAME?: string | null;
  FIRST_ADDRESS_LINE?: string | null;
  SECOND_ADDRESS_LINE?: string | null;
  ZIP_CODE?: string | null;
  CITY?: string | null;
  STATE?: string | null;
  COUNTRY?: string | null;
  /**
   * The text that represents the address in the list of billing addresses. The addresses "USER_1" and "USER_2" have
   * fixed texts instead.
   */
  name?: string;
}

export interface SummaryTraveller {
  LIST_ADDRESS_INFORMATION?: ProfileAddress[] | null;
  IDENTITY_INFORMATION?: {
    MIDDLE_NAME?: string | null;
    /** The date of birth in the format "Mar 5, 1979 12:00:00 AM". */
    DATE_OF_BIRTH?: string | null;
    GENDER?: 'M' | 'F' | null;
  } | null;
}
