/*
 * Logs travellers in and out by setting or clearing the traveller of the session, which is what
 * later requests rely on. Both login methods first identify the traveller by password or
 * remembered device. They differ in what happens when the traveller has another session: the first
 * refuses, the second ends it. The remembered devices live in memory and are lost on a restart.
 */
import { sites } from '../data/sites';
import { password, type Traveller, travellers } from '../data/travellers';
import { Refusal } from '../Refusal';
import { findOtherSessions, requireTraveller, type Session } from '../sessions';
import type { Actions, Call } from './Actions';

interface LoginInput {
  loginName?: string;
  password?: string;
  /** "TRUE" for a login without a password. */
  isAutologin?: string;
  /** "TRUE" to log in without a password from now on. */
  rememberMe?: string;
  deviceIdCode?: string;
}

/** Devices that may log in without a password, by traveller. */
const remembered = new Map<Traveller, Set<string>>();

/**
 * A missing device id becomes an empty string and never counts as remembered. Travellers with
 * single sign-on need a device id too, but no earlier "rememberMe".
 */
const isRemembered = (traveller: Traveller, device = ''): boolean =>
  device !== '' && (traveller.singleSignOn || remembered.get(traveller)?.has(device) === true);

function remember(traveller: Traveller, device: string): void {
  remembered.set(traveller, (remembered.get(traveller) ?? new Set()).add(device));
}

function identify({ loginName = '', deviceIdCode, ...input }: LoginInput): Traveller {
  // Only the input is put in capitals, so login names in the data must be in capitals to be found.
  const traveller = travellers.find((candidate) => candidate.loginName === loginName.toUpperCase());
  if (traveller && input.isAutologin === 'TRUE') {
    if (!isRemembered(traveller, deviceIdCode)) throw new Refusal('117230');
    return traveller;
  }
  // An unknown name and a wrong password give the same code, so the answer doesn't tell which it
  // was. An automatic login with an unknown name ends here too.
  if (!traveller || input.password !== password) throw new Refusal('117200');
  // This happens before the check for other sessions, so the device stays remembered even if
  // mobileLogin then refuses with 117201.
  if (input.rememberMe === 'TRUE' && deviceIdCode) remember(traveller, deviceIdCode);
  return traveller;
}

const cabins = [
  { code: 'M', name: 'Economy' },
  { code: 'W', name: 'Premium Economy' },
  { code: 'C', name: 'Business' },
  { code: 'F', name: 'First' },
];

/**
 * The traveller's id ends in the position in the list, counted from 1, so reordering the
 * travellers changes their ids.
 */
export function writeLogin(traveller: Traveller, sessionId: string) {
  const { loginName, firstName, lastName, approver, language, site, defaultAirport } = traveller;
  return {
    user: {
      userId: loginName,
      firstName,
      lastName,
      travelerId: `${site}-${travellers.indexOf(traveller) + 1}`,
      traveller: traveller.traveller,
      approver,
      logged: true,
      preferredLanguage: language,
      defaultAirport,
      defaultStation: null,
      communityId: site,
      creditCards: [{ accountNumber: '************4417', addressId: 'CC_1', description: 'Company card', id: 'CC_1' }],
    },
    siteParameters: sites[site],
    projectVersion: '1.0-412',
    airCabins: cabins,
    railCabins: [
      { code: '1', name: '1st Class' },
      { code: '2', name: '2nd Class' },
    ],
    sessionId,
  };
}

function logIn(traveller: Traveller, session: Session) {
  session.traveller = traveller;
  return writeLogin(traveller, session.id);
}

export const login = {
  mobileLogin(input: LoginInput, { session }: Call) {
    const traveller = identify(input);
    if (findOtherSessions(traveller, session).length > 0) throw new Refusal('117201');
    return logIn(traveller, session);
  },

  /** The login again, after the question whether to end the other session. */
  mobileSessionDuplicated(input: LoginInput, { session }: Call) {
    const traveller = identify(input);
    // Runs after identify, so a refused login leaves the other sessions as they were. They aren't
    // deleted, but only lose their traveller.
    for (const other of findOtherSessions(traveller, session)) other.traveller = null;
    return logIn(traveller, session);
  },

  mobileKeepAlive(_input: object, { session }: Call) {
    requireTraveller(session);
    return {};
  },

  // Doesn't ask for a traveller, so logging out twice gives the same empty answer.
  locout(_input: object, { session }: Call) {
    session.traveller = null;
    return {};
  },
} satisfies Actions;
