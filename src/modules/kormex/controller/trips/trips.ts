import type { PageId } from '#kormex/cfg/PageId';
import { attempt } from '#kormex/js/shared/attempt';
import { isStoring } from '#kormex/js/shared/offlineStore';
import { writeDate } from '#kormex/js/shared/writeDate';
import { describeRest } from '#kormex/js/trips/confirmation';
import { listParts } from '#kormex/js/trips/tripParts';
import type {
  ApprovalInput,
  RetrieveInput,
  TripCategory,
  TripListInput,
  TripMail,
} from '#kormex/records/actions/TripActions';
import { readTripList } from '#kormex/records/readTripList';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { User } from '#kormex/records/User';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';
import type { AnswerTo, ErrorReaction } from '../server/answers';
import { endsSession } from '../server/messageRules';

interface CurrentTrips extends TripListInput {
  category: TripCategory;
}

type TripsAnswer = AnswerTo<'getPnrsList'>;

/** The pages that ask for their list by themselves. */
const listPages: Record<TripCategory, PageId> = {
  PLANNED: 'kormex/pnrsList',
  REQUESTING_APPROVAL: 'kormex/approverPnrsList',
};

/** The approval page's callback stays on the device. */
export type Decision = ApprovalInput & Pick<ErrorReaction, 'errorCallback'>;

/** How airlines write letters that are no plain ones with an accent. */
const plain: Record<string, string> = { Æ: 'AE', Ø: 'O', Œ: 'OE', Ð: 'D', Đ: 'D', Þ: 'TH', Ł: 'L' };

/** A name as airlines write its letters: of "Müller" "MULLER", and then "MUELLER". */
function listSpellings(name?: string | null): string[] {
  const letters = (name ?? '').normalize('NFD').toUpperCase();
  const long = letters
    .replace(/\u0308/g, 'E')
    .replace(/A\u030a/g, 'AA')
    .replace(/Ø/g, 'OE');
  return [letters, long].map((text) =>
    text.replace(/\p{M}/gu, '').replace(/[^A-Z]/g, (letter) => plain[letter] ?? letter),
  );
}

/** Finds a name however it is divided. In the same word only a title may follow; Chinese names have no words. */
const findName = (name: string): RegExp =>
  new RegExp(`(^|\\P{Lu})${name.match(/\p{L}/gu)?.join('\\P{L}*')}(M(R|I?S|ME|LLE)S?|DR)?(?!\\p{Lu})`, 'u');

/** The site writes the names as it likes: "Mrs Anna Whitfield", "WHITFIELD/ANNAMRS". */
const isTravellerOf = ({ travellers }: TripRecord, { firstName, lastName }: User): boolean =>
  Object.values(travellers ?? {}).some(({ fullName }) =>
    [firstName, lastName].every((own) =>
      listSpellings(own).some((name) => name && findName(name).test(listSpellings(fullName).join())),
    ),
  );

