import { findCardFee } from '#kormex/js/shared/findCardFee';
import { readAmount, writeExactPrice, writePrice, writeSums } from '#kormex/js/shared/prices';
import type {
  BookingDetails,
  BookingFee,
  BookingPrice,
  PlainPrice,
  WebBookingDetailsModel,
} from '#kormex/records/booking/WebBookingDetailsModel';

const write = ({ amount, currency }: PlainPrice): string => writePrice(amount, currency.code);

/**
 * Formats an amount in the traveller's currency and, if the carrier has another currency, also in the carrier's
 * currency. Omits amounts that are missing or 0.
 */
function writeOwn(
  { preferredBookingPrice, nativeBookingPrice }: BookingDetails,
  read: (price: BookingPrice, isNative: boolean) => BookingPrice['amount'],
): string[] {
  // If the price in the traveller's currency isn't known, use the price in the carrier's currency.
  const preferred = preferredBookingPrice ?? nativeBookingPrice;
  const native = nativeBookingPrice?.currency.code === preferred?.currency.code ? null : nativeBookingPrice;
  return [preferred, native].flatMap((price) => {
    const amount = price && read(price, price === native);
    return (readAmount(amount) !== 0 && writePrice(amount, price?.currency.code)) || [];
  });
}

/**
 * Formats the fare of a flight. The amount in the traveller's currency excludes taxes, if the booking site provides
 * such an amount.
 */
export const writeFare = (booking: BookingDetails): string[] =>
  writeOwn(booking, ({ amount, amountWithoutTax }, isNative) =>
    !isNative && readAmount(amountWithoutTax) ? amountWithoutTax : amount,
  );
export const writeTaxes = (booking: BookingDetails): string[] => writeOwn(booking, ({ tax }) => tax);
export const writeFullPrice = (booking: BookingDetails): string[] =>
  writeOwn(booking, ({ totalAmount }) => totalAmount);

/**
 * Formats a price in the traveller's currency (`preferred`) and in the carrier's currency (`native`). Omits the second
 * price if its amount or currency is the same.
 */
export function writeBoth(preferred: PlainPrice | null | undefined, native: PlainPrice | null | undefined): string[] {
  const isSame = preferred?.amount === native?.amount || preferred?.currency.code === native?.currency.code;
  const prices = preferred && isSame ? [preferred] : [preferred, native];
  return prices.flatMap((price) => (price && write(price)) || []);
}

/**
 * Formats a fee in the traveller's currency (`first`) and in the carrier's currency (`second`). Omits the second amount
 * if both currencies are the same.
 */
export function writeFee([first, second]: BookingFee[]): string[] {
  const isForeign = second && second.currencyCode !== first.currencyCode;
  const fees = isForeign ? [first, second] : [first];
  return fees.map(({ amount, currencyCode }) => writePrice(amount, currencyCode)).filter(Boolean);
}

/**
 * Formats the amounts to pay. Adds the card fees, unless the site has included them already. Returns an empty list if
 * the total isn't known.
 */
export function writeAmountsToPay({
  totalAmount,
  listTotalAmount,
  listGDSBookingDetails,
}: WebBookingDetailsModel): string[] {
  if (!totalAmount) return [];
  const { value, currency } = totalAmount;
  const [carriers] = listTotalAmount ?? [];
  if (carriers && carriers.currency.code !== currency.code)
    return [writeExactPrice(carriers.value, carriers.currency.code), writeExactPrice(value, currency.code)];
  if (carriers) return [writeExactPrice(carriers.value, currency.code)];
  const { code } = currency;
  const fees = (listGDSBookingDetails ?? []).flatMap(({ obFeeBookingPrice, preferredObFeeBookingPrice }) => {
    const fee = [obFeeBookingPrice, preferredObFeeBookingPrice].find((price) => price?.currency.code === code);
    return (fee && findCardFee(fee)) ?? [];
  });
  if (!fees.length) return [writeExactPrice(value, code)];
  return writeSums([value, ...fees].map((amount) => ({ amount, code })));
}
