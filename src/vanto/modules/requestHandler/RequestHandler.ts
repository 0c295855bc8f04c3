import type { Callback } from '#types/definitions';
import type { ProcessedResponse } from '../ProcessedResponse';
import type { RequestObject } from '../RequestObject';
import type { CompletedRequest, ServerResponse } from '../ServerResponse';

/** Serialises the data of requests as JSON. Successful responses are passed to the callback unchanged. */
export default Vanto.classDefinition({
  $classpath: 'vanto.modules.requestHandler.RequestHandler',
  $implements: ['vanto.modules.requestHandler.IRequestHandler'],
  $dependencies: ['vanto.modules.requestHandler.environment.RequestHandler', 'vanto.utils.Json'],
  $statics: {
    HTTP_ERRORS_GENERAL: 'An uncatalogued HTTP error was generated',
    HTTP_ERRORS_400: '400 Bad Request: The request cannot be fulfilled due to bad syntax.',
    HTTP_ERRORS_401:
      '401 Unauthorized: Similar to 403 Forbidden, but specifically for use when authentication is possible but has failed or not yet been provided.',
    HTTP_ERRORS_403: '403 Forbidden: The request was a legal request, but the server is refusing to respond to it.',
    HTTP_ERRORS_404:
      '404 Not Found: The requested resource could not be found but may be available again in the future.  Subsequent requests by the client are permissible.',
    HTTP_ERRORS_500:
      '500 Internal Server Error: A generic error message, given when no more specific message is suitable.',
  },
  $fields: {} as {
    headers: Record<string, string>;
    expectedResponseType: 'text' | 'json' | 'xml' | undefined;
  },
  $constructor: function () {
    this.headers = { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' };
  },
  $prototype: {
    processSuccess(response: ServerResponse, _request: CompletedRequest, callback: Callback): void {
      this.$callback(callback, response);
    },

    processFailure(failure: ServerResponse, _request: CompletedRequest, callback: Callback): void {
      const { status, responseText, responseJSON, responseXML } = failure;
      const errorMessages = this as unknown as Record<string, string | undefined>;
      const processed: ProcessedResponse = {
        response: { responseText, responseJSON, responseXML },
        error: true,
        errorData: {
          messageBean: {
            code: status,
            localizedMessage: errorMessages[`HTTP_ERRORS_${status}`] ?? this.HTTP_ERRORS_GENERAL,
            type: 'HTTPERROR',
          },
        },
      };
      this.$callback(callback, processed);
    },

    /** Returns the body of a request, or null if the data can't be serialised. */
    prepareRequestBody(jsonData: unknown, requestObject: RequestObject): string | null {
      return this.serializeRequestData(jsonData, requestObject);
    },

    serializeRequestData(
      jsonData: unknown,
      { requestJsonSerializer: requestSerializer }: RequestObject,
    ): string | null {
      const defaultSerializer = vanto.modules.requestHandler.environment.RequestHandler.getRequestJsonSerializerCfg();
      const { options } =
        requestSerializer?.instance || requestSerializer?.options ? requestSerializer : defaultSerializer;
      return vanto.utils.Json.convertToJsonString(
        jsonData,
        { ...options },
        requestSerializer?.instance ?? defaultSerializer.instance,
      );
    },

    getRequestHeaders(): Record<string, string> {
      return this.headers;
    },
  },
});
