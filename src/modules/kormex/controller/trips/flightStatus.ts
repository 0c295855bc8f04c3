import type { PageId } from '#kormex/cfg/PageId';
import { dayLength } from '#kormex/js/dates/days';
import { setPullStripBusy } from '#kormex/js/page/pullStrip';
import { isFlight } from '#kormex/js/trips/isFlight';
import type { AirItinerary, TripSegment } from '#kormex/records/AirItinerary';
import type { InputOf } from '#kormex/records/actions/ServerActions';
import type { FlightStatusRequest } from '#kormex/records/actions/TripActions';
import type { FlightStatus } from '#kormex/records/FlightStatus';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { TripRecord } from '#kormex/records/TripRecord';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { ResponseTo } from '../server/responses';

/** A trip with those of its flights whose status is requested. */
export interface FlightsOfTrip {
  recLoc: string;
  segments: TripSegment[];
}

/** How long a flight status request may take before the loader covers the page, in milliseconds. */
const loaderDelay = 500;

/** The pages that show the flights of the open trip. */
const flightPages: PageId[] = ['kormex/pnr', 'kormex/segmentDetails'];

/**
 * Whether a departure is less than 36 hours from now, in the past or in the future. `date` is in local time at the
 * place of departure.
 */
const isWithin36Hours = (date: string): boolean => Math.round(Math.abs(Date.parse(date) - Date.now()) / dayLength) < 2;

const hasChanges = ({ changes }: FlightStatus): boolean => !!changes?.length;

/**
 * Merges two lists of flight statuses. A new status replaces the old one of the same flight, and statuses without
 * changes are removed.
 */
function merge(old: FlightStatus[], latest: FlightStatus[]): FlightStatus[] {
  const isReplaced = ({ pnrRec, departureDate }: FlightStatus): boolean =>
    latest.some((status) => status.pnrRec === pnrRec && status.departureDate === departureDate);
  return [...old.filter((status) => !isReplaced(status)), ...latest].filter(hasChanges);
}

const getFlightsOfTrip = ({ recLoc, airItineraries }: TripRecord): FlightsOfTrip => ({
  recLoc,
  segments: (airItineraries ?? []).flatMap(({ segments }) => segments),
});

function createFlightStatusInput({ recLoc, segments }: FlightsOfTrip, travelerId = ''): FlightStatusRequest[] {
  return segments.map((segment) => ({
    flightNumber: segment.flightNumber,
    boardPoint: segment.departureLocation.locationCode,
    offPoint: segment.arrivalLocation.locationCode,
    departureTerminal: segment.departureTerminal,
    arrivalTerminal: segment.arrivalTerminal,
    departureGate: '',
    departureDateTime: segment.departureDate.formatDateTimeAsYYYYMMddHHMM,
    arrivalDateTime: segment.arrivalDate.formatDateTimeAsYYYYMMddHHMM,
    departureLoc: segment.departureLocation.cityName,
    arrivalLoc: segment.arrivalLocation.cityName,
    carrier: segment.airline.code,
    recLoc,
    travelerId,
  }));
}

/**
 * Requests the status of flights that depart soon or have just departed, and marks the trips whose flights have
 * changed.
 */
