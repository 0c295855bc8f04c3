import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { BookedTrip } from './data/BookedTrip';
import { type SiteCode, sites } from './data/sites';
import { type Traveller, travellers } from './data/travellers';
import { createTrips } from './data/trips';
import type { Fault } from './faults';
import { Sessions } from './Sessions';

/** A phone that the site has met. */
export interface Device {
  /** The site that it was activated for. */
  site: SiteCode;
  /** Who may log in on it without a password. */
  loginNames: Set<string>;
}

/** All that a site knows; no other site shares any of it. */
export interface SiteState {
  travellers: Traveller[];
  parameters: Record<SiteCode, SiteParameters>;
  trips: BookedTrip[];
  /** Of cancelled trips, too: none is given twice. */
  recordLocators: Set<string>;
  sessions: Sessions;
  /** By device code. */
  devices: Map<string, Device>;
  fault: Fault | null;
  /** What was wrong with the requests so far, one line each. */
  violations: string[];
}

export function createState(): SiteState {
  const parameters = structuredClone(sites);
  const trips = createTrips();
  return {
    travellers: structuredClone(travellers),
    parameters,
    trips,
    recordLocators: new Set(trips.map(({ recordLocator }) => recordLocator)),
    sessions: new Sessions(parameters),
    devices: new Map(),
    fault: null,
    violations: [],
  };
}
