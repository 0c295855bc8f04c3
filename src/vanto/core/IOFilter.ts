import type { IORequest } from './IORequest';

export interface FilterDelays {
  /** Both delays are in milliseconds. */
  requestDelay?: number | null;
  responseDelay?: number | null;
}

/** The base class of filters, which can change, answer or delay HTTP requests. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.IOFilter',
  $dependencies: ['vanto.core.DownloadMgr', 'vanto.utils.Json'],
  $statics: {
    FILTER_REQ_ERROR: 'An error occured in an IO filter:\ncall stack: onRequest\nclass: %1',
    FILTER_RES_ERROR: 'An error occured in an IO filter:\ncall stack: onResponse\nclass: %1',
  },
  $fields: {} as { requestDelay: number | null; responseDelay: number | null },
  $constructor: function (delays?: FilterDelays | null) {
    this.requestDelay = delays?.requestDelay ?? null;
    this.responseDelay = delays?.responseDelay ?? null;
  },
  $prototype: {
    /** Called before a request is sent. To delay the request, a filter adds milliseconds to `request.delay`. */
    onRequest(request: IORequest): void {
      if (this.requestDelay !== null) request.delay = (request.delay ?? 0) + this.requestDelay;
    },

    /** Called before the caller receives the response, which is in `request.res`. */
    onResponse(request: IORequest): void {
      if (this.responseDelay !== null) request.delay = (request.delay ?? 0) + this.responseDelay;
    },

    /**
     * Replaces the body of the request with a value. The value is serialised by the request handler if the request has
     * one, and as JSON otherwise.
     */
    setJsonPostData(request: IORequest, value: unknown): void {
      const { classpath, requestObject } = request.sender ?? {};
      const handler = classpath === 'vanto.modules.RequestMgr' ? requestObject?.requestHandler : null;
      const body =
        handler && requestObject
          ? handler.prepareRequestBody(value, requestObject)
          : vanto.utils.Json.convertToJsonString(value);
      request.data = body ?? undefined;
    },

    /** Redirects the request to a file of the application, such as a sample response. */
    redirectToFile(request: IORequest, logicalPath: string, noTimestamp?: boolean): void {
      if (!logicalPath) return;
      const url = vanto.core.DownloadMgr.resolveURL(logicalPath, true);
      request.url = noTimestamp === true ? url : vanto.core.DownloadMgr.getURLWithTimestamp(url, true);
      request.method = 'GET';
      request.jsonp = null;
    },

    __onRequest(request: IORequest): void {
      try {
        this.onRequest(request);
      } catch (exception) {
        this.$logError(this.FILTER_REQ_ERROR, [this.$classpath], exception);
      }
    },

    __onResponse(request: IORequest): void {
      try {
        this.onResponse(request);
      } catch (exception) {
        this.$logError(this.FILTER_RES_ERROR, [this.$classpath], exception);
      }
    },
  },
});
