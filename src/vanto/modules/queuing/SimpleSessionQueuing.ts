import type { Callback } from '#types/definitions';
import type { RequestObject } from '../RequestObject';

interface QueuedRequest {
  requestObject: RequestObject;
  jsonData: unknown;
  cb: Callback;
}

/** Allows only one request in flight for each login session. Further requests wait in a queue. */
export default Vanto.classDefinition({
  $classpath: 'vanto.modules.queuing.SimpleSessionQueuing',
  $statics: {
    /** The key of the queue for requests without a session id. */
    NO_SESSION_ID_KEY: '1',
  },
  $fields: {} as {
    /** Maps the id of each request in flight to the key of its queue in `_sessionQueues`. */
    _idSessionMap: Map<number, string>;
    /** The queues by session id. The first request of each queue is in flight. */
    _sessionQueues: Map<string, QueuedRequest[]>;
  },
  $constructor: function () {
    this._idSessionMap = new Map();
    this._sessionQueues = new Map();
  },
  $destructor: function () {
    this._idSessionMap.clear();
    this._sessionQueues.clear();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /**
     * Sends the request, or queues it if the session already has a request in flight. Returns `EXECUTE_STATUS` or
     * `QUEUE_STATUS`.
     */
    pushRequest(requestObject: RequestObject, jsonData: unknown, cb: Callback): number {
      const key = requestObject.session?.id || this.NO_SESSION_ID_KEY;
      requestObject.actionQueuing = this;
      const queue = this._sessionQueues.get(key) ?? [];
      this._sessionQueues.set(key, queue);
      queue.push({ requestObject, jsonData, cb });
      if (queue.length > 1) return vanto.modules.RequestMgr.QUEUE_STATUS;
      this._sendFirstRequest(key, queue);
      return vanto.modules.RequestMgr.EXECUTE_STATUS;
    },

    /** Called when the request with the given id has ended. Sends the next request of its queue. */
    handleNextRequest(id: number): void {
      const key = this._idSessionMap.get(id);
      const queue = key && this._sessionQueues.get(key);
      if (!queue) return;
      this._idSessionMap.delete(id);
      queue.shift();
      if (queue.length > 0) this._sendFirstRequest(key, queue);
      else this._sessionQueues.delete(key);
    },

    _sendFirstRequest(key: string, [{ requestObject, jsonData, cb }]: QueuedRequest[]): void {
      this._idSessionMap.set(vanto.modules.RequestMgr.sendJsonRequest(requestObject, jsonData, cb), key);
    },
  },
});
