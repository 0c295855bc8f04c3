/*
 * Describes a planned hotel stay, with its room, prices and taxes, in the upper-case format of the
 * trip plan's document. `createSummaryHotel` looks up the hotel and room of the stay, and
 * `createHotelRates` calculates the amounts from the number of nights. The taxes depend on the
 * country of the hotel's nearby place, and the second currency on the buyer.
 */
import type { HotelPrice, HotelRates, HotelTax, SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';
import { chains, type Hotel, markets, type Room, sellers } from '../data/hotels';
import { countries, currencies } from '../data/places';
import { hotels } from '../hotels/hotels';
import { countNights, getRoomPrice, type PlannedStay } from '../hotels/stays';
import { translate, type Wording } from '../language';
import type { Buyer } from '../offers/Buyer';
import { getLocalCurrency, getPlace } from './location';
import { formatStartOfDay } from './moment';
import { convertToBothCurrencies } from './price';

const taxNames: Record<'value' | 'city', Wording> = {
  value: ['VAT', 'TVA'],
  city: ['City tax per night', 'Taxe de séjour par nuit'],
};

/**
 * Expects a room rate per night that already includes value added tax. The buyer matters here just
 * for the currency.
 */
function createHotelRates(hotel: Hotel, room: Room, nights: number, { currency }: Buyer, language: string): HotelRates {
  // Returns an amount in the hotel's currency and, if that is different, in the traveller's.
  const createPrices = (sum: number): HotelPrice[] =>
    convertToBothCurrencies(sum, getLocalCurrency(hotel.nearbyPlace), currency).map(({ amount, code }) => ({
      PRICE: amount,
      CURRENCY: { CODE: code, NAME: currencies[code].name },
    }));
  // Each country with a hotel needs an entry in `markets`, because the result is destructured
  // without a check.
  const { valueAddedTax, cityTax } = markets[getPlace(hotel.nearbyPlace).country];
  const includedIndicator = { name: 'I' } as const;
  const extraIndicator = { name: 'E' } as const;
  // Value added tax is given as a percentage and marked as included, while the city tax below is
  // an amount per night, marked as extra.
  const taxes: HotelTax[] = [
    { OTA_NAME: translate(taxNames.value, language), PERCENTAGE: valueAddedTax, INC_IN_BASE_AMOUNT: includedIndicator },
  ];
  // A city tax that is 0 or absent gets no entry, and the total is then marked "I" instead of "E".
  if (cityTax) {
    taxes.push({
      LONG_NAME: translate(taxNames.city, language),
      LIST_PRICE: createPrices(cityTax),
      INC_IN_BASE_AMOUNT: extraIndicator,
    });
  }
  const total = createPrices(getRoomPrice(hotel, room, nights));
  const indicator = { TAX_INDICATOR: cityTax ? extraIndicator : includedIndicator };
  // The base price is found by taking the value added tax out of the rate: 2 nights at 110 with a
  // tax of 10 % give 220 / 1.1 = 200. Dividing is essential, as subtracting 10 % of 220 would give
  // 198.
  return {
    TOTAL_PRICING: {
      TOTAL_AMOUNT_TAX_INC: { LIST_PRICE: total.map((price) => ({ ...price, ...indicator })) },
      BASE_PRICE: { LIST_PRICE: createPrices((room.rate * nights) / (1 + valueAddedTax / 100)) },
      TAX: taxes,
    },
    LIST_TOTAL_RATE: total,
    LIST_RATE: [{ LIST_PRICE: createPrices(room.rate) }],
  };
}

/** Creates the record of a hotel for the document that describes a trip plan. */
export function createSummaryHotel(stay: PlannedStay, buyer: Buyer, language: string): SummaryHotel {
  const hotel = hotels[stay.hotel];
  const { name, street, postalCode, nearbyPlace, chain } = hotel;
  const room = hotel.rooms[stay.room];
  const { code, name: roomName, seller, isFlexible } = room;
  // A place without a `cityCode` of its own uses its location code for the city as well.
  const { city, cityCode = nearbyPlace, country } = getPlace(nearbyPlace);
  // The seller of the room takes precedence over the hotel's chain. If there is neither, `COMPANY`
  // is null.
  const company = seller ? sellers[seller] : chain && chains[chain];
  // `isFlexible` has to decide both the suffix of the booking code and the special rate type, so
  // that the two agree. `CONFIRMATION_NUMBER` is left out entirely, not set to null, while the
  // stay has none.
  return {
    ITEM_ID: stay.itemId,
    B_DATE: formatStartOfDay(stay.checkIn),
    E_DATE: formatStartOfDay(stay.checkOut),
    B_LOCATION: {
      CITY_CODE: cityCode,
      CITY_NAME: city,
      LOCATION_CODE: nearbyPlace,
      LOCATION_NAME: getPlace(nearbyPlace).name,
      COUNTRY_CODE: country,
      COUNTRY_NAME: countries[country].name,
    },
    HOTEL: {
      CODE: stay.hotel,
      NAME: name,
      GDS_CODE: stay.hotel,
      ADDRESS: { FIRST_ADDRESS_LINE: street, ZIP_CODE: postalCode, CITY: city, COUNTRY: country },
    },
    ROOM_TYPE: { CODE: code, NAME: translate(roomName, language) },
    OCCUPANCY: { CODE: '1' },
    RATES: createHotelRates(hotel, room, countNights(stay), buyer, language),
    COMPANY: company ? { CODE: seller ?? chain, NAME: company.name, ACCESS_LEVEL: 'CA' } : null,
    SOURCE: seller ? 'LEISURE' : 'DISTRIBUTION',
    BOOKING_CODE: `${code}${isFlexible ? 'COR' : 'PRE'}`,
    GDS_ROOM_TYPE: code,
    SPECIAL_RATE_TYPE: isFlexible ? { CODE: 'COR', NAME: 'Corporate' } : { CODE: 'PRE', NAME: 'Paid in advance' },
    TERMS_AND_CONDITIONS: seller ? { URL: sellers[seller].terms } : null,
    ...(stay.confirmationNumber && { CONFIRMATION_NUMBER: stay.confirmationNumber }),
    DELETED_ELEMENT: false,
    PERMISSIONS: { IS_CANCELLATION_ALLOWED: true },
  };
}
