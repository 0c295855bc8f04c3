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

/** The amounts that there are; the carrier's own only in another currency. */
function writeOwn(
  { preferredBookingPrice, nativeBookingPrice }: BookingDetails,
  read: (price: BookingPrice, isNative: boolean) => BookingPrice['amount'],
): string[] {
  // Without one of the two, the other stands for both
  const preferred = preferredBookingPrice ?? nativeBookingPrice;
  const native = nativeBookingPrice?.currency.code === preferred?.currency.code ? null : nativeBookingPrice;
  return [preferred, native].flatMap((price) => {
    const amount = price && read(price, price === native);
    return (readAmount(amount) !== 0 && writePrice(amount, price?.currency.code)) || [];
  });
}

/** The fare of a flight, without its taxes where the carrier tells them. */
export const writeFare = (booking: BookingDetails): string[] =>
  writeOwn(booking, ({ amount, amountWithoutTax }, isNative) =>
    !isNative && readAmount(amountWithoutTax) ? amountWithoutTax : amount,
  );
export const writeTaxes = (booking: BookingDetails): string[] => writeOwn(booking, ({ tax }) => tax);
export const writeFullPrice = (booking: BookingDetails): string[] =>
  writeOwn(booking, ({ totalAmount }) => totalAmount);

/** Writes a price in the traveller's currency, and in the carrier's when that says something else. */
export function writeBoth(preferred: PlainPrice | null | undefined, native: PlainPrice | null | undefined): string[] {
  const isSame = preferred?.amount === native?.amount || preferred?.currency.code === native?.currency.code;
  const prices = preferred && isSame ? [preferred] : [preferred, native];
  return prices.flatMap((price) => (price && write(price)) || []);
}

/** The first is in the traveller's currency, the second the same in the carrier's. */
export function writeFee([first, second]: BookingFee[]): string[] {
  const isForeign = second && second.currencyCode !== first.currencyCode;
  const fees = isForeign ? [first, second] : [first];
  return fees.map(({ amount, currencyCode }) => writePrice(amount, currencyCode)).filter(Boolean);
}

/** What is to be paid, with the fees for the card unless the site has counted them in. Nothing when that is unknown. */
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
