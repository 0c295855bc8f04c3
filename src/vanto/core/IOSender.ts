import type { ErrorData } from '../modules/ProcessedResponse';
import type { RequestObject } from '../modules/RequestObject';

/**
 * Describes the sender of a request, so that filters can recognise it. A filter can set `responseData` or
 * `responseErrorData` to replace the data of the response.
 */
export interface IOSender {
  classpath: string;
  logicalPaths?: string[];
  requestObject?: RequestObject;
  requestData?: unknown;
  responseData?: unknown;
  responseErrorData?: ErrorData | null;
}
