import type { AnswerModel } from '#kormex/controller/server/answers';
import { writeEnvelope } from './envelope';
import { createState } from './SiteState';
import * as topics from './topics/all';
import { Visitor } from './Visitor';

const scenes = Object.fromEntries(Object.values(topics).flatMap(({ demo = {} }) => Object.entries(demo)));

/** The names of the packaged files. */
export const demoAnswers = Object.keys(scenes);

/** Each answer is the one that the first traveller gets from a new site. */
export function writeDemoAnswer(name: string): string {
  const site = createState();
  const [traveller] = site.travellers;
  // The flights' status would have to come from the site, and so would the answer that keeps a session alive
  Object.assign(site.parameters[traveller.site], { SITE_MOB_ENABLE_FSE: false, SITE_INACTIVITY_TIMEOUT: undefined });
  const session = site.sessions.add('demo');
  const model: AnswerModel = scenes[name](new Visitor(site, traveller, session));
  const faults = [...site.violations, ...(model.errors ?? []).map(({ localizedMessage }) => localizedMessage)];
  if (faults.length > 0) throw new Error(`The site refuses the demo answer "${name}":\n${faults.join('\n')}`);
  return writeEnvelope({ id: session.id, hasTimedOut: false }, model);
}
