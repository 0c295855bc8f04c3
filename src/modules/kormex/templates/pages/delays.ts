import type { EstimatedTime, FlightChange } from '#kormex/records/FlightStatus';
import type { Labels } from '#kormex/records/ResourceSections';

/** What a change of times is called. */
export function describeDelay(
  labels: Labels<'pnrsList'>,
  { estimatedDeparture, estimatedArrival }: FlightChange,
): string {
  if (estimatedDeparture && estimatedArrival) return labels.multipleChange;
  if (estimatedArrival) return labels.arrChange;
  return estimatedDeparture ? labels.depChange : '';
}

/** "09:05". */
export const writeHour = ({ hour, minute }: EstimatedTime): string =>
  [hour, minute].map((value) => String(value).padStart(2, '0')).join(':');
