import type { AnswerModel } from '#kormex/controller/server/answers';
import type {
  BookingFee,
  BookingPrice,
  GdsBookingDetails,
  WebBookingDetailsModel,
  WebfareConditions,
} from '#kormex/records/booking/WebBookingDetailsModel';
import { groupBounds } from '../../basket';
import { findCardFee, findCharges, groupWebFares } from '../../checkout/charges';
import type { CheckoutInput } from '../../checkout/input';
import { findAdded, isWebFare } from '../../checkout/products';
import { airlines } from '../../data/companies';
import type { CurrencyCode } from '../../data/places';
import { translate, type Wording } from '../../language';
import { describeBuyer } from '../../offers/Buyer';
import type { Choice } from '../../offers/Option';
import type { Basket } from '../../Sessions';
import type { TravellerCall } from '../../Topic';
import { findCurrency } from '../location';
import { addAmounts, addTaxes } from '../offer';
import { convert, round } from '../price';
import { nameFlights } from './air';

/** Returns the currency in which a low-cost airline sells its flights: that of the country where the trip begins. */
const findNative = ([{ option }]: Choice[]): CurrencyCode => findCurrency(option.journey[0].from);

function writePrice(
  bounds: Choice[],
  charges: Pick<BookingFee, 'type' | 'amount'>[],
  from: CurrencyCode,
  to: CurrencyCode,
): BookingPrice {
  const change = (amount: number): number => round(convert(amount, from, to));
  const fare = change(addAmounts(bounds));
  const tax = change(addTaxes(bounds));
  const amount = round(fare - tax);
  return {
    amount,
    amountWithoutTax: amount,
    tax,
    totalAmount: round(charges.reduce((sum, charge) => sum + Number(charge.amount), fare)),
    currency: { code: to },
    listFee: charges.map((charge) => ({ ...charge, currencyCode: to })),
  };
}

const writeWebFares = (groups: Choice[][], input: CheckoutInput, currency: CurrencyCode) =>
  groups.map((bounds) => {
    const write = (code: CurrencyCode): BookingPrice =>
      writePrice(bounds, findCharges(input, groups.flat(), bounds, code), currency, code);
    return {
      itineraries: bounds.flatMap(nameFlights),
      preferredBookingPrice: write(currency),
      nativeBookingPrice: write(findNative(bounds)),
    };
  });

/**
 * Returns the prices of the new flights and trains that aren't web fares, including their bags. The card fee is part of
 * the first entry.
 */
function writeOthers(basket: Basket, fee: number, code: CurrencyCode): GdsBookingDetails[] {
  return groupBounds(findAdded(basket), (bound) => !isWebFare(bound)).map((bounds, index) => {
    const bags = basket.bags.filter(({ ways }) => ways.some((way) => bounds.includes(way)));
    const obFee = index === 0 && fee > 0 ? { OBFeeAmount: fee, currency: { code } } : null;
    return {
      itineraries: bounds.flatMap(nameFlights),
      preferredBookingPrice: {
        amount: round(bags.reduce((sum, { price }) => sum + price, addAmounts(bounds))),
        currency: { code },
      },
      nativeBookingPrice: null,
      obFeeBookingPrice: obFee,
      preferredObFeeBookingPrice: obFee,
    };
  });
}

function writeConditions(bounds: Choice[], language: string): WebfareConditions {
  const [{ option }] = bounds;
  const airline = airlines[option.journey[0].company];
  const write = (title: string, content: string) => ({ name: null, title, isLink: false, content });
  return {
    webfareDetailsList: [
      write(
        translate(['Changes', 'Modifications'], language),
        translate(
          [
            '{AIRLINE} changes a flight for a fee until two hours before the departure.',
            '{AIRLINE} modifie un vol avec frais jusqu’à deux heures avant le départ.',
          ],
          language,
        ).replace('{AIRLINE}', airline),
      ),
      write(
        translate(['Refund', 'Remboursement'], language),
        translate(['The fare is not refunded.', 'Le tarif n’est pas remboursé.'], language),
      ),
    ],
  };
}

/** The text of a warning. The application replaces it with a text of its own. */
const withoutBag: Wording = [
  'The price of a low-cost flight may not include baggage. (7685)',
  'Le prix d’un vol à bas coût peut ne pas inclure les bagages. (7685)',
];

/** Returns the prices that the traveller must accept before low-cost flights are booked. */
export function writeWebBooking(
  basket: Basket,
  input: CheckoutInput,
  call: TravellerCall,
): WebBookingDetailsModel & Pick<AnswerModel, 'warnings'> {
  const { language, traveller } = call;
  const { currency } = describeBuyer(traveller);
  const others = writeOthers(basket, findCardFee(basket, input.airMOP, call), currency);
  const groups = groupWebFares(basket);
  const webFares = writeWebFares(groups, input, currency);
  const amounts = [
    ...others.map(({ preferredBookingPrice }) => preferredBookingPrice?.amount ?? 0),
    ...webFares.map(({ preferredBookingPrice }) => preferredBookingPrice.totalAmount),
  ];
  // Undefined if there are no new web fares.
  const native = webFares[0]?.nativeBookingPrice.currency;
  const isNative =
    !!native && others.length === 0 && webFares.every((fare) => fare.nativeBookingPrice.currency.code === native.code);
  const nativeTotal = webFares.reduce((sum, { nativeBookingPrice }) => sum + Number(nativeBookingPrice.totalAmount), 0);
  const hasNoBag = groups.some((bounds) => bounds.some(({ fare }) => fare.family.bags === '0'));
  return {
    listGDSBookingDetails: others,
    listWebfareBookingDetails: webFares,
    webfarePurchaseList: groups.map((bounds) => writeConditions(bounds, language)),
    warnings: hasNoBag ? [{ code: '7685', localizedMessage: translate(withoutBag, language), type: 'W' }] : [],
    displayWebfare: webFares.length > 0,
    totalAmount: {
      value: round(amounts.reduce<number>((sum, amount) => sum + Number(amount), 0)),
      currency: { code: currency },
    },
    listTotalAmount: isNative && native.code !== currency ? [{ value: round(nativeTotal), currency: native }] : [],
  };
}
