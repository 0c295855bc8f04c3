import type { siteLanguages } from '#resources/languages';

type HostWithout<Part extends string, Text> = Text extends `${string}${Part}${string}`
  ? `a host name without "${Part}"`
  : Text;
type Origin<Text> = Text extends `${string}://${string}/${string}` ? 'an origin without "/" at its end' : Text;

/** All settings. With this type, the type checker reports misspelt settings, and missing ones that are required. */
interface Settings<Site, Map, Host>
  extends Pick<
    typeof globalThis,
    | 'defaultSite'
    | 'homeReservationSystem'
    | 'mapUrl'
    | 'mapTiles'
    | 'mapAttribution'
    | 'mapKey'
    | 'securityDataUrl'
    | 'mailSender'
    | 'carrierTerms'
  > {
  defaultURL: HostWithout<'://', Site>;
  defaultLanguage: keyof typeof siteLanguages;
  hostOrigins: Origin<Host>[];
  locationHost: HostWithout<'/', Map>;
  fixedAssignmentTag?: string;
}

export function applySettings<
  Site extends string,
  Map extends string,
  Host extends `http://${string}` | `https://${string}`,
>(settings: Settings<Site, Map, Host>): void {
  Object.assign(globalThis, settings);
}
