import { isSessionEndMessage } from '#kormex/controller/server/messageRules';
import { readResponse } from '#kormex/controller/server/readResponse';
import type { ResponseModel, ResponseTo } from '#kormex/controller/server/responses';
import { findCardFee } from '#kormex/js/shared/findCardFee';
import { createGeneralErrorMessage, createOwnMessage } from '#kormex/js/shared/ownMessages';
import { isRecordList, parseJson } from '#kormex/js/shared/shapes';
import { isChanged, parseBookingOutcome } from '#kormex/js/trips/bookingOutcome';
import { isChangingTripWithFlights } from '#kormex/js/trips/isChangingTripWithFlights';
import { listPlannedTripParts, listTripParts } from '#kormex/js/trips/tripParts';
import type { CardFeeDetails } from '#kormex/records/booking/CardFeeDetails';
import type { CheckoutInput, CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import type { BookingOutcome, CheckoutResponse, TripPart } from '#kormex/records/booking/ConfirmationData';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { FareFamilySegments } from '#kormex/records/tripPlan/SummaryJson';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Booking } from './Booking';
import type { BookingState } from './BookingState';
import { createCheckoutRequest } from './createCheckoutRequest';

/** The codes for payment without a card: as agreed, after a call, and by invoice. */
const paymentsWithoutCard = ['ACC', 'CON', 'INV'];

/** Whether the traveller has to accept a card fee, or a warning about card fees, before the booking can continue. */
function hasFeeToAccept(
  { listOBFeesBookingDetails, warnings }: CardFeeDetails & ResponseModel,
  paymentCode = '',
): boolean {
  const prices = (listOBFeesBookingDetails ?? []).flatMap(({ obFeeBookingPrice }) => obFeeBookingPrice ?? []);
  if (!prices.length) return false;
  if (warnings?.length) return true;
  return prices.some(findCardFee) && !paymentsWithoutCard.includes(paymentCode);
}

/**
 * The parts of the trip plan, such as flights and hotels. If a booked trip is being changed, `before` contains the
 * parts of that trip before the change.
 */
interface PlannedTrip {
  plannedParts: TripPart[];
  before?: TripPart[] | false | null;
}

