import type { OfflineTripIndex } from '#kormex/js/AppCtrl';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { isOffline } from '#kormex/js/page/isOffline';
import type { TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { createOfflineMessages } from '#kormex/js/shared/offlineMessages';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { Labels } from '#kormex/records/ResourceSections';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { User } from '#kormex/records/User';
import type { TemplateScope } from '#types/definitions';

export type CardData = TemplateScope<'modules.core.ui.card.TripListCard'>['data'];

/** Whether the trip has a hotel, and its origin and destination are the same city. */
const isSingleCityStay = ({ itinerary: { origin, destination }, containingHotelSegment }: TripListEntry): boolean =>
  !!containingHotelSegment && origin.cityName === destination?.cityName;

/**
 * Maps the types of trips to the fields that mark them. A trip has the first type whose field is true, or the type
 * "AIR" if there is none.
 */
const tripTypeFlags = {
  CAR: 'containingCarSegment',
  RAIL: 'containingRailSegment',
  HOTEL: 'containingHotelSegment',
} as const;

/** Lists the trips that are waiting for the approver's decision. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ApproverPnrsListScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Json'],
  $fields: {} as {
    /** Replacing `approversList` refreshes the list of trips on the page. */
    data: { approversList?: TripListEntry[] | null };
    labels: Labels<'pnrsList'>;
    user?: User | null;
    macro_row(trip: TripListEntry): void;
  },
  $prototype: {
    $dataReady(): void {
      // A push message may have opened this page while the traveller was searching for something to add to a trip. End
      // that search, so that the menu offers a search for a new trip.
      this.moduleCtrl.restoreFormAfterAddition();
      this.data.approversList = this.moduleCtrl.getApprovePnrList();
      this.requestMissingTrips();
    },
    /**
     * Requests the list of trips if it hasn't been loaded yet. If the device is offline, this method does nothing, and
     * is called again when the device is online.
     */
    requestMissingTrips(): void {
      if (!this.moduleCtrl.getApprovePnrList() && !isOffline())
        kormex.appCtrl.retrievePnrsList({ category: 'REQUESTING_APPROVAL' });
    },

    $viewReady(): void {
      this.onTripListShown();
    },

    /** Hides the splash screen, as this may be the first page after an automatic login. */
    onTripListShown(): void {
      kormex.appCtrl.endAutomaticLogin();
      this.moduleCtrl.tracePageView(createTrackingRecord('MOB_TripList'));
    },

    getJsonPnrDtl(): OfflineTripIndex | null {
      return kormex.appCtrl.getValue();
    },

    onModuleEvent({ name }: ModuleEvent): void {
      if (name === 'online.pnrlist') this.requestMissingTrips();
      // Refresh the rows: while the device is offline, each row shows whether its trip can be opened.
      if (name === 'online.pnrlist' || name === 'offline.pnrlist') this.refreshRows();
      if (name !== 'refresh.Pnrslist') return;
      vanto.utils.Json.setValue(this.data, 'approversList', this.moduleCtrl.getApprovePnrList());
      this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' });
    },

    onItemSelected(_event: TapEvent, trip: TripListEntry): void {
      attempt('ApproverPnrsListScript', 'onItemSelected', () => {
        const { user, moduleCtrl } = this;
        const { recordLocator, itinerary } = trip;
        const { origin, destination } = itinerary;
        if (isOffline()) {
          if (this.isPnrAvail(recordLocator)) kormex.appCtrl.load('kormex/approval');
          else this._showOfflineMessage();
          return;
        }
        moduleCtrl.retrievePnr({
          recLoc: recordLocator,
          pattern: moduleCtrl.getResourceSet().res.pnr.pattern,
          lastName: user?.lastName ?? '',
          firstName: user?.firstName ?? '',
          arrLocation: origin.cityName,
          depLocation: destination?.cityName,
        });
      });
    },

    /**
     * Whether a trip can be opened offline. That is possible only for the trip that was opened last, which is still in
     * memory. Trips of other travellers aren't stored on the device.
     */
    isPnrAvail(recordLocator: string): boolean {
      return this.moduleCtrl.getCurrentPnr()?.recLoc === recordLocator;
    },
    _showOfflineMessage(): void {
      const messages = createOfflineMessages(this.moduleCtrl.getResourceSet().res, false);
      this.moduleCtrl.raiseEvent({ name: 'error.display', messages });
    },

    /** Returns the part of a card's data that is the same in every trip list. `createCardData` adds the rest. */
    createCommonCardData(trip: TripListEntry): CardData {
      const [type = 'AIR'] = Object.entries(tripTypeFlags).find(([, flag]) => trip[flag]) ?? [];
      return {
        type,
        title: this.getTitle(trip),
        dateToDisplay: readLocalTime(trip.itinerary.departureDate),
        isWebFare: trip.containingWebfareSegment,
        cardDate: true,
        iconShow: false,
        recordLocator: trip.recordLocator,
        isPnrAvailable: isOffline() && this.isPnrAvail(trip.recordLocator),
        pnr: trip,
      };
    },

    createCardData(trip: TripListEntry): CardData {
      const { expiryDate, firstName, lastName } = trip;
      return {
        ...this.createCommonCardData(trip),
        expiryDate: expiryDate ? readLocalTime(expiryDate) : undefined,
        firstName,
        lastName,
        isApprovalFlow: true,
      };
    },

    getTitle(trip: TripListEntry): string {
      const { origin, destination } = trip.itinerary;
      const hasTwoPlaces = destination?.cityName && !isSingleCityStay(trip);
      return hasTwoPlaces ? [origin.cityName, destination.cityName].join(' > ') : this.getDestination(trip);
    },
    getDestination(trip: TripListEntry): string {
      const { origin, destination } = trip.itinerary;
      if (isSingleCityStay(trip)) return origin.cityName ?? '';
      return destination?.cityName || `${origin.cityName ?? ''} > `;
    },
  },
});
