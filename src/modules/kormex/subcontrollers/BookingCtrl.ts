/*
 * Assembles the booking controller from five groups of methods that share one state object,
 * `this.data`. A step stores there what a later step needs, such as a checkout request that waits
 * for the traveller's answer, and the accessors below read or replace parts of it. `setData` has
 * to run for a new checkout form before `checkout`, because it also resets the mark of a completed
 * booking.
 */
import type { RaisesEventsOf } from '#types/definitions';
import type { CardFeeDetails } from '../records/booking/CardFeeDetails';
import type { CheckoutRequest } from '../records/booking/CheckoutRequest';
import type { TripFinishModel } from '../records/booking/TripFinishModel';
import type { ResourceSections } from '../records/ResourceSections';
import type { BookingState } from './booking/BookingState';
import { checkout } from './booking/checkout';
import { hotelReasons } from './booking/hotelReasons';
import { responses } from './booking/responses';
import { tripFinish } from './booking/tripFinish';
import { webfares } from './booking/webfares';

/** Runs the checkout steps, from the checkout form to the booking. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.subcontrollers.BookingCtrl',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.kormex.subcontrollers.IBookingCtrl'],
  $resources: {
    res: 'modules.KoRM ME.Res',
    globalLists: {
      provider: 'modules.kormex.resources.providers.GlobalListProvider',
      handler: 'globals',
      resources: ['LANG_CURRENCY_DESCRIPTION'],
    },
  },
  $statics: { $publicInterfaceName: 'modules.kormex.subcontrollers.IBookingCtrl' },
  $fields: {} as RaisesEventsOf<'modules.kormex.subcontrollers.IBookingCtrl'> & {
    data: BookingState;
    getResourceSet(): { res: ResourceSections };
  },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
    // Created for each instance. The methods read its fields without checking that the object
    // exists.
    this.data = {};
  },
  $prototype: {
    ...responses,
    ...tripFinish,
    ...checkout,
    ...webfares,
    ...hotelReasons,

    setTimeout(minutes?: number): void {
      this.data.timeout = minutes;
    },
    /** Returns false if the session has timed out. Always returns true until a timeout has been set. */
    checkSessionTimeout(): boolean {
      // The number of minutes only switches the check on here; the main controller decides the
      // result. With 0 or undefined, it isn't asked.
      return !this.data.timeout || kormex.appCtrl.getCtrl().checkSessionTimeout();
    },
    getData(): TripFinishModel {
      // The cast hides the null that callers get until `setData` has been called.
      return (this.data.tripFinish ?? null) as TripFinishModel;
    },
    setData(model: TripFinishModel): void {
      // Merges, so the timeout and stored requests survive. If `isBooked` stayed true, `checkout`
      // would reopen the old confirmation instead of booking the new trip.
      Object.assign(this.data, { tripFinish: model, isBooked: false } satisfies BookingState);
    },
    getConfirmationData(): BookingState['confirmation'] {
      return this.data.confirmation;
    },
    resetConfirmationData(): void {
      // Leaves `isBooked` as it is, so this alone doesn't allow another booking.
      this.data.confirmation = null;
    },
    getObFeesData(): CardFeeDetails | undefined {
      return this.data.obfeeDetail;
    },
    gettempData(): CheckoutRequest | null | undefined {
      return this.data.tmpCheckOutData;
    },
    settempData(request: CheckoutRequest): void {
      this.data.tmpCheckOutData = request;
    },
    resettempData(): void {
      this.data.tmpCheckOutData = null;
    },
    /** Discards the stored checkout requests, which could otherwise be sent for another trip. */
    clearBackupData(): void {
      Object.assign(this.data, {
        tmpCheckOutData: null,
        webfareCheckout: null,
        tempCheckoutDataBackup: null,
      } satisfies BookingState);
    },
    clearTravellerData(): void {
      // Drops the timeout too, so `checkSessionTimeout` returns true until `setTimeout` is called
      // again.
      this.data = {};
    },
  },
});
