import type { ServerMessage } from '../src/modules/kormex/records/ServerMessage';

const texts = {
  302: 'This activation code does not exist.',
  3001: 'Your session has ended.',
  8107: 'This trip does not exist or is not yours.',
  117200: 'The user id or the password is not correct.',
  117201: 'You already have an open session.',
  117230: 'Automatic login is not allowed for this device. Please log in with your password.',
};

/** Ends an action with a message for the traveller. */
export class Refusal extends Error {
  constructor(private readonly code: `${keyof typeof texts}`) {
    super(`${texts[code]} (${code})`);
  }

  write(): ServerMessage {
    return { code: this.code, localizedMessage: this.message, type: 'E', fieldRef: '', fieldRefs: [], subMessages: [] };
  }
}
