import { isOffline } from '#kormex/js/page/isOffline';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { warnIfDemoMode } from '#kormex/js/page/warnIfDemoMode';
import { warnIfOffline } from '#kormex/js/page/warnIfOffline';
import { attempt } from '#kormex/js/shared/attempt';
import { loadOfflineTripIndex, shouldStoreTrips } from '#kormex/js/shared/offlineStore';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import type { EventName, ModuleEvent } from '#kormex/records/ModuleEvent';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { CardData } from './ApproverPnrsListScript';
import { flightChanges } from './flightChanges';

/** The sections of the page. Each one is refreshed when the entry with its name in `sectionBindings` is replaced. */
type Section = 'listSection' | 'pastListSection' | 'footerPart';

interface PageData {
  /** The tab that was selected last: 0 for upcoming trips, 1 for past trips. */
  index?: number;
  flightPresent?: boolean;
  isPastTripsExists?: boolean;
}

/** How long the cards stand still before their animation starts, in milliseconds. */
const animationDelay = 100;

const allSections: Section[] = ['listSection', 'footerPart', 'pastListSection'];

/** The sections to refresh for each module event. Offline, `offlineSectionsByEvent` applies instead. */
const sectionsByEvent: Partial<Record<EventName, Section[]>> = {
  'online.pnrlist': allSections,
  pastTripsList: ['pastListSection'],
};
const offlineSectionsByEvent: typeof sectionsByEvent = { 'offline.pnrlist': allSections };

/** Events that report a new trip list or new flight statuses. */
const updateEvents: EventName[] = ['refresh.Pnrslist', 'fseDisplayRequest'];

