import type { IORequest } from './IORequest';
import type { IOResponse } from './IOResponse';
import type { TransportCallback } from './transport/TransportCallback';

interface TransportPaths {
  sameDomain: string;
  crossDomain: string;
  jsonp: string;
  local: string;
  iframe: string;
}

type Transport = vanto.core.transport.ITransports & { isReady: boolean };

/** A request that timed out, with the function that closes its connection. */
interface ExpiredRequest {
  reqId: number;
  endConnection?: () => boolean;
  transaction?: number;
}

const httpMethodPattern =
  /^(GET|POST|PUT|DELETE|HEAD|TRACE|OPTIONS|CONNECT|PATCH|COPY|PROPFIND|MKCOL|PROPPATCH|MOVE|LOCK|UNLOCK|BIND|UNBIND|REBIND)$/;

const formContentType = 'application/x-www-form-urlencoded; charset=UTF-8';

/**
 * Sends HTTP requests. Filters can change a request before a transport, such as `XMLHttpRequest`, sends it. Only the
 * first result of a request is reported, so a response that arrives after a timeout is ignored.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.IO',
  $singleton: true,
  $dependencies: ['vanto.core.Timer', 'vanto.core.IOFiltersMgr', 'vanto.utils.json.JsonSerializer'],
  $events: {
    request: { description: 'A request is handed to its transport', properties: { req: 'The request' } },
    response: {
      description: 'A request has succeeded or failed',
      properties: { req: 'The request, with its response' },
    },
    abortEvent: {
      description: 'A request was aborted or timed out',
      properties: { o: 'The abort, with its transaction', req: 'The request' },
    },
    startEvent: { description: 'The remote side began a transfer', properties: { o: 'Who reports it' } },
  },
  $statics: {
    /** The status of a request that timed out. */
    COMM_CODE: 0,
    ABORT_CODE: -1,
    ABORT_ERROR: 'transaction aborted',
    TIMEOUT_ERROR: 'timeout expired',
    MISSING_IO_CALLBACK: 'Missing callback in IO call - Please check\nurl: %1',
    IO_CALLBACK_ERROR: 'Error in IO callback handling on url: %1',
    IO_REQUEST_FAILED: 'Invalid Request: \nurl: %1\nerror: %2',
    JSON_PARSING_ERROR: 'Response text could not be evaluated as JSON.\nurl: %1\nresponse: %2',
    MISSING_FORM:
      'Missing form id or form object in asyncFormSubmit call - Please check the bean: vanto.core.CfgBeans.IOAsyncRequestCfg.',
    INVALID_METHOD: 'The request method %1 is invalid',
  },
  $fields: {} as {
    pendingRequests: Record<number, IORequest>;
    headers: Record<string, string>;
    _transports: TransportPaths;
    /** Maps request ids to the timer ids of their timeouts. */
    _timeoutTimerIds: Record<number, string>;
    _serializer: vanto.utils.json.JsonSerializer;
  },
  $constructor: function () {
    this.pendingRequests = {};
    this.headers = { 'X-Requested-With': 'XMLHttpRequest' };
    this._timeoutTimerIds = {};
    this._serializer = new vanto.utils.json.JsonSerializer();
    this._transports = {
      sameDomain: 'vanto.core.transport.XHR',
      crossDomain: 'vanto.core.transport.XDR',
      jsonp: 'vanto.core.transport.JsonP',
      local: 'vanto.core.transport.Local',
      iframe: 'vanto.core.transport.IFrame',
    };
  },
  $destructor: function () {
    for (const id of Object.keys(this._timeoutTimerIds)) this.clearTimeout(Number(id));
    this._serializer.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** The number of requests so far, which is also the id of the latest request. */
    nbRequests: 0,
    nbOKResponses: 0,
    nbKOResponses: 0,
    /** The numbers of characters sent (`trafficUp`) and received (`trafficDown`). */
    trafficUp: 0,
    trafficDown: 0,
    /** The timeout in milliseconds for requests that don't specify one. */
    defaultTimeout: 60000,
    useXHRHeader: true,
    defaultXHRHeader: 'XMLHttpRequest',
    useDefaultPostHeader: true,
    defaultPostHeader: formContentType,
    useDefaultContentTypeHeader: true,
    defaultContentTypeHeader: formContentType,

    /** Sends a request and returns its id. The request's callback is normally called after this method has returned. */
    asyncRequest(request: IORequest): number {
      const id = ++this.nbRequests;
      request.id = id;
      this._normalizeRequest(request);
      this.pendingRequests[id] = request;
      vanto.core.IOFiltersMgr.callFiltersOnRequest(request, {
        fn: this._sendRequest,
        scope: this,
        args: id,
        resIndex: -1,
      });
      return id;
    },

    /** Submits the request's form through a hidden frame. */
    asyncFormSubmit(request: IORequest): number | undefined {
      const { callback, formId } = request;
      const formById = formId ? (Vanto.$window.document.getElementById(formId) as HTMLFormElement | null) : null;
      const form = this._isFormElement(request.form) ? request.form : formById;
      if (!form) {
        this.$logError(this.MISSING_FORM);
        callback?.onerror?.call(callback.scope, request as IOResponse);
        return;
      }
      request.url ||= form.action;
      request.method ||= form.method;
      if (form.enctype) request.headers = { 'Content-Type': form.enctype, ...request.headers };
      request.form = form;
      request.formId = form.id;
      return this.asyncRequest(request);
    },

    jsonp(request: IORequest): number {
      request.jsonp ||= 'callback';
      request.expectedResponseType ||= 'json';
      return this.asyncRequest(request);
    },

    /** Reports a pending request as aborted or as timed out. Returns false if there was nothing to abort. */
    abort(target: number | ExpiredRequest, _unused?: unknown, isTimeout = false): boolean {
      if (!target) return false;
      const expiredRequest = typeof target === 'object' ? target : null;
      const id = expiredRequest ? expiredRequest.reqId : (target as number);
      const request = this.pendingRequests[id];
      this.clearTimeout(id);
      const wasConnectionOpen = expiredRequest?.endConnection?.() ?? false;
      if (!request) return wasConnectionOpen;
      this.$raiseEvent({
        name: 'abortEvent',
        o: Object.assign(expiredRequest ?? {}, { transaction: id }),
        req: request,
      });
      this._handleResponse(true, request, {
        transaction: id,
        req: request,
        status: isTimeout ? this.COMM_CODE : this.ABORT_CODE,
        statusText: isTimeout ? this.TIMEOUT_ERROR : this.ABORT_ERROR,
      });
      return true;
    },

    /** Sends a pending request again, with a new id. */
    reissue(id: number): number | undefined {
      const request = this.pendingRequests[id];
      if (!request) return;
      delete this.pendingRequests[id];
      return this.asyncRequest(request);
    },

    /**
     * Starts the timeout of a request. When the time is up, `endConnection` closes the connection, and returns whether
     * it was still open.
     */
    setTimeout(id: number, milliseconds: number, endConnection?: () => boolean): void {
      if (!(milliseconds > 0)) return;
      this._timeoutTimerIds[id] = vanto.core.Timer.addCallback({
        fn: () => this.abort({ reqId: id, endConnection }, null, true),
        scope: this,
        delay: milliseconds,
      });
    },

    clearTimeout(id: number): void {
      if (!this._timeoutTimerIds[id]) return;
      vanto.core.Timer.cancelCallback(this._timeoutTimerIds[id]);
      delete this._timeoutTimerIds[id];
    },

    updateTransports(paths: Partial<TransportPaths>): void {
      Object.assign(this._transports, paths);
    },

    getTransports(): TransportPaths {
      return this._transports;
    },

    /**
     * Returns the class path of the transport for a URL. Not used for JSONP requests and forms, which have their own
     * transports. Applications may replace this method.
     */
    _getTransport(url: string, location?: Location | null): string {
      const [, scheme, hostAndPath] = /^([\w+.-]+:)(?:\/\/)?(.*)$/s.exec(url.toLowerCase()) ?? [];
      if (!scheme || !location) return this._transports.sameDomain;
      if (scheme === 'file:') return this._transports.local;
      const isSameDomain = scheme === location.protocol && hostAndPath.startsWith(location.host);
      return isSameDomain ? this._transports.sameDomain : this._transports.crossDomain;
    },

    _isFormElement(form: unknown): form is HTMLFormElement {
      return vanto.utils.Type.isHTMLElement(form);
    },

    _normalizeRequest(request: IORequest): void {
      request.timeout ??= request.callback?.timeout ?? this.defaultTimeout;
      request.method = (request.method || 'GET').toUpperCase();
      if (!httpMethodPattern.test(request.method)) {
        this.$logWarn(this.INVALID_METHOD, [request.method]);
        return;
      }
      const headers = { ...this.headers, ...request.headers };
      if (request.method === 'POST' || request.method === 'PUT') {
        const contentType =
          headers['Content-Type'] ||
          request.contentTypeHeader ||
          request.postHeader ||
          (this.useDefaultPostHeader && this.defaultPostHeader) ||
          (this.useDefaultContentTypeHeader && this.defaultContentTypeHeader);
        if (contentType) headers['Content-Type'] = contentType;
      }
      if (this.useXHRHeader) headers['X-Requested-With'] = this.defaultXHRHeader;
      else delete headers['X-Requested-With'];
      request.headers = headers;
      request.data ||= request.postData;
    },

    /** Passes the request to its transport after the filters have processed it. */
    _sendRequest(id: number): void {
      const request = this.pendingRequests[id];
      // The request is missing if it was aborted or reissued while the filters were processing it.
      if (!request) return;
      this.$raiseEvent({ name: 'request', req: request });
      request.beginDownload = Date.now();
      request.requestSize = 0;
      if (request.method === 'POST' && request.postData) request.requestSize = request.postData.length;
      else if (request.method === 'POST' || request.method === 'PUT') request.requestSize = request.data?.length ?? 0;
      this._runSendingStep(id, () => {
        let classpath = this._transports.jsonp;
        if (!request.jsonp) {
          classpath = this._isFormElement(request.form)
            ? this._transports.iframe
            : this._getTransport(request.url, Vanto.$frameworkWindow?.location);
        }
        const passToTransport = (): void => this._runSendingStep(id, () => this._passToTransport(id, classpath));
        if (Vanto.getClassRef(classpath)) passToTransport();
        else Vanto.load({ classes: [classpath], oncomplete: passToTransport, onerror: passToTransport });
      });
    },

    _passToTransport(id: number, classpath: string): void {
      const request = this.pendingRequests[id];
      if (!request) return;
      const transport = Vanto.getClassRef(classpath) as Transport | undefined;
      if (!transport) throw new Error(`The transport ${classpath} cannot be loaded`);
      const callback: TransportCallback = { fn: this._handleResponse, scope: this, args: request };
      if (transport.isReady) {
        this.trafficUp += request.requestSize ?? 0;
        transport.request(request, callback);
      } else {
        transport.init(id, callback);
      }
    },

    /**
     * Runs one step of sending a request. If the step throws, reports the request as failed, but only after
     * `asyncRequest` has returned.
     */
    _runSendingStep(id: number, step: () => void): void {
      try {
        step();
      } catch (exception) {
        const { message, name } = exception as Error;
        vanto.core.Timer.addCallback({
          fn: () =>
            this._handleResponse(true, null, { isInternalError: true, reqId: id, errDescription: message || name }),
          scope: this,
          delay: 10,
        });
      }
    },

    /** Handles the result of a request. Does nothing if a result has already been reported for that request. */
    _handleResponse(hasFailed: boolean, reportedRequest: IORequest | null, response: IOResponse): void {
      const request = reportedRequest ?? this.pendingRequests[response.reqId as number];
      const id = request?.id as number;
      if (!request || this.pendingRequests[id] !== request) return;
      delete this.pendingRequests[id];
      this.clearTimeout(id);
      response.reqId = id;
      response.url = request.url;
      if (hasFailed) {
        this.nbKOResponses++;
        this._completeFailedResponse(request, response);
      } else {
        this.nbOKResponses++;
        this._convertToExpectedType(request, response);
        response.error = null;
      }
      request.res = response;
      request.endDownload = Date.now();
      request.downloadTime = request.endDownload - (request.beginDownload ?? request.endDownload);
      request.responseSize = response.responseText?.length ?? 0;
      this.trafficDown += request.responseSize;
      const unparsableText = response.responseJSON == null ? response.responseText : undefined;
      this.$raiseEvent({ name: 'response', req: request });
      const callFilters = (): void =>
        vanto.core.IOFiltersMgr.callFiltersOnResponse(request, {
          fn: this._runRequestCallback,
          scope: this,
          args: [request, unparsableText],
          apply: true,
          resIndex: -1,
        });
      // If `delay` is set, the request was aborted while the filters were processing it. `asyncRequest` may then not
      // have returned yet, so continue asynchronously.
      if (request.delay === undefined) callFilters();
      else vanto.core.Timer.addCallback({ fn: callFilters, scope: this });
    },

    _completeFailedResponse(request: IORequest, response: IOResponse): void {
      response.responseText ??= '';
      if (response.responseText && request.expectedResponseType === 'json') {
        try {
          response.responseJSON = this._serializer.parse(response.responseText);
        } catch {
          this.$logWarn(this.JSON_PARSING_ERROR, [request.url, response.responseText]);
        }
      }
      response.error ||= (response.isInternalError && response.errDescription) || response.statusText || 'error';
    },

    /**
     * Converts the response to the type that the caller expects. If the text is equal to `unparsableText`, it isn't
     * parsed, because an earlier attempt yielded no value.
     */
    _convertToExpectedType(request: IORequest, response: IOResponse, unparsableText?: string): void {
      const { responseJSON: value, responseText: text } = response;
      if (request.expectedResponseType === 'text' && !text && value != null) {
        response.responseText =
          typeof value === 'string' ? value : (vanto.utils.Json.convertToJsonString(value) ?? undefined);
      } else if (request.expectedResponseType === 'json' && value == null && text && text !== unparsableText) {
        response.responseJSON = vanto.utils.Json.load(text, request.url, this.JSON_PARSING_ERROR);
      }
    },

    /** Calls the request's callback after the filters have processed the response. */
    _runRequestCallback(request: IORequest, unparsableText?: string): void {
      const { callback, url } = request;
      const response = request.res as IOResponse;
      if (!callback) {
        this.$logError(this.MISSING_IO_CALLBACK, [url]);
      } else if (response.error == null) {
        // Convert the response again, because a filter may have replaced its text or JSON value.
        this._convertToExpectedType(request, response, unparsableText);
        callback.fn.call(callback.scope, response, callback.args);
      } else if (!callback.onerror) {
        this.$logError(this.IO_REQUEST_FAILED, [url, response.error]);
      } else {
        try {
          callback.onerror.call(callback.onerrorScope ?? callback.scope, response, callback.args);
        } catch (exception) {
          this.$logError(this.IO_CALLBACK_ERROR, [url], exception);
        }
      }
    },
  },
});
