import { applySettings } from './startup/applySettings';

/** What a deployment chooses. A shell can package its own version of this script. */
applySettings({
  /** Host name of the booking site before the activation; here the host that serves the page. */
  defaultURL: location.host,
  defaultSite: '6ADA6ADA',
  /** A code of `src/resources/languages.ts`. */
  defaultLanguage: 'GB',
  /** Code of the reservation system whose offers always have more fares to choose from. */
  homeReservationSystem: '1A',
  /** Origins of the programs that may embed the application: they are told of its activation. Here the sample one. */
  hostOrigins: location.hostname === 'localhost' ? [`http://127.0.0.1:${location.port}`] : [],
  /** Search address of a public map service, up to the words to look for. */
  mapUrl: 'https://nominatim.openstreetmap.org/ui/search.html?q=',
  /** Pictures of the maps by zoom level, column and row; "{key}" stands for the site's key. And who is named for them. */
  mapTiles: 'https://tile.openstreetmap.org/{z}/{x}/{y}.png',
  mapAttribution: '© OpenStreetMap contributors',
  /** Key of the map service, for sites that have none of their own. */
  mapKey: '',
  /**
   * Host name of the map service that finds the place of an address; here the host that serves the page.
   * `docs/deployment.md` says how it answers.
   */
  locationHost: location.host,
  /** What the security authority of the United States says about passengers' data. */
  securityDataUrl: 'https://www.tsa.gov/',
  /** Shown as the sender of a trip's mail where the site names none. */
  mailSender: 'trips@example.com',
  /** Conditions of the carriers whose tickets have none of their own, by the carrier's code. */
  carrierTerms: {
    FR: 'https://www.ryanair.com/gb/en/useful-info/help-centre/terms-and-conditions',
    U2: 'https://www.easyjet.com/en/terms-and-conditions',
  },
  /** Tag of 10 characters that, typed inside a mail client, opens user id and password without an activation. */
  fixedAssignmentTag: undefined,
});
