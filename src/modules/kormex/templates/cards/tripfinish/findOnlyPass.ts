import { findOnly } from '#kormex/js/shared/findOnly';
import type { PassCard, SpecialProgram } from '#kormex/records/booking/AirPaymentOffer';

/** Returns the travel pass if there is exactly one. Otherwise returns the e-pass if there is exactly one. */
export const findOnlyPass = (program?: SpecialProgram | null): PassCard | undefined =>
  findOnly(program?.listTPCCard) ?? findOnly(program?.listMEPCard);
