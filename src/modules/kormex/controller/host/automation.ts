/*
 * Lets a test leave callbacks in the controller's session data and feed in prepared site settings
 * or responses. The test flag is checked when a callback is stored, and again before the end of a
 * step is reported.
 */
import { normaliseSwitches } from '#kormex/js/shared/normaliseSwitches';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';
import type { ActionResponse } from '../server/responses';

/** Hooks for test automation. Callbacks are stored only if `testCallBackEnabled` is true. */
export const automation = defineMembers<Controller>()({
  setTestCallBack(callback?: SessionData['loginCompletedCallback']): void {
    if (callback && kormex.appCtrl.testCallBackEnabled) this.data.loginCompletedCallback = callback;
  },
  setKillTestCallback(callback?: SessionData['killTestCallback']): void {
    if (callback && kormex.appCtrl.testCallBackEnabled) this.data.killTestCallback = callback;
  },
  /** Notifies an automated test that a step of a flow has finished. */
  _notifyTestOfStepEnd(): void {
    if (kormex.appCtrl.testCallBackEnabled) this.applyLoginCompletedCallback();
  },
  applyKillTestCompletedCallback(argument?: unknown): void {
    const callback = this.data.killTestCallback;
    // The callback is either a plain function or a record whose `fn` is called with `scope` as
    // `this`. If none was stored, nothing happens.
    if (typeof callback === 'function') callback(argument);
    else callback?.fn.call(callback.scope, argument);
  },
  setMockedSiteParameters(parameters: SiteParameters, callback?: { fn: () => void; scope?: object }): void {
    // This is the entry that `getSiteParameters` reads, so it is written before the callback runs.
    sessionStorage.setObject('siteParameters', normaliseSwitches(parameters));
    callback?.fn.call(callback.scope);
  },
  mockHandleResponse(processed: ActionResponse): void {
    this.__handleResponse(processed);
  },
});
