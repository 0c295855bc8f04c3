import { nameOperators } from '#kormex/js/fares/operators';
import { countDays } from '#kormex/js/shared/countDays';
import { writeTerminal } from '#kormex/js/shared/itineraryLine';
import { writeExactPrice, writeGivenPrice } from '#kormex/js/shared/prices';
import { capitalizeWords } from '#kormex/js/shared/toProperCase';
import { writeDays } from '#kormex/js/shared/writeDays';
import { writeDuration } from '#kormex/js/shared/writeDuration';
import { writeTime } from '#kormex/js/shared/writeTime';
import { findOperator } from '#kormex/js/trips/findOperator';
import { nameHotel } from '#kormex/js/trips/nameHotel';
import type { AirItinerary, TripSegment } from '#kormex/records/AirItinerary';
import type { Amount } from '#kormex/records/Amount';
import type { CarRental } from '#kormex/records/CarRental';
import type { ExternalService } from '#kormex/records/ExternalService';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { Currency } from '#kormex/records/Price';
import { readLocalTime } from '#kormex/records/readLocalTime';
import type { ServerDate } from '#kormex/records/ServerDate';
import type { Train } from '#kormex/records/Train';
import type { HotelCardData, RideCardData, SegmentCardData } from '#modules/core/ui/card/SegmentCardData';
import { members } from '#vanto/global/members';

interface TripPage extends modules.kormex.templates.pages.PnrScript {}

interface Span {
  departureDate: ServerDate;
  arrivalDate: ServerDate;
}

/** The price of a trip element: `totalAmount` for flights and trains, `totalPrice` for cars, `price` for hotels. */
interface PartPrice {
  totalAmount?: Amount | null;
  totalPrice?: Amount | null;
  price?: Amount | null;
  currency?: Currency | null;
}

type ServicePart = Omit<NonNullable<ExternalService['segments']>[number], 'reference'>;

const readSpan = ({ departureDate, arrivalDate }: Span): { departureDate: Date; arrivalDate: Date } => ({
  departureDate: readLocalTime(departureDate.date),
  arrivalDate: readLocalTime(arrivalDate.date),
});

const sum = (numbers: number[]): number => numbers.reduce((total, number) => total + number, 0);

/** Returns how often the traveller changes flights or trains, or undefined for a direct trip. */
const countStops = (parts: number): number | undefined => (parts > 1 ? parts - 1 : undefined);

/** Returns the names of the airlines that operate the flights on behalf of the airline that sells them. */
const listOperators = (segments: TripSegment[]): string =>
  nameOperators(segments.map((flight) => ({ operatedCompany: findOperator(flight) })));

