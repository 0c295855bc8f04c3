import type { TapEvent } from '#kormex/js/page/taps';
import { stop } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { describeUse } from '#kormex/js/shared/describeUse';
import { findShownTrip } from '#kormex/js/trips/findShownTrip';
import type { AirItinerary } from '#kormex/records/AirItinerary';
import type { CarRental } from '#kormex/records/CarRental';
import type { ExternalService } from '#kormex/records/ExternalService';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { Labels } from '#kormex/records/ResourceSections';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { Train } from '#kormex/records/Train';
import type { TripRecord } from '#kormex/records/TripRecord';
import { segmentStatus } from './segmentStatus';
import { tripCards } from './tripCards';

interface PageData {
  /** The flights and trains are drawn anew when it is replaced. */
  itineraryDetails?: unknown[] | null;
}

/** How long the loader stands before a hotel opens, in milliseconds. */
const hotelDelay = 2000;

/** A trip with all that is booked for it. Pages that show a part of it extend this one. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.PnrScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Json'],
  $fields: {} as {
    data: PageData;
    /** A page is opened only when there is one. */
    pnr: TripRecord;
    siteParams: SiteParameters;
    label: Labels<'pnr'>;
    fseLabel: Labels<'pnrsList'>;
  },
  $prototype: {
    ...segmentStatus,
    ...tripCards,

    $dataReady(): void {
      const { moduleCtrl } = this;
      moduleCtrl.setSummaryToPnr(true);
      moduleCtrl.setArrivalLocation(null);
      moduleCtrl.setDepartureLocation(null);
      if (moduleCtrl.getConfirmationData()) moduleCtrl.setConfData(null);
    },
    $viewReady(): void {
      this.moduleCtrl.tracePageView(describeUse('MOB_PNR'));
    },

    onModuleEvent({ name }: ModuleEvent): void {
      if (name !== 'refreshFseSegments') return;
      vanto.utils.Json.setValue(this.data, 'itineraryDetails', []);
    },

    getPnrDetails(): TripRecord {
      return findShownTrip(this.moduleCtrl) as TripRecord;
    },

    /** Takes a flight, or a train with its place in the trip. */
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
    onCarSegmentCardClick(_event: TapEvent, [car, index]: [CarRental, number]): void {
      attempt('PnrScript', 'onCarSegmentCardClick', () => {
        this.moduleCtrl.setSelectedPnrItinerary(car);
        this.moduleCtrl.setSelectedBaseDetailIndex(index);
        kormex.appCtrl.load('kormex/carDetails');
      });
    },
    /** The index is that of the part that was tapped. */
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

    getPnrHasChanges({ airItineraries }: TripRecord): boolean {
      return (airItineraries ?? []).some(({ segments }) => segments.some(({ fseChanges }) => fseChanges));
    },
  },
});
