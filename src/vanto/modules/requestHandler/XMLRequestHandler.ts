import type { Callback } from '#types/definitions';
import type { ProcessedResponse } from '../ProcessedResponse';
import type { CompletedRequest, ServerResponse } from '../ServerResponse';

/** A request handler for responses that are XML documents. */
export default Vanto.classDefinition({
  $classpath: 'vanto.modules.requestHandler.XMLRequestHandler',
  $extends: 'vanto.modules.requestHandler.RequestHandler',
  $statics: {
    MIMETYPE_ERROR: 'Response type is badly configured, it should have returned a xml response.',
  },
  $prototype: {
    processSuccess({ responseXML }: ServerResponse, request: CompletedRequest, callback: Callback): void {
      const root = responseXML?.documentElement;
      const errorResponse: ProcessedResponse = {
        response: null,
        error: true,
        errorData: { messageBean: { localizedMessage: this.MIMETYPE_ERROR, type: 'TYPEERROR' } },
      };
      this.$callback(callback, root ? this.processXMLDocument(root, request) : errorResponse);
    },

    processXMLDocument(root: Element, _request: CompletedRequest): ProcessedResponse {
      return { response: root };
    },
  },
});
