import type { DocumentType } from '#kormex/records/booking/AirDeliveryOffer';

/** A credit card that the site knows. */
export interface KnownCard {
  id: 'CC_1' | 'CC_2' | 'CC_3' | 'GHOST_1';
  /** Its type. */
  kind: string;
  name: string;
}

/** What a traveller has told the site for all trips. */
export interface Profile {
  cards: KnownCard[];
  email: string;
  mobile: string;
  /** Their numbers. */
  passports: string[];
  /** Numbers of other documents. */
  documents: Partial<Record<DocumentType, string>>;
  /** What identifies the traveller unless something else is chosen. */
  document: DocumentType;
  /** Membership numbers by airline. */
  programmes: Record<string, string>;
  /** Frequent-traveller card of the French railway. */
  railCard?: string;
  home?: { street: string; postalCode: string; city: string; country: string };
  /** Keeps birthday and gender to himself. */
  isDiscreet?: true;
}

const companyCard: KnownCard = { id: 'CC_1', kind: 'VI', name: 'Company card' };

const newcomer: Profile = {
  cards: [companyCard],
  email: '',
  mobile: '',
  passports: [],
  documents: {},
  document: 'CC',
  programmes: {},
};

/** By login name. */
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
    isDiscreet: true,
  },
  EBRANDT: {
    cards: [companyCard, { id: 'CC_2', kind: 'AX', name: 'Private American Express' }],
    email: 'elena.brandt@kestrel.example',
    mobile: '0031205550162',
    passports: ['NXR4L8K21', 'C7F20PK93'],
    documents: { NI: 'IMT72K904', AB: '30087114' },
    document: 'PP',
    programmes: { KL: '2093551807', LH: '992003384115' },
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

export const findProfile = (loginName: string): Profile => ({ ...newcomer, ...profiles[loginName] });
