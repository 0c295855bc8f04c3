import type { FareSelection } from './BoundInput';
import type { MidMarketFare } from './MidMarketFare';
import type { NoSelectedFlight, SelectedFlight } from './SelectedFlight';

/**
 * The data for the window with the selected flights and their alternative fares. It opens when the traveller has
 * selected a price for each bound.
 */
export interface FareDetails {
  outBoundData: SelectedFlight;
  inBoundData: SelectedFlight | NoSelectedFlight;
  moreFares: MidMarketFare[];
  moreFaresTab?: boolean;
  boundInput?: FareSelection;
  /** The alternative fares for each bound, if each bound can have its own ticket. */
  outboundFares?: MidMarketFare[];
  inboundFares?: MidMarketFare[];
  /** Called when the window with the description of the fare families closes, and then set to null. */
  openSVFareDetsils?: (() => void) | null;
}