/** Books the trip. The traveller may first have to give a reason for not booking a hotel, or accept a card fee. */
export const checkout = defineMembers<Booking>()({
  /** If `skipsHotelReason` is true, the traveller isn't asked why the trip has no hotel. */
  checkout(input: CheckoutInput, skipsHotelReason = false): void {
    if (this.__showConfirmationIfBooked()) return;
    const request =
      'isLowCostSubmit' in input ? this.data.webfareCheckout : createCheckoutRequest(input, input.hotelListMOP);
    if (!request) {
      this.__showGeneralError();
      return;
    }
    this.raiseEvent({ name: 'inSubtemplate.loading', messages: [this.getResourceSet().res.loader.label.confirmation] });
    this.__addJustificationAndPageTicket(request);
    if (!skipsHotelReason && this.isHotelJustificationRequired()) {
      this.__requestNoHotelReasons(request);
      return;
    }
    if (kormex.appCtrl.getCtrl().getSummaryToPnr()) request.isModificationFlow = true;
    if (this.__mayHaveCardFees(request))
      this._submitJsonRequest('checkoutOBFeesfare', request, (response) =>
        this.__onCardFeesResponse(response, request),
      );
    else this.__requestBooking(request);
  },

  /**
   * Adds what has changed since the traveller confirmed the form: the reason for not booking a hotel, and the page
   * ticket. The page ticket is a token that the booking site requires.
   */
  __addJustificationAndPageTicket(request: CheckoutRequest): void {
    const { justification, noHoteljustificationComplete } = this.data.tempCheckoutDataBackup ?? {};
    if (justification) request.justification = justification;
    if (noHoteljustificationComplete) request.noHoteljustificationComplete = true;
    request.pageTicket = kormex.appCtrl.getCtrl().getPageTicket();
  },

  /** Whether the traveller is changing a booked trip that has flights. */
  __isChangingTripWithFlights(): boolean {
    return isChangingTripWithFlights(kormex.appCtrl.getCtrl());
  },
  __mayHaveCardFees({ isObFeesFlowDone }: CheckoutRequest): boolean {
    const areFeesEnabled = kormex.appCtrl.getCtrl().getSiteParameters()?.SITE_OB_FEE_ACTIVATION === true;
    return (
      areFeesEnabled &&
      !isObFeesFlowDone &&
      !!this.data.tripFinish?.tripType.isAir &&
      !this.__isChangingTripWithFlights()
    );
  },
  __onCardFeesResponse(response: ResponseTo<'checkoutOBFeesfare'>, request: CheckoutRequest): void {
    const { model, errors } = readResponse(response);
    if (!model || errors.length) {
      this.__handleResponse(response);
      this.__returnToCheckoutForm(errors);
      return;
    }
    const mainController = kormex.appCtrl.getCtrl();
    request.pageTicket = mainController.getPageTicket();
    if (!hasFeeToAccept(model, request.airMOP)) {
      this.__requestBooking(request);
      return;
    }
    Object.assign(this.data, { tmpCheckOutData: { ...request }, obfeeDetail: model });
    this.raiseEvent({ name: 'obfeeDetails.loadTpl', messages: model.warnings });
  },

  __requestBooking(request: CheckoutRequest): void {
    const mainController = kormex.appCtrl.getCtrl();
    // Store the parts of the trip before sending the request. When the response arrives, a new session may have begun,
    // and the trip plan may be gone.
    const plannedTrip = {
      plannedParts: listPlannedTripParts(mainController.getSummaryData()),
      before: mainController.getSummaryToPnr() && listTripParts(mainController.getCurrentPnr() ?? {}),
    };
    this._submitJsonRequest('checkout', request, (response) => this.__onBookingResponse(response, plannedTrip));
  },
  /**
   * Handles the response to the booking request. If the response shows that the trip was booked or changed, the
   * confirmation opens even if there are also errors, so that the traveller doesn't send the form again and book twice.
   */
  __onBookingResponse(response: ResponseTo<'checkout'>, { plannedParts, before }: PlannedTrip): void {
    if (response.error) {
      // The response was lost, but the booking may have succeeded. So ask the traveller to check the trip list.
      const uncertaintyMessages = this.__createUncertaintyMessages();
      this.raiseEvent({ name: 'error.display', messages: uncertaintyMessages });
      this.__returnToCheckoutForm(uncertaintyMessages);
      return;
    }
    const { model, errors, fatalErrors, warnings } = readResponse(response);
    const failures = [...errors, ...fatalErrors];
    const outcome = model && parseBookingOutcome(model, plannedParts);
    const isBooked = !!outcome?.booked.length;
    // When a booked trip is changed, the response may list the trip even if the change has failed. So after an error,
    // compare the parts of the trip to find out whether the change was made.
    const hasSucceeded =
      isBooked && failures.length && before ? isChanged(outcome.booked, plannedParts, before) : isBooked;
    if (model && outcome && hasSucceeded) {
      const hints = outcome.isOpen ? this.__createUncertaintyMessages() : [];
      this.__showConfirmation({ ...model, ...outcome }, [...failures, ...warnings, ...hints]);
      return;
    }
    const notices = [...warnings, ...(model?.infos ?? [])];
    if (outcome?.isUncertain && !failures.length) {
      kormex.appCtrl.getCtrl().markBookingUncertain();
      this.__leaveUncertainCheckout(notices);
      return;
    }
    if (model && hasSucceeded === null) {
      const { mayBeChanged } = this.getResourceSet().res.tripFinish.label;
      warnings.push(createOwnMessage(mayBeChanged, 'W'));
      model.warnings = warnings;
      kormex.appCtrl.getCtrl().markBookingUncertain();
    }
    this.__handleResponse(response);
    if (!failures.length) this.raiseEvent({ name: 'error.display', messages: notices });
    this.__returnToCheckoutForm([...failures, ...notices]);
  },
  __showConfirmation(confirmation: CheckoutResponse & BookingOutcome, messages: ServerMessage[]): void {
    const { fareFamilySegments } = confirmation;
    if (fareFamilySegments) {
      const fareFamilies = parseJson<FareFamilySegments[]>(fareFamilySegments, isRecordList);
      if (fareFamilies) kormex.appCtrl.getCtrl().setFareFamilySegments(fareFamilies);
      else kormex.appCtrl.logWarning('The fare families of the booked trip cannot be read');
    }
    this.clearBackupData();
    Object.assign(this.data, { confirmation, isBooked: true } satisfies BookingState);
    this.raiseEvent({ name: 'checkout.loadTpl', messages });
  },
  /**
   * If the trip is already booked, shows the confirmation and returns true. This prevents a second booking if the
   * confirmation page failed to open and the traveller confirms the form again.
   */
  __showConfirmationIfBooked(): boolean {
    if (this.data.isBooked) this.raiseEvent({ name: 'checkout.loadTpl' });
    return !!this.data.isBooked;
  },

  __createUncertaintyMessages(): ServerMessage[] {
    const { mayBeChanged, notConfirmed } = this.getResourceSet().res.tripFinish.label;
    const localizedMessage = kormex.appCtrl.getCtrl().getSummaryToPnr() ? mayBeChanged : notConfirmed;
    return [createOwnMessage(localizedMessage, 'E')];
  },
  /**
   * Leaves the checkout form when we can't tell whether the booking succeeded, since submitting the form again could
   * book twice. Returns to the trip plan and asks the traveller to check the trip list first.
   */
  __leaveUncertainCheckout(notices: ServerMessage[] = []): void {
    this.clearBackupData();
    this.raiseEvent({ name: 'inSubtemplate.loaded' });
    kormex.appCtrl.load('kormex/summary', [...notices, ...this.__createUncertaintyMessages()]);
  },

  /** Shows a general error message. Called if the stored request has been discarded and can't be sent. */
  __showGeneralError(): void {
    this.raiseEvent({ name: 'error.display', messages: [createGeneralErrorMessage()] });
  },

  /**
   * Lets the traveller correct the checkout form and confirm it again. Does nothing if the session has ended, because
   * the form belongs to that session.
   */
  __returnToCheckoutForm(errors: ServerMessage[]): void {
    if (errors.some(isSessionEndMessage)) return;
    const mainController = kormex.appCtrl.getCtrl();
    // Confirming the form has removed the details for the delivery of train tickets. This event restores them.
    mainController.raiseEvent('tripFinish.clearData');
    if (mainController.getCurrentLayout() === 'kormex/justification') kormex.appCtrl.load('kormex/tripFinish', errors);
  },
});
