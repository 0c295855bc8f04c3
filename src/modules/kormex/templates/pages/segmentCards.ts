/*
 * Turns flights, train legs and parts of external services into the data objects that a details
 * card displays. Flights and trains start from a shared base with title, times and places, and
 * then add their own fields. Services build the whole object themselves because their dates and
 * places can be missing. Extra content is composed as Markup and handed over as its text. The
 * methods take labels, site parameters and the booking from the page they run on, and they only
 * read the records, except that the coach and seat lookup writes to the train leg.
 */
import { formatDuration } from '#kormex/js/dates/formatDuration';
import { hasPassed } from '#kormex/js/dates/hasPassed';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { readServerDate } from '#kormex/js/dates/readServerDate';
import { getPlaceName, isSamePlace } from '#kormex/js/fares/layover';
import { formatTerminal, getDaysDiff } from '#kormex/js/shared/itineraryLine';
import { type Markup, markup } from '#kormex/js/shared/markup';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import { findSeat } from '#kormex/js/trips/findSeat';
import { getOperatingAirline } from '#kormex/js/trips/getOperatingAirline';
import type { AirItinerary, TripSegment } from '#kormex/records/AirItinerary';
import type { ExternalService } from '#kormex/records/ExternalService';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { RailLeg } from '#kormex/records/Train';
import type { TripElement } from '#kormex/records/TripElement';
import type { DetailsCardData } from '#modules/core/ui/card/BaseSegmentDetailsCardScript';
import { defineMembers } from '#vanto/global/defineMembers';

interface DetailsPage extends modules.kormex.templates.pages.SegmentDetailsScript {}

/**
 * Loosens the reference to optional or null, so that a part without one can be passed too. Its
 * card title is then just the operator name.
 */
type ServicePart = Omit<NonNullable<ExternalService['segments']>[number], 'reference'> & { reference?: string | null };

const notKnown = 'NA';

const renderLabelledLine = (label: string, value?: string): Markup => markup`<div>${label} : ${value}</div>`;

/** Formats additional information from a service provider, and preserves its line breaks. */
const renderPreformattedText = (text: string): Markup =>
  markup`<pre>${text.replace(/<br ?\/?>/gi, '\n').replace(/<\/?pre>/gi, '')}</pre>`;

/**
 * Empty names are filtered out before joining, so a place with only a city name gets no stray
 * comma.
 */
const joinPlaceNames = ({ cityName, locationName }: LocationBean): string =>
  [cityName, locationName].map(toProperCase).filter(Boolean).join(',');

/** Returns the coach or seat number for a train, or "NA" if it isn't known. Also stores the number in `leg`. */
function getCoachOrSeatNumber(
  leg: RailLeg,
  field: 'trainCoachNumber' | 'trainSeatNumber',
  storedField: 'coachNumber' | 'seatNumber',
): string {
  // Without a seat list the result is "NA", even if the leg already holds a stored number.
  if (!leg.coachSeatList?.length) return notKnown;
  const seat = findSeat(leg);
  // If no seat is found, a number stored earlier is kept and returned below. If a seat is found
  // but its field is empty, the stored number is overwritten and the result is "NA".
  if (seat) leg[storedField] = seat[field];
  return leg[storedField] || notKnown;
}

/**
 * Returns the delay of a flight's arrival in minutes. If that isn't known, returns the delay of the departure or,
 * failing that, 0.
 */
function getDelayInMinutes({ fseChanges }: TripSegment): number {
  const changes = fseChanges?.changes ?? [];
  const departures = changes.map(({ estimatedDeparture }) => estimatedDeparture);
  const arrivals = changes.map(({ estimatedArrival }) => estimatedArrival);
  // Arrivals come after departures in the joined list, so searching from the end prefers the
  // latest arrival estimate. With a departure estimate of 20 minutes and an arrival estimate of
  // 35, the result is 35. The search tests the estimate object, not its minutes, so an arrival
  // estimate of 0 minutes also wins over a departure estimate of 20.
  return Number([...departures, ...arrivals].findLast(Boolean)?.minutesDifference ?? 0);
}

