import type { AnswerModel, AnswerTo } from '#kormex/controller/server/answers';
import { isSessionOver } from '#kormex/controller/server/messageRules';
import { readContent } from '#kormex/controller/server/readContent';
import { findCardFee } from '#kormex/js/shared/findCardFee';
import { createGeneralMessage } from '#kormex/js/shared/generalMessage';
import { isRecordList, readJson } from '#kormex/js/shared/shapes';
import { changesTripWithFlights } from '#kormex/js/trips/changesTripWithFlights';
import { isChanged, readBookings } from '#kormex/js/trips/readBookings';
import { listParts, listPlanned } from '#kormex/js/trips/tripParts';
import type { CardFeeDetails } from '#kormex/records/booking/CardFeeDetails';
import type { CheckoutInput, CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import type { BookingOutcome, CheckoutAnswer, TripPart } from '#kormex/records/booking/ConfirmationData';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { FareFamilySegments } from '#kormex/records/tripPlan/SummaryJson';
import { members } from '#vanto/global/members';
import type { Booking } from './Booking';
import type { BookingState } from './BookingState';
import { createRequest } from './createRequest';

/** Paid as agreed, after a call or by invoice. */
const paymentsWithoutCard = ['ACC', 'CON', 'INV'];

/** Whether the traveller has to accept the fee before the booking goes on. */
function hasFeeToAccept({ listOBFeesBookingDetails, warnings }: CardFeeDetails & AnswerModel, payment = ''): boolean {
  const prices = (listOBFeesBookingDetails ?? []).flatMap(({ obFeeBookingPrice }) => obFeeBookingPrice ?? []);
  if (!prices.length) return false;
  if (warnings?.length) return true;
  return prices.some(findCardFee) && !paymentsWithoutCard.includes(payment);
}

/** The parts that are to be booked, and those of a booked trip that is being changed. */
interface PlannedTrip {
  planned: TripPart[];
  before?: TripPart[] | false | null;
}

/** Books the trip, after the questions that the site has. */
export const checkout = members<Booking>()({
  checkout(input: CheckoutInput): void {
    if (this.__showBooked()) return;
    const request = 'isLowCostSubmit' in input ? this.data.webfareCheckout : createRequest(input, input.hotelListMOP);
    if (!request) {
      this.__refuse();
      return;
    }
    this.raiseEvent({ name: 'inSubtemplate.loading', messages: [this.getResourceSet().res.loader.label.confirmation] });
    this.__complete(request);
    if (this.isHotelJustificationRequired()) {
      this.__askForReasons(request);
      return;
    }
    if (kormex.appCtrl.getCtrl().getSummaryToPnr()) request.isModificationFlow = true;
    if (this.__mayHaveFees(request))
      this._submitJsonRequest('checkoutOBFeesfare', request, (answer) => this.__takeFees(answer, request));
    else this.__book(request);
  },

  /** Adds what has happened since the form was confirmed. */
  __complete(request: CheckoutRequest): void {
    const { justification, noHoteljustificationComplete } = this.data.tempCheckoutDataBackup ?? {};
    if (justification) request.justification = justification;
    if (noHoteljustificationComplete) request.noHoteljustificationComplete = true;
    request.pageTicket = kormex.appCtrl.getCtrl().getPageTicket();
  },

  /** Whether the flights of a booked trip are being changed. */
  __changesFlights(): boolean {
    return changesTripWithFlights(kormex.appCtrl.getCtrl());
  },
  __mayHaveFees({ isObFeesFlowDone }: CheckoutRequest): boolean {
    const isAsked = kormex.appCtrl.getCtrl().getSiteParameters()?.SITE_OB_FEE_ACTIVATION === true;
    return isAsked && !isObFeesFlowDone && !!this.data.tripFinish?.tripType.isAir && !this.__changesFlights();
  },
  __takeFees(answer: AnswerTo<'checkoutOBFeesfare'>, request: CheckoutRequest): void {
    const { model, errors } = readContent(answer);
    if (!model || errors.length) {
      this.__handleResponse(answer);
      this.__returnToForm(errors);
      return;
    }
    const main = kormex.appCtrl.getCtrl();
    request.pageTicket = main.getPageTicket();
    if (!hasFeeToAccept(model, request.airMOP)) {
      this.__book(request);
      return;
    }
    Object.assign(this.data, { tmpCheckOutData: { ...request }, obfeeDetail: model });
    this.raiseEvent({ name: 'obfeeDetails.loadTpl', messages: model.warnings });
  },

  __book(request: CheckoutRequest): void {
    const main = kormex.appCtrl.getCtrl();
    // The answer may come when the next session has begun, and the plan is gone
    const sent = {
      planned: listPlanned(main.getSummaryData()),
      before: main.getSummaryToPnr() && listParts(main.getCurrentPnr() ?? {}),
    };
    this._submitJsonRequest('checkout', request, (answer) => this.__takeBooking(answer, sent));
  },
  /** Once something is booked nothing is sent again, whatever else the answer says. */
  __takeBooking(answer: AnswerTo<'checkout'>, { planned, before }: PlannedTrip): void {
    if (answer.error) {
      // The site may have booked, and only its answer be lost
      const notConfirmed = this.__listNotConfirmed();
      this.raiseEvent({ name: 'error.display', messages: notConfirmed });
      this.__returnToForm(notConfirmed);
      return;
    }
    const { model, errors, fatalErrors, warnings } = readContent(answer);
    const failures = [...errors, ...fatalErrors];
    const outcome = model && readBookings(model, planned);
    const isBooked = !!outcome?.booked.length;
    // A trip that is changed was booked before: after an error only its parts tell whether it has changed
    const isMade = isBooked && failures.length && before ? isChanged(outcome.booked, planned, before) : isBooked;
    if (model && outcome && isMade) {
      const hints = outcome.isOpen ? this.__listNotConfirmed() : [];
      this.__confirm({ ...model, ...outcome }, [...failures, ...warnings, ...hints]);
      return;
    }
    const words = [...warnings, ...(model?.infos ?? [])];
    if (outcome?.isDoubtful && !failures.length) {
      kormex.appCtrl.getCtrl().doubtBooking();
      this.__leaveForm(words);
      return;
    }
    if (model && isMade === null) {
      const { mayBeChanged } = this.getResourceSet().res.tripFinish.label;
      warnings.push({ localizedMessage: mayBeChanged, code: 'xxx', type: 'W' });
      model.warnings = warnings;
      kormex.appCtrl.getCtrl().doubtBooking();
    }
    this.__handleResponse(answer);
    if (!failures.length) this.raiseEvent({ name: 'error.display', messages: words });
    this.__returnToForm([...failures, ...words]);
  },
  __confirm(confirmation: CheckoutAnswer & BookingOutcome, messages: ServerMessage[]): void {
    const { fareFamilySegments } = confirmation;
    if (fareFamilySegments) {
      const families = readJson<FareFamilySegments[]>(fareFamilySegments, isRecordList);
      if (families) kormex.appCtrl.getCtrl().setFareFamilySegments(families);
      else kormex.appCtrl.logWarning('The fare families of the booked trip cannot be read');
    }
    this.clearBackupData();
    Object.assign(this.data, { confirmation, isBooked: true } satisfies BookingState);
    this.raiseEvent({ name: 'checkout.loadTpl', messages });
  },
  /** The confirmation may have failed to open. Whoever then confirms the form again sees it, and books nothing. */
  __showBooked(): boolean {
    if (this.data.isBooked) this.raiseEvent({ name: 'checkout.loadTpl' });
    return !!this.data.isBooked;
  },

  __listNotConfirmed(): ServerMessage[] {
    const { mayBeChanged, notConfirmed } = this.getResourceSet().res.tripFinish.label;
    const localizedMessage = kormex.appCtrl.getCtrl().getSummaryToPnr() ? mayBeChanged : notConfirmed;
    return [{ localizedMessage, code: 'xxx', type: 'E' }];
  },
  /**
   * After a booking whose answer has not come, or leaves it open, another one might be the second. The traveller looks
   * first, and then begins a new form.
   */
  __leaveForm(words: ServerMessage[] = []): void {
    this.clearBackupData();
    this.raiseEvent({ name: 'inSubtemplate.loaded' });
    kormex.appCtrl.load('kormex/summary', [...words, ...this.__listNotConfirmed()]);
  },

  /** The trip was given up. */
  __refuse(): void {
    this.raiseEvent({ name: 'error.display', messages: [createGeneralMessage()] });
  },

  /** The traveller can correct the form and confirm it again, unless the form has ended with the session. */
  __returnToForm(errors: ServerMessage[]): void {
    if (errors.some(isSessionOver)) return;
    const main = kormex.appCtrl.getCtrl();
    // Confirm has taken the rail delivery out of it
    main.raiseEvent('tripFinish.clearData');
    if (main.getCurrentLayout() === 'kormex/justification') kormex.appCtrl.load('kormex/tripFinish', errors);
  },
});
