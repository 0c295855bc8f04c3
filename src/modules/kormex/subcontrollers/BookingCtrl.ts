import { notThereYet } from '../controller/notThereYet';

/** Which products a booked trip has. */
export interface TripType {
  isAir: boolean;
  /** Flights of carriers that sell only on their own pages. */
  isLowCost: boolean;
  isRail: boolean;
  isHotel: boolean;
}

/** What the booking site offers for the end of a booking. */
export interface TripFinishModel {
  pageTicket?: string | null;
  tripType?: TripType;
  projectCodeThreshold?: number | string | null;
}

interface BookingState {
  /** Minutes without a request after which the session ends. */
  timeout?: number;
  tripFinish?: TripFinishModel;
  confirmation?: { pageTicket?: string | null } | null;
  obfeeDetail?: object;
  /** The request behind the page of the ticketing fees. */
  tmpCheckOutData?: object | null;
  /** The request that waits for the reason why the trip has no hotel. */
  tempCheckoutDataBackup?: object | null;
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
  $fields: {} as { data: BookingState },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
    this.data = {};
  },
  $prototype: {
    tripFinish: notThereYet<[pageTicket: string | null | undefined, tripType: TripType]>('tripFinish'),
    checkout: notThereYet<[input: object, skipsJustification?: boolean]>('checkout'),
    checkoutWebBookingDetails: notThereYet<[input: object, skipsJustification?: boolean]>('checkoutWebBookingDetails'),
    saveNoHotelJustification: notThereYet<[code: string, text: string]>('saveNoHotelJustification'),
    checkForDefaultValues: notThereYet<[model: TripFinishModel]>('checkForDefaultValues'),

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
    getObFeesData(): object | undefined {
      return this.data.obfeeDetail;
    },
    gettempData(): object | null | undefined {
      return this.data.tmpCheckOutData;
    },
    settempData(request: object): void {
      this.data.tmpCheckOutData = request;
    },
    clearBackupData(): void {
      this.data.tempCheckoutDataBackup = null;
    },
  },
});
