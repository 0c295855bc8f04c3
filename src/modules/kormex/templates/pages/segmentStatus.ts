import type { TripSegment } from '#kormex/records/AirItinerary';
import type { EstimatedTime, FlightChange, FlightStatus } from '#kormex/records/FlightStatus';
import type { LegStatus } from '#modules/core/ui/common/LegStatus';
import { members } from '#vanto/global/members';
import { describeDelay, writeHour } from './delays';

interface TripPage extends modules.kormex.templates.pages.PnrScript {}

type Changes = NonNullable<LegStatus['changes']>;

const describeDeparture = (time: EstimatedTime): Changes => ({
  departureTime: writeHour(time),
  departureDelay: String(time.minutesDifference),
});
const describeArrival = (time: EstimatedTime): Changes => ({
  arrivalTime: writeHour(time),
  arrivalDelay: String(time.minutesDifference),
});

/** What the card of a flight says of delays and terminals. */
export const segmentStatus = members<TripPage>()({
  /** Nothing when no flight has changed. */
  getFseStatus(segments: TripSegment[]): LegStatus | undefined {
    const status = this.getChangedSegment(segments);
    if (!status) return undefined;
    const changes = status.changes ?? [];
    if (changes.length === 0) return {};
    const parts = changes.map((change) => this.describeChange(change));
    const texts = parts.flatMap(({ text }) => text ?? []);
    const { arrivalTime, arrivalDelay, arrivalTerminal, ...departure }: Changes = Object.assign(
      {},
      ...parts.map((part) => part.changes),
    );
    // What has changed at a connection is not the departure or the arrival of the whole way
    const isFirst = status === segments[0].fseChanges;
    const isLast = status === segments[segments.length - 1].fseChanges;
    return {
      changes: { ...(isFirst && departure), ...(isLast && { arrivalTime, arrivalDelay, arrivalTerminal }) },
      message: { label: changes.length > 1 ? this.fseLabel.multipleChange : texts[0] },
      numberOfChanges: changes.length,
      label: this.fseLabel,
    };
  },
  getChangedSegment(segments: TripSegment[]): FlightStatus | null | undefined {
    return segments.find(({ fseChanges }) => fseChanges)?.fseChanges;
  },

  describeChange(change: FlightChange): { text?: string; changes?: Changes } {
    const { status, value, estimatedDeparture, estimatedArrival } = change;
    const { departureTerminal, arrivalChange } = this.fseLabel;
    if (status === 'TD') return { text: departureTerminal, changes: { departureTerminal: value } };
    if (status === 'TA') return { text: arrivalChange, changes: { arrivalTerminal: value } };
    if (status !== 'DY' && status !== 'AY') return {};
    const isLate = estimatedArrival && (status === 'AY' || Number(estimatedArrival.minutesDifference) !== 0);
    return {
      text: describeDelay(this.fseLabel, change),
      changes: {
        ...(status === 'DY' && estimatedDeparture && describeDeparture(estimatedDeparture)),
        ...(isLate && describeArrival(estimatedArrival)),
      },
    };
  },
});
