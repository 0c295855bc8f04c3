import type { CardFee } from '#kormex/records/booking/CardFeeDetails';

const isZero = (amount: string): boolean => /^0+([.,]0*)?$/.test(amount);

/**
 * Returns the airline's fee for paying with a card, in the booking site's format. Returns undefined if the fee is 0,
 * and "?" if the fee is missing.
 */
export const findCardFee = ({ OBFeeAmount, OBFeeAmountDecimal }: CardFee): string | undefined =>
  [OBFeeAmountDecimal || 0, String(OBFeeAmount ?? '') || '?'].map(String).find((amount) => !isZero(amount));
