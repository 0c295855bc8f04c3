import type { TripSegment } from '#kormex/records/AirItinerary';
import type { EstimatedTime, FlightChange, FlightStatus } from '#kormex/records/FlightStatus';
import type { LegStatus } from '#modules/core/ui/common/LegStatus';
import { members } from '#vanto/global/members';
import { describeDelay, writeHour } from './delays';

interface TripPage extends modules.kormex.templates.pages.PnrScript {}

type Changes = NonNullable<LegStatus['changes']>;

interface ChangeOfFlight {
  text?: string;
  changes?: Changes;
}

const describeDeparture = (time: EstimatedTime): Changes => ({
  departureTime: writeHour(time),
  departureDelay: String(time.minutesDifference),
});
const describeArrival = (time: EstimatedTime): Changes => ({
  arrivalTime: writeHour(time),
  arrivalDelay: String(time.minutesDifference),
});

const join = (parts: ChangeOfFlight[]): Changes => Object.assign({}, ...parts.map(({ changes }) => changes));

/** Builds the texts about delays and terminal changes for the card of a flight. */
export const segmentStatus = members<TripPage>()({
  /**
   * Returns the delays and terminal changes of a journey with one or more flights. Returns undefined if the site has
   * sent no flight status, and an empty object if nothing has changed.
   */
  getFseStatus(segments: TripSegment[]): LegStatus | undefined {
    if (!this.getChangedSegment(segments)) return undefined;
    const flights = segments.map(({ fseChanges }) =>
      (fseChanges?.changes ?? []).map((change) => this.describeChange(change)),
    );
    const parts = flights.flat();
    if (parts.length === 0) return {};
    // The times and terminals describe the whole journey. So use the departure of the first flight and the arrival of
    // the last flight, and ignore the connections in between.
    const { departureTime, departureDelay, departureTerminal } = join(flights[0]);
    const { arrivalTime, arrivalDelay, arrivalTerminal } = join(flights[flights.length - 1]);
    return {
      changes: { departureTime, departureDelay, departureTerminal, arrivalTime, arrivalDelay, arrivalTerminal },
      message: { label: parts.length > 1 ? this.fseLabel.multipleChange : parts[0].text },
      numberOfChanges: parts.length,
      label: this.fseLabel,
    };
  },
  getChangedSegment(segments: TripSegment[]): FlightStatus | null | undefined {
    return segments.find(({ fseChanges }) => fseChanges)?.fseChanges;
  },

  describeChange(change: FlightChange): ChangeOfFlight {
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
