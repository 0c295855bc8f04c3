import type { ApproverIdentity, TravelApprover } from './TravelApprover';
import type { BagProviders } from './WebfareOffer';

/** The traveller's data for the security authority (TSA). Missing values are empty strings. */
export interface TsaData {
  middleName: string;
  dateInfo: {
    day: string;
    /** The month, from "0" for January to "11". */
    month: string;
    year: string;
    monthNames: string[];
  };
  gender: 'M' | 'F' | '';
}

/** A custom field as it is sent. `name` contains the id of the field, and `code` is its value. */
export interface FilledField<Prefix extends string> {
  name: `${Prefix}_VALUE_${number}_1`;
  code: string;
}

export interface LuggageChoice {
  /** The index of the bound (outbound or return), counting only bounds with web fares. */
  boundIndex: number;
  luggageCode: string;
  airlinesStatus: boolean;
}

export interface FrequentFlyerNumber {
  airLineCode: string;
  value: string | null;
  /** The code of the programme without its prefix "FF_". */
  code?: string;
}

/**
 * The traveller's input, except for payment and delivery. A missing entry in a list is sent as null, so that the other
 * entries keep their positions.
 */
export interface TravellerInput {
  approver?: TravelApprover | ApproverIdentity;
  tripName?: string | null;
  tripReasonDescription?: string | null;
  tsaData?: TsaData;

  /**
   * The values last entered in the custom fields, by field id. The ids of provider fields have the prefix "PROVIDER_".
   */
  arrayToSave: Record<string, string | undefined>;
  CustomFields?: FilledField<'CUSTOM_FIELD'>[];
  ProviderCustomFields?: FilledField<'PROVIDER_CUSTOM_FIELD'>[];

  frequentFlyerData: FrequentFlyerNumber[];
  /** The airline codes that the booking site has sent. If it has sent none, those of the trip's regular flights. */
  airLineCodeList?: string[];
  /**
   * The frequent-flyer programme selected for each airline, or an empty string. For example, "AF|2|KL" credits flights
   * of KL to the programme of AF, the second one in the list `frequentFlyer`.
   */
  frequentFlyerAssociationList?: (string | null)[];
  /** The entries that the booking site has sent, followed by those in `frequentFlyerAssociationList`. */
  sFrequentFlyerAssociationList?: (string | null)[] | null;

  /** The selected number as a string, or the number 0 if the traveller hasn't selected one. */
  numberOfBags?: string | 0;
  lccProviderList?: BagProviders | null;
  /**
   * The offers for speedy boarding. `name` is the `inputname` of the offer, and `code` is 1 if the traveller has
   * selected it.
   */
  prioBoarding?: { name: string; code: 0 | 1 }[];
  /** The selected bag for each bound. */
  webfareLuggage?: (LuggageChoice | null)[];
}
