/** The result of a request to the server, as the caller receives it. */
export interface ProcessedResponse<ResponseData = unknown> {
  response?: ResponseData | null;
  /** True if the request failed or the response contains errors. */
  error?: boolean;
  errorData?: ErrorData;
  /** The response data that a request filter supplied, if any. */
  data?: unknown;
}

export interface ErrorData {
  messageBean?: MessageBean;
  [field: string]: unknown;
}

export interface MessageBean {
  /** The HTTP status, or the server's message code. */
  code?: number | string;
  localizedMessage: string;
  type?: string | null;
}
