/*
 * Answers the hotel shopper's requests for the initial search, city suggestions, hotels and room
 * conditions. Each request passes through `defineShopperAction`, which checks the input against a
 * schema before the function behind it runs with the traveller's login. The login's booking is the
 * shared state: the initial search reads the trip plan from it, and a hotel search stores its
 * dates and hotel codes there. Names and texts are given in the traveller's language, and room
 * prices in the buyer's currency.
 */
import * as v from 'valibot';
import { cityCentres } from '../data/cityCentres';
import { chains, facilities, markets, type Room, sellers } from '../data/hotels';
import { countries } from '../data/places';
import { filledText } from '../fields';
import { findHotelCodes, getHotelCityCode, hotels } from '../hotels/hotels';
import { countNights, getRoomPrice, isRoomInPolicy } from '../hotels/stays';
import { assertValid, parseWithSchema } from '../InvalidRequest';
import { translate, type Wording } from '../language';
import { translateName } from '../names';
import { type Buyer, createBuyer } from '../offers/Buyer';
import { getLocalCurrency, getPlace } from '../records/location';
import { normaliseText } from '../records/matches';
import { formatIsoDate, getDateInDays } from '../records/moment';
import { convertCurrency, roundToCents } from '../records/price';
import type { Login } from '../Sessions';
import { listBounds } from '../tripPlan';
import type { City, HotelList, HotelOffer, RoomOffer, Start, Terms } from './records';

const maxSuggestions = 6;
/**
 * In milliseconds. `Date.parse` reads a date such as "2027-03-09" as midnight UTC, where each day
 * has this length, so adding it gives the next day even when clocks change.
 */
const dayLength = 86_400_000;

/**
 * City and country are translated separately and then joined, with the city first. Suggestions are
 * matched against this text, so the traveller has to type the city's name in their own language.
 */
const createCity = (code: string, { traveller: { language } }: Login): City => {
  const { city, country } = getPlace(code);
  return { code, name: [city, countries[country].name].map((name) => translateName(name, language)).join(', ') };
};

/** Returns up to `maxSuggestions` cities whose names begin with the given text. */
function findCities({ text }: { text: string }, login: Login): { cities: City[] } {
  // Blank text becomes an empty string, with which every name starts. The filter below therefore
  // checks `searchText` first, so that blank input gives no cities instead of the first six.
  const searchText = normaliseText(text.trim());
  const cities = Object.keys(cityCentres)
    .map((code) => createCity(code, login))
    .filter(({ name }) => searchText && normaliseText(name).startsWith(searchText))
    .sort((one, other) => one.name.localeCompare(other.name))
    .slice(0, maxSuggestions);
  return { cities };
}

const startInput = v.strictObject({
  UI_B_LOCATION_NAME: v.optional(v.string()),
  B_DATE: v.optional(v.string()),
  E_DATE: v.optional(v.string()),
});

/** Converts a date in the application's format, such as "202703092359", to a date such as "2027-03-09". */
const parseHostDate = (text = ''): string => text.replace(/^(\d{4})(\d\d)(\d\d)\d+$/, '$1-$2-$3');

/**
 * Returns the city and the dates with which the search form starts. They come from the flights or trains in the trip
 * plan, or else from the mail client that embeds the application.
 */
