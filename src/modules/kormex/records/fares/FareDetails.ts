import type { FareChoice } from './BoundInput';
import type { MidMarketFare } from './MidMarketFare';
import type { NoFlight, SelectedFlight } from './SelectedFlight';

/** What the fare details of the single view show; the table begins it, and the two cards complete it. */
export interface FareDetails {
  outBoundData: SelectedFlight;
  inBoundData: SelectedFlight | NoFlight;
  moreFares: MidMarketFare[];
  moreFaresTab?: boolean;
  boundInput?: FareChoice;
  /** The more fares by bound, where each bound can have a ticket of its own. */
  outboundFares?: MidMarketFare[];
  inboundFares?: MidMarketFare[];
  /** Called once when the view of the fare families closes. */
  openSVFareDetsils?: (() => void) | null;
}
