/*
 * Turns the flights, trains and hotels of a trip into one flat list of markup rows for a mail.
 * `bodyCreation` goes through the three kinds in that order and hands each element to the function
 * for its kind. Itineraries and trains are split further into segments: the first segment follows
 * a heading, each later one a connection row with the time since the previous arrival. No state is
 * kept between calls; the texts and the rail reservation number travel along in `MailContext`.
 */
import { countDays } from '#kormex/js/dates/countDays';
import { formatDate } from '#kormex/js/dates/formatDate';
import { formatDayDifference } from '#kormex/js/dates/formatDayDifference';
import { formatDuration } from '#kormex/js/dates/formatDuration';
import { formatTime } from '#kormex/js/dates/formatTime';
import { getTimestamp } from '#kormex/js/dates/getTimestamp';
import { getOnlyEntry } from '#kormex/js/shared/getOnlyEntry';
import { joinWords } from '#kormex/js/shared/joinWords';
import { type Markup, markup } from '#kormex/js/shared/markup';
import { formatRawPrice } from '#kormex/js/shared/prices';
import type { AirItinerary, TripSegment } from '#kormex/records/AirItinerary';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { ServerDate } from '#kormex/records/ServerDate';
import type { RailLeg, Train } from '#kormex/records/Train';
import type { TripElement } from '#kormex/records/TripElement';
import type { TripRecord } from '#kormex/records/TripRecord';
import { findSeat } from '../findSeat';
import { getOperatingAirline } from '../getOperatingAirline';
import { getHotelName } from '../hotelNames';
import { isTaxIncluded } from '../isTaxIncluded';
import { capitalizeFirstLetter } from './capitalizeFirstLetter';
import { createHeadingRow, createThreeColumnRow, highlight, row } from './rows';

/**
 * Handed on unchanged from `bodyCreation` to the functions that build the rows of each element.
 */
export interface MailContext {
  texts: ResourceSections;
  /** The reservation number of the trains. */
  railReference?: string | null;
}

/** Formats a date, such as "Wed, Oct 08, 2014", in the local time of the place. */
const createDateDayMonth = ({ date }: ServerDate): string => formatDate(new Date(date), 'EEE, MMM  dd, yyy', true);

/**
 * Zero, negative and missing durations give an empty string, so contradictory times never appear
 * as a negative duration. Incomplete minutes are dropped: 5,430,000 ms are 90.5 minutes and are
 * formatted as 90.
 */
const calcDuration = (milliseconds: number): string =>
  milliseconds > 0 ? formatDuration(Math.floor(milliseconds / 60_000)) : '';

/**
 * Formats the time that passes between two moments. Takes into account that the places may be in different time zones.
 */
const formatTimeBetween = (from: ServerDate, to: ServerDate): string =>
  calcDuration(getTimestamp(to) - getTimestamp(from));

/** Formats the number of days between the local dates of departure and arrival, such as "+1d". */
const formatArrivalDayDifference = ({ departureDate, arrivalDate }: TripElement): string =>
  formatDayDifference(countDays(departureDate.date, arrivalDate.date), '+{0}d');

/**
 * Creates the row between two flights or trains. It shows the time between them and, if the next one leaves from
 * another airport or station, both places.
 */
function createConnectionRow(
  previous: TripElement,
  next: TripElement,
  { texts }: MailContext,
  [kind, from, to]: [kind: 'Airport' | 'Station', from?: string | null, to?: string | null],
): Markup {
  const labels = texts.searchByClassic.label;
  const duration = formatTimeBetween(previous.arrivalDate, next.departureDate);
  // Two places that are both undefined count as equal, so no change is announced when neither is
  // known.
  const placeChange = from === to ? '' : [labels[kind], labels.ChangeFrom, from, labels.To, to].join(' ');
  return row(`${texts.summary.label.layover} ${duration}  ${placeChange}`, 'connection');
}

/**
 * Without a code, no empty parentheses are added after the city.
 */
const formatPlaceWithCode = ({ cityName, locationCode }: LocationBean): string =>
  joinWords(cityName, locationCode && `(${locationCode})`);

