import type { PageId } from '#kormex/cfg/PageId';
import { markPullStrip } from '#kormex/js/page/pullStrip';
import { dayLength } from '#kormex/js/shared/days';
import { isFlight } from '#kormex/js/trips/isFlight';
import type { AirItinerary, TripSegment } from '#kormex/records/AirItinerary';
import type { InputOf } from '#kormex/records/actions/ServerActions';
import type { FlightQuestion } from '#kormex/records/actions/TripActions';
import type { FlightStatus } from '#kormex/records/FlightStatus';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { TripRecord } from '#kormex/records/TripRecord';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { AnswerTo } from '../server/answers';

/** Flights of a trip whose status is asked for. */
export interface FlightsOfTrip {
  recLoc: string;
  segments: TripSegment[];
}

/** The page waits so long, in milliseconds, before it is covered while the flights are asked for. */
const loaderDelay = 500;

/** Pages that show the flights of the open trip. */
const flightPages: PageId[] = ['kormex/pnr', 'kormex/segmentDetails'];

/** Whether a departure, by the clocks of its place, lies less than a day and a half from now. */
const isNear = (date: string): boolean => Math.round(Math.abs(Date.parse(date) - Date.now()) / dayLength) < 2;

const hasChanges = ({ changes }: FlightStatus): boolean => !!changes?.length;

/** The older ones give way to what is known now of the same flight. */
function merge(old: FlightStatus[], latest: FlightStatus[]): FlightStatus[] {
  const isReplaced = ({ pnrRec, departureDate }: FlightStatus): boolean =>
    latest.some((status) => status.pnrRec === pnrRec && status.departureDate === departureDate);
  return [...old.filter((status) => !isReplaced(status)), ...latest].filter(hasChanges);
}

const listFlights = ({ recLoc, airItineraries }: TripRecord): FlightsOfTrip => ({
  recLoc,
  segments: (airItineraries ?? []).flatMap(({ segments }) => segments),
});

