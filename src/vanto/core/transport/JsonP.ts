import type { IORequest } from '../IORequest';
import type { TransportCallback } from './TransportCallback';

/** Sends a request by adding a script element. The loaded script passes the data to a function of this object. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.transport.JsonP',
  $singleton: true,
  $implements: ['vanto.core.transport.ITransports'],
  $prototype: {
    isReady: true,

    init(): void {},

    request(request: IORequest, callback: TransportCallback): void {
      const id = request.id as number;
      const name = `_jsonp${id}`;
      const callbacks = this as unknown as Record<string, (value: unknown) => void>;
      callbacks[name] = (responseJSON) => {
        delete callbacks[name];
        callback.fn.call(callback.scope, false, callback.args, { status: 200, responseJSON, responseText: '' });
      };
      request.evalCb = name;
      const separator = request.url.includes('?') ? '&' : '?';
      const url = `${request.url}${separator}${request.jsonp}=${this.$classpath}.${name}`;
      vanto.core.IO.setTimeout(id, request.timeout ?? 0, () => true);
      setTimeout(() => this._addScript(`xJsonP${id}`, url), 10);
    },

    _addScript(id: string, url: string): void {
      const { document } = Vanto.$frameworkWindow as Window;
      const script = document.createElement('script');
      script.src = url;
      script.id = id;
      script.onload = script.onerror = () => script.remove();
      document.head.append(script);
    },
  },
});
