/*
 * Creates the answer to a successful login: the user with masked cards, the parameters of the
 * user's site, the cabins and the session. createLoginResponse gathers them from the traveller,
 * the profile and the request context, and adjusts the site parameters in a copy.
 */
import type { LoginResponse } from '#kormex/records/LoginResponse';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import { getProtocol } from '../address';
import { getProfile } from '../data/profiles';
import type { Traveller } from '../data/travellers';
import { translate, type Wording } from '../language';
import type { RequestContext } from '../Topic';
import { maskCardNumber } from './finish/cards';

/**
 * These names are sent as they are and don't follow the traveller's language.
 */
export const airCabins = [
  { code: 'M', name: 'Economy' },
  { code: 'W', name: 'Premium Economy' },
  { code: 'C', name: 'Business' },
  { code: 'F', name: 'First' },
];

export const railCabins = [
  { code: '1', name: '1st Class' },
  { code: '2', name: '2nd Class' },
];

/**
 * The number is the position in the list of travellers, counted from 1: the third traveller has an
 * id ending in -3. The lookup is by identity, so pass the object from the list, not a copy.
 * Reordering the list changes the ids.
 */
export const getTravellerId = (traveller: Traveller, { site }: RequestContext): string =>
  `${traveller.site}-${site.travellers.indexOf(traveller) + 1}`;

const privacyName: Wording = ['Privacy', 'Confidentialité'];

/** Translates the name of the privacy statement in the menu, unless the company has chosen a name of its own. */
function translatePrivacyName(parameters: SiteParameters, language: string): SiteParameters {
  // A text that equals the English default counts as not customized. Any other text, or a missing
  // statement, is left alone.
  const { privacyStatementInfo: statement } = parameters;
  if (statement?.LANG_PRIVACY_STAT !== privacyName[0]) return parameters;
  // Copies both levels, because the parameters belong to the site and are shared by its
  // travellers.
  return { ...parameters, privacyStatementInfo: { ...statement, LANG_PRIVACY_STAT: translate(privacyName, language) } };
}

export function createLoginResponse(traveller: Traveller, context: RequestContext): LoginResponse {
  // This site is the traveller's site code, whereas context.site is the object that holds the
  // parameters under such codes.
  const { loginName, firstName, lastName, approver, language, site, defaultAirport, defaultStation } = traveller;
  // The protocol is set after the spread, so the value from the request's host replaces a stored
  // one.
  return {
    user: {
      userId: loginName,
      firstName,
      lastName,
      travelerId: getTravellerId(traveller, context),
      traveller: traveller.traveller,
      approver,
      logged: true,
      preferredLanguage: language,
      defaultAirport,
      defaultStation: defaultStation ?? null,
      communityId: site,
      creditCards: getProfile(loginName).cards.map((card) => ({
        id: card.id,
        description: card.name,
        accountNumber: maskCardNumber(card),
        addressId: card.id,
      })),
    },
    siteParameters: {
      ...translatePrivacyName(context.site.parameters[site], language),
      SITE_SSL_SUPPORT: getProtocol(context.host),
    },
    projectVersion: '1.0-412',
    airCabins,
    railCabins,
    sessionId: context.session.id,
  };
}
