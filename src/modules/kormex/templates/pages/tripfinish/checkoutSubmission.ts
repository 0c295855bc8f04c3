/*
 * Turns the filled-in checkout form into a booking request. A tap on the confirm button settles
 * the form, checks the step for the remaining details and then either submits or scrolls to the
 * first error. Submitting completes the shared `checkOutData` record in place, from the model, the
 * trip summary and the form fields, and passes that same object to the booking entry point. The
 * delivery details must be read before the record is completed, because the later values depend on
 * them.
 */
import { parseLocalDate } from '#kormex/js/dates/parseLocalDate';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { isChangingTripWithFlights } from '#kormex/js/trips/isChangingTripWithFlights';
import { listPlannedHotels } from '#kormex/js/trips/listPlannedHotels';
import { listAirlines } from '#kormex/js/trips/planBounds';
import type { CheckoutCompletion, ConfirmedCheckOut, WebfareDocument } from '#kormex/records/booking/CheckOutData';
import { defineMembers } from '#vanto/global/defineMembers';
import { listProgrammes } from '../../cards/tripfinish/listProgrammes';
import { getFieldValue } from './formFields';

interface Form extends modules.kormex.templates.pages.tripfinish.TripFinishScript {}

type ClientInfo = Pick<CheckoutCompletion, 'appName' | 'appVersion' | 'osVersion' | 'deviceName'>;

