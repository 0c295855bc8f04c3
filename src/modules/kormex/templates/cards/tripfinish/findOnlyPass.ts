import { findOnly } from '#kormex/js/shared/findOnly';
import type { PassCard, SpecialProgram } from '#kormex/records/booking/AirPaymentOffer';

/** The only one of its kind; a travel pass comes before an e-pass. */
export const findOnlyPass = (program?: SpecialProgram | null): PassCard | undefined =>
  findOnly(program?.listTPCCard) ?? findOnly(program?.listMEPCard);
