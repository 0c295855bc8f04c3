import type { ApproverIdentity, TravelApprover } from './TravelApprover';
import type { BagProviders } from './WebfareOffer';

/** The security data; what is not given is empty. */
export interface TsaData {
  middleName: string;
  dateInfo: {
    day: string;
    /** "0" to "11". */
    month: string;
    year: string;
    monthNames: string[];
  };
  gender: 'M' | 'F' | '';
}

/** `code` is the value of the field whose id stands in `name`. */
export interface FilledField<Prefix extends string> {
  name: `${Prefix}_VALUE_${number}_1`;
  code: string;
}

export interface LuggageChoice {
  /** Position among the web-fare bounds, from 0. */
  boundIndex: number;
  luggageCode: string;
  airlinesStatus: boolean;
}

export interface FrequentFlyerNumber {
  airLineCode: string;
  value: string | null;
  /** The programme's code without "FF_". */
  code?: string;
}

/** What the traveller gives beside payment and delivery. In lists by position, a gap travels as null. */
export interface TravellerInput {
  approver?: TravelApprover | ApproverIdentity;
  tripName?: string | null;
  tripReasonDescription?: string | null;
  tsaData?: TsaData;

  /** What was last entered in the custom fields, by their ids. */
  arrayToSave: Record<string, string | undefined>;
  CustomFields?: FilledField<'CUSTOM_FIELD'>[];
  ProviderCustomFields?: FilledField<'PROVIDER_CUSTOM_FIELD'>[];

  frequentFlyerData: FrequentFlyerNumber[];
  /** The airlines of the flights that are no web fares, each once. */
  airLineCodeList?: string[];
  /** For each airline: "AF|2|KL" credits KL's flights to AF's programme, the second; empty for none. */
  frequentFlyerAssociationList?: (string | null)[];
  /** The site's associations, then those above. */
  sFrequentFlyerAssociationList?: (string | null)[] | null;

  /** The number 0 when there was no choice. */
  numberOfBags?: string | 0;
  lccProviderList?: BagProviders | null;
  /** `name` is the `inputname` of the offer, `code` 1 when it is taken. */
  prioBoarding?: { name: string; code: 0 | 1 }[];
  /** The bags on each bound. */
  webfareLuggage?: (LuggageChoice | null)[];
}
