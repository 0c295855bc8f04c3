/*
 * Calculates the prices and conditions that are shown for confirmation before the booking.
 * createWebBookingDetails splits the new elements into web fares and other fares, grouped by
 * offer, and prices each group. Web fares are priced twice, in the traveller's currency and in
 * that of the country where the journey starts, while the other fares have only the first price.
 * The totals are then added up from these rounded group prices, so they agree with the amounts
 * listed above them.
 */
import type { ResponseModel } from '#kormex/controller/server/responses';
import type {
  BookingFee,
  BookingPrice,
  GdsBookingDetails,
  WebBookingDetailsModel,
  WebfareConditions,
} from '#kormex/records/booking/WebBookingDetailsModel';
import { getCardFee, getWebFareCharges, groupWebFaresByOffer } from '../../checkout/charges';
import type { CheckoutInput } from '../../checkout/input';
import { isWebFare, removeBookedElements } from '../../checkout/products';
import { airlines } from '../../data/companies';
import type { CurrencyCode } from '../../data/places';
import { translate, type Wording } from '../../language';
import { createBuyer } from '../../offers/Buyer';
import type { PricedBound } from '../../offers/Offer';
import type { TripPlan } from '../../Sessions';
import type { TravellerContext } from '../../Topic';
import { groupBoundsByOffer } from '../../tripPlan';
import { getLocalCurrency } from '../location';
import { getTotalAmount, getTotalTaxes } from '../offer';
import { convertCurrency, roundToCents } from '../price';
import { createNamedFlights } from './air';

/** Returns the currency in which a low-cost airline sells its flights: that of the country where the trip begins. */
const getAirlineCurrency = ([{ option }]: PricedBound[]): CurrencyCode => getLocalCurrency(option.journey[0].from);

/**
 * Only the fare and the tax are converted. The charges must already be in the target currency,
 * because they are added and labelled with it as they are.
 */
function createBookingPrice(
  bounds: PricedBound[],
  charges: Pick<BookingFee, 'type' | 'amount'>[],
  from: CurrencyCode,
  to: CurrencyCode,
): BookingPrice {
  const convert = (amount: number): number => roundToCents(convertCurrency(amount, from, to));
  const fare = convert(getTotalAmount(bounds));
  const tax = convert(getTotalTaxes(bounds));
  // Subtracts the rounded values, so that the amount and the tax add up to the rounded fare. If
  // the fare converts to 120 and the tax to 35.5, the amount is 84.5; charges of 10 and 4.5 then
  // bring totalAmount to 134.5, since the sum starts from the fare with its tax.
  const amount = roundToCents(fare - tax);
  return {
    amount,
    amountWithoutTax: amount,
    tax,
    totalAmount: roundToCents(charges.reduce((sum, charge) => sum + Number(charge.amount), fare)),
    currency: { code: to },
    listFee: charges.map((charge) => ({ ...charge, currencyCode: to })),
  };
}

/**
 * The charges of one group are calculated with the bounds of all groups at hand, which is why the
 * flattened list is passed along with the group itself.
 */
const createWebFarePrices = (webFareGroups: PricedBound[][], input: CheckoutInput, currency: CurrencyCode) =>
  webFareGroups.map((bounds) => {
    // The fares are held in the traveller's currency, so that is the source for both prices. The
    // code is the target, and the charges are requested in it too, as createBookingPrice expects.
    const createPriceInCurrency = (code: CurrencyCode): BookingPrice =>
      createBookingPrice(bounds, getWebFareCharges(input, webFareGroups.flat(), bounds, code), currency, code);
    return {
      itineraries: bounds.flatMap(createNamedFlights),
      preferredBookingPrice: createPriceInCurrency(currency),
      nativeBookingPrice: createPriceInCurrency(getAirlineCurrency(bounds)),
    };
  });

/**
 * Returns the prices of the new flights and trains that aren't web fares, including their bags. The card fee is part of
 * the first entry.
 */
function createGdsBookingDetails(plan: TripPlan, cardFee: number, code: CurrencyCode): GdsBookingDetails[] {
  return groupBoundsByOffer(removeBookedElements(plan), (bound) => !isWebFare(bound)).map((bounds, index) => {
    // Bounds are matched by identity, not by content. The groups must hold the same objects as
    // plan.bags, or the bags would silently drop out of the price.
    const bags = plan.bags.filter(({ bounds: bagBounds }) => bagBounds.some((bound) => bounds.includes(bound)));
    // A fee of zero gives null, and so does every entry after the first, so the fee is listed
    // once. It has fields of its own and isn't added to the amount beside it.
    const obFee = index === 0 && cardFee > 0 ? { OBFeeAmount: cardFee, currency: { code } } : null;
    return {
      itineraries: bounds.flatMap(createNamedFlights),
      preferredBookingPrice: {
        amount: roundToCents(bags.reduce((sum, { price }) => sum + price, getTotalAmount(bounds))),
        currency: { code },
      },
      nativeBookingPrice: null,
      obFeeBookingPrice: obFee,
      preferredObFeeBookingPrice: obFee,
    };
  });
}

