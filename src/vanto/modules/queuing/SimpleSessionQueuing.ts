import type { Callback } from '#types/definitions';
import type { RequestObject } from '../RequestObject';

interface WaitingRequest {
  requestObject: RequestObject;
  jsonData: unknown;
  cb: Callback;
}

/** Lets each login session have one request in flight; the others wait in their order. */
export default Vanto.classDefinition({
  $classpath: 'vanto.modules.queuing.SimpleSessionQueuing',
  $statics: {
    /** The queue of the requests without session id. */
    NO_SESSION_ID_KEY: '1',
  },
  $fields: {} as {
    /** Id of a request in flight to the key of its queue. */
    _idSessionMap: Map<number, string>;
    /** The first entry of each queue is in flight. */
    _sessionQueues: Map<string, WaitingRequest[]>;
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
    /** Sends the request, or keeps it until the session's earlier ones are answered; answers which of the two. */
    pushRequest(requestObject: RequestObject, jsonData: unknown, cb: Callback): number {
      const key = requestObject.session?.id || this.NO_SESSION_ID_KEY;
      requestObject.actionQueuing = this;
      const queue = this._sessionQueues.get(key) ?? [];
      this._sessionQueues.set(key, queue);
      queue.push({ requestObject, jsonData, cb });
      if (queue.length > 1) return vanto.modules.RequestMgr.QUEUE_STATUS;
      this._sendFirst(key, queue);
      return vanto.modules.RequestMgr.EXECUTE_STATUS;
    },

    /** Sends the request that waits for the answer of the given one. */
    handleNextRequest(id: number): void {
      const key = this._idSessionMap.get(id);
      const queue = key && this._sessionQueues.get(key);
      if (!queue) return;
      this._idSessionMap.delete(id);
      queue.shift();
      if (queue.length > 0) this._sendFirst(key, queue);
      else this._sessionQueues.delete(key);
    },

    _sendFirst(key: string, [{ requestObject, jsonData, cb }]: WaitingRequest[]): void {
      this._idSessionMap.set(vanto.modules.RequestMgr.sendJsonRequest(requestObject, jsonData, cb), key);
    },
  },
});
