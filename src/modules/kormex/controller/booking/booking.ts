import { listHotels } from '#kormex/js/trips/listHotels';
import type { ConfirmedCheckOut } from '#kormex/records/booking/CheckOutData';
import type { CheckoutInput } from '#kormex/records/booking/CheckoutRequest';
import type { ChosenCodes } from '#kormex/records/booking/ChosenCodes';
import type { TripProducts } from '#kormex/records/booking/TripProducts';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { AnswerTo } from '../server/answers';
import { listMessages } from '../server/readContent';

/** "bookingdetails" asks for the final prices of low-cost flights. */
type BookingStep =
  [mode: 'tripFinish'] | [mode: 'bookingdetails', input: ConfirmedCheckOut] | [mode: 'checkout', input: CheckoutInput];

/** Leads the pages into the last steps of a booking. */
export const booking = members<Controller>()({
  bookingEntryPoint(...[mode, input]: BookingStep): void {
    this.bookingCtrl.setTimeout(this.getSiteParameters()?.SITE_INACTIVITY_TIMEOUT);
    if (this.__hasOpenChange()) return;
    if (mode === 'tripFinish') {
      this.__forgetCheckout();
      this.bookingCtrl.tripFinish(this.getPageTicket(), this.__findProducts());
    } else if (mode === 'bookingdetails') {
      this.bookingCtrl.checkoutWebBookingDetails(input);
    } else if (mode === 'checkout') {
      this.bookingCtrl.checkout(input);
    }
  },

  /** What is still to be booked of the trip plan. */
  __findProducts(): TripProducts {
    const products = this.__findPlannedProducts();
    if (!this.getSummaryToPnr()) return products;
    const plan = this.getSummaryData();
    const { AIR } = plan?.json ?? {};
    if (AIR?.LIST_PNR?.[0]?.DELETED_ELEMENT) products.isAir = false;
    products.isHotel = listHotels(plan).some((hotel) => !hotel.CONFIRMATION_NUMBER);
    return products;
  },
  __findPlannedProducts(): TripProducts {
    const plan = this.getSummaryData();
    const bounds = [plan?.boundTrips ?? []].flat().flatMap((trip) => trip?.boundItineraryList ?? []);
    const flights = bounds.filter((bound) => bound?.productType === 'AIR');
    const isLowCost = ({ webfare, ticketLessAccess }: (typeof flights)[0]): boolean => webfare || ticketLessAccess;
    return {
      isAir: flights.some((flight) => !isLowCost(flight)),
      isLowCost: flights.some(isLowCost),
      isRail: bounds.some((bound) => bound?.productType === 'RAIL'),
      isHotel: listHotels(plan).length > 0,
    };
  },

  /** The trip is charged to a project; then the last form opens. */
  engagementCodesFlow(codes: ChosenCodes): void {
    this.raiseEvent('summary.loading');
    const tripType = this.__findPlannedProducts();
    const callback = { fn: this.__showTripFinish, args: tripType };
    this._submitJsonRequest('engagementCodesFlow', { ...codes, tripType }, callback);
  },
  __showTripFinish(answer: AnswerTo<'engagementCodesFlow'>, tripType: TripProducts): void {
    this.raiseEvent('summary.loaded');
    const model = this.__handleResponse(answer);
    if (!model) return;
    this.bookingCtrl.checkForDefaultValues(model);
    const tripFinish = { ...model, tripType };
    this.data.tripFinish = tripFinish;
    this.bookingCtrl.setData(tripFinish);
    kormex.appCtrl.load('kormex/tripFinish', listMessages(model));
  },

  /** Card numbers and documents leave with the booking that they were typed for. */
  __forgetCheckout(): void {
    this.bookingCtrl?.clearBackupData();
    this.__end('finish');
    if (this._data.checkOutData) this._data.checkOutData = { frequentFlyerData: [], arrayToSave: {} };
  },
});