function getInitialStay(hostInput: v.InferOutput<typeof startInput>, login: Login): Start {
  const { booking } = login;
  // Without a trip plan, `out`, `back` and all that is derived from them are undefined, and the
  // values of the mail client are used.
  const [out, back] = booking.tripPlan ? listBounds(booking.tripPlan) : [];
  const last = out?.option.journey.at(-1);
  const plannedCity = last && createCity(getHotelCityCode(last.to), login);
  // A missing location name is searched as empty text, which finds nothing, so the city is then
  // null.
  const city = plannedCity ?? findCities({ text: hostInput.UI_B_LOCATION_NAME ?? '' }, login).cities[0] ?? null;
  // The stay starts on the day when the last leg of the way out arrives, which can be later than
  // the day of departure.
  const checkIn = last ? formatIsoDate(last.arrival.clock) : parseHostDate(hostInput.B_DATE);
  // Without a check-in date, the dates are left out, and the search form keeps those it has
  // proposed itself.
  if (!checkIn) return { city };
  const departureDay = last
    ? back && formatIsoDate(back.option.journey[0].departure.clock)
    : parseHostDate(hostInput.E_DATE);
  // Dates in this format can be compared as strings. If the way back is missing or isn't after the
  // check-in day, the stay lasts one night: arriving and leaving on 2027-03-09 gives a check-out
  // on 2027-03-10.
  return {
    city,
    checkIn,
    checkOut: departureDay && departureDay > checkIn ? departureDay : formatIsoDate(Date.parse(checkIn) + dayLength),
  };
}

/**
 * An amount of 84.2 becomes "84.20 EUR", or "84 EUR" with `digits` set to 0.
 */
const formatAmount = (amount: number, { currency }: Buyer, digits = 2): string =>
  `${amount.toFixed(digits)} ${currency}`;

/**
 * Each pair has the English text first and the French one second. The texts have no full stop,
 * because `createRoomTerms` adds it.
 */
const conditions: Record<'flexible' | 'prepaid', Wording> = {
  flexible: [
    'Free cancellation until 18:00 on the day of arrival',
    'Annulation gratuite jusqu’à 18 h le jour de l’arrivée',
  ],
  prepaid: ['Paid in advance, not refundable', 'Payée d’avance, non remboursable'],
};

const formatRoomConditions = ({ isFlexible }: Room, language: string): string =>
  translate(conditions[isFlexible ? 'flexible' : 'prepaid'], language);

function createHotelOffer(code: string, nights: number, buyer: Buyer, language: string): HotelOffer {
  const hotel = hotels[code];
  const { name, stars, street, postalCode, nearbyPlace, facilityCodes, rooms } = hotel;
  // Room rates are in the currency of the hotel's location. They are rounded only after the
  // conversion.
  const convert = (amount: number): number =>
    roundToCents(convertCurrency(amount, getLocalCurrency(nearbyPlace), buyer.currency));
  // The total is converted from the price of the whole stay, not from the rounded price of a
  // night, so it needn't be an exact multiple of `night`.
  const createRoomOffer = (room: Room): RoomOffer => ({
    name: translate(room.name, language),
    night: formatAmount(convert(room.rate), buyer),
    total: formatAmount(convert(getRoomPrice(hotel, room, nights)), buyer),
    isInPolicy: isRoomInPolicy(hotel, room, buyer),
    conditions: formatRoomConditions(room, language),
    seller: room.seller ? sellers[room.seller].name : null,
  });
  // `from` is the lowest rate of all rooms, even if that room is out of policy. `picture` is a
  // relative path, which the shopper appends to its static folder.
  return {
    name,
    stars,
    address: `${street}, ${postalCode} ${getPlace(nearbyPlace).city}`,
    picture: `pictures/${code}.svg`,
    facilities: facilityCodes.map((facility) => translate(facilities[facility], language)),
    from: formatAmount(convert(Math.min(...rooms.map(({ rate }) => rate))), buyer, 0),
    rooms: rooms.map(createRoomOffer),
  };
}

/**
 * The fixed order of year, month and day lets `searchHotels` compare dates as strings.
 */
const day = v.pipe(v.string(), v.isoDate());
const searchInput = v.strictObject({
  city: v.picklist(Object.keys(cityCentres)),
  checkIn: day,
  checkOut: day,
});

