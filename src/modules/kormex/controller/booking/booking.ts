import { listPlannedHotels } from '#kormex/js/trips/listPlannedHotels';
import type { ConfirmedCheckOut } from '#kormex/records/booking/CheckOutData';
import type { CheckoutInput } from '#kormex/records/booking/CheckoutRequest';
import type { SelectedCodes } from '#kormex/records/booking/SelectedCodes';
import type { TripProducts } from '#kormex/records/booking/TripProducts';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import { listErrorsAndWarnings } from '../server/readResponse';
import type { ResponseTo } from '../server/responses';

/** A step of the checkout. "bookingdetails" requests the final prices of low-cost flights. */
type BookingStep =
  [mode: 'tripFinish'] | [mode: 'bookingdetails', input: ConfirmedCheckOut] | [mode: 'checkout', input: CheckoutInput];

/** Starts the steps of the checkout. */
export const booking = defineMembers<Controller>()({
  bookingEntryPoint(...[mode, input]: BookingStep): void {
    this.bookingCtrl.setTimeout(this.getSiteParameters()?.SITE_INACTIVITY_TIMEOUT);
    if (this.__askAboutUncertainChange()) return;
    if (mode === 'tripFinish') {
      this.__clearCheckoutData();
      this.bookingCtrl.tripFinish(this.getPageTicket(), this.__getProductsToBook());
    } else if (mode === 'bookingdetails') {
      this.bookingCtrl.checkoutWebBookingDetails(input);
    } else if (mode === 'checkout') {
      this.bookingCtrl.checkout(input);
    }
  },

  /**
   * Returns which kinds of products the trip plan contains. While a booked trip is being changed, hotels that are
   * already booked and deleted flights don't count.
   */
  __getProductsToBook(): TripProducts {
    const products = this.__getPlannedProducts();
    if (!this.getSummaryToPnr()) return products;
    const plan = this.getSummaryData();
    const { AIR } = plan?.json ?? {};
    if (AIR?.LIST_PNR?.[0]?.DELETED_ELEMENT) products.isAir = false;
    products.isHotel = listPlannedHotels(plan).some((hotel) => !hotel.CONFIRMATION_NUMBER);
    return products;
  },
  __getPlannedProducts(): TripProducts {
    const plan = this.getSummaryData();
    const bounds = [plan?.boundTrips ?? []].flat().flatMap((trip) => trip?.boundItineraryList ?? []);
    const flights = bounds.filter((bound) => bound?.productType === 'AIR');
    const isLowCost = ({ webfare, ticketLessAccess }: (typeof flights)[0]): boolean => webfare || ticketLessAccess;
    return {
      isAir: flights.some((flight) => !isLowCost(flight)),
      isLowCost: flights.some(isLowCost),
      isRail: bounds.some((bound) => bound?.productType === 'RAIL'),
      isHotel: listPlannedHotels(plan).length > 0,
    };
  },

  /** Sends the codes of the project to which the trip is charged, then opens the checkout form. */
  engagementCodesFlow(codes: SelectedCodes): void {
    this.raiseEvent('summary.loading');
    const tripType = this.__getPlannedProducts();
    const callback = { fn: this.__showTripFinish, args: tripType };
    this._submitJsonRequest('engagementCodesFlow', { ...codes, tripType }, callback);
  },
  __showTripFinish(response: ResponseTo<'engagementCodesFlow'>, tripType: TripProducts): void {
    this.raiseEvent('summary.loaded');
    const model = this.__handleResponse(response);
    if (!model) return;
    this.bookingCtrl.checkForDefaultValues(model);
    const tripFinish = { ...model, tripType };
    this.data.tripFinish = tripFinish;
    this.bookingCtrl.setData(tripFinish);
    kormex.appCtrl.load('kormex/tripFinish', listErrorsAndWarnings(model));
  },

  /** Clears the checkout data. Card numbers and documents must not outlast the booking for which they were entered. */
  __clearCheckoutData(): void {
    this.bookingCtrl?.clearBackupData();
    this.__clearFlowData('checkout');
    if (this._data.checkOutData) this._data.checkOutData = { frequentFlyerData: [], arrayToSave: {} };
  },
});
