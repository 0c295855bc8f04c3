import type { MidMarketFare, MidMarketSegment } from '#kormex/records/fares/MidMarketFare';
import type { TripType } from '#kormex/records/search/SearchInput';

const separator = '\u25cf';
const noFamily = '-';

/** Some names of the site come with markup. */
export const removeTags = (text: string): string => text.replace(/\s*<[^>]*>\s*/g, '');

/** The codes of a bound's flights as one text; a code that is the whole text so far is not repeated. */
export function joinFareFamilies(codes: (string | null | undefined)[]): string {
  let text = '';
  for (const code of codes) if (code && code !== text) text += text ? separator + code : code;
  return text;
}

/** The texts of both bounds as one. */
export function nameFareFamilies(outbound: string, inbound: string, tripType: TripType): string {
  if (outbound === inbound) return outbound;
  const inboundName = inbound || (tripType === 'R' ? noFamily : '');
  return (outbound || noFamily) + (inboundName && ` / ${inboundName}`);
}

/** The codes of one of the "more fares"; a flight without one gets a dash. */
export function joinSegmentFamilies(segments: MidMarketSegment[]): string {
  for (const segment of segments) segment.fareFamily ||= noFamily;
  const codes = segments.map(({ fareFamily }) => fareFamily);
  return codes.every((code) => code === noFamily) ? '' : joinFareFamilies(codes);
}

/**
 * Names one of the "more fares", and tells whether the site describes its families. The name and the two bounds are
 * kept on the fare, and go back to the site with it.
 */
export function readFareFamily(fare: MidMarketFare, tripType: TripType): { Name: string; FareFamily: boolean } {
  const [outbound, inbound] = (['outbound', 'inbound'] as const).map((bound) =>
    fare.segments.filter((segment) => segment.bound === bound),
  );
  if (outbound.length > 0) fare.outBound = { segments: outbound };
  if (inbound.length > 0) fare.inBound = { segments: inbound };
  fare.fareFamilyServiceName = nameFareFamilies(joinSegmentFamilies(outbound), joinSegmentFamilies(inbound), tripType);
  return { Name: removeTags(fare.fareFamilyServiceName), FareFamily: outbound[0]?.isFareFamily !== false };
}
