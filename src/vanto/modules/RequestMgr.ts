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

/** A server action on its way. */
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

const urlServiceSetting = () => vanto.modules.urlService.environment.UrlService.getUrlServiceCfg();
const requestHandlerSetting = () => vanto.modules.requestHandler.environment.RequestHandler.getRequestHandlerCfg();

function appendQuery(url: string, query: string): string {
  if (!query) return url;
  return `${url}${url.includes('?') ? '&' : '?'}${query}`;
}

/** Carries the server actions: one at a time for each login session, each answered exactly once. */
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
        errorData: 'What the answer says of the failure',
        httpError: 'Error text and status of an HTTP failure',
      },
    },
  },
  $statics: {
    /** What `submitJsonRequest` answers. */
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
    /** The session of the requests that bring none of their own. */
    session: SessionRecord;
    /** Global parameters, their values percent-encoded. */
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
    vanto.core.AppEnvironment.$on({ environmentChanged: this._dropServices, scope: this });
  },
  $destructor: function () {
    vanto.core.AppEnvironment.$unregisterListeners(this);
    this._dropServices();
    this._params.clear();
    this.defaultActionQueuing.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Adds a parameter to every later request; no value removes it. */
    addParam(name: string, value?: string | null): void {
      if (value == null) this.removeParam(name);
      else this._params.set(name, encodeURIComponent(value));
    },

    /** The value, percent-encoded. */
    getParam(name: string): string | null {
      return this._params.get(name) ?? null;
    },

    /** Removes one parameter, without a name all of them. */
    removeParam(name?: string | null): void {
      if (name == null) this._params.clear();
      else this._params.delete(name);
    },

    /** Sends a server action as soon as its session is free; the callback gets the processed response. */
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
      const receive = this.expectAnswer((processed) => this.$callback(cb, processed, this.CALLBACK_ERROR));
      return requestObject.actionQueuing.pushRequest(requestObject, jsonData, receive);
    },

    /** Gives what takes the answer of a submitted action. An application replaces it to watch over all answers. */
    expectAnswer(receive: (processed: ProcessedResponse) => void): (processed: ProcessedResponse) => void {
      return receive;
    },

    /** Sends a server action now and answers its id; called by its queue. */
    sendJsonRequest(requestObject: RequestObject, jsonData: unknown, cb: Callback): number {
      const action: Action = { id: this._idCounter++, requestObject, jsonData, cb };
      const classes: string[] = [];
      if (!this._urlService) classes.push(urlServiceSetting().implementation);
      if (!this._requestHandler) classes.push(requestHandlerSetting().implementation);
      this._sendWith(classes, action);
      return action.id;
    },

    /** Sends the action once the classes are there. */
    _sendWith(classes: string[], action: Action): void {
      Vanto.load({
        classes,
        oncomplete: { fn: this._send, scope: this, args: action },
        onerror: { fn: this._refuse, scope: this, args: action },
      });
    },

    /** The address of a server action with its own and the global parameters; null when there is none. */
    createRequestDetails(requestObject: RequestObject, session?: SessionRecord | null): RequestDetails | null {
      const { actionName, serviceSpec } = requestObject;
      const urlService = requestObject.urlService ?? this._getUrlService();
      const modulePath = requestObject.moduleName.replaceAll('.', '/');
      const [, name, parameters] = /^([^?]*)\??(.*)$/s.exec(actionName ?? '') ?? [];
      let created: string | RequestDetails;
      if (typeof actionName === 'string') {
        created = urlService.createActionUrl(modulePath, name, session?.id);
      } else if (serviceSpec) {
        created = urlService.createServiceUrl(modulePath, serviceSpec, session?.id);
      } else {
        this.$logError(this.MISSING_SERVICESPEC);
        return null;
      }
      const { url, method = 'POST' } = typeof created === 'string' ? { url: created } : (created ?? {});
      if (!url) {
        this.$logError(this.INVALID_BASEURL, [created]);
        return null;
      }
      return { url: this._addGlobalParameters(appendQuery(url, parameters)), method };
    },

    /** Calls back with the address of a resource file of the server as `full` in the callback's `args`. */
    createI18nUrl(moduleName: string, locale: string, callback: CallbackRecord & { args?: { full?: string } }): void {
      const answer = (): void => {
        const url = this._getUrlService().createI18nUrl(moduleName, this.session.id, locale);
        callback.args ??= {};
        callback.args.full = this._addGlobalParameters(url);
        this.$callback(callback);
      };
      Vanto.load({
        classes: [urlServiceSetting().implementation],
        oncomplete: answer,
        onerror: () => this.$callback(callback),
      });
    },

    _addGlobalParameters(url: string): string {
      return appendQuery(url, [...this._params].map(([name, value]) => `${name}=${value}`).join('&'));
    },

    _getUrlService(): UrlService {
      if (!this._urlService) {
        const { implementation, args } = urlServiceSetting();
        const Service = Vanto.getClassRef(implementation) as new (...args: string[]) => Disposable<UrlService>;
        this._urlService = new Service(args[0], args[1]);
      }
      return this._urlService;
    },

    _getRequestHandler(): RequestHandler {
      const { implementation, args } = requestHandlerSetting();
      this._requestHandler ??= Vanto.getClassInstance(implementation, args) as Disposable<RequestHandler>;
      return this._requestHandler;
    },

    /** The next request uses what the new settings name. */
    _dropServices(): void {
      this._urlService?.$dispose();
      this._urlService = null;
      this._requestHandler?.$dispose();
      this._requestHandler = null;
    },

    _send(action: Action): void {
      try {
        const details = this.createRequestDetails(action.requestObject, action.requestObject.session);
        if (!details) {
          this.$logError(this.INVALID_URL, ['']);
          this._refuse(action);
          return;
        }
        const handler = action.requestObject.requestHandler ?? this._getRequestHandler();
        const requestObject = { ...action.requestObject, requestHandler: handler };
        const body = details.method === 'POST' ? handler.prepareRequestBody(action.jsonData, requestObject) : undefined;
        if (body === null) throw new Error('The request data cannot be written');
        // Few applications send dates: what writes them as texts is loaded on first use
        if (!Vanto.getClassRef('vanto.utils.Date') && body?.includes('new Date(')) {
          this._sendWith(['vanto.utils.Date'], action);
          return;
        }
        const sender: IOSender = {
          classpath: this.$classpath,
          requestObject,
          requestData: action.jsonData,
          responseData: null,
          responseErrorData: null,
        };
        const sent: SentAction = { ...action, requestObject, url: details.url, handler, sender };
        vanto.core.IO.asyncRequest({
          sender,
          url: details.url,
          method: details.method,
          // The setting is about its own service, not about one that a request brings
          withCredentials: !requestObject.urlService && urlServiceSetting().withCredentials,
          postData: body,
          headers: handler.getRequestHeaders(),
          postHeader: requestObject.postHeader,
          timeout: requestObject.timeout,
          expectedResponseType: handler.expectedResponseType,
          callback: { fn: this._receive, onerror: this._receive, scope: this, args: sent },
        });
      } catch (exception) {
        this.$logError(this.REQUEST_NOT_SENT, [action.requestObject.actionName], exception);
        this._refuse(action);
      }
    },

    /** Answers an action that could not be sent, once the call that submitted it has returned. */
    _refuse(action: Action): void {
      const { HTTP_ERRORS_GENERAL } = vanto.modules.requestHandler.RequestHandler;
      const messageBean = { code: 0, localizedMessage: HTTP_ERRORS_GENERAL, type: 'HTTPERROR' };
      const answer = (): void => {
        action.requestObject.actionQueuing?.handleNextRequest(action.id);
        this._callBack({ response: null, error: true, errorData: { messageBean } }, action);
      };
      vanto.core.Timer.addCallback({ fn: answer, scope: this });
    },

    _receive(response: IOResponse, sent: SentAction): void {
      const { requestObject, handler, url } = sent;
      requestObject.actionQueuing?.handleNextRequest(sent.id);
      const { responseText, responseXML, responseJSON, status, error } = response;
      const request = { url, session: requestObject.session as SessionRecord, requestObject };
      const httpError = error ? { error, status } : undefined;
      const callback = {
        fn: (processed: ProcessedResponse) => this._callBack(processed, sent, httpError),
        scope: this,
      };
      if (error) handler.processFailure({ status, error, responseText, responseXML, responseJSON }, request, callback);
      else handler.processSuccess({ responseText, responseXML, responseJSON }, request, callback);
    },

    _callBack(processed: ProcessedResponse, action: Action | SentAction, httpError?: object): void {
      const { requestObject, cb } = action;
      const { url, sender } = action as Partial<SentAction>;
      if (sender?.responseErrorData) {
        processed.error = true;
        processed.errorData = sender.responseErrorData;
      }
      if (sender?.responseData) processed.data = sender.responseData;
      if (processed.error) {
        const { errorData } = processed;
        this.$raiseEvent({ name: 'error', requestUrl: url, requestObject, errorData, ...(httpError && { httpError }) });
      }
      this.$callback(cb, processed, this.CALLBACK_ERROR);
    },
  },
});
