import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { addToCalendar } from '#kormex/js/trips/addToCalendar';
import { findConfirmation } from '#kormex/js/trips/confirmation';
import type { TripRecord } from '#kormex/records/TripRecord';

type Kind = 'airItineraries' | 'hotels' | 'trains' | 'cars' | 'externalProviders';

/**
 * A menu with actions, such as adding a trip to the calendar. They apply to the trips that have just been booked, or
 * otherwise to the current trip.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.MoreOptionsCardScript',
  $prototype: {
    _listTrips(): Partial<TripRecord>[] {
      return findConfirmation(this.moduleCtrl)?.booked ?? [this.moduleCtrl.getCurrentPnr() ?? []].flat();
    },

    /** Whether the trip can be sent by mail. A trip that only has cars or external services can't. */
    isOnlyCarTripAbsent(): boolean {
      const trips = this._listTrips();
      const hasAny = (...kinds: Kind[]): boolean => trips.some((trip) => kinds.some((kind) => trip[kind]?.length));
      return trips.length > 0 && (hasAny('airItineraries', 'hotels', 'trains') || !hasAny('cars', 'externalProviders'));
    },

    addToCalClick(event: TapEvent): void {
      attempt('MoreOptionsCardScript', 'addToCalClick', () => {
        stop(event);
        const { moduleCtrl } = this;
        const trips = this._listTrips();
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
