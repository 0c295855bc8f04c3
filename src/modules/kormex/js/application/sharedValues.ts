import type { TripCategory } from '#kormex/records/actions/TripActions';
import { sessionTimedOut } from '#kormex/records/messageCodes';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { SingleApprovalData } from '#kormex/records/SingleApprovalData';
import { defineMembers } from '#vanto/global/defineMembers';
import type { OfflineTripIndex } from '../AppCtrl';
import type { Application } from './Application';

function showCount(id: string, count: number | null): void {
  const element = document.getElementById(id);
  if (element) element.textContent = String(count ?? '');
}

/** Stores the values that pages pass to each other, and the trip counts that the menu shows. */
export const sharedValues = defineMembers<Application>()({
  /** Sets the messages that the next page will show. Reading them with `getPreviousWarnings` clears them. */
  setPreviousWarnings(messages: ServerMessage[] | null): void {
    this.__prevWarnings = messages;
  },
  getPreviousWarnings(): ServerMessage[] | null {
    const messages = this.__prevWarnings;
    this.__prevWarnings = null;
    return messages;
  },
  /** Adds messages to those that the next page will show. */
  addPreviousWarnings(messages: ServerMessage[]): void {
    this.__prevWarnings = [...new Set([...messages, ...(this.__prevWarnings ?? [])])];
  },
  /** Removes the session timeout message from the messages for the next page, and returns its text. */
  removeSessionMessage(): string | undefined {
    const sessionMessage = this.__prevWarnings?.find(({ code }) => code === sessionTimedOut);
    this.__prevWarnings = this.__prevWarnings?.filter((message) => message !== sessionMessage) ?? null;
    return sessionMessage?.localizedMessage;
  },
  getPreviousWarningsCount(): number {
    return this.__prevWarnings?.length ?? 0;
  },

  setSingleApprovalData(data: SingleApprovalData | null): void {
    this._approvalData = data;
  },
  getSingleApprovalData(): SingleApprovalData | null {
    return this._approvalData;
  },

  setValue(index: OfflineTripIndex | null): void {
    this.__value = index;
    this._controller?.raiseEvent({ name: 'offline.pnrlist' });
  },
  getValue(): OfflineTripIndex | null {
    return this.__value;
  },

  /** Sets the trip whose stored details are shown offline. */
  setPnrForDtl(recordLocator: string): void {
    this.pnrDtlRecLoc = recordLocator;
  },
  getPnrForDtl(): string | undefined {
    return this.pnrDtlRecLoc;
  },

  setFlowType(category: TripCategory | null): void {
    this.__flowType = category;
  },
  getFlowType(): TripCategory | null {
    return this.__flowType;
  },

  setIsMenuDisplayed(isDisplayed: boolean): void {
    this.__isMenuDisplayed = isDisplayed;
  },
  getIsMenuDisplayed(): boolean {
    return this.__isMenuDisplayed;
  },

  /**
   * Sets the number of trips that the menu shows. `count` is null if the number isn't known, for example because the
   * trip list couldn't be loaded.
   */
  setTripPNRsListLength(count: number | null): void {
    this.__tripPNRsListLength = count;
    showCount('leftMenuPNRsListLength', count);
  },
  getTripPNRsListLength(): number | null {
    return this.__tripPNRsListLength;
  },

  setApproverPNRsListLength(count: number | null): void {
    this.__approversPNRsListLength = count;
    showCount('leftMenuApproverPNRsListLength', count);
  },
  getApproverPNRsListLength(): number | null {
    return this.__approversPNRsListLength;
  },
});
