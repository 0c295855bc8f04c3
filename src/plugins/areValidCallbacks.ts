import type { ResponseCallback } from '#types/phone';

/** Whether the callbacks are functions. `failure` is optional. Logs the first callback that isn't a function. */
export function areValidCallbacks(pluginName: string, success: ResponseCallback, failure?: ResponseCallback): boolean {
  const invalidCallback = Object.entries({ successCallback: success, errorCallback: failure ?? success }).find(
    ([, callback]) => typeof callback !== 'function',
  );
  if (invalidCallback) console.log(`${pluginName} Error: ${invalidCallback[0]} is not a function`);
  return !invalidCallback;
}