/** Trip lists, opening of a trip, its e-mail and its cancellation, and the approver's decision. */
export const trips = members<Controller>()({
  retrievePnrsList(input: CurrentTrips): void {
    attempt(this.$class, 'retrievePnrsList', () => this.__askForTrips(input, this.__retrievePnrsListCallback));
  },
  retrievePastTripsList(input: { category: 'PAST' }): void {
    attempt(this.$class, 'retrievePastTripsList', () => this.__askForTrips(input, this.__retrievePastTripsCallback));
  },
  __askForTrips<Input extends TripListInput>(
    input: Input,
    fn: (answer: TripsAnswer, input: Input, from: PageId) => void,
  ): void {
    this.raiseEvent({ name: 'pnrsList.loading', messages: [this.getResourceSet().res.loader.label.upcomingTrips] });
    const again = (): void => this.__askForTrips(input, fn);
    const from = this.getCurrentLayout();
    const take = (answer: TripsAnswer): void => fn.call(this, answer, input, from);
    this._submitJsonRequest<'getPnrsList', TripListInput>('getPnrsList', input, { fn: take, again });
  },

  __retrievePnrsListCallback(answer: TripsAnswer, { category }: CurrentTrips, from: PageId): void {
    attempt(this.$class, '__retrievePnrsListCallback', () => {
      const page = listPages[category];
      // A step that has waited for the login may have led on from there, which asks again when it opens next
      if (from === page && this.getCurrentLayout() !== page) return;
      const model = this.__handleResponse(answer);
      // Without a network the page shows what the device has, and asks again as soon as it can
      if (!model && answer.dropped !== 'offline') return;
      kormex.appCtrl.setFlowType(category);
      if (model) this.__keepTrips(category, model.pnrsList ?? []);
      if (category === 'PLANNED' && this.getIsRebooking()) this.deleteTripPlan(true);
      this.__showTrips(page);
      if (model && category === 'PLANNED') this.__followTripList();
    });
  },
  /** The menu shows how many there are. Null for a list that could not be had: the device keeps the last one. */
  __keepTrips(category: TripCategory, given: TripListEntry[] | null): void {
    const trips = given && readTripList(given);
    const count = trips?.length ?? null;
    if (category === 'REQUESTING_APPROVAL') {
      this.setApprovePnrList(trips);
      kormex.appCtrl.setApproverPNRsListLength(count);
      return;
    }
    this.data.pnrsList = trips;
    kormex.appCtrl.setTripPNRsListLength(count);
    if (!trips) return;
    this.data.offlinePnrsList = trips;
    // The page stores the trips only when it opens
    if (this.getCurrentLayout() === 'kormex/pnrsList' && isStoring()) this.populateOfflineStorageDB();
  },
  __showTrips(pageId: PageId): void {
    this.raiseEvent({ name: 'pnrsList.loaded' });
    kormex.appCtrl.load(pageId);
    this.raiseEvent({ name: 'refresh.Pnrslist' });
    this._endStep();
  },

  __retrievePastTripsCallback(answer: TripsAnswer): void {
    attempt(this.$class, '__retrievePastTripsCallback', () => {
      this.raiseEvent({ name: 'pnrsList.loaded' });
      const model = this.__handleResponse(answer);
      if (!model) return;
      this.setPastTrips(readTripList(model.pnrsList ?? []));
      this.raiseEvent({ name: 'pastTripsList' });
      this._endStep();
    });
  },

  retrievePnr(input: RetrieveInput): void {
    attempt(this.$class, 'retrievePnr', () => this.__askForTrip(input, this.__retrievePnrCallback));
  },
  __askForTrip(given: RetrieveInput, fn: (answer: AnswerTo<'retrieve'>, input: RetrieveInput) => void): void {
    const pnrInput = vanto.utils.Json.copy(given);
    this._traceUse('MOB_RetrievePNR');
    const open = (): void => {
      this.raiseEvent({ name: 'pnr.loading', pnrInput });
      this.__openTrip(pnrInput, fn, open);
    };
    open();
  },
  /** Whether the trip has come. */
  __retrievePnrCallback(answer: AnswerTo<'retrieve'>, input: RetrieveInput): boolean {
    const trip = this.__handleResponse(answer);
    if (!trip) {
      // A link outlives only the end of its session: the next login follows it
      if (answer.isOfNewSession || !endsSession(answer)) kormex.pnrDataFromCalendar = null;
      return false;
    }
    const { approvalExpiryDate: lastDay, airItineraries, warnings } = trip;
    // A link names no places: the first part of the trip tells where it leads
    const { pattern, arrLocation = listParts(trip)[0]?.name, depLocation } = input;
    Object.assign(this.data, {
      currentPNR: trip,
      tripRight: this.__findRight(trip, input),
      ApproverExpDate: pattern && lastDay ? writeDate(new Date(lastDay.date), 'EEE, dd MMM yyy', true) : null,
      Departure: arrLocation,
      Arrival: depLocation === arrLocation ? null : depLocation,
      // The stored trip is one that was opened before
      offlinePnrDtl: null,
    } satisfies SessionData);
    const changes = this.getFseData();
    if (this.__hasFlightStatus() && airItineraries && changes) this.setFseDataForPnr(airItineraries, changes);
    this.raiseEvent({ name: 'pnr.loaded' });
    const isForApproval = this.getTripRight() === 'APPROVE';
    kormex.appCtrl.setFlowType(isForApproval ? 'REQUESTING_APPROVAL' : 'PLANNED');
    // Another trip may be shown there
    kormex.appCtrl.load(isForApproval ? 'kormex/approval' : 'kormex/pnr', warnings, true);
    this._endStep();
    return true;
  },
  /** A link may lead to the trip of somebody else. */
  __findRight(trip: TripRecord, { action, pattern }: RetrieveInput): NonNullable<SessionData['tripRight']> {
    const user = this.getUser();
    if (pattern) return 'APPROVE';
    const isListed = this.data.pnrsList?.some(({ recordLocator }) => recordLocator === trip.recLoc);
    if (action || isListed || (user?.traveller && isTravellerOf(trip, user))) return 'CHANGE';
    return user?.approver && trip.approvalExpiryDate ? 'APPROVE' : 'READ';
  },

  tripMail(mail: TripMail): void {
    attempt(this.$class, 'tripMail', () => {
      const again = (): void => this.tripMail(mail);
      this.raiseEvent('tripMail.loading');
      this._submitJsonRequest('tripMail', mail, { fn: this.__tripMailCallback, scope: this, again });
    });
  },
  __tripMailCallback(answer: AnswerTo<'tripMail'>): void {
    attempt(this.$class, '__tripMailCallback', () => {
      // The loader is that of the mail which is being sent
      if (answer.dropped === 'busy') return;
      this.raiseEvent('tripMail.loaded');
      if (!this.__handleResponse(answer)) return;
      this.__inform('tripMailed', this.getResourceSet().res.composeMail.label.successMessage);
    });
  },

  pnrGlobalDelete(input: { pnr: string }): void {
    attempt(this.$class, 'pnrGlobalDelete', () => {
      const again = (): void => this.pnrGlobalDelete(input);
      const callback = { fn: this.__pnrGlobalDeleteCallback, scope: this, args: input.pnr, again };
      this._submitJsonRequest('pnrGlobalDelete', input, callback);
    });
  },
  __pnrGlobalDeleteCallback(answer: AnswerTo<'pnrGlobalDelete'>, recordLocator: string): void {
    attempt(this.$class, '__pnrGlobalDeleteCallback', () => {
      this.raiseEvent({ name: 'deletePNR.loaded' });
      if (answer.dropped) return;
      if (answer.error) {
        this.__correctStored(recordLocator, (trip) => ({ ...trip, tripStatus: null }));
        this.__referToTrips('PLANNED');
        return;
      }
      this.__forgetTrips('PLANNED');
      const model = this.__handleResponse(answer);
      if (!model) return;
      this.__correctStored(recordLocator, () => []);
      this.__noteCancelled(recordLocator);
      const { SuccessfulCancelMessage, SuccessfulCancelMessageWithHotel } = this.getResourceSet().res.tripCancel.label;
      const hotels = (model.hotelCancellationInformations ?? []).flatMap(({ cancellationNumber }) =>
        cancellationNumber ? ` ${cancellationNumber}` : [],
      );
      const text = hotels.length > 0 ? SuccessfulCancelMessageWithHotel : SuccessfulCancelMessage;
      const cancelled = jQuery.substitute(text, [recordLocator, hotels.join(', ')]);
      this.__inform('tripCancel', `${cancelled} ${describeRest(this, recordLocator)}`.trim());
      const count = kormex.appCtrl.getTripPNRsListLength();
      if (count !== null) kormex.appCtrl.setTripPNRsListLength(count - 1);
    });
  },
  /** The site may have done what it was asked for, and only its answer be lost: a new list tells. */
  __referToTrips(category: TripCategory): void {
    this.__forgetTrips(category);
    const { NotAnswered: localizedMessage } = this.getResourceSet().res.application.label;
    const errorCallback = (): void => this.retrievePnrsList({ category });
    const messages: ServerMessage[] = [{ localizedMessage, code: 'xxx', type: 'E' }];
    this.raiseEvent({ name: 'error.display', messages, extraData: { errorCallback } });
  },
  /** The list may be wrong: it is fetched when it is shown next. */
  __forgetTrips(category: TripCategory): void {
    if (category === 'PLANNED') this.data.pnrsList = null;
    else this.setApprovePnrList(null);
  },
  /** The code says what follows when the traveller closes the message. */
  __inform(code: string, localizedMessage: string): void {
    const messages: ServerMessage[] = [{ localizedMessage, code, type: 'I' }];
    this.raiseEvent({ name: 'error.display', messages });
  },

  singleApproval(given: Decision | string): void {
    jQuery('#validation').hide();
    const travelApproverInput: Decision = typeof given === 'string' ? JSON.parse(given) : vanto.utils.Json.copy(given);
    this._traceUse('MOB_Approval');
    this.raiseEvent({ name: 'approval.loading', travelApproverInput });
    const { errorCallback, ...input } = travelApproverInput;
    const again = (): void => this.singleApproval(travelApproverInput);
    const callback = { fn: this.__singleApprovalCallback, scope: this, args: { input, errorCallback }, again };
    this._submitJsonRequest('approve', input, callback);
  },
  __singleApprovalCallback(
    answer: AnswerTo<'approve'>,
    { input, errorCallback }: { input: ApprovalInput } & ErrorReaction,
  ): void {
    const { response, hasErrorCallback } = input;
    this.raiseEvent({ name: 'approval.loaded' });
    if (answer.dropped) {
      jQuery('#overlay').hide();
      return;
    }
    if (answer.error) {
      this.__referToTrips('REQUESTING_APPROVAL');
      return;
    }
    this.__forgetTrips('REQUESTING_APPROVAL');
    Object.assign(answer, { hasErrorCallback, errorCallback });
    const model = this.__handleResponse(answer);
    // Closing an error shows the result, if there is one
    this._data.isRefused = !model;
    if (!model) return;
    if (response) jQuery('#statusMsg').text(response);
    // Closing the error shows the result
    if (answer.hasErrorCallback) return;
    const showResult = (): void => void jQuery('.overlay, #overlay, #confirmed').show();
    // The traveller reads a warning first
    if (this._data.errorDialogOpen) this._data.extraData = { errorCallback: showResult };
    else showResult();
  },
});
