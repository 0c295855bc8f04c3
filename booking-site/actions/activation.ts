/*
 * Looks a traveller up by activation code and describes the site and account that go with it. Both
 * answers share one lookup, need no login, and return as address the host under which the request
 * came in.
 */
import { type Traveller, travellers } from '../data/travellers';
import { Refusal } from '../Refusal';
import type { Actions, Call } from './Actions';

interface ActivationInput {
  activationCode: string;
}

/**
 * Codes must match exactly, including case. An unknown one throws, so callers always get a
 * traveller.
 */
function findByCode({ activationCode }: ActivationInput): Traveller {
  const traveller = travellers.find((candidate) => candidate.activationCode === activationCode);
  if (!traveller) throw new Refusal('302');
  return traveller;
}

export const activation = {
  /** Says which booking site is the traveller's; here there is one. */
  activate(input: ActivationInput, { host }: Call) {
    // Called only for its refusal of an unknown code; the traveller found isn't used.
    findByCode(input);
    return { farmUrl: host };
  },

  newActivation(input: ActivationInput, { host }: Call) {
    const { activationCode, loginName, singleSignOn, language, site } = findByCode(input);
    return {
      activationCode,
      farmUrl: host,
      siteCode: site,
      ssoStatus: singleSignOn ? 'Y' : 'N',
      loginName,
      language,
      selectedCommunity: site,
    };
  },
} satisfies Actions;
