import type { Handler } from '../build/server';
import { sendCarPicture } from './cars/drawCar';
import { sendCheckin } from './checkin';
import { controlFaults } from './faults';
import { sendHotelShopper } from './hotelShopper/serve';
import { sendAction, sendUsageImage } from './http';
import { sendCoordinates } from './map';
import { admitOrigin } from './origins';
import { sendPortal } from './portal';
import { createState, type SiteState } from './SiteState';
import { sendTexts } from './texts';

export interface Site extends SiteState {
  /** Pages of these may ask it as well, with their session. */
  origins: string[];
  /** Answers what belongs to the booking site: its actions, its texts, its usage records and its faults;
   * and what an airline's check-in and a map service answer. */
  handle: Handler;
}

export interface SiteSettings {
  /** The names under which it is reached, without a port. It hands out no other name; the first is the usual one. */
  hosts?: string[];
  origins?: string[];
  /** Gets each violation in place of the site's own list. */
  report?(violation: string): void;
}

/** A booking site with the sample travellers and their trips, on which nothing has happened yet. */
export function createSite(settings: SiteSettings = {}): Site {
  const { hosts = ['localhost', '127.0.0.1', '[::1]'], origins = [], report } = settings;
  const site: Site = {
    ...createState(),
    origins,
    async handle(request, response) {
      if (admitOrigin(site.origins, request, response)) return true;
      const url = new URL(request.url ?? '', 'http://localhost');
      if (controlFaults(site, url, response) || sendTexts(url, response) || sendUsageImage(url, response)) return true;
      if (sendCheckin(site, url, response) || sendCoordinates(url, response)) return true;
      if (sendCarPicture(url, response) || sendPortal(url, response)) return true;
      const isAnswered =
        (await sendHotelShopper(site, request, url, response)) ||
        (await sendAction(site, hosts, request, url, response));
      if (report) for (const violation of site.violations.splice(0)) report(violation);
      return isAnswered;
    },
  };
  return site;
}
