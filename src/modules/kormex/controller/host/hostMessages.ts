import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';

/** What the application tells the program that embeds it. */
export interface HostMessage {
  _actionName: 'saveActivationData' | 'clearActivationData' | 'config' | 'confirmTrip';
  [field: string]: unknown;
}

/** Origin of the page that embeds this one; not every engine names it itself. */
function findHost(): string {
  return location.ancestorOrigins?.[0] ?? new URL(document.referrer || location.href).origin;
}

export const hostMessages = members<Controller>()({
  postData(message: HostMessage): void {
    parent.postMessage(JSON.stringify(message), findHost());
  },
});
