import { activation } from './actions/activation';
import { writeLogin } from './actions/login';
import { tripActions } from './actions/trips';
import type { TripPlan } from './data/TripPlan';
import { travellers } from './data/travellers';
import { trips } from './data/trips';
import { writeEnvelope } from './envelope';
import { writeTrip } from './records/trip';

const [traveller] = travellers;
const session = { id: 'demo', traveller, lastUse: 0 };
const call = { host: 'demo.example', session };

/** A trip of that traveller with every kind of element. */
const tour = trips.find(({ recordLocator }) => recordLocator === 'R9GX2T') as TripPlan;

function writePart(kind: 'air' | 'rail' | 'hotels' | 'cars'): object {
  return writeTrip({
    ...tour,
    air: undefined,
    rail: undefined,
    hotels: undefined,
    cars: undefined,
    [kind]: tour[kind],
  });
}

/** The flights' status would have to come from the site, and so would the answer that keeps a session alive. */
function writeDemoLogin(): object {
  const answer = writeLogin(traveller, session.id);
  const withoutSite = { SITE_MOB_ENABLE_FSE: false, SITE_INACTIVITY_TIMEOUT: undefined };
  return { ...answer, siteParameters: { ...answer.siteParameters, ...withoutSite } };
}

/** What the demo mode gets in place of the site's answers, by the name of the packaged file. */
const models: Record<string, () => object> = {
  activation: () => activation.activate(traveller, call),
  newActivation: () => activation.newActivation(traveller, call),
  login: writeDemoLogin,
  mobileLoginMock: writeDemoLogin,
  getPnrsList: () => tripActions.getPnrsList({ category: 'PLANNED' }, call),
  retrieve: () => writeTrip(tour),
  retrieveAirPNR: () => writePart('air'),
  retrieveRailPNR: () => writePart('rail'),
  retrieveHotelPNR: () => writePart('hotels'),
  retrieveCarPNR: () => writePart('cars'),
  RetrieveAirRailHotelCarPNR: () => writeTrip(tour),
};

export const demoAnswers = Object.keys(models);

export const writeDemoAnswer = (name: string): string =>
  writeEnvelope({ id: session.id, hasTimedOut: false }, models[name]());
