import type { CardFee } from '#kormex/records/booking/CardFeeDetails';

const isZero = (amount: string): boolean => /^0+([.,]0*)?$/.test(amount);

/** What the airline charges for the card, as the site writes it; nothing only where that is a plain 0. */
export const findCardFee = ({ OBFeeAmount, OBFeeAmountDecimal }: CardFee): string | undefined =>
  [OBFeeAmountDecimal || 0, String(OBFeeAmount ?? '') || '?'].map(String).find((amount) => !isZero(amount));
