import type { PageId } from '#kormex/cfg/PageId';
import { formatDate } from '#kormex/js/dates/formatDate';
import { attempt } from '#kormex/js/shared/attempt';
import { shouldStoreTrips } from '#kormex/js/shared/offlineStore';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import { formatOtherBookings } from '#kormex/js/trips/confirmation';
import { listTripParts } from '#kormex/js/trips/tripParts';
import type {
  ApprovalInput,
  RetrieveInput,
  TripCategory,
  TripListInput,
  TripMail,
} from '#kormex/records/actions/TripActions';
import { tripCancelled, tripMailed } from '#kormex/records/messageCodes';
import { readTripList } from '#kormex/records/readTripList';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { User } from '#kormex/records/User';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';
import { hasSessionEnded } from '../server/messageRules';
import type { ErrorHandlingOptions, ResponseTo } from '../server/responses';

interface CurrentTripsInput extends TripListInput {
  category: TripCategory;
}

type TripListResponse = ResponseTo<'getPnrsList'>;

/** The pages that show the trip lists. */
const tripListPages: Record<TripCategory, PageId> = {
  PLANNED: 'kormex/pnrsList',
  REQUESTING_APPROVAL: 'kormex/approverPnrsList',
};

/** An approver's decision. `errorCallback` isn't sent to the booking site. */
export type ApprovalDecision = ApprovalInput & Pick<ErrorHandlingOptions, 'errorCallback'>;

/** How airlines spell letters that can't be split into a plain letter and an accent. */
const airlineSpellings: Record<string, string> = { Æ: 'AE', Ø: 'O', Œ: 'OE', Ð: 'D', Đ: 'D', Þ: 'TH', Ł: 'L' };

/** Returns both spellings that airlines use for a name: "MULLER" and "MUELLER" for "Müller". */
function listNameSpellings(name?: string | null): string[] {
  const letters = (name ?? '').normalize('NFD').toUpperCase();
  const expandedLetters = letters
    .replace(/\u0308/g, 'E')
    .replace(/A\u030a/g, 'AA')
    .replace(/Ø/g, 'OE');
  return [letters, expandedLetters].map((text) =>
    text.replace(/\p{M}/gu, '').replace(/[^A-Z]/g, (letter) => airlineSpellings[letter] ?? letter),
  );
}

/**
 * Returns a pattern that finds a name even if its letters are separated, for example by spaces or hyphens. A title such
 * as "MR" may directly follow the name.
 */
const createNamePattern = (name: string): RegExp =>
  new RegExp(`(^|\\P{Lu})${name.match(/\p{L}/gu)?.join('\\P{L}*')}(M(R|I?S|ME|LLE)S?|DR)?(?!\\p{Lu})`, 'u');

/**
 * Whether the user is one of the trip's travellers. The booking site formats names in different ways, such as "Mrs Anna
 * Whitfield" or "WHITFIELD/ANNAMRS".
 */
const hasTraveller = ({ travellers }: TripRecord, { firstName, lastName }: User): boolean =>
  Object.values(travellers ?? {}).some(({ fullName }) =>
    [firstName, lastName].every((userName) =>
      listNameSpellings(userName).some(
        (name) => name && createNamePattern(name).test(listNameSpellings(fullName).join()),
      ),
    ),
  );

