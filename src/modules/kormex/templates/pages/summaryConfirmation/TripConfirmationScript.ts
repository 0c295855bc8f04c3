/*
 * Takes the finished booking from the controller and turns it into the data that the confirmation
 * page displays. `$dataReady` has to run first, because it fills `confirmation` and `trips`, which
 * the card builders and the cancellation methods read. A booking seen for the first time is also
 * merged, reported and counted once, and the prices it needs later are stored in `data`. The
 * remaining methods build cards from single flights, trains and cars, or react to taps by handing
 * over to the controller or the app.
 */
import { formatTime } from '#kormex/js/dates/formatTime';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { askBeforeCancellingTrip } from '#kormex/js/page/yesNoQuestions';
import { attempt } from '#kormex/js/shared/attempt';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { joinWords } from '#kormex/js/shared/joinWords';
import { formatPrice } from '#kormex/js/shared/prices';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import {
  formatBooking,
  formatOtherBookings,
  formatUnbookedParts,
  getBookingConfirmation,
  getLocatorOrStatus,
  getPaymentCurrencyCode,
} from '#kormex/js/trips/confirmation';
import { formatRoute, listTripParts } from '#kormex/js/trips/tripParts';
import type { AirItinerary } from '#kormex/records/AirItinerary';
import type { ConfirmationData, ConfirmedTrip, ReturnedBooking } from '#kormex/records/booking/ConfirmationData';
import type { CarRental } from '#kormex/records/CarRental';
import type { DiscountCard } from '#kormex/records/DiscountCard';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { Train } from '#kormex/records/Train';
import { listBagNames, listRides, mergeFlightsAndTrains } from './bookedRides';
import { hidePurchaseConditions } from './conditions';
import { hasSpecialProgram } from './planPrices';
import type { ConfirmedCarData } from './TripConfirmationCarScript';
import type { ConfirmedElementData } from './TripConfirmationElementScript';

/** The data of the page. It is preserved while the traveller sends the trip by mail. */
interface PageData {
  /**
   * Fares stored when the booking was processed; `isTPC` looks them up later.
   */
  boundsData?: PlannedFare[] | null;
  subscribersData?: DiscountCard[] | null;
  /**
   * Also marks which booking has been processed: `$dataReady` compares its first trip with the
   * current one.
   */
  displayPnrList?: ConfirmedTrip[];
}

/** The kinds of trips in the usage statistics, each with the field that contains its elements. */
const kinds = [
  ['airItineraries', 'AIR'],
  ['trains', 'RAIL'],
  ['hotels', 'HOTEL'],
] as const;

/**
 * Picks the first kind whose list isn't empty, in the order of `kinds`, and then requires an
 * element of that type in it. A trip with flights and hotels gives AIR. If no element in the
 * flight list has the type AIR, the result is OTH, even if there are hotels. A missing trip also
 * gives OTH.
 */
function getTripKind(trip?: ReturnedBooking | null): string {
  const [name, kind] = kinds.find(([key]) => trip?.[key]?.length) ?? [];
  const hasElementOfKind = name && trip?.[name]?.some(({ type }) => type?.toUpperCase() === kind);
  return hasElementOfKind ? kind : 'OTH';
}

