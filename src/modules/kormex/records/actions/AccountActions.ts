import type { ServerAction } from './ServerAction';

/** Activation, login and session. */
export interface AccountActions {
  mobileKeepAlive: ServerAction<Record<string, never>>;
}
