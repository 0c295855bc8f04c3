import type { EstimatedTime, FlightChange } from '#kormex/records/FlightStatus';
import type { Labels } from '#kormex/records/ResourceSections';

/** Returns the label for a changed departure time, a changed arrival time or both. */
export function getDelayLabel(
  labels: Labels<'pnrsList'>,
  { estimatedDeparture, estimatedArrival }: FlightChange,
): string {
  if (estimatedDeparture && estimatedArrival) return labels.multipleChange;
  if (estimatedArrival) return labels.arrChange;
  return estimatedDeparture ? labels.depChange : '';
}

/** Formats a time with two digits each for the hour and the minute, such as "09:05". */
export const formatEstimatedTime = ({ hour, minute }: EstimatedTime): string =>
  [hour, minute].map((value) => String(value).padStart(2, '0')).join(':');
