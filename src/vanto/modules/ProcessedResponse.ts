/** What the caller of a server action receives. */
export interface ProcessedResponse<Answer = unknown> {
  response?: Answer | null;
  /** True for an errors part, an HTTP failure or an answer that cannot be read. */
  error?: boolean;
  errorData?: ErrorData;
  /** Set when a filter supplied the answer. */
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