/** The confirmation page, which shows what has just been booked. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.TripConfirmationScript',
  $fields: {} as {
    data: PageData;
    confirmation: ConfirmationData | null;
    /**
     * The booked trips of `confirmation`, or an empty list without a confirmation, so that the
     * other methods need no null check.
     */
    trips: ConfirmedTrip[];
  },
  $prototype: {
    getLocatorOrStatus,
    formatUnbookedParts,

    getScrollAreaId(): string {
      return 'iScrollWrapper';
    },

    $dataReady(): void {
      const { moduleCtrl, data } = this;
      this.confirmation = getBookingConfirmation(moduleCtrl);
      this.trips = this.confirmation?.booked ?? [];
      // Don't process the same booking again when the traveller returns from sending the trip by mail.
      if (this.trips[0] !== data.displayPnrList?.[0]) this._processNewBooking();
      // Runs on each `$dataReady`, also after a return from the mail page. It comes last because
      // `_processNewBooking` still reads the price list and the state of the change from the
      // controller.
      moduleCtrl.onTripBooked();
    },
    // The caller compares trips by identity, not by content. If nothing was booked and nothing is
    // stored, both sides are undefined and this method is skipped.
    _processNewBooking(): void {
      const { moduleCtrl, trips, confirmation } = this;
      // Extends the existing `data` object instead of replacing it, and stores the same trip
      // objects, so that the comparison in `$dataReady` recognises them later.
      Object.assign(this.data, {
        boundsData: moduleCtrl.getPriceList(),
        subscribersData: moduleCtrl.getSubscribersData(),
        displayPnrList: trips,
      } satisfies PageData);
      // The result is discarded, so the merge must change the trips themselves. The message posted
      // below contains these same objects.
      trips.forEach(mergeFlightsAndTrains);
      const { appCtrl } = kormex;
      const isDemo = appCtrl.isDemoMode();
      const isEmbedded = appCtrl.getIsOutlookContext() && !isDemo;
      if (isEmbedded && confirmation) {
        // Takes `booked` out of the common data because the message sends it under other names:
        // for trips A and B, `pnr` is A and `pnrList` is A and B.
        const { booked, ...commonData } = confirmation;
        moduleCtrl.postData({ _actionName: 'confirmTrip', trip: { ...commonData, pnr: booked[0], pnrList: booked } });
      }
      // A list length of 0 is still increased, but null is left alone. With 4 trips listed and 2
      // just booked, the new length is 6.
      const count = appCtrl.getTripPNRsListLength();
      // Don't count a trip that was only changed, or the trip of the demo mode: the trip list already contains them.
      if (!moduleCtrl.getSummaryToPnr() && !isDemo && count !== null)
        appCtrl.setTripPNRsListLength(count + trips.length);
    },

    $viewReady(): void {
      attempt('TripConfirmationScript', '$viewReady', () => {
        hidePurchaseConditions();
        // The kind is appended to the page name, for example MOB_ConfirmationHOTEL. Without a
        // confirmation it ends in OTH.
        this.moduleCtrl.tracePageView(createTrackingRecord(`MOB_Confirmation${getTripKind(this.confirmation?.pnr)}`));
        this.moduleCtrl.raiseEvent({ name: 'inSubtemplate.loaded' });
      });
    },
    $displayReady(): void {
      kormex.appCtrl.animateTripCards();
    },

    createElementCardData(element: AirItinerary | Train, trip: ConfirmedTrip): ConfirmedElementData {
      const rides = listRides(element);
      const { departureLocation, arrivalLocation } = element;
      // For flights with a stop, the last segment determines the destination: A to B to C is
      // titled as A to C. Elements without segments use their own arrival place, or else the
      // departure place.
      const lastFlight = 'segments' in element ? element.segments?.at(-1) : undefined;
      const destination = lastFlight?.arrivalLocation ?? arrivalLocation ?? departureLocation;
      return {
        type: element.type?.toUpperCase(),
        title: formatRoute(departureLocation.cityName, destination.cityName),
        iconShow: true,
        cardDate: true,
        dateToDisplay: readLocalTime(element.departureDate.timeStamp),
        rides,
        bags: listBagNames(element, trip),
      };
    },

    /**
     * Whether to show the hotels of a trip. If several trips were booked, a trip with a subscriber or travel-pass fare
     * has no hotels of its own.
     */
    shouldShowHotels(trip: ConfirmedTrip): boolean {
      return this.trips.length === 1 || !this.isTPC(trip);
    },
    // Judges the whole trip by the first ride of its first itinerary. A trip without rides gives
    // false, so its hotels are shown.
    isTPC({ itineryList }: ConfirmedTrip): boolean {
      const [first] = itineryList ?? [];
      const [ride] = first ? listRides(first) : [];
      return !!ride && hasSpecialProgram(this.data.boundsData ?? [], ride);
    },

    createCarCardData(car: CarRental): ConfirmedCarData {
      const { departureDate, arrivalDate, departureLocation, arrivalLocation } = car;
      const { car: labels, pnr, summary } = this.moduleRes.res;
      // A car without a return place is shown as returned where it was picked up.
      const places = [departureLocation, arrivalLocation ?? departureLocation];
      const [from, to] = places.map(({ locationName, cityName }) =>
        joinWords(locationName || cityName, summary.label.at),
      );
      return {
        type: 'CAR',
        title: pnr.label.Car,
        iconShow: true,
        checkInCheckOutDate: true,
        departureDate: readLocalTime(departureDate.timeStamp),
        arrivalDate: readLocalTime(arrivalDate.timeStamp),
        segmentCar: car,
        companyName: toProperCase(car.companyName),
        stops: [
          { label: labels.label.PickUp, text: `${from} ${formatTime(departureDate)}` },
          { label: labels.label.DropOff, text: `${to} ${formatTime(arrivalDate)}` },
        ],
      };
    },

    formatTotal(booked: ConfirmationData): string {
      return formatPrice(booked.amount, getPaymentCurrencyCode(booked));
    },

    /**
     * Whether the flights, hotels or other elements of any booked trip are known. The site may have sent only the
     * record locator.
     */
    hasTripParts(): boolean {
      return this.trips.some((trip) => listTripParts(trip).length > 0);
    },
    // Both flags are compared strictly: the confirmation sends the text 'true', whereas the site
    // parameter must be the boolean. A missing value therefore rules out cancelling.
    canCancelTrip(): boolean {
      return (
        !!this._findCancellableTrip() &&
        this.confirmation?.cancellationAllowed === 'true' &&
        this.moduleCtrl.getSiteParameters()?.SITE_ALLOW_PNR_CANCEL === true
      );
    },
    /** Returns the trip that can be cancelled on this page: the first one that has a record locator. */
    _findCancellableTrip(): ConfirmedTrip | undefined {
      // An empty locator counts as none, so such a trip is passed over in favour of the next one.
      return this.trips.find(({ recLoc }) => recLoc);
    },
    onDeletePNRClick(event: TapEvent, question: string): void {
      stop(event);
      const { moduleCtrl, moduleRes } = this;
      // Requires a trip with a record locator, which `canCancelTrip` checks. The cast only
      // satisfies the type checker.
      const trip = this._findCancellableTrip() as ConfirmedTrip;
      const otherBookings = formatOtherBookings(moduleCtrl, trip.recLoc);
      // Only if there are other bookings does the question also name the one trip that is
      // cancelled, followed by those others.
      const otherBookingsNote =
        otherBookings &&
        `${jQuery.substitute(moduleRes.res.tripCancel.label.onlyCancelled, formatBooking(trip))} ${otherBookings}`;
      askBeforeCancellingTrip(moduleCtrl, `${question} ${otherBookingsNote}`.trim(), trip.recLoc);
    },
    onAddToCalendarMoreOptionClick(event: TapEvent): void {
      stop(event);
      this.moduleCtrl.raiseEvent({ name: 'popUpView.display' });
    },
    onTripListClick(_event: TapEvent, category: 'PLANNED'): void {
      kormex.appCtrl.retrievePnrsList({ category });
    },
  },
});
