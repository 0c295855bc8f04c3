import { findCardFee } from '#kormex/js/shared/findCardFee';
import { formatPrice, formatPriceWithDecimals, formatTotalsByCurrency, parseAmount } from '#kormex/js/shared/prices';
import type {
  BookingDetails,
  BookingFee,
  BookingPrice,
  PlainPrice,
  WebBookingDetailsModel,
} from '#kormex/records/booking/WebBookingDetailsModel';

const formatPlainPrice = ({ amount, currency }: PlainPrice): string => formatPrice(amount, currency.code);

/**
 * Formats an amount in the traveller's currency and, if the carrier has another currency, also in the carrier's
 * currency. Omits amounts that are missing or 0.
 */
function formatInBothCurrencies(
  { preferredBookingPrice, nativeBookingPrice }: BookingDetails,
  getAmount: (price: BookingPrice, isNative: boolean) => BookingPrice['amount'],
): string[] {
  // If the price in the traveller's currency isn't known, use the price in the carrier's currency.
  const preferred = preferredBookingPrice ?? nativeBookingPrice;
  const native = nativeBookingPrice?.currency.code === preferred?.currency.code ? null : nativeBookingPrice;
  return [preferred, native].flatMap((price) => {
    const amount = price && getAmount(price, price === native);
    return (parseAmount(amount) !== 0 && formatPrice(amount, price?.currency.code)) || [];
  });
}

/**
 * Formats the fare of a flight. The amount in the traveller's currency excludes taxes, if the booking site provides
 * such an amount.
 */
export const formatFare = (booking: BookingDetails): string[] =>
  formatInBothCurrencies(booking, ({ amount, amountWithoutTax }, isNative) =>
    !isNative && parseAmount(amountWithoutTax) ? amountWithoutTax : amount,
  );
export const formatTaxes = (booking: BookingDetails): string[] => formatInBothCurrencies(booking, ({ tax }) => tax);
export const formatFullPrice = (booking: BookingDetails): string[] =>
  formatInBothCurrencies(booking, ({ totalAmount }) => totalAmount);

/**
 * Formats a price in the traveller's currency (`preferred`) and in the carrier's currency (`native`). Omits the second
 * price if its amount or currency is the same.
 */
export function formatPriceInBothCurrencies(
  preferred: PlainPrice | null | undefined,
  native: PlainPrice | null | undefined,
): string[] {
  const hasSameAmountOrCurrency =
    preferred?.amount === native?.amount || preferred?.currency.code === native?.currency.code;
  const prices = preferred && hasSameAmountOrCurrency ? [preferred] : [preferred, native];
  return prices.flatMap((price) => (price && formatPlainPrice(price)) || []);
}

/**
 * Formats a fee in the traveller's currency (`first`) and in the carrier's currency (`second`). Omits the second amount
 * if both currencies are the same.
 */
export function formatFee([first, second]: BookingFee[]): string[] {
  const hasDifferentCurrencies = second && second.currencyCode !== first.currencyCode;
  const fees = hasDifferentCurrencies ? [first, second] : [first];
  return fees.map(({ amount, currencyCode }) => formatPrice(amount, currencyCode)).filter(Boolean);
}

/**
 * Formats the amounts to pay. Adds the card fees, unless the site has included them already. Returns an empty list if
 * the total isn't known.
 */
export function formatAmountsToPay({
  totalAmount,
  listTotalAmount,
  listGDSBookingDetails,
}: WebBookingDetailsModel): string[] {
  if (!totalAmount) return [];
  const { value, currency } = totalAmount;
  const [carrierTotal] = listTotalAmount ?? [];
  if (carrierTotal && carrierTotal.currency.code !== currency.code)
    return [
      formatPriceWithDecimals(carrierTotal.value, carrierTotal.currency.code),
      formatPriceWithDecimals(value, currency.code),
    ];
  if (carrierTotal) return [formatPriceWithDecimals(carrierTotal.value, currency.code)];
  const { code } = currency;
  const fees = (listGDSBookingDetails ?? []).flatMap(({ obFeeBookingPrice, preferredObFeeBookingPrice }) => {
    const fee = [obFeeBookingPrice, preferredObFeeBookingPrice].find((price) => price?.currency.code === code);
    return (fee && findCardFee(fee)) ?? [];
  });
  if (!fees.length) return [formatPriceWithDecimals(value, code)];
  return formatTotalsByCurrency([value, ...fees].map((amount) => ({ amount, code })));
}
