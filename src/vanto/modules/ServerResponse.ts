import type { RequestObject } from './RequestObject';
import type { SessionRecord } from './SessionRecord';

/** The server's response, as passed to the request handler. `status` and `error` are only set after a failure. */
export interface ServerResponse {
  responseText?: string;
  responseXML?: Document | null;
  responseJSON?: unknown;
  status?: number;
  error?: string;
}

/** The request to which a server response belongs. */
export interface CompletedRequest {
  url: string;
  session: SessionRecord;
  requestObject: RequestObject;
}
