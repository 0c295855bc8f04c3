import type { Answer } from '#types/phone';

/** Whether the callbacks are functions. `failure` is optional. Logs the first callback that isn't a function. */
export function areCallbacks(bridge: string, success: Answer, failure?: Answer): boolean {
  const wrong = Object.entries({ successCallback: success, errorCallback: failure ?? success }).find(
    ([, callback]) => typeof callback !== 'function',
  );
  if (wrong) console.log(`${bridge} Error: ${wrong[0]} is not a function`);
  return !wrong;
}
