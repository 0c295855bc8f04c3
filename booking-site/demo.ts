import type { ResponseModel } from '#kormex/controller/server/responses';
import { demoDay } from '#kormex/io/demoDates';
import { createEnvelope } from './envelope';
import { SiteClient } from './SiteClient';
import { createState } from './SiteState';
import * as topics from './topics/all';

const responseCreators = Object.fromEntries(Object.values(topics).flatMap(({ demo = {} }) => Object.entries(demo)));

/** The names of the response files that are packaged with the application for its demo mode. */
export const demoResponseNames = Object.keys(responseCreators);

/**
 * Settings that switch off features for which the application would need a real site, including the requests that keep
 * a session alive.
 */
const demoSettings = {
  SITE_INACTIVITY_TIMEOUT: undefined,
  SITE_MOB_ENABLE_FSE: false,
  SITE_MOB_ENABLE_BAG: false,
  SITE_MOB_ENBLE_MIDMKT_SBF: false,
  SITE_MOB_ENBLE_MIDMKT_SV: false,
  SITE_ACTIVATE_FF_DESC: false,
};

function createDemoEnvelope(name: string): string {
  const site = createState();
  const [traveller] = site.travellers;
  Object.assign(site.parameters[traveller.site], demoSettings);
  const session = site.sessions.add('demo');
  const model: ResponseModel = responseCreators[name](new SiteClient(site, traveller, session));
  const errors = [...site.invalidRequests, ...(model.errors ?? []).map(({ localizedMessage }) => localizedMessage)];
  if (errors.length > 0) throw new Error(`Errors in the demo response "${name}":\n${errors.join('\n')}`);
  return createEnvelope({ id: session.id, hasTimedOut: false }, model);
}

/**
 * Creates a packaged response for the demo mode. Replaces the current time with `day`, so that the response doesn't
 * depend on the date of the build.
 */
export function createDemoResponse(name: string, day = demoDay): string {
  const { now } = Date;
  Date.now = () => day;
  try {
    return createDemoEnvelope(name);
  } finally {
    Date.now = now;
  }
}
