import type { ErrorData, ProcessedResponse } from '../ProcessedResponse';
import type { RequestObject } from '../RequestObject';
import type { CompletedRequest } from '../ServerResponse';
import type { SessionRecord } from '../SessionRecord';

/**
 * Implements the data format of the booking site. A request sends its data as a form field. The response is an XML
 * document whose child elements contain JSON.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.modules.requestHandler.QVBXMLRequestHandler',
  $extends: 'vanto.modules.requestHandler.XMLRequestHandler',
  $statics: {
    JSON_ERROR_ON_FRAMEWORK: 'Invalid Framework data have been received in the server response:\n %2',
    JSON_ERROR_ON_DATA: 'Invalid data have been received in the server response:\n %2',
    JSON_ERROR_ON_ERRORS: 'Invalid Errors data have been received in the server response:\n %2',
  },
  $prototype: {
    processXMLDocument(root: Element, request: CompletedRequest): ProcessedResponse {
      const framework = this._parseJsonSection(root, 'framework', this.JSON_ERROR_ON_FRAMEWORK) as {
        session?: SessionRecord;
      } | null;
      const errorData = this._parseJsonSection(root, 'errors', this.JSON_ERROR_ON_ERRORS) as ErrorData | null;
      const processed: ProcessedResponse = { response: this._parseJsonSection(root, 'data', this.JSON_ERROR_ON_DATA) };
      Object.assign(request.session, framework?.session);
      return errorData ? { ...processed, errorData, error: true } : processed;
    },

    prepareRequestBody(jsonData: unknown, requestObject: RequestObject): string | null {
      const text = this.serializeRequestData(jsonData, requestObject);
      return text === null ? null : `data=${text}`;
    },

    /**
     * Parses the JSON in the CDATA section of each child element with the given name, and returns the value of the last
     * one. Returns null if that element has no such section or its JSON can't be parsed.
     */
    _parseJsonSection(root: Element, name: string, message: string): unknown {
      const elements = [...root.children].filter(({ nodeName }) => nodeName === name);
      const values = elements.map(({ childNodes }) => {
        const section = [...childNodes].find(({ nodeType }) => nodeType === Node.CDATA_SECTION_NODE);
        return section ? vanto.utils.Json.load(section.nodeValue, this, message) : null;
      });
      return values.at(-1) ?? null;
    },
  },
});
