/** A credit card that the site knows. */
export interface KnownCard {
  id: 'CC_1' | 'CC_2' | 'CC_3' | 'GHOST_1';
  kind: string;
  name: string;
}

/** What a traveller has told the site for all trips. */
export interface Profile {
  cards: KnownCard[];
  email: string;
  mobile: string;
}

const companyCard: KnownCard = { id: 'CC_1', kind: 'VI', name: 'Company card' };

/** By login name. */
const profiles: Record<string, Profile | undefined> = {
  AWHITFIELD: { cards: [companyCard], email: 'anna.whitfield@nordhaven.example', mobile: '0044205550141' },
  EBRANDT: {
    cards: [companyCard, { id: 'CC_2', kind: 'CA', name: 'Private MasterCard' }],
    email: 'elena.brandt@kestrel.example',
    mobile: '0031205550162',
  },
};

export const findProfile = (loginName: string): Profile =>
  profiles[loginName] ?? { cards: [companyCard], email: '', mobile: '' };