/**
 * `operator` is the complete text of its row, not just a name. The caller passes a single space if
 * there is no other operating airline to show.
 */
function airbodyTemplate(flight: TripSegment, operator: string, { texts }: MailContext): Markup[] {
  const { airline, flightNumber, cabins, departureLocation, arrivalLocation, departureDate, arrivalDate } = flight;
  const { Terminal } = texts.composeMail.label;
  // The order is departure, then arrival, matching the left and right columns below. A dash stands
  // for an unknown terminal.
  const terminals = [flight.departureTerminal, flight.arrivalTerminal].map((name) =>
    name ? `${Terminal} ${name}` : '-',
  );
  // The duration comes from `flightTime`, which `calcDuration` reads as milliseconds. If it is
  // zero, the middle column contains only the difference in days.
  return [
    row(joinWords(airline.name || airline.code, flightNumber)),
    row(createDateDayMonth(departureDate)),
    row(operator, 'muted'),
    row(cabins?.[0]?.name, 'muted'),
    createThreeColumnRow(formatPlaceWithCode(departureLocation), '', formatPlaceWithCode(arrivalLocation)),
    createThreeColumnRow(terminals[0], '', terminals[1]),
    createThreeColumnRow(
      formatTime(departureDate),
      `${calcDuration(flight.flightTime)}${formatArrivalDayDifference(flight)}`,
      formatTime(arrivalDate),
    ),
  ];
}

function createFlightRows(itinerary: AirItinerary, context: MailContext): Markup[] {
  const { segments, departureLocation: from, arrivalLocation: to } = itinerary;
  const { boundPopup, search, searchByClassic } = context.texts;
  // These are the ends of the whole itinerary, for its heading. The places of each single flight
  // are formatted in `airbodyTemplate`.
  const [departureName, arrivalName] = [from, to].map((place) =>
    joinWords(place?.cityName, place?.locationCode && `( ${place.locationCode} )`),
  );
  return segments.flatMap((flight, segmentIndex) => {
    // Undefined for the first flight, which therefore gets the heading instead of a connection
    // row.
    const previous = segments[segmentIndex - 1];
    const operator = getOperatingAirline(flight)?.name;
    // `createConnectionRow` both compares and prints these two texts. For the first flight they
    // aren't used.
    const placeNames = [previous?.arrivalLocation, flight.departureLocation].map(
      (place) => place?.locationName || place?.locationCode,
    );
    return [
      previous
        ? createConnectionRow(previous, flight, context, ['Airport', placeNames[0], placeNames[1]])
        : createHeadingRow(
            search.label.SearchType.AIR,
            joinWords(departureName, searchByClassic.label.To, arrivalName),
          ),
      ...airbodyTemplate(flight, operator ? `${operator} ${boundPopup.label.operates}` : ' ', context),
    ];
  });
}

function railbodyTemplate(leg: RailLeg, { texts }: MailContext): Markup[] {
  const { Cabin, Seat } = texts.segmentDetails.label;
  // `findSeat` looks for the entry whose `legId` is the `id` of this train. The empty record
  // covers a train without one.
  const { trainCoachNumber: coach, trainSeatNumber: seat } = findSeat(leg) ?? {};
  // Coach and seat are shown only as a pair: coach 12 without a seat number gives "NA" for both.
  const [coachText, seatText] = coach && seat ? [coach, seat] : ['NA', 'NA'];
  const { departureDate, arrivalDate } = leg;
  // The names are put in lower case first, so "LONDON" reaches `capitalizeFirstLetter` as
  // "london". A missing place becomes an empty string.
  const [from, to] = [leg.departurePlace, leg.arrivalPlace].map((place) =>
    capitalizeFirstLetter((place ?? '').toLowerCase()),
  );
  // The duration is calculated from the two dates here, whereas a flight brings its own
  // `flightTime`.
  return [
    row(joinWords(leg.companyName, leg.trainNumber)),
    row(createDateDayMonth(departureDate)),
    row(leg.trainCabinDescription, 'muted'),
    createThreeColumnRow(from, '', to),
    createThreeColumnRow(
      formatTime(departureDate),
      formatTimeBetween(departureDate, arrivalDate),
      formatTime(arrivalDate),
    ),
    createThreeColumnRow(`${Cabin} : ${coachText}`, '', `${Seat} : ${seatText}`),
  ];
}

