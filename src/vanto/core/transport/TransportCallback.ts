import type { IORequest } from '../IORequest';
import type { IOResponse } from '../IOResponse';

/** The callback through which a transport reports the result of a request to `vanto.core.IO`. */
export interface TransportCallback {
  fn: (failed: boolean, request: IORequest | null, response: IOResponse) => void;
  scope: object;
  args: IORequest;
}
