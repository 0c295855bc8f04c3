import type { Callback, CallbackRecord } from '#types/definitions';
import type { IOResponse } from '../core/IOResponse';
import type { IOSender } from '../core/IOSender';
import type { ProcessedResponse } from './ProcessedResponse';
import type { RequestDetails } from './RequestDetails';
import type { RequestObject } from './RequestObject';
import type { SessionRecord } from './SessionRecord';

type UrlService = vanto.modules.urlService.IUrlService;
type RequestHandler = vanto.modules.requestHandler.IRequestHandler;
type Disposable<T> = T & { $dispose(): void };

/** A request to the server that is being sent, or whose response is pending. */
interface Action {
  id: number;
  requestObject: RequestObject;
  jsonData: unknown;
  cb: Callback;
}

interface SentAction extends Action {
  url: string;
  handler: RequestHandler;
  sender: IOSender;
}

const getUrlServiceSetting = () => vanto.modules.urlService.environment.UrlService.getUrlServiceCfg();
const getRequestHandlerSetting = () => vanto.modules.requestHandler.environment.RequestHandler.getRequestHandlerCfg();

function appendQuery(url: string, query: string): string {
  if (!query) return url;
  return `${url}${url.includes('?') ? '&' : '?'}${query}`;
}

/** Sends requests to the server. By default, each login session has only one request in flight at a time. */
export default Vanto.classDefinition({
  $classpath: 'vanto.modules.RequestMgr',
  $singleton: true,
  $dependencies: [
    'vanto.core.AppEnvironment',
    'vanto.core.IO',
    'vanto.core.Timer',
    'vanto.modules.RequestBeans',
    'vanto.modules.queuing.SimpleSessionQueuing',
    'vanto.modules.requestHandler.RequestHandler',
    'vanto.modules.requestHandler.environment.RequestHandler',
    'vanto.modules.urlService.environment.UrlService',
  ],
  $events: {
    error: {
      description: 'A server action failed',
      properties: {
        requestUrl: 'Its address',
        requestObject: 'The action',
        errorData: 'The error data of the response',
        httpError: 'Error text and status of an HTTP failure',
      },
    },
  },
  $statics: {
    /** Status codes. `submitJsonRequest` returns one of them. */
    ERROR_STATUS: -1,
    EXECUTE_STATUS: 0,
    QUEUE_STATUS: 1,
    DISCARD_STATUS: 2,

    INVALID_REQUEST_OBJECT: 'Provided request object does not match vanto.modules.RequestBeans.RequestObject.',
    INVALID_BASEURL: 'The base URL defined in the RequestMgr object is empty or invalid - please check: \nurl: %1',
    MISSING_SERVICESPEC: 'Provided request object must contain an actionName or a serviceSpec element',
    INVALID_URL: 'Url for request is invalid: %1',
    REQUEST_NOT_SENT: 'The request %1 cannot be sent',
    CALLBACK_ERROR: 'An error occured in the Request manager while processing the callback function.',
  },
  $fields: {} as {
    /** The login session for requests that don't specify one. */
    session: SessionRecord;
    /** The parameters that are added to the URL of every request, with percent-encoded values. */
    _params: Map<string, string>;
    defaultActionQueuing: vanto.modules.queuing.SimpleSessionQueuing;
    _idCounter: number;
    _urlService: Disposable<UrlService> | null;
    _requestHandler: Disposable<RequestHandler> | null;
  },
  $constructor: function () {
    this.session = { paramName: 'jsessionid', id: '' };
    this._params = new Map();
    this.defaultActionQueuing = new vanto.modules.queuing.SimpleSessionQueuing();
    this._idCounter = 1;
    this._urlService = null;
    this._requestHandler = null;
    vanto.core.AppEnvironment.$on({ environmentChanged: this._discardServices, scope: this });
  },
  $destructor: function () {
    vanto.core.AppEnvironment.$unregisterListeners(this);
    this._discardServices();
    this._params.clear();
    this.defaultActionQueuing.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Adds a parameter to all later requests. If the value is null or missing, removes the parameter. */
    addParam(name: string, value?: string | null): void {
      if (value == null) this.removeParam(name);
      else this._params.set(name, encodeURIComponent(value));
    },

    /** Returns the percent-encoded value of a parameter. */
    getParam(name: string): string | null {
      return this._params.get(name) ?? null;
    },

    /** Removes the given parameter, or all parameters if no name is given. */
    removeParam(name?: string | null): void {
      if (name == null) this._params.clear();
      else this._params.delete(name);
    },

    /**
     * Sends a request to the server, or queues it until it can be sent. The callback receives the processed response,
     * even if the request fails. If the request object is invalid, the callback isn't called.
     */
    submitJsonRequest(requestObject: RequestObject, jsonData: unknown, cb: Callback): number {
      try {
        const beanName = 'vanto.modules.RequestBeans.RequestObject';
        vanto.core.JsonValidator.normalize({ json: requestObject, beanName }, true);
      } catch (exception) {
        this.$logError(this.INVALID_REQUEST_OBJECT, [requestObject], exception);
        return this.DISCARD_STATUS;
      }
      requestObject.session ??= this.session;
      requestObject.actionQueuing ??= this.defaultActionQueuing;
      const handleResponse = this.wrapResponseHandler((processed) =>
        this.$callback(cb, processed, this.CALLBACK_ERROR),
      );
      return requestObject.actionQueuing.pushRequest(requestObject, jsonData, handleResponse);
    },

    /**
     * Returns the function that is called with the processed response to a request. An application can replace this
     * method to monitor all responses.
     */
    wrapResponseHandler(
      handleResponse: (processed: ProcessedResponse) => void,
    ): (processed: ProcessedResponse) => void {
      return handleResponse;
    },

    /** Sends a request without queuing it, and returns its id. Called by the queue. */
    sendJsonRequest(requestObject: RequestObject, jsonData: unknown, cb: Callback): number {
      const action: Action = { id: this._idCounter++, requestObject, jsonData, cb };
      const classes: string[] = [];
      if (!this._urlService) classes.push(getUrlServiceSetting().implementation);
      if (!this._requestHandler) classes.push(getRequestHandlerSetting().implementation);
      this._loadClassesAndSendAction(classes, action);
      return action.id;
    },

    _loadClassesAndSendAction(classes: string[], action: Action): void {
      Vanto.load({
        classes,
        oncomplete: { fn: this._sendAction, scope: this, args: action },
        onerror: { fn: this._reportSendError, scope: this, args: action },
      });
    },

    /**
     * Returns the URL and the HTTP method of a request, or null if the URL can't be created. The URL includes the
     * parameters that were set with `addParam`, and those of the request itself.
     */
    createRequestDetails(requestObject: RequestObject, session?: SessionRecord | null): RequestDetails | null {
      const { actionName, serviceSpec } = requestObject;
      const urlService = requestObject.urlService ?? this._getUrlService();
      const modulePath = requestObject.moduleName.replaceAll('.', '/');
      const [, name, parameters] = /^([^?]*)\??(.*)$/s.exec(actionName ?? '') ?? [];
      let urlOrDetails: string | RequestDetails;
      if (typeof actionName === 'string') {
        urlOrDetails = urlService.createActionUrl(modulePath, name, session?.id);
      } else if (serviceSpec) {
        urlOrDetails = urlService.createServiceUrl(modulePath, serviceSpec, session?.id);
      } else {
        this.$logError(this.MISSING_SERVICESPEC);
        return null;
      }
      const { url, method = 'POST' } = typeof urlOrDetails === 'string' ? { url: urlOrDetails } : (urlOrDetails ?? {});
      if (!url) {
        this.$logError(this.INVALID_BASEURL, [urlOrDetails]);
        return null;
      }
      return { url: this._addGlobalParameters(appendQuery(url, parameters)), method };
    },

    /**
     * Stores the URL of a resource file on the server in `callback.args.full`, then calls the callback. If the URL
     * service can't be loaded, only calls the callback.
     */
    createI18nUrl(moduleName: string, locale: string, callback: CallbackRecord & { args?: { full?: string } }): void {
      const storeUrlAndCallBack = (): void => {
        const url = this._getUrlService().createI18nUrl(moduleName, this.session.id, locale);
        callback.args ??= {};
        callback.args.full = this._addGlobalParameters(url);
        this.$callback(callback);
      };
      Vanto.load({
        classes: [getUrlServiceSetting().implementation],
        oncomplete: storeUrlAndCallBack,
        onerror: () => this.$callback(callback),
      });
    },

    _addGlobalParameters(url: string): string {
      return appendQuery(url, [...this._params].map(([name, value]) => `${name}=${value}`).join('&'));
    },

    _getUrlService(): UrlService {
      if (!this._urlService) {
        const { implementation, args } = getUrlServiceSetting();
        const Service = Vanto.getClassRef(implementation) as new (...args: string[]) => Disposable<UrlService>;
        this._urlService = new Service(args[0], args[1]);
      }
      return this._urlService;
    },

    _getRequestHandler(): RequestHandler {
      const { implementation, args } = getRequestHandlerSetting();
      this._requestHandler ??= Vanto.getClassInstance(implementation, args) as Disposable<RequestHandler>;
      return this._requestHandler;
    },

    /**
     * Discards the URL service and the request handler. The next request creates new ones from the current settings.
     */
    _discardServices(): void {
      this._urlService?.$dispose();
      this._urlService = null;
      this._requestHandler?.$dispose();
      this._requestHandler = null;
    },

    _sendAction(action: Action): void {
      try {
        const details = this.createRequestDetails(action.requestObject, action.requestObject.session);
        if (!details) {
          this.$logError(this.INVALID_URL, ['']);
          this._reportSendError(action);
          return;
        }
        const handler = action.requestObject.requestHandler ?? this._getRequestHandler();
        const requestObject = { ...action.requestObject, requestHandler: handler };
        const body = details.method === 'POST' ? handler.prepareRequestBody(action.jsonData, requestObject) : undefined;
        if (body === null) throw new Error('The request data cannot be serialized');
        // Without the class `vanto.utils.Date`, the serializer writes dates as `new Date(...)` instead of formatting
        // them. Few applications send dates, so the class is only loaded when it is needed.
        if (!Vanto.getClassRef('vanto.utils.Date') && body?.includes('new Date(')) {
          this._loadClassesAndSendAction(['vanto.utils.Date'], action);
          return;
        }
        const sender: IOSender = {
          classpath: this.$classpath,
          requestObject,
          requestData: action.jsonData,
          responseData: null,
          responseErrorData: null,
        };
        const sentAction: SentAction = { ...action, requestObject, url: details.url, handler, sender };
        vanto.core.IO.asyncRequest({
          sender,
          url: details.url,
          method: details.method,
          // The `withCredentials` setting belongs to the configured URL service. It doesn't apply if the request
          // specifies a different URL service.
          withCredentials: !requestObject.urlService && getUrlServiceSetting().withCredentials,
          postData: body,
          headers: handler.getRequestHeaders(),
          postHeader: requestObject.postHeader,
          timeout: requestObject.timeout,
          expectedResponseType: handler.expectedResponseType,
          callback: { fn: this._onResponse, onerror: this._onResponse, scope: this, args: sentAction },
        });
      } catch (exception) {
        this.$logError(this.REQUEST_NOT_SENT, [action.requestObject.actionName], exception);
        this._reportSendError(action);
      }
    },

    /**
     * Passes an error to the callback of a request that could not be sent. The callback is called asynchronously, after
     * `submitJsonRequest` has returned.
     */
    _reportSendError(action: Action): void {
      const { HTTP_ERRORS_GENERAL } = vanto.modules.requestHandler.RequestHandler;
      const messageBean = { code: 0, localizedMessage: HTTP_ERRORS_GENERAL, type: 'HTTPERROR' };
      const reportFailure = (): void => {
        action.requestObject.actionQueuing?.handleNextRequest(action.id);
        this._reportResult({ response: null, error: true, errorData: { messageBean } }, action);
      };
      vanto.core.Timer.addCallback({ fn: reportFailure, scope: this });
    },

    _onResponse(response: IOResponse, sentAction: SentAction): void {
      const { requestObject, handler, url } = sentAction;
      requestObject.actionQueuing?.handleNextRequest(sentAction.id);
      const { responseText, responseXML, responseJSON, status, error } = response;
      const request = { url, session: requestObject.session as SessionRecord, requestObject };
      const httpError = error ? { error, status } : undefined;
      const callback = {
        fn: (processedResponse: ProcessedResponse) => this._reportResult(processedResponse, sentAction, httpError),
        scope: this,
      };
      if (error) handler.processFailure({ status, error, responseText, responseXML, responseJSON }, request, callback);
      else handler.processSuccess({ responseText, responseXML, responseJSON }, request, callback);
    },

    _reportResult(processedResponse: ProcessedResponse, action: Action | SentAction, httpError?: object): void {
      const { requestObject, cb } = action;
      const { url, sender } = action as Partial<SentAction>;
      if (sender?.responseErrorData) {
        processedResponse.error = true;
        processedResponse.errorData = sender.responseErrorData;
      }
      if (sender?.responseData) processedResponse.data = sender.responseData;
      if (processedResponse.error) {
        const { errorData } = processedResponse;
        this.$raiseEvent({ name: 'error', requestUrl: url, requestObject, errorData, ...(httpError && { httpError }) });
      }
      this.$callback(cb, processedResponse, this.CALLBACK_ERROR);
    },
  },
});
