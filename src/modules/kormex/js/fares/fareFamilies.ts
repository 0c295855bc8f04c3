import type { MidMarketFare, MidMarketSegment } from '#kormex/records/fares/MidMarketFare';
import type { TripType } from '#kormex/records/search/SearchInput';

const separator = '\u25cf';
const noFamily = '-';

/** Removes HTML tags, which some names from the booking site contain. */
export const removeHtmlTags = (text: string): string => text.replace(/\s*<[^>]*>\s*/g, '');

/**
 * Joins the fare family codes of the flights in one direction. If all flights have the same code, it appears only once.
 */
export function joinFareFamilies(codes: (string | null | undefined)[]): string {
  let text = '';
  for (const code of codes) if (code && code !== text) text += text ? separator + code : code;
  return text;
}

/**
 * Joins the fare family texts of the outbound and return journeys. If the two texts are equal, returns the text once.
 */
export function joinBoundFamilies(outbound: string, inbound: string, tripType: TripType): string {
  if (outbound === inbound) return outbound;
  const inboundName = inbound || (tripType === 'R' ? noFamily : '');
  return (outbound || noFamily) + (inboundName && ` / ${inboundName}`);
}

/**
 * Joins the fare family codes of flights for which an alternative fare is offered. A flight without a code gets a dash.
 * If no flight has a code, returns an empty string.
 */
export function joinSegmentFamilies(segments: MidMarketSegment[]): string {
  for (const segment of segments) segment.fareFamily ||= noFamily;
  const codes = segments.map(({ fareFamily }) => fareFamily);
  return codes.every((code) => code === noFamily) ? '' : joinFareFamilies(codes);
}

/**
 * Returns the name of an alternative fare, and whether the booking site can describe its fare families. Also stores the
 * name and the flights of each direction in `fare`.
 */
export function prepareFareFamilyLabel(fare: MidMarketFare, tripType: TripType): { Name: string; FareFamily: boolean } {
  const [outbound, inbound] = (['outbound', 'inbound'] as const).map((bound) =>
    fare.segments.filter((segment) => segment.bound === bound),
  );
  if (outbound.length > 0) fare.outBound = { segments: outbound };
  if (inbound.length > 0) fare.inBound = { segments: inbound };
  fare.fareFamilyServiceName = joinBoundFamilies(joinSegmentFamilies(outbound), joinSegmentFamilies(inbound), tripType);
  return { Name: removeHtmlTags(fare.fareFamilyServiceName), FareFamily: outbound[0]?.isFareFamily !== false };
}