function createTrainRows(train: Train, index: number, context: MailContext): Markup[] {
  const { listSegments, departurePlace, arrivalPlace } = train;
  const { search, searchByClassic, segmentDetails } = context.texts;
  // The context has one reservation number for all trains, so it appears only below the heading of
  // the first. For later trains this is false.
  const reservationNumber = index === 0 && context.railReference;
  // A train without segments produces no rows at all, not even a heading.
  return (listSegments ?? []).flatMap((leg, legIndex) => {
    const previous = listSegments[legIndex - 1];
    // The connection row compares and shows the station names as received, before
    // `railbodyTemplate` changes their capitalization.
    const headerRows = previous
      ? [createConnectionRow(previous, leg, context, ['Station', previous.arrivalPlace, leg.departurePlace])]
      : [
          createHeadingRow(
            search.label.SearchType.RAIL,
            joinWords(departurePlace, searchByClassic.label.To, arrivalPlace),
          ),
          ...(reservationNumber ? [row(`${segmentDetails.label.ConfirmationNumber} : ${reservationNumber}`)] : []),
        ];
    return [...headerRows, ...railbodyTemplate(leg, context)];
  });
}

function hotelBodyCreate(stay: HotelStay, { texts }: MailContext): Markup[] {
  const { hotel, moreOptions, search, segmentDetails } = texts;
  const { departureDate, arrivalDate, departureLocation, hotelInformation, room, confirmationNumber } = stay;
  const { firstLine, zipCode, city } = hotelInformation?.address ?? {};
  const { HotelNote, HotelRoomType, RatePerNight, taxIncludedMsg, taxNotIncludedMsg } = hotel.label;
  // Only the first price of each rate is used, as in `isTaxIncluded`.
  const rates = (stay.rateList ?? []).map(({ listPrices }) => {
    const [rate] = listPrices ?? [];
    return formatRawPrice(rate?.price, rate?.currency.code);
  });
  // The set compares formatted texts, so three nights at the same price and currency leave one
  // entry.
  const commonRate = getOnlyEntry([...new Set(rates)]);
  const total = formatRawPrice(stay.totalPrice?.totalAmount, stay.totalPrice?.currency.code);
  // A rate per night is shown only if it is common to the stay. Otherwise the total price appears,
  // under its own label.
  const [priceLabel, price] = commonRate ? [RatePerNight, commonRate] : [texts.summary.label.totalPrice, total];
  // Pairs of label and value; those with an empty value are filtered out below. An empty price
  // must therefore stay empty and not be wrapped by `highlight`.
  const facts = [
    [HotelNote, isTaxIncluded(stay) ? taxIncludedMsg : taxNotIncludedMsg],
    [HotelRoomType, room?.roomTypeName],
    [segmentDetails.label.ConfirmationNumber, confirmationNumber],
    [priceLabel, price && highlight(price)],
  ] as const;
  // Missing parts of the address are removed before joining, so no doubled commas appear.
  return [
    createHeadingRow(search.label.SearchType.HOTEL, getHotelName(stay)),
    row([createDateDayMonth(departureDate), moreOptions.label.to, createDateDayMonth(arrivalDate)].join('  ')),
    row(departureLocation.cityName),
    row([firstLine, zipCode, city].filter(Boolean).join(',')),
    ...facts.filter(([, value]) => value).map(([label, value]) => row(markup`<b>${label}:</b> ${value}`)),
  ];
}

/**
 * Any of the three lists may be missing, and a trip without elements gives an empty array. The
 * position of a train is passed on because it decides where the reservation number goes.
 */
export function bodyCreation({ airItineraries, trains, hotels }: Partial<TripRecord>, context: MailContext): Markup[] {
  return [
    ...(airItineraries ?? []).flatMap((itinerary) => createFlightRows(itinerary, context)),
    ...(trains ?? []).flatMap((train, index) => createTrainRows(train, index, context)),
    ...(hotels ?? []).flatMap((stay) => hotelBodyCreate(stay, context)),
  ];
}
