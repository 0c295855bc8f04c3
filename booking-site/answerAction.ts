import * as v from 'valibot';
import { activationSites, siteCodes } from './data/sites';
import { language } from './fields';
import { translateNames } from './names';
import { Refusal } from './Refusal';
import type { Call } from './Topic';
import * as topics from './topics/all';
import { demand, readBySchema, Violation } from './Violation';

export interface SiteRequest extends Pick<Call, 'site' | 'host' | 'session'> {
  /** As in the table of actions: "retrieve", "summary@checkout". */
  name: string;
  parameters: Record<string, string>;
  /** May throw a violation. */
  readInput(): unknown;
}

export const actions = Object.values(topics).flatMap((topic) => topic.actions);

const globalParameters = v.strictObject({
  SITE: v.picklist([...siteCodes, ...Object.values(activationSites)]),
  LANGUAGE: language,
  OCTX: v.literal('MOBILE'),
});

/** Gives the model of the answer. A wrong request gets an error, and the site keeps what was wrong with it. */
export function answerAction({ name, parameters, readInput, ...caller }: SiteRequest): object {
  try {
    const action = actions.find((candidate) => candidate.name === name);
    demand(action, 'the site has no such action');
    const { SITE, LANGUAGE } = readBySchema(globalParameters, parameters);
    const model = action.answer(readInput(), { ...caller, siteCode: SITE, language: LANGUAGE });
    return translateNames(model, LANGUAGE);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    if (error instanceof Violation) caller.site.violations.push(`${name}: ${error.message}`);
    return { errors: [error.write(parameters.LANGUAGE)] };
  }
}
