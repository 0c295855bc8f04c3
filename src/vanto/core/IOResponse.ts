import type { IORequest } from './IORequest';

/** The response to a request sent with `vanto.core.IO`. */
export interface IOResponse {
  reqId?: number;
  url?: string;
  /**
   * The HTTP status, or a code of the framework: 0 after a timeout, -1 after an abort, and 13030 if the connection
   * ended without a response.
   */
  status?: number;
  statusText?: string;
  responseText?: string;
  responseXML?: Document | null;
  responseJSON?: unknown;
  /** The error message of a failed request. Null if the request succeeded. */
  error?: string | null;
  getResponseHeader?: Record<string, string>;
  getAllResponseHeaders?: string[];
  /** The id of the request. Like `req`, it is set only after a timeout or an abort. */
  transaction?: number;
  req?: IORequest;
  /** Set if an exception was thrown while the request was being sent. */
  isInternalError?: boolean;
  errDescription?: string;
}
