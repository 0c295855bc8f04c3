import type { ServerMessage } from '#kormex/records/ServerMessage';

/** What the traveller reads of a failure that has no words of its own. */
export function createGeneralMessage(): ServerMessage {
  const localizedMessage = kormex.appCtrl.getCtrl().getResourceSet().res.activation.label.ActivationUnknownError;
  return { localizedMessage, code: 'xxx', type: 'E' };
}
