import { writeExactPrice } from '#kormex/js/shared/writeExactPrice';
import type { Amount } from '#kormex/records/Amount';
import type {
  BookingDetails,
  BookingFee,
  BookingPrice,
  PlainPrice,
  WebBookingDetailsModel,
} from '#kormex/records/booking/WebBookingDetailsModel';
import { writePrice } from './summaryConfirmation/planPrices';

const write = ({ amount, currency }: PlainPrice): string => writePrice(amount, currency.code);

/** Without one of the two, the other stands for both. */
function findPrices({ preferredBookingPrice, nativeBookingPrice }: BookingDetails): [BookingPrice, BookingPrice] {
  return [preferredBookingPrice ?? nativeBookingPrice, nativeBookingPrice ?? preferredBookingPrice];
}

/** The amounts that there are; the carrier's own only in another currency. */
function writeOwn(
  booking: BookingDetails,
  read: (price: BookingPrice, isNative: boolean) => Amount | null | undefined,
): string[] {
  const [preferred, native] = findPrices(booking);
  const isForeign = preferred.currency.code !== native.currency.code;
  const amounts = [
    { amount: Number(read(preferred, false) ?? 0), currency: preferred.currency },
    { amount: Number((isForeign && read(native, true)) || 0), currency: native.currency },
  ];
  return amounts.filter(({ amount }) => amount > 0).map(write);
}

/** Of a flight, without its taxes where the carrier tells them. */
export const writeFare = (booking: BookingDetails): string[] =>
  writeOwn(booking, ({ amount, amountWithoutTax }, isNative) => (!isNative && amountWithoutTax) || amount);
export const writeTaxes = (booking: BookingDetails): string[] => writeOwn(booking, ({ tax }) => tax);
export const writeFullPrice = (booking: BookingDetails): string[] =>
  writeOwn(booking, ({ totalAmount }) => totalAmount);

/** In the traveller's currency, and in the carrier's when that says something else. */
export function writeBoth(preferred: PlainPrice | null | undefined, native: PlainPrice | null | undefined): string[] {
  if (!preferred || !native) return [preferred ?? native].flatMap((amount) => (amount ? write(amount) : []));
  const isSame = preferred.amount === native.amount || preferred.currency.code === native.currency.code;
  return isSame ? [write(preferred)] : [write(preferred), write(native)];
}

/** The first is in the traveller's currency, the second the same in the carrier's. */
export function writeFee([first, second]: BookingFee[]): string[] {
  const isForeign = second && second.currencyCode !== first.currencyCode;
  return (isForeign ? [first, second] : [first]).map(({ amount, currencyCode }) => writePrice(amount, currencyCode));
}

/** All of it, with the fee for the card unless the site has counted that in. */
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
  const { obFeeBookingPrice, preferredObFeeBookingPrice } = listGDSBookingDetails?.[0] ?? {};
  const fee = [obFeeBookingPrice, preferredObFeeBookingPrice].find((price) => price?.currency.code === currency.code);
  return [writeExactPrice(Number(value) + Number(fee?.OBFeeAmount ?? 0), currency.code)];
}