/** Loads trip lists, opens, e-mails and cancels trips, and submits the decisions of approvers. */
export const trips = defineMembers<Controller>()({
  retrievePnrsList(input: CurrentTripsInput): void {
    attempt(this.$class, 'retrievePnrsList', () => this.__requestTripList(input, this.__retrievePnrsListCallback));
  },
  retrievePastTripsList(input: { category: 'PAST' }): void {
    attempt(this.$class, 'retrievePastTripsList', () =>
      this.__requestTripList(input, this.__retrievePastTripsCallback),
    );
  },
  __requestTripList<Input extends TripListInput>(
    input: Input,
    fn: (response: TripListResponse, input: Input, from: PageId) => void,
  ): void {
    this.raiseEvent({ name: 'pnrsList.loading', messages: [this.getResourceSet().res.loader.label.upcomingTrips] });
    const runAfterLogin = (): void => this.__requestTripList(input, fn);
    const from = this.getCurrentLayout();
    const onResponse = (response: TripListResponse): void => fn.call(this, response, input, from);
    this._submitJsonRequest<'getPnrsList', TripListInput>('getPnrsList', input, { fn: onResponse, runAfterLogin });
  },

  __retrievePnrsListCallback(response: TripListResponse, { category }: CurrentTripsInput, from: PageId): void {
    attempt(this.$class, '__retrievePnrsListCallback', () => {
      const page = tripListPages[category];
      // The request may have waited for a login. If the traveller has left the list page in the meantime, ignore the
      // response, since the page requests its list again when it next opens.
      if (from === page && this.getCurrentLayout() !== page) return;
      const model = this.__handleResponse(response);
      // If the device is offline, continue without a response: the page then shows the trips stored on the device.
      if (!model && response.noResponseReason !== 'offline') return;
      kormex.appCtrl.setFlowType(category);
      // Some categories, such as past trips, have no page of their own. For these, only hide the loader.
      if (!page) {
        this.raiseEvent({ name: 'pnrsList.loaded' });
        return;
      }
      if (model) this.__storeTripList(category, model.pnrsList ?? []);
      if (category === 'PLANNED' && this.getIsRebooking()) this.deleteTripPlan(true);
      this.__openTripListPage(page);
      if (model && category === 'PLANNED') this.__onTripListLoaded();
    });
  },
  /** Stores a trip list, and shows its length in the menu. `receivedTrips` is null if the list couldn't be loaded. */
  __storeTripList(category: TripCategory, receivedTrips: TripListEntry[] | null): void {
    const tripList = receivedTrips && readTripList(receivedTrips);
    const count = tripList?.length ?? null;
    if (category === 'REQUESTING_APPROVAL') {
      this.setApprovePnrList(tripList);
      kormex.appCtrl.setApproverPNRsListLength(count);
      return;
    }
    this.data.pnrsList = tripList;
    kormex.appCtrl.setTripPNRsListLength(count);
    if (!tripList) return;
    this.data.offlinePnrsList = tripList;
    // The trip list page stores the trips on the device only when it opens, so store them here if it is already open.
    if (this.getCurrentLayout() === 'kormex/pnrsList' && shouldStoreTrips()) this.populateOfflineStorageDB();
  },
  __openTripListPage(pageId: PageId): void {
    this.raiseEvent({ name: 'pnrsList.loaded' });
    kormex.appCtrl.load(pageId);
    this.raiseEvent({ name: 'refresh.Pnrslist' });
    this._notifyTestOfStepEnd();
  },

  __retrievePastTripsCallback(response: TripListResponse): void {
    attempt(this.$class, '__retrievePastTripsCallback', () => {
      this.raiseEvent({ name: 'pnrsList.loaded' });
      const model = this.__handleResponse(response);
      if (!model) return;
      this.setPastTrips(readTripList(model.pnrsList ?? []));
      this.raiseEvent({ name: 'pastTripsList' });
      this._notifyTestOfStepEnd();
    });
  },

  retrievePnr(input: RetrieveInput): void {
    attempt(this.$class, 'retrievePnr', () => this.__requestTrip(input, this.__retrievePnrCallback));
  },
  __requestTrip(
    retrieveInput: RetrieveInput,
    fn: (response: ResponseTo<'retrieve'>, input: RetrieveInput) => void,
  ): void {
    const pnrInput = vanto.utils.Json.copy(retrieveInput);
    this._trackAction('MOB_RetrievePNR');
    const open = (): void => {
      this.raiseEvent({ name: 'pnr.loading', pnrInput });
      this.__openSiteTrip(pnrInput, fn, open);
    };
    open();
  },
  /** Shows the opened trip. Returns false if it couldn't be loaded. */
  __retrievePnrCallback(response: ResponseTo<'retrieve'>, input: RetrieveInput): boolean {
    const trip = this.__handleResponse(response);
    if (!trip) {
      // The trip may have been opened by a link. Discard the link, unless it will be opened again after a new login.
      if (response.isPartOfLogin || !hasSessionEnded(response)) kormex.pnrDataFromCalendar = null;
      return false;
    }
    const { approvalExpiryDate: approvalDeadline, airItineraries, warnings } = trip;
    // The names of the two location fields are swapped: `arrLocation` is the departure. A link provides neither, so use
    // the name of the trip's first element, such as its route.
    const { pattern, arrLocation = listTripParts(trip)[0]?.name, depLocation } = input;
    Object.assign(this.data, {
      currentPNR: trip,
      tripRight: this.__determineTripRight(trip, input),
      ApproverExpDate:
        pattern && approvalDeadline && this.getUser()?.approver
          ? formatDate(new Date(approvalDeadline.date), 'EEE, dd MMM yyy', true)
          : null,
      Departure: arrLocation,
      Arrival: depLocation === arrLocation ? null : depLocation,
      // Discard the offline copy of a trip that was opened earlier.
      offlinePnrDtl: null,
    } satisfies SessionData);
    const changes = this.getFseData();
    if (this.__isFlightStatusEnabled() && airItineraries && changes) this.setFseDataForPnr(airItineraries, changes);
    this.raiseEvent({ name: 'pnr.loaded' });
    const isForApproval = this.getTripRight() === 'APPROVE';
    kormex.appCtrl.setFlowType(isForApproval ? 'REQUESTING_APPROVAL' : 'PLANNED');
    // The page must be rendered again even if it is already open, since it may show another trip.
    kormex.appCtrl.load(isForApproval ? 'kormex/approval' : 'kormex/pnr', warnings, true);
    this._notifyTestOfStepEnd();
    return true;
  },
  /** Returns what the user may do with the trip. A trip that was opened by a link may belong to somebody else. */
  __determineTripRight(trip: TripRecord, { action, pattern }: RetrieveInput): NonNullable<SessionData['tripRight']> {
    const user = this.getUser();
    if (pattern) return 'APPROVE';
    const isListed = this.data.pnrsList?.some(({ recordLocator }) => recordLocator === trip.recLoc);
    if (action || isListed || (user?.traveller && hasTraveller(trip, user))) return 'CHANGE';
    return user?.approver && trip.approvalExpiryDate ? 'APPROVE' : 'READ';
  },

  tripMail(mail: TripMail): void {
    attempt(this.$class, 'tripMail', () => {
      const runAfterLogin = (): void => this.tripMail(mail);
      this.raiseEvent('tripMail.loading');
      this._submitJsonRequest('tripMail', mail, { fn: this.__tripMailCallback, scope: this, runAfterLogin });
    });
  },
  __tripMailCallback(response: ResponseTo<'tripMail'>): void {
    attempt(this.$class, '__tripMailCallback', () => {
      // "busy" means that another request is still in progress. The loader belongs to that request, so don't hide it.
      if (response.noResponseReason === 'busy') return;
      this.raiseEvent('tripMail.loaded');
      if (!this.__handleResponse(response)) return;
      this.__showInfoMessage(tripMailed, this.getResourceSet().res.composeMail.label.successMessage);
    });
  },

  pnrGlobalDelete(input: { pnr: string }): void {
    attempt(this.$class, 'pnrGlobalDelete', () => {
      const runAfterLogin = (): void => this.pnrGlobalDelete(input);
      const callback = { fn: this.__pnrGlobalDeleteCallback, scope: this, args: input.pnr, runAfterLogin };
      this._submitJsonRequest('pnrGlobalDelete', input, callback);
    });
  },
  __pnrGlobalDeleteCallback(response: ResponseTo<'pnrGlobalDelete'>, recordLocator: string): void {
    attempt(this.$class, '__pnrGlobalDeleteCallback', () => {
      this.raiseEvent({ name: 'deletePNR.loaded' });
      if (response.noResponseReason) return;
      if (response.error) {
        this.__updateOfflineTrip(recordLocator, (trip) => ({ ...trip, tripStatus: null }));
        this.__reportMissingResponse('PLANNED');
        return;
      }
      this.__clearTripList('PLANNED');
      const model = this.__handleResponse(response);
      if (!model) return;
      this.__updateOfflineTrip(recordLocator, () => []);
      this.__addCancelledTrip(recordLocator);
      const { SuccessfulCancelMessage, SuccessfulCancelMessageWithHotel } = this.getResourceSet().res.tripCancel.label;
      const hotelCancellationNumbers = (model.hotelCancellationInformations ?? []).flatMap(({ cancellationNumber }) =>
        cancellationNumber ? ` ${cancellationNumber}` : [],
      );
      const text = hotelCancellationNumbers.length > 0 ? SuccessfulCancelMessageWithHotel : SuccessfulCancelMessage;
      const cancelMessage = jQuery.substitute(text, [recordLocator, hotelCancellationNumbers.join(', ')]);
      this.__showInfoMessage(tripCancelled, `${cancelMessage} ${formatOtherBookings(this, recordLocator)}`.trim());
      const count = kormex.appCtrl.getTripPNRsListLength();
      if (count !== null) kormex.appCtrl.setTripPNRsListLength(count - 1);
    });
  },
  /**
   * Tells the traveller that no response has arrived. The request may still have succeeded, so a new trip list is
   * loaded when the message is closed.
   */
  __reportMissingResponse(category: TripCategory): void {
    this.__clearTripList(category);
    const { NotAnswered: localizedMessage } = this.getResourceSet().res.application.label;
    const errorCallback = (): void => this.retrievePnrsList({ category });
    const messages = [createOwnMessage(localizedMessage, 'E')];
    this.raiseEvent({ name: 'error.display', messages, extraData: { errorCallback } });
  },
  /** Clears a trip list that may be outdated. It is requested again when it is next shown. */
  __clearTripList(category: TripCategory): void {
    if (category === 'PLANNED') this.data.pnrsList = null;
    else this.setApprovePnrList(null);
  },
  /** Shows a message. Its code determines what happens when the traveller closes it. */
  __showInfoMessage(code: string, localizedMessage: string): void {
    this.raiseEvent({ name: 'error.display', messages: [createOwnMessage(localizedMessage, 'I', code)] });
  },

  singleApproval(decisionOrJson: ApprovalDecision | string): void {
    jQuery('#validation').hide();
    const travelApproverInput: ApprovalDecision =
      typeof decisionOrJson === 'string' ? JSON.parse(decisionOrJson) : vanto.utils.Json.copy(decisionOrJson);
    this._trackAction('MOB_Approval');
    this.raiseEvent({ name: 'approval.loading', travelApproverInput });
    const { errorCallback, ...input } = travelApproverInput;
    const runAfterLogin = (): void => this.singleApproval(travelApproverInput);
    const callback = { fn: this.__singleApprovalCallback, scope: this, args: { input, errorCallback }, runAfterLogin };
    this._submitJsonRequest('approve', input, callback);
  },
  __singleApprovalCallback(
    serverResponse: ResponseTo<'approve'>,
    { input, errorCallback }: { input: ApprovalInput } & ErrorHandlingOptions,
  ): void {
    const { response, hasErrorCallback } = input;
    this.raiseEvent({ name: 'approval.loaded' });
    if (serverResponse.noResponseReason) {
      jQuery('#overlay').hide();
      return;
    }
    if (serverResponse.error) {
      this.__reportMissingResponse('REQUESTING_APPROVAL');
      return;
    }
    this.__clearTripList('REQUESTING_APPROVAL');
    Object.assign(serverResponse, { hasErrorCallback, errorCallback });
    const model = this.__handleResponse(serverResponse);
    // Record whether the decision was refused. If it wasn't, its result is shown when the traveller closes an error
    // message.
    this._data.isDecisionRefused = !model;
    if (!model) return;
    if (response) jQuery('#statusMsg').text(response);
    // If `hasErrorCallback` is true, an error message is open. Closing this message shows the result.
    if (serverResponse.hasErrorCallback) return;
    const showResult = (): void => void jQuery('.overlay, #overlay, #confirmed').show();
    // If a message is open, the result is shown after the traveller has closed it.
    if (this._data.errorDialogOpen) this._data.extraData = { errorCallback: showResult };
    else showResult();
  },
});