/** Builds the data for the details cards of single flights, trains and services. */
export const segmentCards = defineMembers<DetailsPage>()({
  _createBaseDetailsCard({ departureLocation, arrivalLocation, departureDate, arrivalDate }: TripElement) {
    // A missing arrival location is replaced by the departure location, so the title and both
    // place names can still be built. The title then names the same city twice.
    const [from, to] = [departureLocation, arrivalLocation ?? departureLocation];
    return {
      title: `${toProperCase(from.cityName)} > ${toProperCase(to.cityName)}`,
      cardDate: true,
      dateToDisplay: readLocalTime(departureDate.date),
      departureTime: this.formatTime(departureDate),
      arrivalTime: this.formatTime(arrivalDate),
      departureLocation: joinPlaceNames(from),
      arrivalLocation: joinPlaceNames(to),
      daysDiff: getDaysDiff(departureDate.date, arrivalDate.date),
      isImageRequired: true,
      detailsRequired: true,
    };
  },

  createFlightDetailsCard(flight: TripSegment, itinerary: AirItinerary): DetailsCardData {
    const { airline, opAirline, flightNumber, departureTerminal, arrivalTerminal } = flight;
    // Only the boolean true turns on gate and status. With any other value, the gate is undefined
    // and the status is null.
    const hasStatus = this.siteParams.SITE_MOB_ENABLE_FSE === true;
    return {
      ...this._createBaseDetailsCard(flight),
      type: itinerary.type === 'WEB_FARE' ? 'WEB_FARE' : 'AIR',
      departureLocationCode: flight.departureLocation.locationCode,
      arrivalLocationCode: flight.arrivalLocation.locationCode,
      departureTerminal: formatTerminal(departureTerminal, this.label) || '-',
      arrivalTerminal: formatTerminal(arrivalTerminal, this.label) || '-',
      company: { name: airline.name, code: airline.code },
      flightNumber,
      operatedCompany: getOperatingAirline(flight)?.name,
      checkinUrl: hasPassed(flight.arrivalDate, getDelayInMinutes(flight)) ? null : (opAirline || airline).checkinUrl,
      gate: hasStatus ? this.getDepChanges(flight) : undefined,
      status: hasStatus ? this.getFseStatus([flight]) : null,
      extraContent: this._renderFlightDetails(flight, itinerary).text,
    };
  },
  _renderFlightDetails(flight: TripSegment, { type, statusName, confirmationNumber }: AirItinerary): Markup {
    const { labels, pnr } = this;
    // A web fare shows its own confirmation number. Without one it falls back, like other fares,
    // to the booking's recLoc, or to "--" if the booking is ticketless.
    const reference = (type === 'WEB_FARE' && confirmationNumber) || (pnr.ticketLess ? '--' : pnr.recLoc);
    return markup`<div class="fontBold">${statusName}</div>${[
      renderLabelledLine(labels.ConfirmationNumber, reference),
      renderLabelledLine(labels.Aircraft, flight.equipmentName),
      renderLabelledLine(labels.Meal, toProperCase(flight.meals?.[0]?.name) || labels.NotAvailable),
      renderLabelledLine(labels.BaggageAllowance, this._formatBaggageAllowance(flight)),
      renderLabelledLine(labels.LastCheckIn, this._formatLastCheckin(flight)),
    ]}`;
  },
  /** Returns the baggage allowance of an adult or, if there is none, of the first type of traveller. */
  getBaggageAllowance({ travellerTypesInfos }: TripSegment) {
    const [first] = Object.values(travellerTypesInfos ?? {});
    // The fallback applies only if there is no ADT entry at all. An ADT entry without an allowance
    // gives undefined, even if another traveller type has one.
    return (travellerTypesInfos?.ADT ?? first)?.baggageAllowance;
  },
  _formatBaggageAllowance(flight: TripSegment): string {
    const { NotAvailable, ValueAndKilogramsPerTraveller, ValueAndPiecesPerTraveller } = this.labels;
    // The default code makes a missing allowance leave through the PC check below, as "not
    // available".
    const { code, value, inKilos, inPieces } = this.getBaggageAllowance(flight) ?? { code: 'PC' };
    if (code === 'PC') return NotAvailable;
    // Kilograms are checked before pieces. A value of 23 in kilos gives "23" and the kilogram
    // label, while a missing or zero value falls through to the bare code.
    if (inKilos && value) return `${value} ${ValueAndKilogramsPerTraveller}`;
    return inPieces && value ? `${value} ${ValueAndPiecesPerTraveller}` : code || NotAvailable;
  },
  _formatLastCheckin({ checkinInfo, lastCheckinTimeBeforeDeparture }: TripSegment): string {
    // The check-in info serves only as a condition here. If it or the time is missing, the line
    // reads "not available".
    const time = checkinInfo && lastCheckinTimeBeforeDeparture && readServerDate(lastCheckinTimeBeforeDeparture);
    if (!time) return this.labels.NotAvailable;
    const { Duration } = this.moduleRes.res.pnr.pattern;
    return `${vanto.utils.Date.format(time, Duration)} ${this.labels.LastCheckInBeforeFlight}`;
  },
  /** Returns the latest known departure gate of a flight. */
  getDepChanges({ fseChanges }: TripSegment): DetailsCardData['gate'] {
    // Relies on the changes being listed oldest first. Only the last GD entry counts: if its value
    // is empty, the gate is "NA" and not marked as changed, even if an earlier entry had a gate.
    const gate = fseChanges?.changes?.findLast(({ status }) => status === 'GD')?.value;
    return { string: this.fseLabel.gate, depvalue: gate || notKnown, isChanged: !!gate };
  },

  // Building the card also updates the leg, because the coach and seat getters store the numbers
  // they find. Unlike on a flight card, an empty terminal isn't replaced by a dash.
  createTrainDetailsCard(leg: RailLeg): DetailsCardData {
    const seat = (label: string, value: string): Markup =>
      markup`<div class="seat">${label}<div class="cnumber">${value}</div></div>`;
    const { Cabin, Seat } = this.labels;
    return {
      ...this._createBaseDetailsCard(leg),
      type: 'RAIL',
      departureTerminal: formatTerminal(leg.departureTerminal, this.label),
      arrivalTerminal: formatTerminal(leg.arrivalTerminal, this.label),
      company: { name: leg.companyName, code: leg.companyCode },
      flightNumber: leg.trainNumber,
      extraContent: markup`<div class="seats">${[
        seat(Cabin, this.getCoachNumber(leg)),
        seat(Seat, this.getSeatNumber(leg)),
      ]}</div>`.text,
    };
  },
  // Arrow functions are enough for these two getters, since they work on the leg alone and don't
  // use the page.
  getCoachNumber: (leg: RailLeg): string => getCoachOrSeatNumber(leg, 'trainCoachNumber', 'coachNumber'),
  getSeatNumber: (leg: RailLeg): string => getCoachOrSeatNumber(leg, 'trainSeatNumber', 'seatNumber'),

  // Doesn't use the base card, which reads both dates without checking them. Here a missing
  // departure date turns off the card date and leaves the time empty, and the arrival time is
  // shown only if the arrival has a GMTDate.
  createServiceDetailsCard(part: ServicePart, service: ExternalService): DetailsCardData {
    const { departureDate, arrivalDate, departureLocation, arrivalLocation, reference } = part;
    const name = toProperCase(service.operatorName);
    return {
      type: 'EXTERNAL_PROVIDER',
      title: reference ? `${name} ${reference}` : name,
      cardDate: !!departureDate,
      dateToDisplay: departureDate && readLocalTime(departureDate.date),
      departureTime: departureDate ? this.formatTime(departureDate) : '',
      arrivalTime: arrivalDate?.GMTDate ? this.formatTime(arrivalDate) : '',
      departureLocation: this._formatServicePlace(departureLocation),
      arrivalLocation: this._formatServicePlace(arrivalLocation),
      isImageRequired: true,
      imageUrl: service.imageUrl,
      company: { code: '', name: '' },
      extraContent: this.__validateExtraContentForExternalProvider(service).text,
      links: this._getServiceLinks(service),
    };
  },
  // The address lookup is also called for a null location, so it has to accept null. No separator
  // is added between name and address.
  _formatServicePlace(location: LocationBean | null): string {
    return (location?.locationName ?? '') + this.fetchLocationAddress(location);
  },
  // Status and confirmation number are left out if empty, but the content block is rendered even
  // without any information. Empty entries must be filtered out first, because the formatter calls
  // replace on each text.
  __validateExtraContentForExternalProvider(service: ExternalService): Markup {
    const { statusName, confirmationNumber, additionalInformationList } = service;
    return markup`<hr>${[
      statusName ? markup`<div class="fontBold">${statusName}</div>` : '',
      confirmationNumber ? renderLabelledLine(this.labels.ConfirmationNumber, confirmationNumber) : '',
      markup`<div class="extContent">${(additionalInformationList ?? []).filter(Boolean).map(renderPreformattedText)}</div>`,
    ]}`;
  },
  _getServiceLinks({ linkUrl, linkText, linkUrl2, linkText2 }: ExternalService): DetailsCardData['links'] {
    const links = [
      { address: linkUrl, text: linkText },
      { address: linkUrl2, text: linkText2 },
    ];
    // A link needs both address and text. An incomplete pair becomes an empty array, which flatMap
    // drops, so the result can be an empty list.
    return links.flatMap(({ address, text }) => (address && text ? { address, text } : []));
  },

  /**
   * Describes a connection: the waiting time and, if the next departure is from another airport or station, the names
   * of both places.
   */
  formatConnection(previous: TripElement, next: TripElement, milliseconds = 0): string {
    const { Airport, Station, ChangeFrom, To } = this.moduleRes.res.searchByClassic.label;
    // Rounds down to whole minutes: 5,459,000 milliseconds are 90.98 minutes, so 90 is formatted.
    const duration = formatDuration(Math.floor(milliseconds / 60_000));
    const layover = `${this.moduleRes.res.summary.label.layover} ${duration}`;
    const [from, to] = [previous.arrivalLocation, next.departureLocation];
    if (isSamePlace(from, to)) return layover;
    // The label depends on the page's current element, not on the two elements passed in. Without
    // a current element, it is the airport label.
    const placeLabel = this.element?.type === 'RAIL' ? Station : Airport;
    return `${layover}. ${placeLabel} ${ChangeFrom} ${getPlaceName(from)} ${To} ${getPlaceName(to)}`;
  },
});
