import type { NoHotelJustifications } from '#kormex/records/booking/NoHotelJustifications';
import type { MiniRuleList } from '#kormex/records/fares/MiniRule';
import type { FareGroup } from '#kormex/records/search/FareGroup';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';

/** What the steps from the chosen fare to the trip plan keep. */
export const summaryState = members<Controller>()({
  /** The first fare groups stay until null clears them. */
  setBoundInputFaregroup(groups: FareGroup[] | null): void {
    this.data.boundInputFaregroup = groups && (this.data.boundInputFaregroup ?? groups);
  },
  /** The first currency stays. */
  setBoundInputCurrencyCode(code: string): void {
    this.data.boundInputCurrencyCode ??= code;
  },
  getMinirules(): MiniRuleList {
    return this.data.minirules ?? [];
  },
  clearJustifications(): void {
    this.data.justifications = null;
  },
  setNoHotelJustifications(justifications: NoHotelJustifications | null): void {
    this.data.noHotelJustifications = justifications;
    if (justifications) this.setIsNoHotelJustification(true);
  },
});
