import type { NoHotelJustifications } from '#kormex/records/booking/NoHotelJustifications';
import type { MiniRuleList } from '#kormex/records/fares/MiniRule';
import type { FareGroup } from '#kormex/records/search/FareGroup';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';

/** The state of the steps that lead from a selected fare to the trip plan. */
export const summaryState = defineMembers<Controller>()({
  /** Stores the fare groups unless some are already stored. Null clears them. */
  setBoundInputFaregroup(groups: FareGroup[] | null): void {
    this.data.boundInputFaregroup = groups && (this.data.boundInputFaregroup ?? groups);
  },
  /** Stores the currency unless one is already stored. */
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