/** Completes the traveller's selections, and submits them for booking. */
export const checkoutSubmission = defineMembers<Form>()({
  clickCheckout(event: TapEvent): void {
    const { moduleCtrl } = this;
    try {
      // First remove the focus from the current field, which triggers its `change` and `blur` listeners.
      (document.activeElement as HTMLElement | null)?.blur();
      // Raised after the blur, so that the listeners it triggers have already run.
      moduleCtrl.raiseEvent('tripFinish.backupData');
      stop(event);
      // The event is stopped before this check, so a tap on a disabled button is swallowed as
      // well.
      if (this._isButtonDisabled('confirmButton')) return;
      this._saveSelectedAirPayment();
      // Called for its side effect: it stores in `checkOutData` whether travel-pass fares are combined with others.
      this.__isMixedTpcAndAir();
      if (this._checkStep('others')) this._submitBooking();
      else this._scrollToFirstError();
      // Runs whether the form was submitted or an error was shown, but not after a tap on a
      // disabled button.
      moduleCtrl.raiseEvent('refresh.Iscroller');
    } catch (error) {
      kormex.appCtrl.logError('', error);
    }
  },

  _submitBooking(): void {
    const { checkOutData, dataModel } = this.data;
    const { moduleCtrl } = this;
    this._completeCheckOutData();
    // Here a ticketless flight counts as low-cost too, whereas the `isLowCost` stored in
    // `checkOutData` comes from the trip type alone. Such a flight goes to 'bookingdetails',
    // unless a trip with flights is being changed: that goes to 'checkout'.
    const isLowCost = dataModel.tripType.isLowCost || !!dataModel.TLATicketless;
    // The cast checks nothing at run time. It relies on `_completeCheckOutData` having filled this
    // same object just before.
    const confirmed = checkOutData as ConfirmedCheckOut;
    moduleCtrl.bookingEntryPoint(
      isLowCost && !isChangingTripWithFlights(moduleCtrl) ? 'bookingdetails' : 'checkout',
      confirmed,
    );
  },

  _completeCheckOutData(): void {
    const { data, moduleCtrl } = this;
    const { checkOutData, dataModel } = data;
    const { TLATicketless, travel_approver, tripType } = dataModel;
    const hotelCount = listPlannedHotels(moduleCtrl.getSummaryData()).length;
    // For ticketless flights, clear `isAir`, so that the airline's card fees aren't requested.
    if (TLATicketless) tripType.isAir = false;
    this._completeFrequentFlyerData();
    // Deletes the delivery details and reads them again from the form, so it must run before
    // `document` and `RTKLConfirmDocument` are used below.
    this.railMODData();
    const reason = dataModel.trip?.tripReason;
    const page = this.__getPage();
    // An undefined `RTKLConfirmDocument` becomes an empty object, but null is kept. The trip name
    // and reason fall back to the model only if their field is absent: an emptied field gives ''
    // and still wins.
    Object.assign(checkOutData, {
      pageTicket: moduleCtrl.getPageTicket(),
      tripType,
      action: isEmpty(travel_approver) || this._forceToBook() ? 'BOOK' : 'APPROVAL',
      isLowCost: tripType.isLowCost,
      isTLATicketless: TLATicketless,
      RTKLConfirmDocument: checkOutData.RTKLConfirmDocument === undefined ? {} : checkOutData.RTKLConfirmDocument,
      applicationURL: `${moduleCtrl.getBaseURL()}portalApp/application`,
      ...this._getClientInfo(),
      ...this._createWebfareDocuments(),
      document: checkOutData.document ?? null,
      ...(hotelCount > 0 && { hotelCount }),
      tripName: getFieldValue(page, 'tripName') ?? reason?.tripDetailDescription,
      tripReasonDescription: getFieldValue(page, 'tripReasonDescription') ?? reason?.detail,
    } satisfies Partial<ConfirmedCheckOut>);
  },

  _completeFrequentFlyerData(): void {
    const { checkOutData, dataModel } = this.data;
    const { airLineCodeList, sFrequentFlyerAssociationList } = dataModel;
    checkOutData.frequentFlyerData = listProgrammes(dataModel).map(({ airLineCode, value, code }) => {
      // Cuts off the first three characters without checking them: 'FF_AB' becomes 'AB', and a
      // bare 'FF_' becomes undefined.
      return { airLineCode, value: value ?? null, code: code?.slice('FF_'.length) || undefined };
    });
    const airlineCodes = isEmpty(airLineCodeList) ? this._getAirlineCodes() : airLineCodeList;
    if (airlineCodes?.length) checkOutData.airLineCodeList = airlineCodes;
    const selectedAssociations = checkOutData.frequentFlyerAssociationList;
    // Built from the model's list each time, not from the previous result, so a second submission
    // doesn't add the selected associations twice.
    checkOutData.sFrequentFlyerAssociationList = selectedAssociations
      ? [...(sFrequentFlyerAssociationList ?? []), ...selectedAssociations]
      : sFrequentFlyerAssociationList;
  },
  _getAirlineCodes(): string[] {
    return this.getUniqueAirlines(listAirlines(this.moduleCtrl.getSummaryData()).map(({ code }) => code));
  },
  getUniqueAirlines(codes: string[]): string[] {
    // A set keeps the order of first appearance: A, B, A gives A, B.
    return [...new Set(codes)];
  },

  /** Returns the travel documents that low-cost carriers require. */
  _createWebfareDocuments(): { webfareInput?: WebfareDocument[] } {
    const { apis_Information, travellerList } = this.data.dataModel;
    if (!apis_Information?.length) return {};
    const dateOfBirth = parseLocalDate(travellerList?.[0]?.dob);
    // The first traveller's date of birth is used for all documents. 5 March 1980 becomes
    // '198003050000'; without a date, `dob` is left out.
    const dob = dateOfBirth && `${vanto.utils.Date.format(dateOfBirth, 'yyyyMMdd')}0000`;
    const webfareInput = apis_Information.flatMap(({ documentType, providerInfo }) =>
      documentType ? [{ documentType, providerInfo, ...(dob && { dob }) }] : [],
    );
    return { webfareInput };
  },

  _getClientInfo(): ClientInfo {
    const { moduleCtrl } = this;
    if (globalThis.plugins?.nativeControls) {
      const { appName = '', appVersionName = '', deviceName = '' } = moduleCtrl.getAppInfo() ?? {};
      const { platform, version } = moduleCtrl.getPlatformInfo();
      return { appName, appVersion: appVersionName, osVersion: `${platform} ${version}`, deviceName };
    }
    if (kormex.appCtrl.getIsOutlookContext()) {
      const { osName, osVersion, browserType, browserVersion } = vanto.core.Browser;
      const deviceName = `${browserType} ${browserVersion}`;
      return { appName: 'Outlook', appVersion: '', osVersion: `${osName} ${osVersion}`, deviceName };
    }
    // Reached only if neither the native controls nor the Outlook context is present.
    return { appName: 'KoRM_Mobile', appVersion: '0.0', osVersion: '0', deviceName: 'Non_Mobile' };
  },
});
