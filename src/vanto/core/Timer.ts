import type { TimerCallback } from './TimerCallback';

interface WaitingCallback extends TimerCallback {
  /** The id that `setTimeout` returned, as a number. */
  cancelId: number;
}

/**
 * Runs callbacks after a delay. They can be cancelled, and their exceptions are passed to an error function or logged.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.Timer',
  $singleton: true,
  $statics: {
    TIMER_CB_ERROR: 'Uncaught exception in Timer callback (%1)',
    TIMER_CB_ERROR_ERROR: 'Uncaught exception in Timer callback error handler (%1)',
  },
  $fields: {} as {
    _callbacks: Record<string, WaitingCallback>;
    /** Maps the ids returned by `setTimeout` to the keys in `_callbacks`. */
    _cancelIds: Record<string, number>;
    _cbCount: number;
    _numberOfCallbacks: number;
  },
  $constructor: function () {
    this._callbacks = {};
    this._cancelIds = {};
    this._cbCount = 0;
    this._numberOfCallbacks = 0;
  },
  $destructor: function () {
    this.callbacksRemaining();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    _MAX_COUNT: 100000,

    /** Schedules a callback, and returns the id with which it can be cancelled. */
    addCallback(callback: TimerCallback): string {
      this.$assert(74, !!callback?.fn && !!callback.scope);
      do {
        this._cbCount = this._cbCount > this._MAX_COUNT ? 1 : this._cbCount + 1;
      } while (this._callbacks[this._cbCount]);
      const callbackId = this._cbCount;
      const delay = Number(callback?.delay) > 0 ? Number(callback.delay) : 1;
      // Some platforms return an object from `setTimeout`, so convert it to a number.
      const cancelId = Number(setTimeout(() => this._runCallback(callbackId), delay));
      this._callbacks[callbackId] = { args: null, onerror: null, onerrorScope: null, ...callback, delay, cancelId };
      this._cancelIds[cancelId] = callbackId;
      this._numberOfCallbacks++;
      return `${callbackId}-${cancelId}`;
    },

    cancelCallback(id: string): void {
      const cancelId = Number.parseInt(String(id).split('-')[1], 10);
      const callbackId = this._cancelIds[cancelId];
      if (!callbackId) return;
      clearTimeout(cancelId);
      this._remove(callbackId);
    },

    /** Cancels all pending callbacks. */
    callbacksRemaining(): void {
      for (const [callbackId, callback] of Object.entries(this._callbacks)) {
        clearTimeout(callback.cancelId);
        this._remove(Number(callbackId));
      }
    },

    _remove(callbackId: number): WaitingCallback {
      const callback = this._callbacks[callbackId];
      delete this._callbacks[callbackId];
      delete this._cancelIds[callback.cancelId];
      this._numberOfCallbacks--;
      return callback;
    },

    _runCallback(callbackId: number): void {
      const callback = this._remove(callbackId);
      try {
        callback.fn.call(callback.scope, callback.args ?? null);
      } catch (exception) {
        if (!callback.onerror) {
          this.$logError(this.TIMER_CB_ERROR, [callbackId], exception);
          return;
        }
        try {
          callback.onerror.call(callback.onerrorScope ?? callback.scope, exception, callback);
        } catch (handlerException) {
          this.$logError(this.TIMER_CB_ERROR_ERROR, [callbackId], handlerException);
        }
      }
    },
  },
});
