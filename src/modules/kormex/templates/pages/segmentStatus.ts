import type { TripSegment } from '#kormex/records/AirItinerary';
import type { EstimatedTime, FlightChange, FlightStatus } from '#kormex/records/FlightStatus';
import type { LegStatus } from '#modules/core/ui/common/LegStatus';
import { defineMembers } from '#vanto/global/defineMembers';
import { formatEstimatedTime, getDelayLabel } from './delays';

interface TripPage extends modules.kormex.templates.pages.PnrScript {}

type Changes = NonNullable<LegStatus['changes']>;

interface ChangeSummary {
  text?: string;
  changes?: Changes;
}

const createDepartureChange = (time: EstimatedTime): Changes => ({
  departureTime: formatEstimatedTime(time),
  departureDelay: String(time.minutesDifference),
});
const createArrivalChange = (time: EstimatedTime): Changes => ({
  arrivalTime: formatEstimatedTime(time),
  arrivalDelay: time.minutesDifference,
});

const mergeChanges = (summaries: ChangeSummary[]): Changes =>
  Object.assign({}, ...summaries.map(({ changes }) => changes));

/** Builds the texts about delays and terminal changes for the card of a flight. */
export const segmentStatus = defineMembers<TripPage>()({
  /**
   * Returns the delays and terminal changes of a journey with one or more flights. Returns undefined if the site has
   * sent no flight status, and an empty object if nothing has changed.
   */
  getFseStatus(segments: TripSegment[]): LegStatus | undefined {
    if (!this.getChangedSegment(segments)) return undefined;
    const summariesByFlight = segments.map(({ fseChanges }) =>
      (fseChanges?.changes ?? []).map((change) => this.createChangeSummary(change)),
    );
    const summaries = summariesByFlight.flat();
    if (summaries.length === 0) return {};
    // The times and terminals describe the whole journey. So use the departure of the first flight and the arrival of
    // the last flight, and ignore the connections in between.
    const { departureTime, departureDelay, departureTerminal } = mergeChanges(summariesByFlight[0]);
    const { arrivalTime, arrivalDelay, arrivalTerminal } = mergeChanges(
      summariesByFlight[summariesByFlight.length - 1],
    );
    return {
      changes: { departureTime, departureDelay, departureTerminal, arrivalTime, arrivalDelay, arrivalTerminal },
      message: { label: summaries.length > 1 ? this.fseLabel.multipleChange : summaries[0].text },
      numberOfChanges: summaries.length,
      label: this.fseLabel,
    };
  },
  getChangedSegment(segments: TripSegment[]): FlightStatus | null | undefined {
    return segments.find(({ fseChanges }) => fseChanges)?.fseChanges;
  },

  createChangeSummary(change: FlightChange): ChangeSummary {
    const { status, value, estimatedDeparture, estimatedArrival } = change;
    const { departureTerminal, arrivalChange } = this.fseLabel;
    if (status === 'TD') return { text: departureTerminal, changes: { departureTerminal: value } };
    if (status === 'TA') return { text: arrivalChange, changes: { arrivalTerminal: value } };
    if (status !== 'DY' && status !== 'AY') return {};
    const hasArrivalChange = estimatedArrival && (status === 'AY' || Number(estimatedArrival.minutesDifference) !== 0);
    return {
      text: getDelayLabel(this.fseLabel, change),
      changes: {
        ...(status === 'DY' && estimatedDeparture && createDepartureChange(estimatedDeparture)),
        ...(hasArrivalChange && createArrivalChange(estimatedArrival)),
      },
    };
  },
});