/** Builds the data for the cards of a trip's elements. */
export const tripCards = members<TripPage>()({
  describeFlights(itinerary: AirItinerary): RideCardData {
    const { type, segments, stops, nbrOfSegements, departureLocation, departureDate, arrivalDate } = itinerary;
    const [first] = segments;
    const last = segments[segments.length - 1];
    const time = sum([
      ...segments.map(({ flightTimeInMillisecond }) => flightTimeInMillisecond),
      ...(stops ?? []).map((stop) => stop?.timeBetweenFlights ?? 0),
    ]);
    return {
      ...this._describeRide(itinerary, last.arrivalLocation),
      type: type === 'WEB_FARE' ? 'WEB_FARE' : 'AIR',
      departureLocationCode: departureLocation.locationCode,
      arrivalLocationCode: last.arrivalLocation.locationCode,
      departureTerminal: this._writeTerminal(first.departureTerminal),
      arrivalTerminal: this._writeTerminal(last.arrivalTerminal),
      stops: countStops(nbrOfSegements),
      duration: this._writeTravelTime(time, { departureDate, arrivalDate }),
      company: { ...first.airline },
      operatedCompany: listOperators(segments),
      status:
        this.siteParams.SITE_MOB_ENABLE_FSE === true && this.moduleCtrl.getFseData()
          ? this.getFseStatus(segments)
          : null,
    };
  },
  describeTrain(train: Train): RideCardData {
    const { companyCode, companyName } = train.listSegments[0];
    return {
      ...this._describeRide(train, train.arrivalLocation ?? train.departureLocation),
      type: 'RAIL',
      stops: countStops(train.segmentSize),
      duration: this._writeTravelTime(Number(train.duration), train),
      company: { code: companyCode, name: companyName },
    };
  },
  _describeRide(ride: Span & { departureLocation: LocationBean }, destination: LocationBean) {
    const { departureDate, arrivalDate, departureLocation } = ride;
    const cities = [departureLocation, destination].map(({ cityName }) => this.__toProperCase(cityName));
    return {
      title: cities.join(' > '),
      iconShow: true,
      cardDate: true,
      dateToDisplay: readLocalTime(departureDate.date),
      departureTime: this.formatTime(departureDate),
      arrivalTime: this.formatTime(arrivalDate),
      departureLocation: this._writePlace(departureLocation),
      arrivalLocation: this._writePlace(destination),
      isImageRequired: true,
      detailsRequired: false,
    };
  },
  _writePlace({ cityName, locationName }: LocationBean): string {
    return [cityName, locationName].map(this.__toProperCase).filter(Boolean).join(',');
  },
  /**
   * Formats a terminal. Returns an empty string if the site provides the flight status, because the card then shows
   * only terminals that have changed.
   */
  _writeTerminal(terminal: string | null): string {
    if (this.siteParams.SITE_MOB_ENABLE_FSE === true) return '';
    return writeTerminal(terminal, this.label) || '-';
  },
  /** Formats the travel time, followed by the number of days between the local dates of departure and arrival. */
  _writeTravelTime(milliseconds: number, { departureDate, arrivalDate }: Span): string {
    const days = countDays(departureDate.date, arrivalDate.date);
    return [
      milliseconds > 0 ? writeDuration(Math.floor(milliseconds / 60_000)) : '',
      writeDays(days, this.moduleRes.res.availabilities.label.DaysMore),
    ]
      .filter(Boolean)
      .join(' ');
  },

  describeHotel(stay: HotelStay): HotelCardData {
    const address = stay.hotelInformation?.address;
    return {
      ...this._describeStay(stay),
      type: 'HOTEL',
      title: this.label.Hotel,
      segmentCar: stay,
      companyName: this.__toProperCase(nameHotel(stay)),
      res: address && {
        firstLine: this.__toProperCase(address.firstLine),
        zipCode: address.zipCode,
        city: this.__toProperCase(address.city),
      },
    };
  },
  describeCar(car: CarRental): SegmentCardData {
    return {
      ...this._describeStay(car),
      type: 'CAR',
      title: this.label.Car,
      segmentCar: car,
      companyName: this.__toProperCase(car.companyName),
      res: [this.__toProperCase(car.pickupCarCompanyBean?.address)],
    };
  },
  _describeStay: (span: Span) => ({ iconShow: true, checkInCheckOutDate: true, ...readSpan(span) }),

  /** Returns the parts of an external provider's service, or the service itself if it has no parts. */
  listParts: (service: ExternalService): ServicePart[] => (service.segments?.length ? service.segments : [service]),
  /** Builds the card for a part of a service, or for the whole service. */
  describeService(part: ServicePart, { operatorName, imageUrl }: ExternalService): SegmentCardData {
    const { departureDate, arrivalDate, departureLocation, arrivalLocation } = part;
    const hasEnd = !!arrivalDate?.GMTDate;
    return {
      type: 'EXTERNAL_PROVIDER',
      title: operatorName ?? '',
      iconShow: true,
      ...(hasEnd
        ? { checkInCheckOutDate: true, ...readSpan(part) }
        : { cardDate: true, dateToDisplay: readLocalTime(departureDate.date) }),
      departureTime: this.formatTime(departureDate),
      arrivalTime: hasEnd ? this.formatTime(arrivalDate) : '',
      departureLocation: this._writeAddress(departureLocation),
      arrivalLocation: this._writeAddress(arrivalLocation),
      isImageRequired: true,
      imageUrl,
      company: { code: '', name: '' },
    };
  },
  _writeAddress(location: LocationBean | null): string {
    return capitalizeWords(location?.locationName) + this.fetchLocationAddress(location);
  },
  /** Returns the lines of an address as one string, with a space before each line. */
  fetchLocationAddress(location?: LocationBean | null): string {
    return (location?.locationAddressBean?.addressList ?? []).map((line) => ` ${line}`).join('');
  },

  __toProperCase: capitalizeWords,
  formatTime: writeTime,
  /** Formats the first price of a list that has one price for each currency. Returns undefined if there is no price. */
  writeFirstPrice(prices?: (PartPrice | null | undefined)[] | null): string | undefined {
    const [price] = prices ?? [];
    const amount = price?.totalAmount ?? price?.totalPrice ?? price?.price;
    return !isUndefined(amount) && price?.currency ? writeExactPrice(amount, price.currency.code) : undefined;
  },
  /** Formats the total price of the bags. */
  writeBags(): string {
    const [bags] = this.pnr.listBaggageservice ?? [];
    return writeGivenPrice(bags?.totalBaggagePrice) && `${bags?.totalBaggagePrice}${bags?.totalBaggageCode ?? ''}`;
  },
});
