import { ownMessage } from '#kormex/records/messageCodes';
import type { ServerMessage } from '#kormex/records/ServerMessage';

/** Creates a message from the application, not the booking site. If it has no type, it is shown as an error. */
export const createOwnMessage = (
  localizedMessage: string,
  type?: 'E' | 'W' | 'I',
  code: string = ownMessage,
): ServerMessage => ({ localizedMessage, code, ...(type && { type }) });

/** Creates the message that the traveller sees after a failure that has no message of its own. */
export function createGeneralErrorMessage(): ServerMessage {
  const { ActivationUnknownError } = kormex.appCtrl.getCtrl().getResourceSet().res.activation.label;
  return createOwnMessage(ActivationUnknownError, 'E');
}
