import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { BookedTrip } from './data/BookedTrip';
import { initialSiteParameters, type SiteCode } from './data/sites';
import { type Traveller, travellers } from './data/travellers';
import { createTrips } from './data/trips';
import type { Fault } from './faults';
import { Sessions } from './Sessions';

/** A device that the booking site remembers from an activation or a login. */
export interface Device {
  /**
   * The site for which the device was activated. Without an activation, the site of the first traveller who logged in
   * on it.
   */
  site: SiteCode;
  /** The login names of the travellers who may log in on this device without a password. */
  loginNames: Set<string>;
}

/** The complete state of a booking site. No two booking sites share any of it. */
export interface SiteState {
  travellers: Traveller[];
  parameters: Record<SiteCode, SiteParameters>;
  trips: BookedTrip[];
  /** The record locators of all trips, including cancelled ones, so that none is issued twice. */
  recordLocators: Set<string>;
  sessions: Sessions;
  /** The known devices, by device code. */
  devices: Map<string, Device>;
  fault: Fault | null;
  /** Descriptions of the invalid requests that the site has received, one line each. */
  invalidRequests: string[];
}

export function createState(): SiteState {
  const parameters = structuredClone(initialSiteParameters);
  const trips = createTrips();
  return {
    travellers: structuredClone(travellers),
    parameters,
    trips,
    recordLocators: new Set(trips.map(({ recordLocator }) => recordLocator)),
    sessions: new Sessions(parameters),
    devices: new Map(),
    fault: null,
    invalidRequests: [],
  };
}
