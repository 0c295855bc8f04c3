import type { RequestObject } from './RequestObject';
import type { SessionRecord } from './SessionRecord';

/** What a request handler reads of an answer; `status` and `error` only on failure. */
export interface ServerResponse {
  responseText?: string;
  responseXML?: Document | null;
  responseJSON?: unknown;
  status?: number;
  error?: string;
}

/** The request to which a server response belongs. */
export interface AnsweredRequest {
  url: string;
  session: SessionRecord;
  requestObject: RequestObject;
}
