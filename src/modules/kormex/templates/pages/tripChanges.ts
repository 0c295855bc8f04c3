import { askToCancelTrip, askToDelete } from '#kormex/js/page/ask';
import { refuseInDemo } from '#kormex/js/page/refuseInDemo';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { addProduct, hasRoomForHotel, listProducts, type Product, type Stay } from '#kormex/js/trips/additions';
import { describeParts, listParts } from '#kormex/js/trips/tripParts';
import type { HotelStay } from '#kormex/records/HotelStay';
import { readServerDate } from '#kormex/records/readServerDate';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { ElementDeletion } from '#kormex/records/tripPlan/ElementDeletion';
import { members } from '#vanto/global/members';

interface TripPage extends modules.kormex.templates.pages.PnrScript {}

/** What is taken out: all of a product or, of the hotels, the one with that number. */
type Deletion = [Product, itemId?: number];

const isAllowed = (permission?: { isCancellationAllowed: string } | null): boolean =>
  permission?.isCancellationAllowed === 'true';

const areAllowed = (permissions: TripRecord['airItineraryPermissions']): boolean =>
  !!permissions?.length && permissions.every(isAllowed);

const readStay = ({ hotelInformation, departureDate, arrivalDate }: HotelStay): Stay => ({
  place: hotelInformation?.location ?? {},
  from: readServerDate(departureDate),
  to: readServerDate(arrivalDate),
});

/** Adds something to a trip, deletes a part of it, or all of it. */
export const tripChanges = members<TripPage>()({
  /** Whether the traveller can change the trip here. One with a car or a service is left to the booking site's pages. */
  canBeChanged(): boolean {
    const isOpen = this.isOwn() && !this.getIsPastTrip() && !kormex.appCtrl.isDemoMode();
    return isOpen && this.moduleCtrl.isBookingFuncAvailable() && this.isAddIconsVisible();
  },
  isAddIconsVisible(): boolean {
    return !this.pnr.cars && !this.pnr.externalProviders;
  },

  findOffered(): Product[] {
    return listProducts(this.siteParams);
  },
  /** Flights and trains are added to a trip without any. */
  canBeAdded(product: Product): boolean {
    const { addAirDisabled, addRailDisabled, addHotelDisabled } = this.pnr;
    if (product === 'AIR') return addAirDisabled === false && !this.isAirPresent();
    if (product === 'RAIL') return addRailDisabled === false && !this.isRailPresent();
    return addHotelDisabled === false && hasRoomForHotel(this.pnr.numberOfHotel, this.siteParams);
  },
  isAirPresent(): boolean {
    return !!this.pnr.airItineraries?.length;
  },
  isRailPresent(): boolean {
    return !!this.pnr.trains?.length;
  },

  /** Begins a search whose result joins the trip. */
  onAddIconTap(_event: TapEvent, [product]: [Product]): void {
    attempt('PnrScript', 'onAddIconTap', () => {
      const { moduleCtrl, pnr } = this;
      if (refuseInDemo(moduleCtrl)) return;
      this._beginChange();
      // Only a flight goes to the hotel
      const [hotel] = (product === 'AIR' && pnr.hotels) || [];
      addProduct(moduleCtrl, product, pnr.tripReason?.code, hotel && readStay(hotel));
    });
  },

  /** Keeps what the trip had before, for its plan. */
  _beginChange(): void {
    const { appCtrl } = kormex;
    // A new session may have begun behind the page
    this.moduleCtrl.setSummaryToPnr(true);
    appCtrl.firstClickFromPnr = true;
    appCtrl.isAirInitialElement = this.isAirPresent();
    appCtrl.isRailInitialElement = this.isRailPresent();
  },

  isPartialCancellationAllowedForAir(): boolean {
    const { airItineraryPermissions, webfarePermission } = this.pnr;
    return areAllowed(airItineraryPermissions) && (!webfarePermission || isAllowed(webfarePermission));
  },
  isPartialCancellationAllowedForRail(): boolean {
    return areAllowed(this.pnr.railItineraryPermissions);
  },
  isPartialCancellationAllowedForHotel(itemId: number): boolean {
    return isAllowed(this.pnr.hotelListPermissions?.[itemId - 1]);
  },
  /** What the traveller may take out of the trip; null for a part that has to stay. */
  findDeletion(product: Product, itemId = 0): Deletion | null {
    if (!this.canBeChanged()) return null;
    if (product === 'HOTEL') return this.isPartialCancellationAllowedForHotel(itemId) ? [product, itemId] : null;
    const isPossible =
      product === 'AIR' ? this.isPartialCancellationAllowedForAir() : this.isPartialCancellationAllowedForRail();
    return isPossible ? [product] : null;
  },
  /** What a deletion takes out: "Hotel: Kong Arthur". */
  describeDeleted([product, itemId]: Deletion): string {
    const { airItineraries, trains, hotels } = this.pnr;
    const parts = {
      AIR: { airItineraries },
      RAIL: { trains },
      HOTEL: { hotels: hotels?.filter((hotel) => hotel.itemId === itemId) },
    };
    const names = listParts(parts[product]).map(({ name }) => name);
    return describeParts(product, names, this.moduleRes.res);
  },
  /** Whether nothing but cars and services would be left. */
  isLastElement(): boolean {
    const rides = [this.isAirPresent(), this.isRailPresent()].filter(Boolean).length;
    return rides + (this.pnr.hotels?.length ?? 0) === 1;
  },

  /** Takes all flights, all trains, or the hotel with that number, out of the trip. */
  deleteElement(event: TapEvent, deletion: Deletion): void {
    attempt('PnrScript', 'deleteElement', () => {
      const { moduleCtrl } = this;
      if (this.isLastElement()) {
        this.onDeletePNRClick(event, this.moduleRes.res.tripCancel.label.DeleteLastElement);
        return;
      }
      askToDelete(moduleCtrl, this.describeDeleted(deletion), () => {
        const [type, itemId] = deletion;
        this._beginChange();
        moduleCtrl.raiseEvent({ name: 'summary.loading' });
        const pageTicket = moduleCtrl.getPageTicket();
        moduleCtrl.deleteElement({ type, itemId: itemId ?? '', ...(pageTicket && { pageTicket }) } as ElementDeletion);
      });
    });
  },

  onDeletePNRClick(event: TapEvent, question: string): void {
    stop(event);
    askToCancelTrip(this.moduleCtrl, question, this.pnr.recLoc);
  },
});
