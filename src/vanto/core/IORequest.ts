import type { IOResponse } from './IOResponse';
import type { IOSender } from './IOSender';

/**
 * An HTTP request. The caller sets the first group of fields. The fields from `id` on are set while the request is
 * processed.
 */
export interface IORequest {
  url: string;
  sender?: IOSender;
  /** The HTTP method, in upper or lower case. "GET" if missing. */
  method?: string;
  /** The request body. It is copied to `data` if that is empty. */
  postData?: string;
  data?: string;
  headers?: Record<string, string>;
  /** The content type of a POST or PUT request whose headers don't specify one. */
  contentTypeHeader?: string;
  postHeader?: string;
  /** The timeout in milliseconds. With 0 or less, the request never times out. */
  timeout?: number;
  /** Whether cookies are also sent to a URL of another origin. */
  withCredentials?: boolean;
  expectedResponseType?: 'text' | 'json' | 'xml';
  callback?: IORequestCallback;
  /**
   * If set, the request is sent with JSONP. The value is the name of the URL parameter that contains the name of the
   * callback function, usually "callback".
   */
  jsonp?: string | null;
  form?: HTMLFormElement;
  formId?: string;

  id?: number;
  /** How long the filters delay the request or its response, in milliseconds. Removed when that delay is over. */
  delay?: number;
  beginDownload?: number;
  endDownload?: number;
  downloadTime?: number;
  requestSize?: number;
  responseSize?: number;
  res?: IOResponse;
  evalCb?: string;
  iFrame?: HTMLIFrameElement;
}

export interface IORequestCallback {
  // biome-ignore lint/suspicious/noExplicitAny: `args` is any value that the caller passes together with the callback
  fn: (response: IOResponse, args?: any) => void;
  scope?: object;
  // biome-ignore lint/suspicious/noExplicitAny: see above
  onerror?: (response: IOResponse, args?: any) => void;
  onerrorScope?: object;
  args?: unknown;
  timeout?: number;
}