/** Returns the hotels of a city. Also stores the result, because the traveller's selection refers to it. */
export function searchHotels(
  { city, ...dates }: v.InferOutput<typeof searchInput>,
  { traveller, booking }: Login,
): HotelList {
  // Yesterday is accepted too, because the shopper uses the device's local date, which can be a
  // day behind the site's.
  assertValid(dates.checkIn >= getDateInDays(-1), 'checkIn must not be in the past');
  // Equal dates are refused as well, so a stay has at least one night.
  assertValid(dates.checkOut > dates.checkIn, 'checkOut must be after checkIn');
  const codes = findHotelCodes(city);
  // The shopper later selects a hotel by its index, so the codes must be stored in the same order
  // as the hotels in the response. Each search replaces the one before.
  booking.hotelSearch = { ...dates, hotels: codes };
  const [buyer, nights] = [createBuyer(traveller), countNights(dates)];
  return {
    city: translateName(getPlace(city).city, traveller.language),
    hotels: codes.map((code) => createHotelOffer(code, nights, buyer, traveller.language)),
  };
}

/**
 * The schema can only check that `room` isn't empty, because the valid codes depend on the hotel.
 * `createRoomTerms` checks the rest.
 */
const termsInput = v.strictObject({ property: v.picklist(Object.keys(hotels)), room: filledText });

/** Returns the conditions of a hotel room, which can be part of a trip plan or of a booked trip. */
export function createRoomTerms(
  { property, room: code }: v.InferOutput<typeof termsInput>,
  { traveller }: Login,
): Terms {
  const { language } = traveller;
  const { name, nearbyPlace, rooms, chain } = hotels[property];
  const room = rooms.find((candidate) => candidate.code === code);
  assertValid(room, 'room must be one of the rooms of the hotel');
  const { country } = getPlace(nearbyPlace);
  const { cityTax } = markets[country];
  // The city tax is shown in the currency of the hotel's country and isn't converted for the
  // buyer.
  const fillPlaceholders = (text: string): string =>
    text
      .replace('{TAX}', `${cityTax} ${countries[country].currency}`)
      .replace('{CHAIN}', chain ? chains[chain].name : '');
  // Entries that don't apply are false or undefined and are dropped below. A city tax of 0
  // therefore gives no line.
  const lines: (Wording | false | undefined)[] = [
    ['Check-in from 15:00, check-out until 11:00.', 'Arrivée dès 15 h, départ jusqu’à 11 h.'],
    room.isFlexible
      ? [
          'A room that is not cancelled by then, or not used, costs one night.',
          'Une chambre annulée plus tard ou non utilisée coûte une nuit.',
        ]
      : ['The whole stay is charged when it is booked.', 'Le séjour entier est débité à la réservation.'],
    !!cityTax && [
      'The total includes the city tax of {TAX} a night.',
      'Le total comprend la taxe de séjour de {TAX} par nuit.',
    ],
    !!chain && ['The house rules of {CHAIN} apply.', 'Le règlement intérieur de {CHAIN} s’applique.'],
  ];
  // Placeholders are filled after the translation, so each language can put them where its
  // sentence needs them.
  return {
    title: name,
    lines: [
      translate(room.name, language),
      `${formatRoomConditions(room, language)}.`,
      ...lines.flatMap((line) => (line ? [fillPlaceholders(translate(line, language))] : [])),
    ],
  };
}

/**
 * Ties the type of `run`'s input to the schema's output, so that the two can't drift apart. The
 * returned function accepts unknown input and hands `run` only the parsed result.
 */
const defineShopperAction =
  <Input>(schema: v.GenericSchema<unknown, Input>, run: (input: Input, login: Login) => object) =>
  (input: unknown, login: Login): object =>
    run(parseWithSchema(schema, input), login);

/** The functions that respond to the requests of the hotel shopper, by the last part of the URL. */
export const shopperActions: Record<string, (input: unknown, login: Login) => object> = {
  start: defineShopperAction(startInput, getInitialStay),
  cities: defineShopperAction(v.strictObject({ text: v.string() }), findCities),
  hotels: defineShopperAction(searchInput, searchHotels),
  terms: defineShopperAction(termsInput, createRoomTerms),
};
