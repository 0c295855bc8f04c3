import { hasPassed } from '#kormex/js/dates/hasPassed';
import type { TapEvent } from '#kormex/js/page/taps';
import { stop } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { joinWords } from '#kormex/js/shared/joinWords';
import { shouldStoreTrips, storeTrip } from '#kormex/js/shared/offlineStore';
import { getDisplayedTrip } from '#kormex/js/trips/getDisplayedTrip';
import type { AirItinerary } from '#kormex/records/AirItinerary';
import type { ExternalService } from '#kormex/records/ExternalService';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { Labels } from '#kormex/records/ResourceSections';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { Train } from '#kormex/records/Train';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { IconMacros } from '../lib/iconLibrary';
import type { icons } from '../lib/icons';
import { carMap } from './carMap';
import { segmentStatus } from './segmentStatus';
import { tripCards } from './tripCards';
import { tripChanges } from './tripChanges';

interface PageData {
  /** Replacing this value refreshes the flights and trains. */
  itineraryDetails?: unknown[] | null;
}

type ElementIcon = 'ico_air' | 'ico_rail' | 'ico_hotel' | 'ico_car' | 'ico_more_services';

/** How long the loader is shown before the hotel's page opens, in milliseconds. */
const hotelDelay = 2000;

/** Shows a trip with everything that is booked for it. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.PnrScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Json'],
  $fields: {} as {
    data: PageData;
    /** The trip being shown. The page is opened only if there is a trip. */
    pnr: TripRecord;
    siteParams: SiteParameters;
    label: Labels<'pnr'>;
    fseLabel: Labels<'pnrsList'>;
    svgResources: IconMacros<typeof icons>;
  },
  $prototype: {
    ...carMap,
    ...segmentStatus,
    ...tripCards,
    ...tripChanges,

    $dataReady(): void {
      const { moduleCtrl, pnr } = this;
      moduleCtrl.onBookedTripOpened();
      if (shouldStoreTrips() && this.hasTripChangeRight()) storeTrip('PnrScript', pnr);
    },
    $viewReady(): void {
      this.moduleCtrl.tracePageView(createTrackingRecord('MOB_PNR'));
    },
    $displayReady(): void {
      if (!kormex.appCtrl.isDemoMode()) kormex.pnrDataFromCalendar = null;
    },

    onModuleEvent({ name }: ModuleEvent): void {
      if (name !== 'refreshFseSegments') return;
      vanto.utils.Json.setValue(this.data, 'itineraryDetails', []);
    },

    getPnrDetails(): TripRecord {
      return getDisplayedTrip(this.moduleCtrl) as TripRecord;
    },

    /** Opens the details of a flight or a train. A train is passed together with its index in the trip. */
    onSegmentCardClick(_event: TapEvent, element: AirItinerary | [Train, number]): void {
      attempt('PnrScript', 'onSegmentCardClick', () => {
        const [ride, index] = Array.isArray(element) ? element : [element];
        this.moduleCtrl.setSelectedPnrItinerary(ride);
        if (index !== undefined) this.moduleCtrl.setSelectedBaseDetailIndex(index);
        kormex.appCtrl.load('kormex/segmentDetails');
      });
    },
    onHotelSegmentCardClick(_event: TapEvent, [hotel, index]: [HotelStay, number]): void {
      attempt('PnrScript', 'onHotelSegmentCardClick', () => {
        const { moduleCtrl } = this;
        moduleCtrl.raiseEvent({ name: 'home.loading' });
        moduleCtrl.setSelectedPnrItinerary(hotel);
        moduleCtrl.setSelectedBaseDetailIndex(index);
        this.$wait(hotelDelay, () => {
          moduleCtrl.raiseEvent({ name: 'login.loaded' });
          kormex.appCtrl.load('kormex/hotelDetails');
        });
      });
    },
    /**
     * Opens the details of a service. `index` is the position of the tapped part in the service or, if the service has
     * no parts, the position of the service in the trip.
     */
    onMiscSegmentCardClick(_event: TapEvent, [service, index]: [ExternalService, number]): void {
      attempt('PnrScript', 'onMiscSegmentCardClick', () => {
        this.moduleCtrl.setSelectedPnrItinerary(service);
        this.moduleCtrl.setSelectedBaseDetailIndex(index);
        kormex.appCtrl.load('kormex/segmentDetails');
      });
    },
    onApprovalSummaryClick(): void {
      kormex.appCtrl.load('kormex/approvalSummary');
    },
    onAddToCalendarMoreOptionClick(event: TapEvent): void {
      stop(event);
      this.moduleCtrl.raiseEvent({ name: 'popUpView.display' });
    },

    canPullToRefresh(): boolean {
      return this.siteParams.SITE_MOB_ENABLE_FSE === true && this.getPnrHasChanges(this.pnr);
    },
    getPnrHasChanges({ airItineraries }: TripRecord): boolean {
      return (airItineraries ?? []).some(({ segments }) => segments.some(({ fseChanges }) => fseChanges));
    },
    /**
     * Whether the trip is over. Checks its end date, too, because the list of past trips may be outdated or missing.
     */
    getIsPastTrip(): boolean {
      const end = this.pnr.preview?.arrivalDate;
      return (!!end && hasPassed(end)) || this._isTripInList(this.moduleCtrl.getPastTripsList());
    },
    /**
     * Whether the user may change the trip. A link can open a trip of somebody else, which can only be read or
     * approved.
     */
    hasTripChangeRight(): boolean {
      return this.moduleCtrl.getTripRight() === 'CHANGE';
    },
    _isTripInList(trips?: TripListEntry[] | null): boolean {
      return (trips ?? []).some(({ recordLocator }) => recordLocator === this.pnr.recLoc);
    },
    /** Whether the traveller can cancel the trip. For trips with tickets, the site has a separate setting. */
    canBeCancelled(): boolean {
      const { SITE_ALLOW_TKT_PNR_CANCEL, SITE_ALLOW_PNR_CANCEL, SITE_CANC_JUST_AFTER_BOOK } = this.siteParams;
      const { cancelAllowed, ticketedPnr } = this.pnr;
      const isCancellationEnabled = ticketedPnr
        ? SITE_ALLOW_TKT_PNR_CANCEL === true
        : SITE_ALLOW_PNR_CANCEL === true && SITE_CANC_JUST_AFTER_BOOK !== true;
      return this.hasTripChangeRight() && cancelAllowed === 'true' && isCancellationEnabled;
    },
    /**
     * Returns the traveller's last name with the type and number of the selected subscriber card, or null if no card is
     * selected.
     */
    getSubscriberInfo(): string | null {
      const card = this.pnr.listDiscountCards?.find(({ isSelected }) => isSelected);
      if (!card) return null;
      return joinWords(this.pnr.travellers?.[1]?.lastName, card.cardType, card.accountNumber);
    },

    macro_icon(name: ElementIcon): void {
      this.svgResources[`macro_${name}`]('normal');
    },
  },
});
