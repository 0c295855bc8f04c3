import type { IORequest } from './IORequest';

export interface FilterDelays {
  /** Milliseconds. */
  requestDelay?: number | null;
  responseDelay?: number | null;
}

/** Base of the filters that change, answer or hold back the requests of the IO layer. */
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
    /** Sees a request before it is sent; what it adds to `delay` holds the request back. */
    onRequest(request: IORequest): void {
      if (this.requestDelay !== null) request.delay = (request.delay ?? 0) + this.requestDelay;
    },

    /** Sees a request with its answer in `res` before the caller does. */
    onResponse(request: IORequest): void {
      if (this.responseDelay !== null) request.delay = (request.delay ?? 0) + this.responseDelay;
    },

    /** Makes the value the request's body, in the form in which its sender would have written it. */
    setJsonPostData(request: IORequest, value: unknown): void {
      const { classpath, requestObject } = request.sender ?? {};
      const handler = classpath === 'vanto.modules.RequestMgr' ? requestObject?.requestHandler : null;
      const body =
        handler && requestObject
          ? handler.prepareRequestBody(value, requestObject)
          : vanto.utils.Json.convertToJsonString(value);
      request.data = body ?? undefined;
    },

    /** Makes the request read a file of the package instead. */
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
