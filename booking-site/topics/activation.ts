/*
 * Defines two actions that start from an activation code. Both find the traveller through the same
 * lookup, which checks the requested site before the code. The first only returns the host, while
 * the second also stores the device with the traveller's site and login names.
 */
import * as v from 'valibot';
import { activationSites } from '../data/sites';
import type { Traveller } from '../data/travellers';
import { deviceIdCode, filledText } from '../fields';
import { assertValid } from '../InvalidRequest';
import { Refusal } from '../Refusal';
import { definePublicAction, type RequestContext, type Topic } from '../Topic';

const directActivation = v.strictObject({ activationCode: filledText, deviceIdCode });
const afterActivate = v.strictObject({
  ...directActivation.entries,
  activationStatus: v.literal('NONACTIV'),
  site: v.literal(activationSites.root),
  language: v.literal('GB'),
});

function getTravellerByActivationCode(code: string, { site, siteCode }: RequestContext): Traveller {
  const allowedSites: string[] = Object.values(activationSites);
  assertValid(allowedSites.includes(siteCode), `SITE must be ${allowedSites.join(' or ')}`);
  // Only the entered code is converted, so "ab12" finds "AB12", but a stored code with lower-case
  // letters would never match.
  const traveller = site.travellers.find(({ activationCode }) => activationCode === code.toUpperCase());
  if (!traveller) throw new Refusal(302);
  return traveller;
}

/** Returns the host of the traveller's booking site. The sample has only one booking site. */
const activate = definePublicAction('activate', {
  input: v.strictObject({ activationCode: filledText }),
  run({ activationCode }, context) {
    // Called only for its checks: a wrong site or an unknown code throws before the host is
    // returned.
    getTravellerByActivationCode(activationCode, context);
    return { farmUrl: context.host };
  },
});

/**
 * The number of keys selects the schema, because strict objects reject additional keys. Two keys
 * lead to the short form, three or more to the long one, which then requires all five. A missing
 * input counts as no keys and fails in the short form.
 */
const newActivation = definePublicAction('newActivation', {
  input: v.lazy((input) => (Object.keys(input ?? {}).length > 2 ? afterActivate : directActivation)),
  run(input, context) {
    const { activationCode, loginName, singleSignOn, language, site } = getTravellerByActivationCode(
      input.activationCode,
      context,
    );
    // Replaces an existing entry for the same device, including its login names. Without single
    // sign-on, the set starts empty.
    context.site.devices.set(input.deviceIdCode, { site, loginNames: new Set(singleSignOn ? [loginName] : []) });
    return {
      activationCode,
      farmUrl: context.host,
      siteCode: site,
      ssoStatus: singleSignOn ? 'Y' : 'N',
      loginName,
      language,
      selectedCommunity: site,
    };
  },
});

export const activation: Topic = {
  actions: [activate, newActivation],
  demo: {
    activation: (client) => client.request('activate', { activationCode: client.traveller.activationCode }),
    newActivation: (client) => client.activate(),
  },
};
