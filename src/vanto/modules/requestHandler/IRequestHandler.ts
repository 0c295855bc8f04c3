import type { Callback } from '#types/definitions';
import type { RequestObject } from '../RequestObject';
import type { CompletedRequest, ServerResponse } from '../ServerResponse';

type ProcessResponse = (response: ServerResponse, request: CompletedRequest, callback: Callback) => void;

/** Creates the body and the headers of requests to the server, and processes the responses. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.modules.requestHandler.IRequestHandler',
  $interface: {
    /** `processSuccess` and `processFailure` each call the callback once, with the processed response. */
    processSuccess: { $type: 'Function', $signature: {} as ProcessResponse },
    processFailure: { $type: 'Function', $signature: {} as ProcessResponse },
    /** Returns the body of a request, or null if the data can't be serialised. */
    prepareRequestBody: {
      $type: 'Function',
      $signature: {} as (jsonData: unknown, requestObject: RequestObject) => string | null,
    },
    serializeRequestData: {
      $type: 'Function',
      $signature: {} as (jsonData: unknown, requestObject: RequestObject) => string | null,
    },
    getRequestHeaders: { $type: 'Function', $signature: {} as () => Record<string, string> },
    expectedResponseType: { $type: 'Object', $signature: {} as 'text' | 'json' | 'xml' | undefined },
  },
});
