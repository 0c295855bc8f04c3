import type { TripListInput } from '#kormex/records/actions/TripActions';
import type { Traveller } from './data/travellers';
import { SiteClient } from './SiteClient';
import { createState } from './SiteState';

/** A sample traveller, as introduced to somebody who wants to try the application. */
export interface Introduction {
  name: string;
  /** The traveller's role, and the language unless it is British English, such as "Traveller, in French". */
  role: string;
  activationCode: string;
  /** Missing if the activation code is enough to log in. Otherwise the application also asks for the password. */
  loginName?: string;
  /** Describes what the traveller can do and see after the login. */
  summary: string;
}

const languageNames: Record<string, string | undefined> = {
  DE: 'German',
  FR: 'French',
  US: 'American English',
};

function formatRole({ traveller, approver, language }: Traveller): string {
  const role = approver ? (traveller ? 'Traveller and approver' : 'Approver') : 'Traveller';
  return languageNames[language] ? `${role}, in ${languageNames[language]}` : role;
}

const tripLists: [category: TripListInput['category'], format: (trips: string) => string][] = [
  ['PLANNED', (trips) => `upcoming ${trips}`],
  ['PAST', (trips) => `past ${trips}`],
  ['REQUESTING_APPROVAL', (trips) => `${trips} to approve`],
];

/** Describes what the traveller can book and see, such as "Books trips; sees 3 upcoming trips". */
function formatTravellerSummary(client: SiteClient): string {
  const { siteParameters, user } = client.logIn();
  const canBook = user?.traveller && siteParameters?.SITE_MOB_FDISPLAY_SVBOOK === true;
  const product = siteParameters?.SITE_MOB_FDISPLAY_PSBOOK ? 'packages' : 'trips';
  const parts = tripLists.flatMap(([category, format]) => {
    const count = client.request('getPnrsList', { category }).pnrsList?.length ?? 0;
    return count > 0 ? [`${count} ${format(count === 1 ? 'trip' : 'trips')}`] : [];
  });
  return `${canBook ? `Books ${product}; sees` : 'Sees'} ${new Intl.ListFormat('en-GB').format(parts) || 'an empty trip list'}`;
}

export function createIntroductions(): Introduction[] {
  const site = createState();
  return site.travellers.map((traveller) => ({
    name: `${traveller.firstName} ${traveller.lastName}`,
    role: formatRole(traveller),
    activationCode: traveller.activationCode,
    loginName: traveller.singleSignOn ? undefined : traveller.loginName,
    summary: formatTravellerSummary(new SiteClient(site, traveller)),
  }));
}
