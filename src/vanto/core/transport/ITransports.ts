import type { IORequest } from '../IORequest';
import type { TransportCallback } from './TransportCallback';

/**
 * The interface of transports. Each transport sends HTTP requests in a different way, such as with `XMLHttpRequest` or
 * JSONP.
 */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.core.transport.ITransports',
  $interface: {
    /** Called instead of `request` while the transport's `isReady` is false. */
    init(_requestId: number, _callback: TransportCallback): void {},
    request(_request: IORequest, _callback: TransportCallback): void {},
  },
});
