import type { RaisesEventsOf } from '#types/definitions';
import { notThereYet } from '../controller/notThereYet';
import type { CardFeeDetails } from '../records/booking/CardFeeDetails';
import type { ConfirmedCheckOut } from '../records/booking/CheckOutData';
import type { CheckoutInput, CheckoutRequest } from '../records/booking/CheckoutRequest';
import type { CheckoutAnswer } from '../records/booking/ConfirmationData';
import type { TripFinishAnswer, TripFinishModel } from '../records/booking/TripFinishModel';
import type { TripProducts } from '../records/booking/TripProducts';
import type { WebBookingDetailsModel } from '../records/booking/WebBookingDetailsModel';
import type { PageTicket } from '../records/PageTicket';

interface BookingState {
  /** Minutes without a request after which the session ends. */
  timeout?: number;
  tripFinish?: TripFinishModel;
  confirmation?: CheckoutAnswer | WebBookingDetailsModel | null;
  obfeeDetail?: CardFeeDetails;
  /** The request behind the page of the ticketing fees. */
  tmpCheckOutData?: CheckoutRequest | null;
  /** The request that waits for the reason why the trip has no hotel. */
  tempCheckoutDataBackup?: CheckoutRequest | null;
}

/** Runs the last steps of a booking. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.subcontrollers.BookingCtrl',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.kormex.subcontrollers.IBookingCtrl'],
  $dependencies: ['modules.kormex.KormExPatternURLCreationImpl'],
  $resources: {
    res: 'modules.KoRM ME.Res',
    globalLists: {
      provider: 'modules.kormex.resources.providers.GlobalListProvider',
      handler: 'globals',
      resources: ['LANG_CURRENCY_DESCRIPTION'],
    },
  },
  $statics: { $publicInterfaceName: 'modules.kormex.subcontrollers.IBookingCtrl' },
  $fields: {} as RaisesEventsOf<'modules.kormex.subcontrollers.IBookingCtrl'> & { data: BookingState },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
    this.data = {};
  },
  $prototype: {
    tripFinish: notThereYet<[pageTicket: PageTicket, tripType: TripProducts]>('tripFinish'),
    checkout: notThereYet<[input: CheckoutInput, skipsJustification?: boolean]>('checkout'),
    checkoutWebBookingDetails:
      notThereYet<[input: ConfirmedCheckOut | CheckoutRequest, skipsJustification?: boolean]>(
        'checkoutWebBookingDetails',
      ),
    saveNoHotelJustification: notThereYet<[code: string, text: string]>('saveNoHotelJustification'),
    checkForDefaultValues: notThereYet<[model: TripFinishAnswer]>('checkForDefaultValues'),

    setTimeout(minutes: number): void {
      this.data.timeout = minutes;
    },
    getData(): TripFinishModel {
      return this.data.tripFinish as TripFinishModel;
    },
    setData(model: TripFinishModel): void {
      this.data.tripFinish = model;
    },
    getConfirmationData(): BookingState['confirmation'] {
      return this.data.confirmation;
    },
    resetConfirmationData(): void {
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
    clearBackupData(): void {
      this.data.tempCheckoutDataBackup = null;
    },
  },
});
