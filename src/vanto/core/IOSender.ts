import type { ErrorData } from '../modules/ProcessedResponse';
import type { RequestObject } from '../modules/RequestObject';

/** Who sent a request; the filters read it, and the request manager takes the answer that a filter puts in. */
export interface IOSender {
  classpath: string;
  logicalPaths?: string[];
  requestObject?: RequestObject;
  requestData?: unknown;
  responseData?: unknown;
  responseErrorData?: ErrorData | null;
}
