import type { SiteCode } from './sites';

export interface Traveller {
  loginName: string;
  /** The code with which the traveller activates a device. */
  activationCode: string;
  firstName: string;
  lastName: string;
  /** Whether trips can be booked for this person. */
  traveller: boolean;
  /** Whether this person decides on the trips of others. */
  approver: boolean;
  /** Whether this person can log in without a password right after activating a device. */
  singleSignOn: boolean;
  language: string;
  site: SiteCode;
  defaultAirport: string;
  born: string;
  gender: 'F' | 'M';
  /** The numbers of the traveller's subscriber cards and travel passes, by airline. */
  cards?: Record<string, string>;
  defaultStation?: string;
}

/** The password of all sample travellers, who are fictitious. */
export const password = 'sample-trips';

export const travellers: Traveller[] = [
  {
    loginName: 'AWHITFIELD',
    activationCode: 'HK4TW82QPM',
    firstName: 'Anna',
    lastName: 'Whitfield',
    traveller: true,
    approver: false,
    singleSignOn: true,
    language: 'GB',
    site: 'NORDMAIN',
    defaultAirport: 'LHR',
    born: '1987-03-05',
    gender: 'F',
    cards: { AF: '2048170936', SK: '671305548' },
    defaultStation: 'London St Pancras',
  },
  {
    loginName: 'JMOREAU',
    activationCode: 'R7CVX3LN5D',
    firstName: 'Julien',
    lastName: 'Moreau',
    traveller: true,
    approver: false,
    singleSignOn: false,
    language: 'FR',
    site: 'NORDTRIP',
    defaultAirport: 'CDG',
    born: '1979-11-22',
    gender: 'M',
  },
  {
    loginName: 'MFELD',
    activationCode: 'Q2MB6ZYH9K',
    firstName: 'Marcus',
    lastName: 'Feld',
    traveller: false,
    approver: true,
    singleSignOn: true,
    language: 'GB',
    site: 'NORDMAIN',
    defaultAirport: 'LHR',
    born: '1971-06-14',
    gender: 'M',
  },
  {
    loginName: 'SLINDGREN',
    activationCode: 'D5XJ3FWT7R',
    firstName: 'Sofia',
    lastName: 'Lindgren',
    traveller: true,
    approver: false,
    singleSignOn: true,
    language: 'GB',
    site: 'NORDTRIP',
    defaultAirport: 'CPH',
    born: '1990-09-30',
    gender: 'F',
  },
  {
    loginName: 'DOKAFOR',
    activationCode: 'V9PN4GKC2S',
    firstName: 'Daniel',
    lastName: 'Okafor',
    traveller: true,
    approver: false,
    singleSignOn: true,
    language: 'US',
    site: 'ORINPACK',
    defaultAirport: 'JFK',
    born: '1984-01-18',
    gender: 'M',
  },
  {
    loginName: 'EBRANDT',
    activationCode: 'T6WKX9RD2B',
    firstName: 'Elena',
    lastName: 'Brandt',
    traveller: true,
    approver: false,
    singleSignOn: true,
    language: 'GB',
    site: 'KESTMAIN',
    defaultAirport: 'AMS',
    born: '1982-07-09',
    gender: 'F',
    cards: { AF: '1093355172' },
  },
  {
    loginName: 'TRIEDEL',
    activationCode: 'N3GHB7YQ8M',
    firstName: 'Tomas',
    lastName: 'Riedel',
    traveller: false,
    approver: true,
    singleSignOn: true,
    language: 'GB',
    site: 'KESTMAIN',
    defaultAirport: 'AMS',
    born: '1968-12-02',
    gender: 'M',
  },
  {
    loginName: 'NHADDAD',
    activationCode: 'W8LCF4TJ6X',
    firstName: 'Noor',
    lastName: 'Haddad',
    traveller: true,
    approver: true,
    singleSignOn: true,
    language: 'GB',
    site: 'KESTMAIN',
    defaultAirport: 'AMS',
    born: '1985-04-26',
    gender: 'F',
  },
  {
    loginName: 'KLENZ',
    activationCode: 'F9NWQ5TKC3',
    firstName: 'Katharina',
    lastName: 'Lenz',
    traveller: true,
    approver: false,
    singleSignOn: true,
    language: 'DE',
    site: 'NORDMAIN',
    defaultAirport: 'FRA',
    born: '1985-08-17',
    gender: 'F',
    cards: { LH: '992004817362' },
    defaultStation: 'Frankfurt Hbf',
  },
];

/** The activation code of a traveller who has trips and can log in without a password. */
export const { activationCode } = travellers[0];

export const findTraveller = (loginName: string, candidates = travellers): Traveller =>
  candidates.find((traveller) => traveller.loginName === loginName) as Traveller;
