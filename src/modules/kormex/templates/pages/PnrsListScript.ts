import { isOffline } from '#kormex/js/page/isOffline';
import { refuseInDemo } from '#kormex/js/page/refuseInDemo';
import { refuseOffline } from '#kormex/js/page/refuseOffline';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { isStoring, readOfflineIndex } from '#kormex/js/shared/offlineStore';
import type { EventName, ModuleEvent } from '#kormex/records/ModuleEvent';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { CardData } from './ApproverPnrsListScript';
import { flightChanges } from './flightChanges';

/** Parts of the page that are drawn anew when their entry is replaced. */
type Section = 'listSection' | 'pastListSection' | 'footerPart';

interface PageData {
  /** The tab that the traveller has chosen last: 0 upcoming trips, 1 past ones. */
  index?: number;
  flightPresent?: boolean;
  isPastTripsExists?: boolean;
}

/** How long the cards stand before they move, in milliseconds. */
const animationDelay = 100;

const all: Section[] = ['listSection', 'footerPart', 'pastListSection'];

/** What module events draw anew; without a network only the stored trips count. */
const redraws: Partial<Record<EventName, Section[]>> = {
  'online.pnrlist': all,
  pastTripsList: ['pastListSection'],
};
const offlineRedraws: typeof redraws = { 'offline.pnrlist': all };

/** A new list, or news of its flights. */
const updates: EventName[] = ['refresh.Pnrslist', 'fseDisplayRequest'];

/** The traveller's upcoming and past trips. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.PnrsListScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: PageData;
    /** The list is the one that the page was drawn with. */
    shown: Partial<Record<Section, unknown[] | null>>;
    /** What the card of each trip says of its flights, by record locator. */
    flightNews: Record<string, string | undefined>;
  },
  $prototype: {
    ...flightChanges,

    $dataReady(): void {
      const { data, moduleCtrl } = this;
      this.shown = { listSection: moduleCtrl.getPnrsList() };
      this.flightNews = {};
      this.isFlightPresent();
      data.isPastTripsExists = moduleCtrl.getUser()?.traveller === true;
      // The choice outlives the page, not the session
      if (!moduleCtrl.getPastTripsList()) data.index = 0;
      this.askForMissing();
      if (!isStoring()) return;
      this.getOffPnrDtl();
      moduleCtrl.populateOfflineStorageDB();
    },

    askForMissing(): void {
      const { moduleCtrl } = this;
      if (isOffline()) return;
      if (!moduleCtrl.getPnrsList()) kormex.appCtrl.retrievePnrsList({ category: 'PLANNED' });
      if (this.getIsTripEnabled() && !moduleCtrl.getPastTripsList()) this._askForPast();
    },
    _askForPast(): void {
      this.moduleCtrl.retrievePastTripsList({ category: 'PAST' });
    },

    $viewReady(): void {
      this.endLogin();
      this._showTab();
      this.$wait(animationDelay, () => kormex.appCtrl.animateTripCards());
    },

    onModuleEvent(event: ModuleEvent): void {
      const { name } = event;
      const sections = (isOffline() ? offlineRedraws : redraws)[name];
      if (sections) this._redraw(...sections);
      if (name === 'online.pnrlist') this.askForMissing();
      else if (name === 'refresh.pastTrips') this.renewScroller();
      else if (name === 'flightStatusRequest') this.moduleCtrl.requestInputForFse(event.args);
      else if (updates.includes(name) && !isOffline()) this._update();
    },

    _redraw(...sections: Section[]): void {
      for (const section of sections) vanto.utils.Json.setValue(this.shown, section, []);
    },
    /** Draws a list that has come since; of the one that is shown, the cards whose flights have other news. */
    _update(): void {
      const trips = this.moduleCtrl.getPnrsList();
      vanto.utils.Json.setValue(this.shown, 'listSection', trips);
      for (const trip of trips ?? []) {
        vanto.utils.Json.setValue(this.flightNews, trip.recordLocator, this.getFseStatus(trip).message);
      }
      this._redraw('footerPart');
    },

    /** That of the chosen tab. */
    findScrollArea(): string {
      return this.getIsTripEnabled() ? 'baggageWrapper' : 'loginWrapper';
    },
    /** Whether the past trips are chosen. */
    getIsTripEnabled(): boolean {
      return this.data.index === 1;
    },
    _showTab(): void {
      const isPast = this.getIsTripEnabled();
      jQuery('#upComingTripsTab').toggleClass('selected', !isPast);
      jQuery('#pastTripsTab').toggleClass('selected', isPast);
      jQuery('#upcomingTripsId').toggle(!isPast);
      jQuery('#pastTripsId').toggle(isPast);
    },

    onTabSelect(event: TapEvent, index: number): void {
      stop(event);
      // The demo and the device have one list, of trips to come
      if (index === 1 && (refuseInDemo(this.moduleCtrl) || refuseOffline(this.moduleCtrl))) return;
      kormex.appCtrl.destroyIscroll(this);
      this.data.index = index;
      this._showTab();
      if (index === 1) this._askForPast();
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
          this.refuseOffline(recLoc);
        }
      });
    },

    /** Finds out which trips are stored on the device. */
    getOffPnrDtl(): void {
      readOfflineIndex('PnrsListScript');
    },
    isPnrAvail(recordLocator: string): boolean {
      return this.getJsonPnrDtl()?.pnrs.some(({ pnr }) => pnr === recordLocator) ?? false;
    },

    /** Without a network those that the device has stored for this traveller. */
    findUpcomingTrips(): TripListEntry[] | null | undefined {
      const { moduleCtrl, user } = this;
      if (!isOffline()) return moduleCtrl.getPnrsList();
      const isOwn = moduleCtrl.getofflineFn() === user?.firstName && moduleCtrl.getofflineLn() === user?.lastName;
      return isOwn ? moduleCtrl.getofflinePl() : null;
    },
    findPastTrips(): TripListEntry[] | null | undefined {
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
    /** Where the trips themselves could not be had, a pull asks for them. */
    hasPullStrip(): boolean {
      const { data, moduleCtrl } = this;
      const isOn = moduleCtrl.getSiteParameters()?.SITE_MOB_ENABLE_FSE === true;
      return isOn && (data.flightPresent === true || !moduleCtrl.getPnrsList());
    },
    checkToDisplayDisclaimer(): boolean {
      return !!this.findUpcomingTrips()?.some((trip) => trip.displayFlightStatInfo);
    },

    describeCard(trip: TripListEntry): CardData {
      const status = this.getFseStatus(trip);
      this.flightNews[trip.recordLocator] = status.message;
      return {
        ...this.describeTrip(trip),
        isPnrTitle: true,
        pnrContent: trip.recordLocator,
        approvalStatus: trip.tripStatus?.name,
        tripName: this._findTripName(trip),
        displayFlightStatInfo: !!trip.displayFlightStatInfo,
        status,
      };
    },
    /** Not every language has a place for the destination in its text. */
    _findTripName(trip: TripListEntry): string {
      if (trip.tripName && trip.tripName !== 'None') return trip.tripName;
      const { defaultTripName } = this.labels;
      const text = defaultTripName.includes('{0}') ? defaultTripName : `${defaultTripName} {0}`;
      return text.replace('{0}', () => this.getDestination(trip));
    },
  },
});
