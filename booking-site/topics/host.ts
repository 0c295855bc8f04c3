/*
 * Answers the start request of an embedding mail client with a small part of the site's parameters
 * and with texts in the request's language. The location and times of the event are validated, but
 * don't influence the answer.
 */
import * as v from 'valibot';
import type { HostParameters } from '#kormex/records/HostSettings';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import { createHostTexts } from '../data/hostTexts';
import { defineAction, type Topic } from '../Topic';

const eventTime = v.optional(v.union([v.string(), v.number()]));

/**
 * A parameter reaches the client only if its name matches this pattern: anything that starts with
 * SITE_CAL_, or exactly SITE_MOB_BING_MAPS_KEY. The cast hides missing parameters from the type
 * checker.
 */
const selectHostParameters = (parameters: SiteParameters): HostParameters =>
  Object.fromEntries(
    Object.entries(parameters).filter(([name]) => /^SITE_(CAL_|MOB_BING_MAPS_KEY$)/.test(name)),
  ) as unknown as HostParameters;

/** Returns the settings and texts for a mail client that embeds the application. */
const init = defineAction('init@outlook', {
  input: v.strictObject({ eLocation: v.optional(v.string()), bDateTime: eventTime, eDateTime: eventTime }),
  run: (_trip, { site, traveller, language }) => ({
    siteParameters: selectHostParameters(site.parameters[traveller.site]),
    localization: createHostTexts(language),
  }),
});

export const host: Topic = {
  actions: [init],
  demo: {
    initOutlookMock(client) {
      client.logIn();
      return client.request('init@outlook', {});
    },
  },
};
