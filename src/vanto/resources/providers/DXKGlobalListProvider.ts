import type { Callback } from '#types/definitions';
import type { IOResponse } from '#vanto/core/IOResponse';

interface Continuation {
  callback?: Callback | null;
  caller?: string | null;
}

/** Loads all requested lists from the server with a single request. */
export default Vanto.classDefinition({
  $classpath: 'vanto.resources.providers.DXKGlobalListProvider',
  $extends: 'vanto.resources.providers.BaseProvider',
  $dependencies: ['vanto.modules.RequestMgr'],
  $prototype: {
    /** The query parameter that contains the name of a list. It is repeated for each list. */
    _parameter: 'RES',

    _downloadResources(callback?: Callback | null, caller?: string | null, names: string[] = []): void {
      if (names.length === 0) {
        this.$callback(callback, caller);
        return;
      }
      vanto.core.IO.asyncRequest({
        sender: { classpath: this.$classpath },
        url: this.__createResourceURL(names),
        callback: {
          fn: this.__fetchDataCB,
          onerror: this.__onFetchError,
          scope: this,
          args: { callback, caller },
        },
      });
    },

    __createResourceURL(names: string[]): string {
      const { RequestMgr } = vanto.modules;
      const { paramName, id } = RequestMgr.session;
      const session = paramName && id ? `;${paramName}=${id}` : '';
      const parameters = names.map((name) => `${this._parameter}=${encodeURIComponent(name)}`);
      for (const name of ['SITE', 'LANGUAGE']) {
        const value = RequestMgr.getParam(name);
        if (value) parameters.push(`${name}=${value}`);
      }
      return `${this._handler}${session}?${parameters.join('&')}`;
    },

    __fetchDataCB({ responseText }: IOResponse, { callback, caller }: Continuation): void {
      const data = vanto.utils.Json.load(responseText, this) as Record<string, unknown> | null;
      if (data) this.setJsonData(data);
      this.$callback(callback, caller);
    },

    /** Calls back after a failed request, too, so that the class that needs the data can continue without it. */
    __onFetchError({ url, error }: IOResponse, { callback, caller }: Continuation): void {
      this.$logError(vanto.core.IO.IO_REQUEST_FAILED, [url, error]);
      this.$callback(callback, caller);
    },
  },
});
