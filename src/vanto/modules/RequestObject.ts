import type { SerializerOptions } from '../utils/json/SerializerOptions';
import type { SessionRecord } from './SessionRecord';

/** A server action, as the request manager takes it. */
export interface RequestObject {
  /** Dotted module name. */
  moduleName: string;
  /** May carry "?" and parameters of its own. */
  actionName?: string;
  /** Describes the action to the URL service when there is no name. */
  serviceSpec?: ServiceSpec;
  session?: SessionRecord | null;
  actionQueuing?: vanto.modules.queuing.SimpleSessionQueuing | null;
  requestHandler?: vanto.modules.requestHandler.IRequestHandler | null;
  urlService?: vanto.modules.urlService.IUrlService | null;
  requestJsonSerializer?: RequestJsonSerializer | null;
  /** Milliseconds. */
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
