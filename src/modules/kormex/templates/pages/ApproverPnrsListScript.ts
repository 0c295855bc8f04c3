import type { OfflineTripIndex } from '#kormex/js/AppCtrl';
import { isOffline } from '#kormex/js/page/isOffline';
import type { TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { describeUse } from '#kormex/js/shared/describeUse';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { Labels } from '#kormex/records/ResourceSections';
import { readLocalTime } from '#kormex/records/readLocalTime';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { User } from '#kormex/records/User';
import type { TemplateScope } from '#types/definitions';

/** What a card gets to know of its trip. */
export type CardData = TemplateScope<'modules.core.ui.card.TripListCard'>['data'];

/** Whether the traveller stays in one place. */
const isStay = ({ itinerary: { origin, destination }, containingHotelSegment }: TripListEntry): boolean =>
  !!containingHotelSegment && origin.cityName === destination?.cityName;

/** What a trip counts as: the first of these that it has, else a flight. */
const kinds = { CAR: 'containingCarSegment', RAIL: 'containingRailSegment', HOTEL: 'containingHotelSegment' } as const;

/** The trips that wait for the approver. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ApproverPnrsListScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Json'],
  $fields: {} as {
    /** The list is drawn anew whenever it is replaced. */
    data: { approversList?: TripListEntry[] | null };
    labels: Labels<'pnrsList'>;
    user?: User | null;
    macro_row(trip: TripListEntry): void;
  },
  $prototype: {
    $dataReady(): void {
      // A push message may have led here from a search that adds to a trip; the menu offers a new one
      this.moduleCtrl.endAddition();
      this.data.approversList = this.moduleCtrl.getApprovePnrList();
      this.askForMissing();
    },
    /** Asks for a list that is not there, now or as soon as there is a network. */
    askForMissing(): void {
      if (!this.moduleCtrl.getApprovePnrList() && !isOffline())
        kormex.appCtrl.retrievePnrsList({ category: 'REQUESTING_APPROVAL' });
    },

    $viewReady(): void {
      this.endLogin();
    },

    /** The first page after the automatic login uncovers itself. */
    endLogin(): void {
      kormex.appCtrl.endAutomaticLogin();
      this.moduleCtrl.tracePageView(describeUse('MOB_TripList'));
    },

    getJsonPnrDtl(): OfflineTripIndex | null {
      return kormex.appCtrl.getValue();
    },

    onModuleEvent({ name }: ModuleEvent): void {
      if (name === 'online.pnrlist') this.askForMissing();
      // Without a network each trip says whether it can be read
      if (name === 'online.pnrlist' || name === 'offline.pnrlist') this.redrawRows();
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
          else this.refuseOffline(recordLocator);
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

    /** Whether a trip can be read without a network. Those of others are not stored, but the last one is still there. */
    isPnrAvail(recordLocator: string): boolean {
      return this.moduleCtrl.getCurrentPnr()?.recLoc === recordLocator;
    },
    refuseOffline(recordLocator: string): void {
      const localizedMessage = `PNR '${recordLocator}' is not stored in offline mode`;
      this.moduleCtrl.raiseEvent({ name: 'error.display', messages: [{ localizedMessage, code: 'xxx' }] });
    },

    /** What the cards of all trip lists show. */
    describeTrip(trip: TripListEntry): CardData {
      const [type = 'AIR'] = Object.entries(kinds).find(([, flag]) => trip[flag]) ?? [];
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

    describeCard(trip: TripListEntry): CardData {
      const { expiryDate, firstName, lastName } = trip;
      return {
        ...this.describeTrip(trip),
        expiryDate: expiryDate ? readLocalTime(expiryDate) : undefined,
        firstName,
        lastName,
        isApprovalFlow: true,
      };
    },

    getTitle(trip: TripListEntry): string {
      const { origin, destination } = trip.itinerary;
      const hasTwoPlaces = destination?.cityName && !isStay(trip);
      return hasTwoPlaces ? [origin.cityName, destination.cityName].join(' > ') : this.getDestination(trip);
    },
    getDestination(trip: TripListEntry): string {
      const { origin, destination } = trip.itinerary;
      if (isStay(trip)) return origin.cityName ?? '';
      return destination?.cityName || `${origin.cityName ?? ''} > `;
    },
  },
});
