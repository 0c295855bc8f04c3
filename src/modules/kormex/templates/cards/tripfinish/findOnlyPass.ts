import type { PassCard, SpecialProgram } from '#kormex/records/booking/AirPaymentOffer';

/** The only one of its kind; a travel pass comes before an e-pass. */
export function findOnlyPass(program?: SpecialProgram | null): PassCard | undefined {
  const kinds = [program?.listTPCCard, program?.listMEPCard];
  return kinds.find((passes) => passes?.length === 1)?.[0];
}
