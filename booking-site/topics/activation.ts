import * as v from 'valibot';
import { activationSites } from '../data/sites';
import type { Traveller } from '../data/travellers';
import { deviceIdCode, filledText } from '../fields';
import { assertValid } from '../InvalidRequest';
import { Refusal } from '../Refusal';
import { defineOpenAction, type RequestContext, type Topic } from '../Topic';

const directActivation = v.strictObject({ activationCode: filledText, deviceIdCode });
const afterActivate = v.strictObject({
  ...directActivation.entries,
  activationStatus: v.literal('NONACTIV'),
  site: v.literal(activationSites.root),
  language: v.literal('GB'),
});

function getTravellerByCode(code: string, { site, siteCode }: RequestContext): Traveller {
  const allowed: string[] = Object.values(activationSites);
  assertValid(allowed.includes(siteCode), `SITE must be ${allowed.join(' or ')}`);
  const traveller = site.travellers.find(({ activationCode }) => activationCode === code.toUpperCase());
  if (!traveller) throw new Refusal(302);
  return traveller;
}

/** Returns the host of the traveller's booking site. The sample has only one booking site. */
const activate = defineOpenAction('activate', {
  input: v.strictObject({ activationCode: filledText }),
  run({ activationCode }, call) {
    getTravellerByCode(activationCode, call);
    return { farmUrl: call.host };
  },
});

const newActivation = defineOpenAction('newActivation', {
  input: v.lazy((input) => (Object.keys(input ?? {}).length > 2 ? afterActivate : directActivation)),
  run(input, call) {
    const { activationCode, loginName, singleSignOn, language, site } = getTravellerByCode(input.activationCode, call);
    call.site.devices.set(input.deviceIdCode, { site, loginNames: new Set(singleSignOn ? [loginName] : []) });
    return {
      activationCode,
      farmUrl: call.host,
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
