import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { addToCalendar } from '#kormex/js/trips/addToCalendar';
import { findConfirmation, findMainTrip } from '#kormex/js/trips/confirmation';
import type { TripRecord } from '#kormex/records/TripRecord';

/** What can be done with a trip, or with one that has just been booked. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.MoreOptionsCardScript',
  $prototype: {
    _findConfirmedTrip(): TripRecord | null | undefined {
      const confirmation = findConfirmation(this.moduleCtrl);
      return confirmation && findMainTrip(confirmation);
    },

    /** Whether the trip can be mailed: one of cars and services alone can't. */
    isOnlyCarTripAbsent(): boolean {
      const trip = this._findConfirmedTrip() ?? this.moduleCtrl.getCurrentPnr();
      if (!trip) return false;
      const { airItineraries, hotels, trains, cars, externalProviders } = trip;
      const hasAny = (...kinds: (unknown[] | null | undefined)[]): boolean => kinds.some((kind) => kind?.length);
      return hasAny(airItineraries, hotels, trains) || !hasAny(cars, externalProviders);
    },

    addToCalClick(event: TapEvent): void {
      attempt('MoreOptionsCardScript', 'addToCalClick', () => {
        stop(event);
        const { moduleCtrl } = this;
        const isConfirmation = moduleCtrl.getCurrentLayout() === 'kormex/tripConfirmation';
        const trip = isConfirmation ? this._findConfirmedTrip() : moduleCtrl.getCurrentPnr();
        // The card ends with it
        moduleCtrl.raiseEvent({ name: 'popUpView.close' });
        if (trip) addToCalendar(trip, moduleCtrl);
      });
    },

    shareTrip(event: TapEvent): void {
      stop(event);
      this.moduleCtrl.raiseEvent({ name: 'popUpView.close' });
      kormex.appCtrl.load('kormex/composeMail');
    },
  },
});
