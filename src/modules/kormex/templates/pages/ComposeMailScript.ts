/*
 * Builds a trip summary and sends it to the addresses in the form. The source is settled once,
 * when the data is ready: the bookings of a confirmation if there is one, otherwise the
 * controller's current trip. A tap on send checks the address fields, reads the form and creates
 * the body, which consists of header rows followed by the rows of each trip. The header takes its
 * single values from the confirmation or from the first trip.
 */
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { joinParts } from '#kormex/js/shared/joinWords';
import { type Markup, markup } from '#kormex/js/shared/markup';
import { formatPriceWithDecimals, formatRawPrice } from '#kormex/js/shared/prices';
import {
  formatTripStatuses,
  formatUnbookedParts,
  getBookingConfirmation,
  getLocatorOrStatus,
  getPaymentCurrencyCode,
} from '#kormex/js/trips/confirmation';
import { bodyCreation, type MailContext } from '#kormex/js/trips/mail/body';
import { createMailDocument, highlight, row } from '#kormex/js/trips/mail/rows';
import type { ConfirmationData, ConfirmedTrip } from '#kormex/records/booking/ConfirmationData';
import type { TripRecord } from '#kormex/records/TripRecord';

/** Sends a summary by email, either of an existing trip or of what has just been booked. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ComposeMailScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.String'],
  $fields: {} as {
    /**
     * Null when the mail is about an existing trip. The total price, the unbooked parts and the
     * rail reference depend on this.
     */
    confirmation: ConfirmationData | null;
    /** The trips to summarise. There is more than one only if the latest checkout resulted in several bookings. */
    trips: ConfirmedTrip[];
    /**
     * The first entry of `trips`, and the same object, which `_createMailContext` relies on.
     */
    trip: ConfirmedTrip;
  },
  $prototype: {
    stop,

    $dataReady(): void {
      this.confirmation = getBookingConfirmation(this.moduleCtrl);
      // The list needs at least one trip, because the header reads properties of the first.
      this.trips = this.confirmation?.booked ?? [this.moduleCtrl.getCurrentPnr() as TripRecord];
      [this.trip] = this.trips;
    },

    getSenderAddress(): string {
      // An empty setting falls back to `mailSender` as well, hence `||` and not `??`.
      return this.moduleCtrl.getSiteParameters()?.SITE_MAIL_FROM || mailSender;
    },
    /** Returns the name of the city for the subject of the mail. This is usually the destination. */
    findArrivalLocation({ airItineraries, externalProviders, preview }: ConfirmedTrip): string {
      // The last segment counts, so a connection is skipped: Paris to Amsterdam to Oslo gives
      // Oslo. Once a trip has air itineraries, a missing city gives an empty text and the later
      // sources aren't tried.
      if (airItineraries?.length) return airItineraries[0].segments.at(-1)?.arrivalLocation.cityName ?? '';
      if (externalProviders?.length) return externalProviders[0].arrivalLocation?.formattedCityName ?? '';
      return (preview?.arrivalLocation ?? preview?.departureLocation)?.cityName ?? '';
    },

    sendEmailClicked(event: TapEvent): void {
      stop(event);
      attempt('ComposeMailScript', 'sendEmailClicked', () => {
        // The second field is checked only if the first one passes.
        if (!jQuery('#toField').check([]) || !jQuery('#fromField').check([])) return;
        this.moduleCtrl.tripMail({
          fromEmailId: this.moduleCtrl.getSiteParameters()?.SITE_MAIL_FROM ?? '',
          toEmailId: getFieldValue('kormex-to-userId'),
          cc: getFieldValue('kormex-cc-userId'),
          subject: getFieldValue('subject'),
          comments: getFieldValue('comments'),
          body: this._createMailBody(),
        });
      });
    },

    _createMailBody(): string {
      const { trips } = this;
      // With several trips, each block starts with its own locator or status, so that the reader
      // can tell them apart. A single trip needs no such heading, because the header already shows
      // it.
      const rows = trips.flatMap((trip) => [
        ...(trips.length > 1 ? [row(highlight(getLocatorOrStatus(trip)))] : []),
        ...bodyCreation(trip, this._createMailContext(trip)),
      ]);
      return createMailDocument(this.moduleRes.res.tripConfirmation.label.TripConfirmation, [
        ...this._createHeaderRows(),
        ...rows,
      ]);
    },
    _createHeaderRows(): Markup[] {
      const { tripConfirmation, hotel, tripFinish, summary } = this.moduleRes.res;
      const { trips, trip, confirmation } = this;
      const unbookedParts = confirmation ? formatUnbookedParts(confirmation, tripConfirmation.label) : '';
      const { firstName, lastName } = this.moduleCtrl.getUser() ?? {};
      const totalPrice = this._formatTotalPrice();
      // An empty price must stay empty here: the filter below drops facts by their falsy value,
      // label included, and highlighting would turn the empty text into markup.
      const tripFacts = [
        [hotel.label.HotelStatus, formatTripStatuses(trips)],
        [tripFinish.label.tripReason, this._formatTripReason()],
        [summary.label.totalPrice, totalPrice && highlight(totalPrice)],
      ] as const;
      const lines = [
        markup`${firstName} ${lastName}`,
        ...tripFacts.filter(([, value]) => value).map(([label, value]) => markup`${label} : ${value}`),
      ];
      // The set removes repeated locators or statuses: ABC, ABC and DEF become "ABC, DEF". The
      // trip name is taken from the first trip.
      return [
        row(tripConfirmation.label.TripConfirmation, 'title'),
        row(
          highlight(
            joinParts(' - ', [...new Set(trips.map(getLocatorOrStatus))].join(', '), trip.tripReason?.tripName),
          ),
        ),
        row(
          lines.map((line) => markup`<div>${line}</div>`),
          'box',
        ),
        ...(unbookedParts ? [row(highlight(unbookedParts))] : []),
      ];
    },
    // The confirmation's reason wins over the name stored on the trip, but the detail is read from
    // the trip in both cases. Without a name, the detail is not shown on its own.
    _formatTripReason(): string {
      const { tripReason } = this.trip;
      const name = this.confirmation?.tripReason || tripReason?.name;
      return name ? joinParts(' - ', name, tripReason?.detail) : '';
    },
    // A confirmation brings its own amount and currency, so the prices of the separate trips are
    // not added up here.
    _formatTotalPrice(): string {
      const { confirmation, trip } = this;
      if (confirmation) return formatPriceWithDecimals(confirmation.amount, getPaymentCurrencyCode(confirmation));
      return formatRawPrice(trip.totalPrice?.totalAmount, trip.totalPrice?.currency.code);
    },

    // The trip must be an element of `trips` and not a copy, because the first one is recognised
    // by identity. Without a train reference in the confirmation, it uses its own reservation
    // number like the others.
    _createMailContext(trip: ConfirmedTrip): MailContext {
      const { confirmation, moduleRes } = this;
      return {
        texts: moduleRes.res,
        // `confirmation.trainPnr` belongs to the first trip, so use it only for that one.
        railReference: (trip === this.trip && confirmation?.trainPnr) || trip.trainReservationNumber,
      };
    },
  },
});