/** Lists the traveller's upcoming and past trips. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.PnrsListScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: PageData;
    /** Replacing an entry refreshes the section with that name. */
    sectionBindings: Partial<Record<Section, unknown[] | null>>;
    /** The flight status message on the card of each trip, by record locator. */
    flightStatusMessages: Record<string, string | undefined>;
  },
  $prototype: {
    ...flightChanges,

    $dataReady(): void {
      const { data, moduleCtrl } = this;
      this.sectionBindings = { listSection: moduleCtrl.getPnrsList() };
      this.flightStatusMessages = {};
      this.isFlightPresent();
      data.isPastTripsExists = moduleCtrl.getUser()?.traveller === true;
      // Select the first tab if there is no list of past trips yet, as in a new session. Otherwise keep the tab that
      // was selected last.
      if (!moduleCtrl.getPastTripsList()) data.index = 0;
      this.requestMissingTrips();
      if (!shouldStoreTrips()) return;
      this.getOffPnrDtl();
      moduleCtrl.populateOfflineStorageDB();
    },

    requestMissingTrips(): void {
      const { moduleCtrl } = this;
      if (isOffline()) return;
      if (!moduleCtrl.getPnrsList()) kormex.appCtrl.retrievePnrsList({ category: 'PLANNED' });
      if (this.getIsTripEnabled() && !moduleCtrl.getPastTripsList()) this._requestPastTrips();
    },
    _requestPastTrips(): void {
      this.moduleCtrl.retrievePastTripsList({ category: 'PAST' });
    },

    $viewReady(): void {
      this.onTripListShown();
      this._showSelectedTab();
      this.$wait(animationDelay, () => kormex.appCtrl.animateTripCards());
    },

    onModuleEvent(event: ModuleEvent): void {
      const { name } = event;
      const sections = (isOffline() ? offlineSectionsByEvent : sectionsByEvent)[name];
      if (sections) this._refreshSections(...sections);
      if (name === 'online.pnrlist') this.requestMissingTrips();
      else if (name === 'refresh.pastTrips') this.refreshOrRecreateScroller();
      else if (name === 'flightStatusRequest') this.moduleCtrl.requestInputForFse(event.args);
      else if (updateEvents.includes(name) && !isOffline()) this._refreshTrips();
    },

    _refreshSections(...sections: Section[]): void {
      for (const section of sections) vanto.utils.Json.setValue(this.sectionBindings, section, []);
    },
    /**
     * Refreshes the whole list if a new one has arrived, and otherwise the cards whose flight status has changed.
     * Always refreshes the footer.
     */
    _refreshTrips(): void {
      const trips = this.moduleCtrl.getPnrsList();
      vanto.utils.Json.setValue(this.sectionBindings, 'listSection', trips);
      for (const trip of trips ?? []) {
        vanto.utils.Json.setValue(this.flightStatusMessages, trip.recordLocator, this.getFseStatus(trip).message);
      }
      this._refreshSections('footerPart');
    },

    /** Returns the id of the selected tab's scroll area. */
    getScrollAreaId(): string {
      return this.getIsTripEnabled() ? 'baggageWrapper' : 'loginWrapper';
    },
    /** Whether the tab with the past trips is selected. */
    getIsTripEnabled(): boolean {
      return this.data.index === 1;
    },
    _showSelectedTab(): void {
      const isPastTabSelected = this.getIsTripEnabled();
      jQuery('#upComingTripsTab').toggleClass('selected', !isPastTabSelected);
      jQuery('#pastTripsTab').toggleClass('selected', isPastTabSelected);
      jQuery('#upcomingTripsId').toggle(!isPastTabSelected);
      jQuery('#pastTripsId').toggle(isPastTabSelected);
    },

    onTabSelect(event: TapEvent, index: number): void {
      stop(event);
      // Past trips aren't available in the demo or offline.
      if (index === 1 && (warnIfDemoMode(this.moduleCtrl) || warnIfOffline(this.moduleCtrl))) return;
      kormex.appCtrl.destroyIscroll(this);
      this.data.index = index;
      this._showSelectedTab();
      if (index === 1) this._requestPastTrips();
      this.moduleCtrl.raiseEvent({ name: index === 1 ? 'refresh.pastTrips' : 'refresh.Iscroller' });
    },

    onItemSelected(_event: TapEvent, recLoc: string): void {
      attempt('PnrsListScript', 'onItemSelected', () => {
        const { moduleCtrl } = this;
        const { lastName = '', firstName = '' } = this.user ?? {};
        if (!isOffline()) {
          moduleCtrl.retrievePnr({ recLoc, lastName, firstName, action: 'MODIFY' });
        } else if (this.isPnrAvail(recLoc)) {
          moduleCtrl.callOffPnrDtlSelect(recLoc);
          kormex.appCtrl.setPnrForDtl(recLoc);
        } else {
          this.showTripUnavailableOffline(recLoc);
        }
      });
    },

    /** Reads which trips are stored on the device. */
    getOffPnrDtl(): void {
      loadOfflineTripIndex('PnrsListScript');
    },
    isPnrAvail(recordLocator: string): boolean {
      return this.getJsonPnrDtl()?.pnrs.some(({ pnr }) => pnr === recordLocator) ?? false;
    },
    showTripUnavailableOffline(recordLocator: string): void {
      const localizedMessage = `PNR '${recordLocator}' is not stored in offline mode`;
      this.moduleCtrl.raiseEvent({ name: 'error.display', messages: [createOwnMessage(localizedMessage)] });
    },

    /** Returns the upcoming trips. Offline, these are the trips that the device has stored for this traveller. */
    getUpcomingTrips(): TripListEntry[] | null | undefined {
      const { moduleCtrl, user } = this;
      if (!isOffline()) return moduleCtrl.getPnrsList();
      const isSameTraveller =
        moduleCtrl.getofflineFn() === user?.firstName && moduleCtrl.getofflineLn() === user?.lastName;
      return isSameTraveller ? moduleCtrl.getofflinePl() : null;
    },
    getPastTrips(): TripListEntry[] | null | undefined {
      return this.moduleCtrl.getPastTripsList();
    },

    isFlightPresent(): boolean {
      const trips = this.moduleCtrl.getPnrsList() ?? [];
      this.data.flightPresent = trips.some((trip) => trip.containingAirSegment);
      return this.data.flightPresent;
    },
    isAirComponentPresent(): boolean {
      return this.isFlightPresent();
    },
    /**
     * Whether the list can be pulled down to refresh the flight statuses, or to request the trips if there is no list
     * yet.
     */
    canPullToRefresh(): boolean {
      const { data, moduleCtrl } = this;
      const isFlightStatusEnabled = moduleCtrl.getSiteParameters()?.SITE_MOB_ENABLE_FSE === true;
      return isFlightStatusEnabled && (data.flightPresent === true || !moduleCtrl.getPnrsList());
    },
    checkToDisplayDisclaimer(): boolean {
      return !!this.getUpcomingTrips()?.some((trip) => trip.displayFlightStatInfo);
    },

    createCardData(trip: TripListEntry): CardData {
      const status = this.getFseStatus(trip);
      this.flightStatusMessages[trip.recordLocator] = status.message;
      return {
        ...this.createCommonCardData(trip),
        isPnrTitle: true,
        pnrContent: trip.recordLocator,
        approvalStatus: trip.tripStatus?.name,
        tripName: this._getTripName(trip),
        displayFlightStatInfo: !!trip.displayFlightStatInfo,
        status,
      };
    },
    /**
     * Returns the name of the trip, or a default name that includes the destination. If the default name has no
     * placeholder, appends the destination.
     */
    _getTripName(trip: TripListEntry): string {
      if (trip.tripName && trip.tripName !== 'None') return trip.tripName;
      const { defaultTripName } = this.labels;
      const text = defaultTripName.includes('{0}') ? defaultTripName : `${defaultTripName} {0}`;
      return text.replace('{0}', () => this.getDestination(trip));
    },
  },
});
