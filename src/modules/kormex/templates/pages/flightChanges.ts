import type { FlightChange } from '#kormex/records/FlightStatus';
import type { LabelKey } from '#kormex/records/ResourceSections';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import { defineMembers } from '#vanto/global/defineMembers';
import { formatEstimatedTime, getDelayLabel } from './delays';

interface TripList extends modules.kormex.templates.pages.PnrsListScript {}

/** The changes to the flights of a trip. */
interface StatusSummary {
  changes: Record<string, string | undefined>;
  message?: string;
  numberOfChanges: number;
}

/**
 * The statuses that report a new terminal or gate. `label` is the key of the message, and `name` the key of the new
 * value in `changes`.
 */
const placeChanges: Partial<Record<FlightChange['status'], { label: LabelKey<'pnrsList'>; name: string }>> = {
  TD: { label: 'departureTerminal', name: 'departureTerminal' },
  GD: { label: 'departureGate', name: 'departureGate' },
  TA: { label: 'arrivalChange', name: 'arrivalTerminal' },
};

/** Summarises delays and changes of terminals or gates for the cards of the trip list. */
export const flightChanges = defineMembers<TripList>()({
  getFseStatus({ displayFlightStatInfo, changes }: TripListEntry): StatusSummary {
    const summary: StatusSummary = { changes: {}, numberOfChanges: 0 };
    const [change, ...others] = (displayFlightStatInfo && changes?.flat()) || [];
    if (others.length > 0 || (change?.estimatedDeparture && change.estimatedArrival)) {
      summary.message = this.labels.multipleChange;
    } else if (change) {
      this.parseStatusForItinerary(change, summary);
    }
    return summary;
  },
  parseStatusForItinerary(change: FlightChange, summary: StatusSummary): void {
    const { status, value, estimatedDeparture, estimatedArrival } = change;
    const place = placeChanges[status];
    if (place) {
      summary.message = this.labels[place.label];
      summary.changes[place.name] = value;
    } else if (status === 'DY' || status === 'AY') {
      summary.message = this.getUiStrings(this.labels, change);
      if (estimatedDeparture) {
        summary.changes.departureTime = this.__formatHour(estimatedDeparture);
        summary.changes.departureDelay = String(estimatedDeparture.minutesDifference);
      }
      if (estimatedArrival && (status === 'AY' || Number(estimatedArrival.minutesDifference) !== 0)) {
        summary.changes.arrivalTime = this.__formatHour(estimatedArrival);
        summary.changes.arrivalDelay = String(estimatedArrival.minutesDifference);
      }
    }
  },
  getUiStrings: getDelayLabel,
  __formatHour: formatEstimatedTime,
});
