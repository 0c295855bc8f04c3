import { readServerDate } from '#kormex/js/dates/readServerDate';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { warnIfDemoMode } from '#kormex/js/page/warnIfDemoMode';
import { askBeforeCancellingTrip, askBeforeDeleting } from '#kormex/js/page/yesNoQuestions';
import { attempt } from '#kormex/js/shared/attempt';
import {
  canAddHotel,
  listEnabledProducts,
  type Product,
  type Stay,
  startProductSearch,
} from '#kormex/js/trips/additions';
import { formatTripParts, listTripParts } from '#kormex/js/trips/tripParts';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { ElementDeletion } from '#kormex/records/tripPlan/ElementDeletion';
import { defineMembers } from '#vanto/global/defineMembers';

interface TripPage extends modules.kormex.templates.pages.PnrScript {}

/** The part of a trip to delete: all flights, all trains, or the hotel with the given number. */
type Deletion = [Product, itemId?: number];

const isCancellationAllowed = (permission?: { isCancellationAllowed: string } | null): boolean =>
  permission?.isCancellationAllowed === 'true';

const areAllCancellationsAllowed = (permissions: TripRecord['airItineraryPermissions']): boolean =>
  !!permissions?.length && permissions.every(isCancellationAllowed);

const createStay = ({ hotelInformation, departureDate, arrivalDate }: HotelStay): Stay => ({
  place: hotelInformation?.location ?? {},
  from: readServerDate(departureDate),
  to: readServerDate(arrivalDate),
});

/** Adds products to a trip, deletes parts of it, or cancels it. */
export const tripChanges = defineMembers<TripPage>()({
  /**
   * Whether the traveller can change the trip in the application. A trip with a rental car or a service of an external
   * provider can only be changed on the booking site's own pages.
   */
  isTripChangeAvailable(): boolean {
    const isOpen = this.hasTripChangeRight() && !this.getIsPastTrip() && !kormex.appCtrl.isDemoMode();
    return isOpen && this.moduleCtrl.isBookingFuncAvailable() && this.isAddIconsVisible();
  },
  isAddIconsVisible(): boolean {
    return !this.pnr.cars && !this.pnr.externalProviders;
  },

  listAvailableProducts(): Product[] {
    return listEnabledProducts(this.siteParams);
  },
  /**
   * Whether the product can be added to the trip. Flights can only be added if the trip has no flights yet, and trains
   * only if it has no trains.
   */
  canBeAdded(product: Product): boolean {
    const { addAirDisabled, addRailDisabled, addHotelDisabled } = this.pnr;
    if (product === 'AIR') return addAirDisabled === false && !this.isAirPresent();
    if (product === 'RAIL') return addRailDisabled === false && !this.isRailPresent();
    return addHotelDisabled === false && canAddHotel(this.pnr.numberOfHotel, this.siteParams);
  },
  isAirPresent(): boolean {
    return !!this.pnr.airItineraries?.length;
  },
  isRailPresent(): boolean {
    return !!this.pnr.trains?.length;
  },

  /** Starts a search for a product to add to the trip. */
  onAddIconTap(_event: TapEvent, [product]: [Product]): void {
    attempt('PnrScript', 'onAddIconTap', () => {
      const { moduleCtrl, pnr } = this;
      if (warnIfDemoMode(moduleCtrl)) return;
      this._startTripChange();
      // If the traveller adds flights, preset the search form with the place and dates of the trip's hotel.
      const [hotel] = (product === 'AIR' && pnr.hotels) || [];
      startProductSearch(moduleCtrl, product, pnr.tripReason?.code, hotel && createStay(hotel));
    });
  },

  /** Records that a booked trip is being changed, and whether it has flights or trains before the change. */
  _startTripChange(): void {
    const { appCtrl } = kormex;
    // Set this flag again: a new session may have started while the page was open, which clears the flag.
    this.moduleCtrl.setSummaryToPnr(true);
    appCtrl.firstClickFromPnr = true;
    appCtrl.isAirInitialElement = this.isAirPresent();
    appCtrl.isRailInitialElement = this.isRailPresent();
  },

  isPartialCancellationAllowedForAir(): boolean {
    const { airItineraryPermissions, webfarePermission } = this.pnr;
    return (
      areAllCancellationsAllowed(airItineraryPermissions) &&
      (!webfarePermission || isCancellationAllowed(webfarePermission))
    );
  },
  isPartialCancellationAllowedForRail(): boolean {
    return areAllCancellationsAllowed(this.pnr.railItineraryPermissions);
  },
  isPartialCancellationAllowedForHotel(itemId: number): boolean {
    return isCancellationAllowed(this.pnr.hotelListPermissions?.[itemId - 1]);
  },
  /**
   * Returns the argument with which `deleteElement` deletes all flights, all trains, or the hotel with the given
   * `itemId`. Returns null if this part of the trip can't be deleted.
   */
  getPossibleDeletion(product: Product, itemId = 0): Deletion | null {
    if (!this.isTripChangeAvailable()) return null;
    if (product === 'HOTEL') return this.isPartialCancellationAllowedForHotel(itemId) ? [product, itemId] : null;
    const isDeletionAllowed =
      product === 'AIR' ? this.isPartialCancellationAllowedForAir() : this.isPartialCancellationAllowedForRail();
    return isDeletionAllowed ? [product] : null;
  },
  /** Describes what a deletion removes, such as "Hotel: Kong Arthur". */
  formatDeletedParts([product, itemId]: Deletion): string {
    const { airItineraries, trains, hotels } = this.pnr;
    const parts = {
      AIR: { airItineraries },
      RAIL: { trains },
      HOTEL: { hotels: hotels?.filter((hotel) => hotel.itemId === itemId) },
    };
    const names = listTripParts(parts[product]).map(({ name }) => name);
    return formatTripParts(product, names, this.moduleRes.res);
  },
  /** Whether the trip has only one element left. All flights together count as one element, and so do all trains. */
  isLastElement(): boolean {
    const rideTypeCount = [this.isAirPresent(), this.isRailPresent()].filter(Boolean).length;
    return rideTypeCount + (this.pnr.hotels?.length ?? 0) === 1;
  },

  /**
   * Deletes all flights, all trains or one hotel, after the traveller has confirmed it. If this is the last element,
   * offers to cancel the trip instead.
   */
  deleteElement(event: TapEvent, deletion: Deletion): void {
    attempt('PnrScript', 'deleteElement', () => {
      const { moduleCtrl } = this;
      if (this.isLastElement()) {
        this.onDeletePNRClick(event, this.moduleRes.res.tripCancel.label.DeleteLastElement);
        return;
      }
      askBeforeDeleting(moduleCtrl, this.formatDeletedParts(deletion), () => {
        const [type, itemId] = deletion;
        this._startTripChange();
        moduleCtrl.raiseEvent({ name: 'summary.loading' });
        const pageTicket = moduleCtrl.getPageTicket();
        moduleCtrl.deleteElement({ type, itemId: itemId ?? '', ...(pageTicket && { pageTicket }) } as ElementDeletion);
      });
    });
  },

  onDeletePNRClick(event: TapEvent, question: string): void {
    stop(event);
    askBeforeCancellingTrip(this.moduleCtrl, question, this.pnr.recLoc);
  },
});
