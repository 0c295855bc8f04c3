import { countDays } from '#kormex/js/dates/countDays';
import { formatDayDifference } from '#kormex/js/dates/formatDayDifference';
import { formatDuration } from '#kormex/js/dates/formatDuration';
import { formatTime } from '#kormex/js/dates/formatTime';
import type { LocalTime } from '#kormex/js/dates/LocalTime';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { formatOperatorNames } from '#kormex/js/fares/operators';
import { formatTerminal } from '#kormex/js/shared/itineraryLine';
import { formatPriceWithDecimals, formatRawPrice } from '#kormex/js/shared/prices';
import { capitalizeWords } from '#kormex/js/shared/toProperCase';
import { getOperatingAirline } from '#kormex/js/trips/getOperatingAirline';
import { getHotelName } from '#kormex/js/trips/hotelNames';
import type { AirItinerary, TripSegment } from '#kormex/records/AirItinerary';
import type { Amount } from '#kormex/records/Amount';
import type { CarRental } from '#kormex/records/CarRental';
import type { ExternalService } from '#kormex/records/ExternalService';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { Currency } from '#kormex/records/Price';
import type { ServerDate } from '#kormex/records/ServerDate';
import type { Train } from '#kormex/records/Train';
import type { HotelCardData, RideCardData, SegmentCardData } from '#modules/core/ui/card/SegmentCardData';
import { defineMembers } from '#vanto/global/defineMembers';

interface TripPage extends modules.kormex.templates.pages.PnrScript {}

