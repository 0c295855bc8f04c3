import { applySettings } from './startup/applySettings';

/** The settings of a deployment. The phone's shell can be packaged with its own version of this script. */
applySettings({
  /**
   * The host name of the booking site that is used before the activation. By default, this is the host that serves the
   * page.
   */
  defaultURL: location.host,
  defaultSite: '6ADA6ADA',
  /** One of the language codes in `src/resources/languages.ts`. */
  defaultLanguage: 'GB',
  /**
   * The code of the home reservation system. Offers from other systems have a button for more fares only if the booking
   * site enables it.
   */
  homeReservationSystem: '1A',
  /**
   * The origins of the programs that may embed the application. The application sends them the traveller's activation.
   * By default, only the sample program on localhost is allowed.
   */
  hostOrigins: location.hostname === 'localhost' ? [`http://127.0.0.1:${location.port}`] : [],
  /** The search URL of a public map service. The search text is appended to it. */
  mapUrl: 'https://nominatim.openstreetmap.org/ui/search.html?q=',
  /**
   * The URL of the map images. {z}, {x} and {y} stand for the zoom level, column and row, and {key} for the booking
   * site's key. `mapAttribution` is the copyright notice on the map.
   */
  mapTiles: 'https://tile.openstreetmap.org/{z}/{x}/{y}.png',
  mapAttribution: '© OpenStreetMap contributors',
  /** The key of the map service for booking sites that have no key of their own. */
  mapKey: '',
  /**
   * The host name of the map service that finds the coordinates of an address. By default, this is the host that serves
   * the page. `docs/deployment.md` describes the responses of the service.
   */
  locationHost: location.host,
  /** The web page of the US security authority about passenger data. */
  securityDataUrl: 'https://www.tsa.gov/',
  /** The sender of trip mails if the booking site doesn't define one. */
  mailSender: 'trips@example.com',
  /**
   * The web pages with the conditions of carriers, by carrier code. They are used for tickets that have no conditions
   * of their own.
   */
  carrierTerms: {
    FR: 'https://www.ryanair.com/gb/en/useful-info/help-centre/terms-and-conditions',
    U2: 'https://www.easyjet.com/en/terms-and-conditions',
  },
  /**
   * A tag of 10 characters. If the traveller enters it on the login page inside a mail client, the fields for user ID
   * and password appear without an activation.
   */
  fixedAssignmentTag: undefined,
});
