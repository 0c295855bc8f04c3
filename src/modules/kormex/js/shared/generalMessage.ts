import type { ServerMessage } from '#kormex/records/ServerMessage';

/** Creates the message that the traveller sees after a failure that has no message of its own. */
export function createGeneralErrorMessage(): ServerMessage {
  const localizedMessage = kormex.appCtrl.getCtrl().getResourceSet().res.activation.label.ActivationUnknownError;
  return { localizedMessage, code: 'xxx', type: 'E' };
}