function createWebFareConditions(bounds: PricedBound[], language: string): WebfareConditions {
  // Reads only the first bound, so the group must not be empty, and its airline stands for the
  // whole offer.
  const [{ option }] = bounds;
  const airline = airlines[option.journey[0].company];
  // The name is null and isLink is false for every section, which leaves the title and the text to
  // vary.
  const createSection = (title: string, content: string) => ({ name: null, title, isLink: false, content });
  return {
    webfareDetailsList: [
      createSection(
        translate(['Changes', 'Modifications'], language),
        translate(
          [
            '{AIRLINE} changes a flight for a fee until two hours before the departure.',
            '{AIRLINE} modifie un vol avec frais jusqu’à deux heures avant le départ.',
          ],
          language,
        ).replace('{AIRLINE}', airline),
      ),
      createSection(
        translate(['Refund', 'Remboursement'], language),
        translate(['The fare is not refunded.', 'Le tarif n’est pas remboursé.'], language),
      ),
    ],
  };
}

/** The text of a warning. The application replaces it with a text of its own. */
const noBagWarning: Wording = [
  'The price of a low-cost flight may not include baggage. (7685)',
  'Le prix d’un vol à bas coût peut ne pas inclure les bagages. (7685)',
];

/** Returns the prices that the traveller must accept before low-cost flights are booked. */
export function createWebBookingDetails(
  plan: TripPlan,
  input: CheckoutInput,
  context: TravellerContext,
): WebBookingDetailsModel & Pick<ResponseModel, 'warnings'> {
  const { language, traveller } = context;
  const { currency } = createBuyer(traveller);
  const gdsBookings = createGdsBookingDetails(plan, getCardFee(plan, input.airMOP, context), currency);
  // Both web fare lists of the response are mapped from these groups, so entry 0 of the prices and
  // entry 0 of the conditions describe the same offer. Keep their order the same.
  const webFareGroups = groupWebFaresByOffer(plan);
  const webFares = createWebFarePrices(webFareGroups, input, currency);
  // These are all in the traveller's currency and can be added up. The native prices can't be
  // mixed in, as each may have another currency.
  const amounts = [
    ...gdsBookings.map(({ preferredBookingPrice }) => preferredBookingPrice?.amount ?? 0),
    ...webFares.map(({ preferredBookingPrice }) => preferredBookingPrice.totalAmount),
  ];
  // Undefined if there are no new web fares.
  const airlineCurrency = webFares[0]?.nativeBookingPrice.currency;
  // The first check is needed because every() is true for an empty list. It also lets TypeScript
  // treat airlineCurrency as defined wherever this constant is true, as in listTotalAmount below.
  const isSoldInOneCurrency =
    !!airlineCurrency &&
    gdsBookings.length === 0 &&
    webFares.every((fare) => fare.nativeBookingPrice.currency.code === airlineCurrency.code);
  // The sum has a meaning only if all native prices share a currency, so it is used only when
  // isSoldInOneCurrency is true.
  const totalInAirlineCurrency = webFares.reduce(
    (sum, { nativeBookingPrice }) => sum + Number(nativeBookingPrice.totalAmount),
    0,
  );
  // The number of bags is text here, so it is compared with '0'. One bound without a bag is enough
  // for the warning.
  const hasFareWithoutBag = webFareGroups.some((bounds) => bounds.some(({ fare }) => fare.family.bags === '0'));
  // The second total appears only if it tells the traveller something new. If all fares are sold
  // in GBP, a traveller who pays in EUR gets one entry in GBP, and one who pays in GBP gets an
  // empty list.
  return {
    listGDSBookingDetails: gdsBookings,
    listWebfareBookingDetails: webFares,
    webfarePurchaseList: webFareGroups.map((bounds) => createWebFareConditions(bounds, language)),
    warnings: hasFareWithoutBag
      ? [{ code: '7685', localizedMessage: translate(noBagWarning, language), type: 'W' }]
      : [],
    displayWebfare: webFares.length > 0,
    totalAmount: {
      value: roundToCents(amounts.reduce<number>((sum, amount) => sum + Number(amount), 0)),
      currency: { code: currency },
    },
    listTotalAmount:
      isSoldInOneCurrency && airlineCurrency.code !== currency
        ? [{ value: roundToCents(totalInAirlineCurrency), currency: airlineCurrency }]
        : [],
  };
}
