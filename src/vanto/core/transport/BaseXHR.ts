import type { IORequest } from '../IORequest';
import type { IOResponse } from '../IOResponse';
import type { TransportCallback } from './TransportCallback';

/** The status reported for a connection that ended without an HTTP status or any text. */
const NO_RESPONSE_STATUS = 13030;

/** Sends requests through the browser's `XMLHttpRequest`. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.transport.BaseXHR',
  $implements: ['vanto.core.transport.ITransports'],
  $prototype: {
    isReady: true,
    _pollingInterval: 50,

    init(): void {},

    request(request: IORequest, callback: TransportCallback): void {
      const id = request.id as number;
      const connection = this._getConnection();
      connection.open(request.method ?? 'GET', request.url, true);
      connection.withCredentials = request.withCredentials === true;
      for (const [name, value] of Object.entries(request.headers ?? {})) connection.setRequestHeader(name, value);
      vanto.core.IO.setTimeout(id, request.timeout ?? 0, () => this.onAbort(id, connection));
      const onEnd = (): void => this._handleTransactionResponse(id, connection, callback);
      if ('onloadend' in connection) connection.onloadend = onEnd;
      else this._pollUntilEnd(id, connection, onEnd);
      connection.send(request.data || null);
    },

    /** Polls until the request has ended. Used for connections that don't support `onloadend`. */
    _pollUntilEnd(id: number, connection: XMLHttpRequest, onEnd: () => void): void {
      const intervalId = setInterval(() => {
        if (connection.readyState !== 4 && vanto.core.IO.pendingRequests[id]) return;
        clearInterval(intervalId);
        onEnd();
      }, this._pollingInterval);
    },

    /** Aborts a connection that timed out. Returns whether it was still in progress. */
    onAbort(_requestId: number, connection: XMLHttpRequest): boolean {
      connection.onloadend = null;
      if (!this._inProgress(connection)) return false;
      connection.abort();
      return true;
    },

    _getConnection(): XMLHttpRequest {
      return new XMLHttpRequest();
    },

    _inProgress(connection: XMLHttpRequest): boolean {
      return connection.readyState !== 4 && connection.readyState !== 0;
    },

    _handleTransactionResponse(requestId: number, connection: XMLHttpRequest, callback: TransportCallback): void {
      // If the request has been sent again with a new id, ignore the old connection.
      if (callback.args.id !== requestId) return;
      const { responseText, responseXML, statusText } = connection;
      // A local file has no HTTP status, so the request counts as successful if there is a text.
      const status = connection.status || (responseText ? 200 : NO_RESPONSE_STATUS);
      const failed = status < 200 || status > 299;
      const response: IOResponse = failed
        ? { error: `${status} ${statusText}`, responseText, responseXML }
        : this._createResponse(connection);
      response.status = status;
      callback.fn.call(callback.scope, failed, callback.args, response);
    },

    _createResponse(connection: XMLHttpRequest): IOResponse {
      const { responseText, responseXML, statusText } = connection;
      const response: IOResponse = { statusText, responseText, responseXML, getResponseHeader: {} };
      const headers = connection.getAllResponseHeaders();
      if (headers) response.getAllResponseHeaders = headers.split('\n');
      for (const line of response.getAllResponseHeaders ?? []) {
        const colon = line.indexOf(':');
        if (colon >= 0) response.getResponseHeader![line.slice(0, colon)] = line.slice(colon + 2).trim();
      }
      return response;
    },
  },
});