export const flightStatus = defineMembers<Controller>()({
  __isFlightStatusEnabled(): boolean {
    return this.getSiteParameters()?.SITE_MOB_ENABLE_FSE === true;
  },
  /** Whether the traveller can pull down the current page to request the flight status. */
  scrollDownAvailable(): boolean {
    return this.__isFlightStatusEnabled() && !!kormex.appCtrl.getPageTraits(this.getCurrentLayout()).flightStatusMethod;
  },

  /**
   * Called when a new trip list has arrived. If the booking site provides flight statuses, either requests them or
   * marks the trips with the changes that are already known.
   */
  __onTripListLoaded(): void {
    // If the traveller has pulled the page down, a spinner is shown above the list. Hide the spinner.
    setPullStripBusy(false);
    if (!this.__isFlightStatusEnabled()) return;
    const shouldRequestStatus = kormex.appCtrl.fseCallForPnrs && this.isFseAvailable();
    if (!shouldRequestStatus) this.__showFlightChangesInTripList();
    else if (this.getPnrsList()?.length) this.onFlightStatusClick();
  },

  onFlightStatusClick(): void {
    if (!this.getPnrsList()) {
      // There is no trip list, for example because it couldn't be loaded. Request it first.
      this.retrievePnrsList({ category: 'PLANNED' });
      return;
    }
    const tripsToCheck = (this.getPnrsList() ?? []).filter(
      ({ containingAirSegment, containingWebfareSegment, itinerary }) =>
        (containingAirSegment || containingWebfareSegment) && isWithin36Hours(itinerary.departureDate),
    );
    if (tripsToCheck.length === 0) {
      this.__finishFlightStatusRequest();
      return;
    }
    const showLoader = (): void => {
      if (this.isFseAvailable() && kormex.appCtrl.isOnline()) jQuery('#loader').show();
    };
    if (this.isFseAvailable()) this.__startTimer('flightStatus', loaderDelay, showLoader);
    this.clearFsePnrData();
    const { lastName = '', firstName = '' } = this.getUser() ?? {};
    this.retrieveFsePnr({ recLocsList: tripsToCheck.map(({ recordLocator }) => recordLocator), lastName, firstName });
  },
  onFlightPnrClick(): void {
    const trip = this.getCurrentPnr();
    this.__requestFlightStatus(trip ? [getFlightsOfTrip(trip)] : []);
  },
  onFlightStatSegClick(): void {
    const { recLoc = '' } = this.getCurrentPnr() ?? {};
    const selected = this.getSelectedPnrItinerary();
    this.__requestFlightStatus(isFlight(selected) ? [{ recLoc, segments: selected.segments }] : []);
  },
  __requestFlightStatus(trips: FlightsOfTrip[]): void {
    this.requestInputForFse({ finalFseSegs: this.__findFlightsWithin36Hours(trips) });
  },
  __findFlightsWithin36Hours(trips: FlightsOfTrip[]): FlightsOfTrip[] {
    const filteredTrips = trips.map(({ recLoc, segments }) => ({ recLoc, segments: this.getFseSegments(segments) }));
    return filteredTrips.filter(({ segments }) => segments.length > 0);
  },
  /** Returns the flights that depart soon or have just departed. */
  getFseSegments(segments: TripSegment[]): TripSegment[] {
    return segments.filter(({ departureDate }) => isWithin36Hours(departureDate.date));
  },

  /** Retrieves the complete trips, since the trip list doesn't contain their flights. */
  retrieveFsePnr(input: InputOf<'retrievePnrs'>): void {
    this._trackAction('MOB_RetrievePNR');
    this._submitJsonRequest('retrievePnrs', input, { fn: this.__retrieveFsePnrCallback, scope: this });
  },
  __retrieveFsePnrCallback(response: ResponseTo<'retrievePnrs'>): void {
    const model = this.__handleResponse(response);
    if (!Array.isArray(model)) {
      this.__endFlightStatusLoading();
      return;
    }
    const trips = model.filter(({ errors }) => !errors?.length);
    this.setFsePnr(trips);
    if (!this.__isFlightStatusEnabled()) {
      this.__endFlightStatusLoading();
      return;
    }
    // If no trip could be read, prevent the loader from being shown. The steps below then end the process without
    // sending a request.
    if (trips.length === 0) this.setFseAvailable(false);
    const finalFseSegs = this.__findFlightsWithin36Hours(trips.map(getFlightsOfTrip));
    const page = this.getCurrentLayout();
    if (page === 'kormex/search') {
      this.requestInputForFse({ finalFseSegs });
      return;
    }
    this.raiseEvent({ name: 'flightStatusRequest', args: { finalFseSegs } });
    // Only the page with the trip list handles this event, by requesting the flight status. On other pages, the process
    // ends here.
    if (page !== 'kormex/pnrsList') this.__endFlightStatusLoading();
  },
  clearFsePnrData(): void {
    this.setFsePnr(null);
  },

  requestInputForFse({ finalFseSegs }: { finalFseSegs?: FlightsOfTrip[] | null } = {}): void {
    if (!finalFseSegs?.length) {
      this.__finishFlightStatusRequest();
      return;
    }
    const travelerId = this.getUser()?.travelerId;
    this.flightStatusRequest({
      fsePnrInput: finalFseSegs.flatMap((trip) => createFlightStatusInput(trip, travelerId)),
    });
  },
  flightStatusRequest(input: InputOf<'getTripFlightInfo'>): void {
    this._trackAction('MOB_FsePNR');
    this._submitJsonRequest('getTripFlightInfo', input, { fn: this.__flightStatusCallback, scope: this });
  },
  __flightStatusCallback(response: ResponseTo<'getTripFlightInfo'>): void {
    const latestStatuses = this.__handleResponse(response);
    if (!Array.isArray(latestStatuses)) {
      this.__endFlightStatusLoading();
      return;
    }
    const knownStatuses = this.getFseData();
    this.setFseData(knownStatuses ? merge(knownStatuses, latestStatuses) : latestStatuses);
    if (flightPages.includes(this.getCurrentLayout())) this.__showFlightChangesInOpenTrip();
    else if (this.getPnrsList()?.length) this.__showFlightChangesInTripList();
    this.__finishFlightStatusRequest();
  },

  __showFlightChangesInOpenTrip(): void {
    const { airItineraries } = this.getCurrentPnr() ?? {};
    const changes = this.getFseData();
    if (!this.__isFlightStatusEnabled() || !airItineraries || !changes) return;
    this.setFseDataForPnr(airItineraries, changes);
    const selected = this.getSelectedPnrItinerary();
    if (isFlight(selected)) this.setFseAtItinerary(null, selected);
    this.setFseStatusForPnrs(this.getPnrsList() ?? [], changes);
    this.raiseEvent({ name: 'refreshFseSegments' });
  },
  __showFlightChangesInTripList(): void {
    const trips = this.getPnrsList();
    const changes = this.getFseData();
    if (!trips || !changes) return;
    this.setFseStatusForPnrs(trips, changes);
    this.raiseEvent({ name: 'fseDisplayRequest' });
  },
  setFseStatusForPnrs(trips: TripListEntry[], statuses: FlightStatus[]): void {
    const changed = statuses.filter(hasChanges);
    for (const trip of trips) {
      const tripChanges = changed.filter(({ pnrRec }) => pnrRec === trip.recordLocator);
      if (tripChanges.length === 0 && !trip.displayFlightStatInfo) continue;
      trip.displayFlightStatInfo = tripChanges.length > 0;
      trip.changes = tripChanges.length > 0 ? tripChanges.map(({ changes }) => changes ?? []) : null;
    }
  },
  setFseDataForPnr(itineraries: Pick<AirItinerary, 'segments'>[], statuses: FlightStatus[]): void {
    const recordLocator = this.getCurrentPnr()?.recLoc;
    const tripChanges = statuses.filter((status) => status.pnrRec === recordLocator && hasChanges(status));
    for (const segment of itineraries.flatMap(({ segments }) => segments ?? [])) {
      const departure = segment.departureDate.formatDateTimeAsYYYYMMddHHMM;
      segment.fseChanges = tripChanges.findLast(({ departureDate }) => departureDate === departure) ?? null;
    }
  },
  setFseAtItinerary(_unused: unknown, itinerary: Pick<AirItinerary, 'segments'>): void {
    this.setFseDataForPnr([itinerary], this.getFseData() ?? []);
  },

  /**
   * Called when a flight status request is complete. From now on, opening the trip list no longer requests the status
   * automatically.
   */
  __finishFlightStatusRequest(): void {
    kormex.appCtrl.fseCallForPnrs = false;
    this.__endFlightStatusLoading();
  },
  /** Ends the loading state of a flight status request, for example after the request has failed. */
  __endFlightStatusLoading(): void {
    this.setFseAvailable(false);
    clearTimeout(this.__timers.flightStatus);
    if (!kormex.appCtrl.isLoading) jQuery('#loader').hide();
    setPullStripBusy(false);
  },
});
