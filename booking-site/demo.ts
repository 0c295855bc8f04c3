import type { ResponseModel } from '#kormex/controller/server/responses';
import { demoDay } from '#kormex/io/demoDates';
import { writeEnvelope } from './envelope';
import { createState } from './SiteState';
import * as topics from './topics/all';
import { Visitor } from './Visitor';

const scenes = Object.fromEntries(Object.values(topics).flatMap(({ demo = {} }) => Object.entries(demo)));

/** The names of the response files that are packaged with the application for its demo mode. */
export const demoAnswers = Object.keys(scenes);

/**
 * Settings that switch off features for which the application would need a real site, including the requests that keep
 * a session alive.
 */
const withoutSite = {
  SITE_INACTIVITY_TIMEOUT: undefined,
  SITE_MOB_ENABLE_FSE: false,
  SITE_MOB_ENABLE_BAG: false,
  SITE_MOB_ENBLE_MIDMKT_SBF: false,
  SITE_MOB_ENBLE_MIDMKT_SV: false,
  SITE_ACTIVATE_FF_DESC: false,
};

function write(name: string): string {
  const site = createState();
  const [traveller] = site.travellers;
  Object.assign(site.parameters[traveller.site], withoutSite);
  const session = site.sessions.add('demo');
  const model: ResponseModel = scenes[name](new Visitor(site, traveller, session));
  const faults = [...site.violations, ...(model.errors ?? []).map(({ localizedMessage }) => localizedMessage)];
  if (faults.length > 0) throw new Error(`The site refuses the demo answer "${name}":\n${faults.join('\n')}`);
  return writeEnvelope({ id: session.id, hasTimedOut: false }, model);
}

/**
 * Creates a packaged response for the demo mode. Replaces the current time with `day`, so that the response doesn't
 * depend on the date of the build.
 */
export function writeDemoAnswer(name: string, day = demoDay): string {
  const { now } = Date;
  Date.now = () => day;
  try {
    return write(name);
  } finally {
    Date.now = now;
  }
}
