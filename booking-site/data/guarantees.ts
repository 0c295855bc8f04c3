import type { Wording } from '../language';
import type { ChainCode } from './hotels';

/** The labels of the fields that can be required for a card. The field names are those of the reservation systems. */
export const guaranteeFields = {
  CC_NUMBER: ['Card number', 'Numéro de carte'],
  CC_EXP: ['Expiration date', "Date d'expiration"],
  CC_DIGIT_CODE: ['Security code', 'Code de sécurité'],
  CC_NAME_ON_CARD: ['Name on card', 'Nom sur la carte'],
  CARD_HOLDER_FIRST_NAME: ['First name', 'Prénom'],
  CARD_HOLDER_LAST_NAME: ['Last name', 'Nom'],
  ADDRESS_FIRSTLINE: ['Street', 'Rue'],
  POSTAL_CODE: ['Postal code', 'Code postal'],
  CITY_NAME: ['City', 'Ville'],
  COUNTRY_NAME: ['Country', 'Pays'],
} satisfies Record<string, Wording>;

export type GuaranteeField = keyof typeof guaranteeFields;

const address: GuaranteeField[] = ['ADDRESS_FIRSTLINE', 'POSTAL_CODE', 'CITY_NAME', 'COUNTRY_NAME'];

/** The fields that the traveller must fill in for a new card, by card type. */
export const cardFields: Record<string, GuaranteeField[]> = {
  VI: ['CC_NUMBER', 'CC_EXP', 'CC_NAME_ON_CARD', 'CC_DIGIT_CODE'],
  CA: ['CC_NUMBER', 'CC_EXP', 'CC_NAME_ON_CARD', 'CC_DIGIT_CODE'],
  AX: ['CC_NUMBER', 'CC_EXP', 'CC_NAME_ON_CARD', 'CC_DIGIT_CODE', ...address],
  DC: ['CC_NUMBER', 'CC_EXP', 'CARD_HOLDER_FIRST_NAME', 'CARD_HOLDER_LAST_NAME'],
};

/**
 * The fields that a hotel chain requires for a card from the traveller's profile. Chains that aren't listed require
 * none.
 */
export const profileCardFields: Partial<Record<ChainCode, GuaranteeField[]>> = {
  BEL: ['CC_EXP', 'CC_DIGIT_CODE'],
};
