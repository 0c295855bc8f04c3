import type { TripCategory } from '#kormex/records/actions/TripActions';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { SingleApprovalData } from '#kormex/records/SingleApprovalData';
import { members } from '#vanto/global/members';
import type { OfflineTripIndex } from '../AppCtrl';
import type { Application } from './Application';

function writeCount(id: string, count: number | null): void {
  const element = document.getElementById(id);
  if (element) element.textContent = String(count ?? '');
}

/** What pages leave for each other, and the menu's numbers. */
export const keptValues = members<Application>()({
  /** Messages that the next page shows; reading them takes them away. */
  setPreviousWarnings(messages: ServerMessage[] | null): void {
    this.__prevWarnings = messages;
  },
  getPreviousWarnings(): ServerMessage[] | null {
    const messages = this.__prevWarnings;
    this.__prevWarnings = null;
    return messages;
  },
  /** Adds to what the next page shows. */
  keepMessages(messages: ServerMessage[]): void {
    this.__prevWarnings = [...new Set([...messages, ...(this.__prevWarnings ?? [])])];
  },
  /** Takes what the next page was to say about the end of the session; the other messages stay for that page. */
  takeSessionNote(): string | undefined {
    const note = this.__prevWarnings?.find(({ code }) => code === 'sessionTout');
    this.__prevWarnings = this.__prevWarnings?.filter((message) => message !== note) ?? null;
    return note?.localizedMessage;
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

  /** The trip whose stored details are shown offline. */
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

  /** Null for a list that could not be had. */
  setTripPNRsListLength(count: number | null): void {
    this.__tripPNRsListLength = count;
    writeCount('leftMenuPNRsListLength', count);
  },
  getTripPNRsListLength(): number | null {
    return this.__tripPNRsListLength;
  },

  setApproverPNRsListLength(count: number | null): void {
    this.__approversPNRsListLength = count;
    writeCount('leftMenuApproverPNRsListLength', count);
  },
  getApproverPNRsListLength(): number | null {
    return this.__approversPNRsListLength;
  },
});
