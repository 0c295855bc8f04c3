import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { addToCalendar } from '#kormex/js/trips/addToCalendar';
import { getBookingConfirmation } from '#kormex/js/trips/confirmation';
import type { TripRecord } from '#kormex/records/TripRecord';

type ProductField = 'airItineraries' | 'hotels' | 'trains' | 'cars' | 'externalProviders';

/**
 * A menu with actions, such as adding a trip to the calendar. They apply to the trips that have just been booked, or
 * otherwise to the current trip.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.MoreOptionsCardScript',
  $prototype: {
    _getBookedTrips(): Partial<TripRecord>[] {
      return getBookingConfirmation(this.moduleCtrl)?.booked ?? [this.moduleCtrl.getCurrentPnr() ?? []].flat();
    },

    /** Whether the trip can be sent by mail. A trip that only has cars or external services can't. */
    isOnlyCarTripAbsent(): boolean {
      const trips = this._getBookedTrips();
      const hasAnyProduct = (...fields: ProductField[]): boolean =>
        trips.some((trip) => fields.some((field) => trip[field]?.length));
      return (
        trips.length > 0 &&
        (hasAnyProduct('airItineraries', 'hotels', 'trains') || !hasAnyProduct('cars', 'externalProviders'))
      );
    },

    addToCalClick(event: TapEvent): void {
      attempt('MoreOptionsCardScript', 'addToCalClick', () => {
        stop(event);
        const { moduleCtrl } = this;
        const trips = this._getBookedTrips();
        // The trips are read before this event, because the event removes the card.
        moduleCtrl.raiseEvent({ name: 'popUpView.close' });
        if (trips.length > 0) addToCalendar(trips, moduleCtrl);
      });
    },

    shareTrip(event: TapEvent): void {
      stop(event);
      this.moduleCtrl.raiseEvent({ name: 'popUpView.close' });
      kormex.appCtrl.load('kormex/composeMail');
    },
  },
});