interface DateRange {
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

const readDateRange = ({ departureDate, arrivalDate }: DateRange): Record<keyof DateRange, LocalTime> => ({
  departureDate: readLocalTime(departureDate.date),
  arrivalDate: readLocalTime(arrivalDate.date),
});

const sum = (numbers: number[]): number => numbers.reduce((total, number) => total + number, 0);

/** Returns how often the traveller changes flights or trains, or undefined for a direct trip. */
const countChanges = (segmentCount: number): number | undefined => (segmentCount > 1 ? segmentCount - 1 : undefined);

/** Returns the names of the airlines that operate the flights on behalf of the airline that sells them. */
const formatOperators = (segments: TripSegment[]): string =>
  formatOperatorNames(segments.map((flight) => ({ operatedCompany: getOperatingAirline(flight) })));

/** Builds the data for the cards of a trip's elements. */
export const tripCards = defineMembers<TripPage>()({
  createFlightCard(itinerary: AirItinerary): RideCardData {
    const { type, segments, stops, nbrOfSegements, departureLocation, departureDate, arrivalDate } = itinerary;
    const [first] = segments;
    const last = segments[segments.length - 1];
    const time = sum([
      ...segments.map(({ flightTimeInMillisecond }) => flightTimeInMillisecond),
      ...(stops ?? []).map((stop) => stop?.timeBetweenFlights ?? 0),
    ]);
    return {
      ...this._createRideCard(itinerary, last.arrivalLocation),
      type: type === 'WEB_FARE' ? 'WEB_FARE' : 'AIR',
      departureLocationCode: departureLocation.locationCode,
      arrivalLocationCode: last.arrivalLocation.locationCode,
      departureTerminal: this._formatTerminal(first.departureTerminal),
      arrivalTerminal: this._formatTerminal(last.arrivalTerminal),
      stops: countChanges(nbrOfSegements),
      duration: this._formatTravelTime(time, { departureDate, arrivalDate }),
      company: { ...first.airline },
      operatedCompany: formatOperators(segments),
      status:
        this.siteParams.SITE_MOB_ENABLE_FSE === true && this.moduleCtrl.getFseData()
          ? this.getFseStatus(segments)
          : null,
    };
  },
  createTrainCard(train: Train): RideCardData {
    const { companyCode, companyName } = train.listSegments[0];
    return {
      ...this._createRideCard(train, train.arrivalLocation ?? train.departureLocation),
      type: 'RAIL',
      stops: countChanges(train.segmentSize),
      duration: this._formatTravelTime(Number(train.duration), train),
      company: { code: companyCode, name: companyName },
    };
  },
  _createRideCard(ride: DateRange & { departureLocation: LocationBean }, destination: LocationBean) {
    const { departureDate, arrivalDate, departureLocation } = ride;
    const cities = [departureLocation, destination].map(({ cityName }) => this.__toProperCase(cityName));
    return {
      title: cities.join(' > '),
      iconShow: true,
      cardDate: true,
      dateToDisplay: readLocalTime(departureDate.date),
      departureTime: this.formatTime(departureDate),
      arrivalTime: this.formatTime(arrivalDate),
      departureLocation: this._formatPlace(departureLocation),
      arrivalLocation: this._formatPlace(destination),
      isImageRequired: true,
      detailsRequired: false,
    };
  },
  _formatPlace({ cityName, locationName }: LocationBean): string {
    return [cityName, locationName].map(this.__toProperCase).filter(Boolean).join(',');
  },
  /**
   * Formats a terminal. Returns an empty string if the site provides the flight status, because the card then shows
   * only terminals that have changed.
   */
  _formatTerminal(terminal: string | null): string {
    if (this.siteParams.SITE_MOB_ENABLE_FSE === true) return '';
    return formatTerminal(terminal, this.label) || '-';
  },
  /** Formats the travel time, followed by the number of days between the local dates of departure and arrival. */
  _formatTravelTime(milliseconds: number, { departureDate, arrivalDate }: DateRange): string {
    const days = countDays(departureDate.date, arrivalDate.date);
    return [
      milliseconds > 0 ? formatDuration(Math.floor(milliseconds / 60_000)) : '',
      formatDayDifference(days, this.moduleRes.res.availabilities.label.DaysMore),
    ]
      .filter(Boolean)
      .join(' ');
  },

  createHotelCard(stay: HotelStay): HotelCardData {
    const address = stay.hotelInformation?.address;
    return {
      ...this._createStayCard(stay),
      type: 'HOTEL',
      title: this.label.Hotel,
      segmentCar: stay,
      companyName: this.__toProperCase(getHotelName(stay)),
      res: address && {
        firstLine: this.__toProperCase(address.firstLine),
        zipCode: address.zipCode,
        city: this.__toProperCase(address.city),
      },
    };
  },
  createCarCard(car: CarRental): SegmentCardData {
    return {
      ...this._createStayCard(car),
      type: 'CAR',
      title: this.label.Car,
      segmentCar: car,
      companyName: this.__toProperCase(car.companyName),
      res: [this.__toProperCase(car.pickupCarCompanyBean?.address)],
    };
  },
  _createStayCard({ departureDate, arrivalDate }: Record<keyof DateRange, ServerDate | null>) {
    if (departureDate && arrivalDate)
      return { iconShow: true, checkInCheckOutDate: true, ...readDateRange({ departureDate, arrivalDate }) };
    // The card would show the current date in place of a missing one. So show only the date that is known, if any.
    const knownDate = departureDate ?? arrivalDate;
    return { iconShow: true, cardDate: !!knownDate, dateToDisplay: knownDate && readLocalTime(knownDate.date) };
  },

  /** Returns the parts of an external provider's service, or the service itself if it has no parts. */
  listServiceParts: (service: ExternalService): ServicePart[] =>
    service.segments?.length ? service.segments : [service],
  /** Builds the card for a part of a service, or for the whole service. */
  createServiceCard(part: ServicePart, { operatorName, imageUrl }: ExternalService): SegmentCardData {
    const { departureDate, arrivalDate, departureLocation, arrivalLocation } = part;
    const hasArrivalDate = !!arrivalDate?.GMTDate;
    return {
      type: 'EXTERNAL_PROVIDER',
      title: operatorName ?? '',
      iconShow: true,
      ...(hasArrivalDate
        ? { checkInCheckOutDate: true, ...readDateRange(part) }
        : { cardDate: true, dateToDisplay: readLocalTime(departureDate.date) }),
      departureTime: this.formatTime(departureDate),
      arrivalTime: hasArrivalDate ? this.formatTime(arrivalDate) : '',
      departureLocation: this._formatPlaceWithAddress(departureLocation),
      arrivalLocation: this._formatPlaceWithAddress(arrivalLocation),
      isImageRequired: true,
      imageUrl,
      company: { code: '', name: '' },
    };
  },
  _formatPlaceWithAddress(location: LocationBean | null): string {
    return capitalizeWords(location?.locationName) + this.fetchLocationAddress(location);
  },
  /** Returns the lines of an address as one string, with a space before each line. */
  fetchLocationAddress(location?: LocationBean | null): string {
    return (location?.locationAddressBean?.addressList ?? []).map((line) => ` ${line}`).join('');
  },

  __toProperCase: capitalizeWords,
  formatTime,
  /** Formats the first price of a list that has one price for each currency. Returns undefined if there is no price. */
  formatFirstPrice(prices?: (PartPrice | null | undefined)[] | null): string | undefined {
    const [price] = prices ?? [];
    const amount = price?.totalAmount ?? price?.totalPrice ?? price?.price;
    return !isUndefined(amount) && price?.currency ? formatPriceWithDecimals(amount, price.currency.code) : undefined;
  },
  /** Formats the total price of the bags. */
  formatBagPrice(): string {
    const [firstBag] = this.pnr.listBaggageservice ?? [];
    return (
      formatRawPrice(firstBag?.totalBaggagePrice) && `${firstBag?.totalBaggagePrice}${firstBag?.totalBaggageCode ?? ''}`
    );
  },
});
