import * as v from 'valibot';
import { activationSites, siteCodes } from './data/sites';
import { language } from './fields';
import { assertValid, InvalidRequest, parseWithSchema } from './InvalidRequest';
import { translateNames } from './names';
import { Refusal } from './Refusal';
import type { RequestContext } from './Topic';
import * as topics from './topics/all';

export interface SiteRequest extends Pick<RequestContext, 'site' | 'host' | 'session'> {
  /** The name of the server action, such as "retrieve" or "summary@checkout". */
  name: string;
  parameters: Record<string, string>;
  /** Returns the input of the request. Throws an `InvalidRequest` if it can't be parsed. */
  readInput(): unknown;
}

export const actions = Object.values(topics).flatMap((topic) => topic.actions);

const globalParameters = v.strictObject({
  SITE: v.picklist([...siteCodes, ...Object.values(activationSites)]),
  LANGUAGE: language,
  OCTX: v.literal('MOBILE'),
});

/**
 * Processes a request and returns the data of the response. If the request is refused, the data is an error message. If
 * it is invalid, the reason is also added to the site's `invalidRequests`.
 */
export function runAction({ name, parameters, readInput, ...context }: SiteRequest): object {
  try {
    const action = actions.find((candidate) => candidate.name === name);
    assertValid(action, 'unknown action');
    const { SITE, LANGUAGE } = parseWithSchema(globalParameters, parameters);
    const model = action.run(readInput(), { ...context, siteCode: SITE, language: LANGUAGE });
    return translateNames(model, LANGUAGE);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    if (error instanceof InvalidRequest) context.site.invalidRequests.push(`${name}: ${error.message}`);
    return { errors: [error.createMessage(parameters.LANGUAGE)] };
  }
}
