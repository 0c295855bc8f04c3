import type { SerializerOptions } from '../utils/json/SerializerOptions';
import type { SessionRecord } from './SessionRecord';

/** A request to the server, as passed to the request manager. */
export interface RequestObject {
  /** The name of a module on the server that handles the request, such as "modules.airrail.search". */
  moduleName: string;
  /** The name of the action that the server performs. It can be followed by "?" and parameters. */
  actionName?: string;
  /** Specifies the action if there is no `actionName`. The URL service creates the URL from it. */
  serviceSpec?: ServiceSpec;
  session?: SessionRecord | null;
  actionQueuing?: vanto.modules.queuing.SimpleSessionQueuing | null;
  requestHandler?: vanto.modules.requestHandler.IRequestHandler | null;
  urlService?: vanto.modules.urlService.IUrlService | null;
  requestJsonSerializer?: RequestJsonSerializer | null;
  /** The timeout in milliseconds. */
  timeout?: number;
  postHeader?: string;
}

export interface ServiceSpec {
  actionName?: string;
  [field: string]: unknown;
}

/** The serializer that writes a request's data, and its options. */
export interface RequestJsonSerializer {
  instance?: vanto.utils.json.JsonSerializer;
  options?: SerializerOptions;
}
