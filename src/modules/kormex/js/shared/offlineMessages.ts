import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { ServerMessage } from '#kormex/records/ServerMessage';

/**
 * Creates the message that the device is offline. If the traveller has requested an action (`isTravellerRequest`), a
 * second message says that the request wasn't sent.
 */
export function createOfflineMessages({ application }: ResourceSections, isTravellerRequest = true): ServerMessage[] {
  const { NotConnectedAction, NotSent } = application.label;
  const texts = isTravellerRequest ? [NotConnectedAction, NotSent] : [NotConnectedAction];
  return texts.map((localizedMessage) => createOwnMessage(localizedMessage));
}
