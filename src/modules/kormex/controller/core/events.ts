import { attempt } from '#kormex/js/shared/attempt';
import { addRecentPlace } from '#kormex/js/shared/recentPlaces';
import type { ModuleEvent, PlainEventName } from '#kormex/records/ModuleEvent';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';

/** An external listener that receives the module events. */
export interface EventManager {
  raiseEvent(event: ModuleEvent): void;
}

/** Notifies the pages and the external listeners of events. */
export const events = defineMembers<Controller>()({
  raiseEvent(eventOrName: ModuleEvent | PlainEventName): void {
    const event = typeof eventOrName === 'string' ? ({ name: eventOrName } as ModuleEvent) : eventOrName;
    attempt(this.$class, 'raiseEvent', () => {
      if (event.name === 'hotelShopper.result') {
        this.__hotelSummary(event.input);
        return;
      }
      if (event.name === 'navigate') this.__addHotelStepToHistory(event);
      this.__notifyExternalListeners(event);
      if (event.name === 'locationCode.selected') this.__addRecentPlace(event.location);
      this.$raiseEvent(event);
    });
  },

  addExternalEventManager(manager?: EventManager | null): void {
    if (manager?.raiseEvent) this.externalEventManagers.push(manager);
  },

  /**
   * Notifies the external listeners. If one of them fails, the remaining ones are skipped, but the pages still receive
   * the event.
   */
  __notifyExternalListeners(event: ModuleEvent): void {
    try {
      for (const manager of this.externalEventManagers) manager.raiseEvent(event);
    } catch {
      kormex.appCtrl.logWarning(`${this.$class}::An event manager failed on ${event.name}`);
    }
  },

  /**
   * In the embedded mode, adds the steps within the hotel search to the page history, so that the traveller can go back
   * through them.
   */
  __addHotelStepToHistory({ page }: ModuleEvent<'navigate'>): void {
    const { appCtrl } = kormex;
    const step = page?.data?.hcs;
    if (!appCtrl.getIsOutlookContext() || !step?.state?.pageId || this.getSearchType() !== 'HOTEL') return;
    if (step.state.pageId === 'kormex/search') appCtrl.clearPageFlowHistory();
    const isReturn = appCtrl.isGoingBack && appCtrl.flowHistory.at(-1)?.state.pageId === step.state.pageId;
    if (!isReturn) appCtrl.flowHistory.push(step);
    appCtrl.isGoingBack = false;
  },

  /** Adds a place to the recently selected places, which the search form offers again. */
  __addRecentPlace(place: SearchPlace): void {
    place.iata = place.locationCode;
    place.airportName = place.locationName;
    addRecentPlace(this.getSearchType(), place);
  },
});
