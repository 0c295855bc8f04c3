import type { Handler } from '../build/server';
import { sendCarPicture } from './cars/carPicture';
import { sendCheckinPage } from './checkin';
import { handleFaultRequest } from './faults';
import { handleHotelShopperRequest } from './hotelShopper/requestHandler';
import { sendActionResponse, sendUsageImage } from './http';
import { sendOfficeCoordinates } from './map';
import { handleCrossOriginRequest } from './origins';
import { sendPortalPage } from './portal';
import { createState, type SiteState } from './SiteState';
import { sendTexts } from './texts';

export interface Site extends SiteState {
  /**
   * The origins of other websites whose pages may send requests to the site. These requests can include the session
   * cookie.
   */
  origins: string[];
  /**
   * Responds to requests to the booking site, for example for actions and texts. Also simulates an airline's check-in
   * page and a map service.
   */
  handle: Handler;
}

export interface SiteSettings {
  /**
   * The host names of the site without a port, starting with the default. The site never sends out any other host name.
   */
  hosts?: string[];
  origins?: string[];
  /**
   * Called with a description of each invalid request. Without this function, the site collects the descriptions in
   * `invalidRequests`.
   */
  report?(description: string): void;
}

/** Creates a booking site in its initial state, with the sample travellers and their trips. */
export function createSite(settings: SiteSettings = {}): Site {
  const { hosts = ['localhost', '127.0.0.1', '[::1]'], origins = [], report } = settings;
  const site: Site = {
    ...createState(),
    origins,
    async handle(request, response) {
      if (handleCrossOriginRequest(site.origins, request, response)) return true;
      const url = new URL(request.url ?? '', 'http://localhost');
      if (handleFaultRequest(site, url, response) || sendTexts(url, response) || sendUsageImage(url, response))
        return true;
      if (sendCheckinPage(site, url, response) || sendOfficeCoordinates(url, response)) return true;
      if (sendCarPicture(url, response) || sendPortalPage(url, response)) return true;
      const isHandled =
        (await handleHotelShopperRequest(site, request, url, response)) ||
        (await sendActionResponse(site, hosts, request, url, response));
      if (report) for (const description of site.invalidRequests.splice(0)) report(description);
      return isHandled;
    },
  };
  return site;
}
