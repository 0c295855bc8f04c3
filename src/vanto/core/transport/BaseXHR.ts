import type { IORequest } from '../IORequest';
import type { IOResponse } from '../IOResponse';
import type { TransportCallback } from './TransportCallback';

/** Status of a connection that ended without status and without text. */
const NO_ANSWER = 13030;

/** Carries requests over the platform's HTTP request object. */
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
      const end = (): void => this._handleTransactionResponse(id, connection, callback);
      if ('onloadend' in connection) connection.onloadend = end;
      else this._poll(id, connection, end);
      connection.send(request.data || null);
    },

    /** For a connection of another kind, which doesn't tell when it is done. */
    _poll(id: number, connection: XMLHttpRequest, end: () => void): void {
      const poll = setInterval(() => {
        if (connection.readyState !== 4 && vanto.core.IO.pendingRequests[id]) return;
        clearInterval(poll);
        end();
      }, this._pollingInterval);
    },

    /** Ends a connection that timed out; true when it was still in progress. */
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
      // The request was aborted, and sent again under another id
      if (callback.args.id !== requestId) return;
      const { responseText, responseXML, statusText } = connection;
      // A local file comes without status
      const status = connection.status || (responseText ? 200 : NO_ANSWER);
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
