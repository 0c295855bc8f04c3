import type { IORequest } from './IORequest';

/** The answer to a request of the IO layer. */
export interface IOResponse {
  reqId?: number;
  url?: string;
  /** HTTP status; 0 for a time-out, -1 for an abort. */
  status?: number;
  statusText?: string;
  responseText?: string;
  responseXML?: Document | null;
  responseJSON?: unknown;
  /** Null on success, a text on failure. */
  error?: string | null;
  getResponseHeader?: Record<string, string>;
  getAllResponseHeaders?: string[];
  /** Time-out and abort only: the id and the request. */
  transaction?: number;
  req?: IORequest;
  /** Set when the transport threw. */
  isInternalError?: boolean;
  errDescription?: string;
}
