import type { IOResponse } from './IOResponse';
import type { IOSender } from './IOSender';

/** A request of the IO layer: what the caller asks, completed by the layer on its way. */
export interface IORequest {
  url: string;
  sender?: IOSender;
  /** HTTP verb in any case; "GET" when absent. */
  method?: string;
  /** The body; copied into `data` when that is empty. */
  postData?: string;
  data?: string;
  headers?: Record<string, string>;
  /** Content type of a POST or PUT whose headers name none. */
  contentTypeHeader?: string;
  postHeader?: string;
  /** Milliseconds; 0 or below means no time-out. */
  timeout?: number;
  /** Sends the cookies of the address along when that is of another origin, too. */
  withCredentials?: boolean;
  expectedResponseType?: 'text' | 'json' | 'xml';
  callback?: IORequestCallback;
  /** Name of the URL parameter that carries the JSON-P callback name. */
  jsonp?: string | null;
  form?: HTMLFormElement;
  formId?: string;

  id?: number;
  /** Milliseconds for which the filters hold the request or its answer back; only while they run. */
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
  // biome-ignore lint/suspicious/noExplicitAny: `args` is whatever the caller put beside the function
  fn: (response: IOResponse, args?: any) => void;
  scope?: object;
  // biome-ignore lint/suspicious/noExplicitAny: see above
  onerror?: (response: IOResponse, args?: any) => void;
  onerrorScope?: object;
  args?: unknown;
  timeout?: number;
}
