import type { DocumentType } from '#kormex/records/booking/AirDeliveryOffer';

/** A credit card that the site has stored for a traveller. */
export interface ProfileCard {
  id: 'CC_1' | 'CC_2' | 'CC_3' | 'GHOST_1';
  /** The code of the card type, such as "VI". */
  kind: string;
  name: string;
}

/** The details that the site has stored for a traveller. */
export interface Profile {
  cards: ProfileCard[];
  email: string;
  mobile: string;
  /** The passport numbers. */
  passports: string[];
  /** The numbers of other identity documents, by type. */
  documents: Partial<Record<DocumentType, string>>;
  /** The type of document that identifies the traveller by default. */
  document: DocumentType;
  /** The membership numbers of frequent-flyer programmes, by airline. */
  frequentFlyerNumbers: Record<string, string>;
  /** The number of the French railway's frequent-traveller card. */
  railCard?: string;
  home?: { street: string; postalCode: string; city: string; country: string };
  /** Set if the site doesn't send the traveller's date of birth and gender. */
  isPersonalDataHidden?: true;
}

const companyCard: ProfileCard = { id: 'CC_1', kind: 'VI', name: 'Company card' };

const defaultProfile: Profile = {
  cards: [companyCard],
  email: '',
  mobile: '',
  passports: [],
  documents: {},
  document: 'CC',
  frequentFlyerNumbers: {},
};

/** The profiles by login name. Missing details are taken from `defaultProfile`. */
const profiles: Record<string, Partial<Profile>> = {
  AWHITFIELD: {
    cards: [companyCard, { id: 'CC_2', kind: 'CA', name: 'Private MasterCard' }],
    email: 'anna.whitfield@nordhaven.example',
    mobile: '0044205550141',
    passports: ['507216384'],
    railCard: '29090109471836251',
    home: { street: '7 Mulberry Row', postalCode: 'SE10 8QX', city: 'London', country: 'United Kingdom' },
  },
  DOKAFOR: {
    cards: [{ id: 'GHOST_1', kind: 'AX', name: 'Orinda travel account' }],
    email: 'daniel.okafor@orinda.example',
    mobile: '0012125550118',
    isPersonalDataHidden: true,
  },
  EBRANDT: {
    cards: [companyCard, { id: 'CC_2', kind: 'AX', name: 'Private American Express' }],
    email: 'elena.brandt@kestrel.example',
    mobile: '0031205550162',
    passports: ['NXR4L8K21', 'C7F20PK93'],
    documents: { NI: 'IMT72K904', AB: '30087114' },
    document: 'PP',
    frequentFlyerNumbers: { KL: '2093551807', LH: '992003384115' },
  },
  KLENZ: {
    cards: [
      { ...companyCard, name: 'Firmenkarte' },
      { id: 'CC_2', kind: 'VI', name: 'Private Visa-Karte' },
    ],
    email: 'katharina.lenz@nordhaven.example',
    mobile: '0049695550128',
    passports: ['C4VK7R2N1'],
    home: { street: 'Wiesenstraße 31', postalCode: '60385', city: 'Frankfurt', country: 'Germany' },
  },
  NHADDAD: { email: 'noor.haddad@kestrel.example', mobile: '0031205550175' },
};

export const getProfile = (loginName: string): Profile => ({ ...defaultProfile, ...profiles[loginName] });
