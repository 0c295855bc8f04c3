import type { Answer } from '#types/phone';

/** Whether a call can be answered; the console says why not. */
export function areCallbacks(bridge: string, success: Answer, failure?: Answer): boolean {
  const wrong = Object.entries({ successCallback: success, errorCallback: failure ?? success }).find(
    ([, callback]) => typeof callback !== 'function',
  );
  if (wrong) console.log(`${bridge} Error: ${wrong[0]} is not a function`);
  return !wrong;
}
