import type { ActivationData } from '#kormex/records/ActivationData';
import type { ConfirmationData } from '#kormex/records/booking/ConfirmationData';
import type { HostConfig, HostTexts } from '#kormex/records/HostSettings';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';

/** What the application tells the program that embeds it. */
export type HostMessage =
  | { _actionName: 'saveActivationData'; activationData: ActivationData }
  | { _actionName: 'clearActivationData' }
  | { _actionName: 'config'; config: HostConfig; i10n: HostTexts }
  | { _actionName: 'confirmTrip'; trip: ConfirmationData };

/** Origin of the page that embeds this one; not every engine names it itself. */
function findHost(): string {
  return location.ancestorOrigins?.[0] ?? new URL(document.referrer || location.href).origin;
}

export const hostMessages = members<Controller>()({
  postData(message: HostMessage): void {
    parent.postMessage(JSON.stringify(message), findHost());
  },
});
