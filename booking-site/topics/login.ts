import * as v from 'valibot';
import type { LoginRequest } from '#kormex/records/actions/AccountActions';
import type { LoginResponse } from '#kormex/records/LoginResponse';
import { activationSites, getCompanyCode } from '../data/sites';
import { password, type Traveller } from '../data/travellers';
import { deviceIdCode, filledText, language } from '../fields';
import { assertValid } from '../InvalidRequest';
import { Refusal } from '../Refusal';
import { createLoginResponse, getTravellerId } from '../records/login';
import { createEmptyBooking } from '../Sessions';
import { defineAction, definePublicAction, type RequestContext, requireLogin, type Topic } from '../Topic';

const commonFields = {
  loginName: filledText,
  language,
  site: filledText,
  selectedCommunity: filledText,
  helpdeskLoginName: v.optional(filledText),
  helpdeskOrganisation: v.optional(filledText),
  helpdeskLoginName2: v.optional(filledText),
};
const withPassword = { ...commonFields, isAutologin: v.literal('FALSE'), password: filledText };

const loginSchemas = {
  automatic: v.strictObject({ ...commonFields, isAutologin: v.literal('TRUE'), deviceIdCode }),
  notActivated: v.strictObject({ ...withPassword, rememberMe: v.literal('FALSE') }),
  activated: v.strictObject({ ...withPassword, rememberMe: v.literal('TRUE'), deviceIdCode }),
  helpDesk: v.strictObject({ ...withPassword, deviceIdCode, helpdeskOrganisation: filledText }),
};

const loginInput = v.lazy((input) => {
  const { isAutologin, rememberMe, helpdeskOrganisation }: Partial<LoginRequest> = input ?? {};
  if (isAutologin === 'TRUE') return loginSchemas.automatic;
  if (helpdeskOrganisation && !rememberMe) return loginSchemas.helpDesk;
  return rememberMe === 'TRUE' ? loginSchemas.activated : loginSchemas.notActivated;
});

/**
 * Checks that a login names the right site. A request with a device ID must name the site where the device was
 * activated, or the traveller's own site if the device is unknown. Without a device ID, the default site and the
 * traveller's own site are allowed.
 */
function checkSite(input: LoginRequest, traveller: Traveller, { site, siteCode }: RequestContext): void {
  const { deviceIdCode, selectedCommunity } = input;
  const expectedSite = deviceIdCode ? (site.devices.get(deviceIdCode) ?? traveller).site : selectedCommunity;
  assertValid(siteCode === expectedSite, `SITE must be ${expectedSite}`);
  assertValid(selectedCommunity === expectedSite, `selectedCommunity must be ${expectedSite}`);
  assertValid(input.site === getCompanyCode(expectedSite), `site must be ${getCompanyCode(expectedSite)}`);
  if (!deviceIdCode && expectedSite !== activationSites.default && expectedSite !== traveller.site)
    throw new Refusal(117200);
}

/**
 * Whether the traveller can log in on the device without a password. The sample site loses its data when it is stopped,
 * so the first device of a traveller with single sign-on counts as already activated.
 */
function canLogInAutomatically(
  { loginName, singleSignOn }: Traveller,
  code: string,
  { site: { devices } }: RequestContext,
): boolean {
  const isFirst = ![...devices.values()].some(({ loginNames }) => loginNames.has(loginName));
  return devices.get(code)?.loginNames.has(loginName) ?? (singleSignOn && isFirst);
}

function authenticate(input: LoginRequest, context: RequestContext): Traveller {
  const traveller = context.site.travellers.find(({ loginName }) => loginName === input.loginName.toUpperCase());
  if (!traveller) throw new Refusal(117200);
  checkSite(input, traveller, context);
  const { isAutologin, rememberMe, deviceIdCode: code = '' } = input;
  if (isAutologin === 'TRUE' && !canLogInAutomatically(traveller, code, context)) throw new Refusal(117230);
  if (isAutologin === 'FALSE' && input.password !== password) throw new Refusal(117200);
  if (isAutologin === 'TRUE' || rememberMe === 'TRUE') {
    const device = context.site.devices.get(code) ?? { site: traveller.site, loginNames: new Set() };
    device.loginNames.add(traveller.loginName);
    context.site.devices.set(code, device);
  }
  return traveller;
}

function logIn(traveller: Traveller, context: RequestContext): LoginResponse {
  context.session.login = { traveller, siteCode: context.siteCode, booking: createEmptyBooking() };
  return createLoginResponse(traveller, context);
}

const mobileLogin = definePublicAction('mobileLogin', {
  input: loginInput,
  run(input, context) {
    const traveller = authenticate(input, context);
    if (context.site.sessions.findOtherSessions(traveller, context.session).length > 0) throw new Refusal(117201);
    return logIn(traveller, context);
  },
});

/** Repeats a login after the traveller has agreed to end the other session. */
const mobileSessionDuplicated = definePublicAction('mobileSessionDuplicated', {
  input: loginInput,
  run(input, context) {
    const traveller = authenticate(input, context);
    for (const other of context.site.sessions.findOtherSessions(traveller, context.session)) other.login = null;
    return logIn(traveller, context);
  },
});

const mobileKeepAlive = defineAction('mobileKeepAlive', { input: v.strictObject({}), run: () => ({}) });

/** Ends the session. Does nothing if the session has already ended by itself. */
const locout = definePublicAction('locout', {
  input: v.strictObject({ loginName: filledText }),
  run({ loginName }, context) {
    if (!context.session.login) return {};
    assertValid(loginName === requireLogin(context).traveller.loginName, 'loginName must belong to the traveller');
    context.session.login = null;
    return {};
  },
});

/** Accepts a registration for push messages, although the sample site sends none. */
const notificationSave = defineAction('notificationSave', {
  input: v.strictObject({
    gcm: filledText,
    osType: filledText,
    coreCode: filledText,
    loginName: filledText,
    travellerId: filledText,
    appName: filledText,
    deviceId: filledText,
  }),
  run({ coreCode, loginName, travellerId }, context) {
    const { traveller, siteCode } = context;
    assertValid(coreCode === siteCode, `coreCode must be ${siteCode}`);
    const isOwn = loginName === traveller.loginName && travellerId === getTravellerId(traveller, context);
    assertValid(isOwn, 'loginName and travellerId must belong to the traveller');
    return {};
  },
});

export const login: Topic = {
  actions: [mobileLogin, mobileSessionDuplicated, mobileKeepAlive, locout, notificationSave],
  demo: {
    login: (client) => client.logIn(),
    mobileLoginMock: (client) => client.logIn(),
  },
};
