/** What a deployment chooses. A shell can package its own version of this script. */
Object.assign(globalThis, {
  /** Host name and "/" of the booking site before the activation; here the host that serves the page. */
  defaultURL: `${location.host}/`,
  defaultSite: '6ADA6ADA',
  defaultLanguage: 'GB',
  /** Search address of a public map service, up to the words to look for. */
  mapUrl: 'https://nominatim.openstreetmap.org/ui/search.html?q=',
});
