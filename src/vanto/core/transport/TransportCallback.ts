import type { IORequest } from '../IORequest';
import type { IOResponse } from '../IOResponse';

/** How a transport reports to the IO layer. */
export interface TransportCallback {
  fn: (failed: boolean, request: IORequest | null, response: IOResponse) => void;
  scope: object;
  args: IORequest;
}
