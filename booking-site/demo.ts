import type { AnswerModel } from '#kormex/controller/server/answers';
import { demoDay } from '#kormex/io/demoDates';
import { writeEnvelope } from './envelope';
import { createState } from './SiteState';
import * as topics from './topics/all';
import { Visitor } from './Visitor';

const scenes = Object.fromEntries(Object.values(topics).flatMap(({ demo = {} }) => Object.entries(demo)));

/** The names of the packaged files. */
export const demoAnswers = Object.keys(scenes);

/** Switches off what only the site itself could answer, also the request that keeps a session alive. */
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
  const model: AnswerModel = scenes[name](new Visitor(site, traveller, session));
  const faults = [...site.violations, ...(model.errors ?? []).map(({ localizedMessage }) => localizedMessage)];
  if (faults.length > 0) throw new Error(`The site refuses the demo answer "${name}":\n${faults.join('\n')}`);
  return writeEnvelope({ id: session.id, hasTimedOut: false }, model);
}

/** Each answer is the one that the first traveller gets from a new site when that day begins, whenever it is made. */
export function writeDemoAnswer(name: string, day = demoDay): string {
  const { now } = Date;
  Date.now = () => day;
  try {
    return write(name);
  } finally {
    Date.now = now;
  }
}
