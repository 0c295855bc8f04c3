import type { Callback } from '#types/definitions';
import type { RequestObject } from '../RequestObject';
import type { AnsweredRequest, ServerResponse } from '../ServerResponse';

type Process = (response: ServerResponse, request: AnsweredRequest, callback: Callback) => void;

/** Writes the body and the headers of server actions and reads their answers. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.modules.requestHandler.IRequestHandler',
  $interface: {
    /** Each calls back once with a processed response. */
    processSuccess: { $type: 'Function', $signature: {} as Process },
    processFailure: { $type: 'Function', $signature: {} as Process },
    /** Null when the data cannot be written. */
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
