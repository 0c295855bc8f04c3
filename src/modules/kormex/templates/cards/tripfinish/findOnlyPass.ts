import { getOnlyEntry } from '#kormex/js/shared/getOnlyEntry';
import type { PassCard, SpecialProgram } from '#kormex/records/booking/AirPaymentOffer';

/** Returns the travel pass if there is exactly one. Otherwise returns the e-pass if there is exactly one. */
export const findOnlyPass = (program?: SpecialProgram | null): PassCard | undefined =>
  getOnlyEntry(program?.listTPCCard) ?? getOnlyEntry(program?.listMEPCard);