function describeFlights({ recLoc, segments }: FlightsOfTrip, travelerId = ''): FlightQuestion[] {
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

/** Asks how the flights of the next days stand, and marks the trips with what has changed. */
export const flightStatus = members<Controller>()({
  __hasFlightStatus(): boolean {
    return this.getSiteParameters()?.SITE_MOB_ENABLE_FSE === true;
  },
  /** Whether the page can be pulled down for the flight status. */
  scrollDownAvailable(): boolean {
    return this.__hasFlightStatus() && !!kormex.appCtrl.findTraits(this.getCurrentLayout()).statusRequest;
  },

  /** A new list of trips: asks once by itself, when the menu has led to it; later lists show what is known. */
  __followTripList(): void {
    // A pull may have asked for the list
    markPullStrip(false);
    if (!this.__hasFlightStatus()) return;
    const isToAsk = kormex.appCtrl.fseCallForPnrs && this.isFseAvailable();
    if (!isToAsk) this.__markTripList();
    else if (this.getPnrsList()?.length) this.onFlightStatusClick();
  },

  onFlightStatusClick(): void {
    if (!this.getPnrsList()) {
      // It could not be had
      this.retrievePnrsList({ category: 'PLANNED' });
      return;
    }
    const near = (this.getPnrsList() ?? []).filter(
      ({ containingAirSegment, containingWebfareSegment, itinerary }) =>
        (containingAirSegment || containingWebfareSegment) && isNear(itinerary.departureDate),
    );
    if (near.length === 0) {
      this.__endFlightStatus();
      return;
    }
    const cover = (): void => {
      if (this.isFseAvailable() && kormex.appCtrl.isOnline()) jQuery('#loader').show();
    };
    if (this.isFseAvailable()) this.__wait('flightStatus', loaderDelay, cover);
    this.clearFsePnrData();
    const { lastName = '', firstName = '' } = this.getUser() ?? {};
    this.retrieveFsePnr({ recLocsList: near.map(({ recordLocator }) => recordLocator), lastName, firstName });
  },
  onFlightPnrClick(): void {
    const trip = this.getCurrentPnr();
    this.__askForFlights(trip ? [listFlights(trip)] : []);
  },
  onFlightStatSegClick(): void {
    const { recLoc = '' } = this.getCurrentPnr() ?? {};
    const selected = this.getSelectedPnrItinerary();
    this.__askForFlights(isFlight(selected) ? [{ recLoc, segments: selected.segments }] : []);
  },
  __askForFlights(trips: FlightsOfTrip[]): void {
    this.requestInputForFse({ finalFseSegs: this.__findNearFlights(trips) });
  },
  __findNearFlights(trips: FlightsOfTrip[]): FlightsOfTrip[] {
    const near = trips.map(({ recLoc, segments }) => ({ recLoc, segments: this.getFseSegments(segments) }));
    return near.filter(({ segments }) => segments.length > 0);
  },
  /** The flights that depart soon, or have just departed. */
  getFseSegments(segments: TripSegment[]): TripSegment[] {
    return segments.filter(({ departureDate }) => isNear(departureDate.date));
  },

  /** Reads the trips, whose flights are not in the list. */
  retrieveFsePnr(input: InputOf<'retrievePnrs'>): void {
    this._traceUse('MOB_RetrievePNR');
    this._submitJsonRequest('retrievePnrs', input, { fn: this.__retrieveFsePnrCallback, scope: this });
  },
  __retrieveFsePnrCallback(answer: AnswerTo<'retrievePnrs'>): void {
    const model = this.__handleResponse(answer);
    if (!Array.isArray(model)) {
      this.__abandonFlightStatus();
      return;
    }
    const trips = model.filter(({ errors }) => !errors?.length);
    this.setFsePnr(trips);
    const finalFseSegs = this.__findNearFlights(trips.map(listFlights));
    const page = this.getCurrentLayout();
    if (page === 'kormex/search') {
      this.requestInputForFse({ finalFseSegs });
      return;
    }
    this.raiseEvent({ name: 'flightStatusRequest', args: { finalFseSegs } });
    // Other pages ask no further
    if (page !== 'kormex/pnrsList') this.__abandonFlightStatus();
  },
  clearFsePnrData(): void {
    this.setFsePnr(null);
  },

  requestInputForFse({ finalFseSegs = [] }: { finalFseSegs?: FlightsOfTrip[] } = {}): void {
    if (finalFseSegs.length === 0) {
      this.__endFlightStatus();
      return;
    }
    const travelerId = this.getUser()?.travelerId;
    this.flightStatusRequest({ fsePnrInput: finalFseSegs.flatMap((trip) => describeFlights(trip, travelerId)) });
  },
  flightStatusRequest(input: InputOf<'getTripFlightInfo'>): void {
    this._traceUse('MOB_FsePNR');
    this._submitJsonRequest('getTripFlightInfo', input, { fn: this.__flightStatusCallback, scope: this });
  },
  __flightStatusCallback(answer: AnswerTo<'getTripFlightInfo'>): void {
    const latest = this.__handleResponse(answer);
    if (!Array.isArray(latest)) {
      this.__abandonFlightStatus();
      return;
    }
    const known = this.getFseData();
    this.setFseData(known ? merge(known, latest) : latest);
    if (flightPages.includes(this.getCurrentLayout())) this.__markOpenTrip();
    else this.__markTripList();
    this.__endFlightStatus();
  },

  __markOpenTrip(): void {
    const { airItineraries } = this.getCurrentPnr() ?? {};
    const changes = this.getFseData();
    if (!this.__hasFlightStatus() || !airItineraries || !changes) return;
    this.setFseDataForPnr(airItineraries, changes);
    const selected = this.getSelectedPnrItinerary();
    if (isFlight(selected)) this.setFseAtItinerary(null, selected);
    this.setFseStatusForPnrs(this.getPnrsList() ?? [], changes);
    this.raiseEvent({ name: 'refreshFseSegments' });
  },
  __markTripList(): void {
    const trips = this.getPnrsList();
    const changes = this.getFseData();
    if (!trips || !changes) return;
    this.setFseStatusForPnrs(trips, changes);
    this.raiseEvent({ name: 'fseDisplayRequest' });
  },
  setFseStatusForPnrs(trips: TripListEntry[], statuses: FlightStatus[]): void {
    const changed = statuses.filter(hasChanges);
    for (const trip of trips) {
      const own = changed.filter(({ pnrRec }) => pnrRec === trip.recordLocator);
      trip.displayFlightStatInfo = own.length > 0;
      trip.changes = own.length > 0 ? own.map(({ changes }) => changes ?? []) : null;
    }
  },
  setFseDataForPnr(itineraries: Pick<AirItinerary, 'segments'>[], statuses: FlightStatus[]): void {
    const recordLocator = this.getCurrentPnr()?.recLoc;
    const own = statuses.filter((status) => status.pnrRec === recordLocator && hasChanges(status));
    for (const segment of itineraries.flatMap(({ segments }) => segments ?? [])) {
      const departure = segment.departureDate.formatDateTimeAsYYYYMMddHHMM;
      segment.fseChanges = own.findLast(({ departureDate }) => departureDate === departure) ?? null;
    }
  },
  setFseAtItinerary(_unused: unknown, itinerary: Pick<AirItinerary, 'segments'>): void {
    this.setFseDataForPnr([itinerary], this.getFseData() ?? []);
  },

  /** The list asks no more by itself. */
  __endFlightStatus(): void {
    kormex.appCtrl.fseCallForPnrs = false;
    this.__abandonFlightStatus();
  },
  /** After a failure the next way through the menu asks again. */
  __abandonFlightStatus(): void {
    this.setFseAvailable(false);
    clearTimeout(this.__timers.flightStatus);
    if (!kormex.appCtrl.isLoading) jQuery('#loader').hide();
    markPullStrip(false);
  },
});
