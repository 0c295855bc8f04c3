/**
 * Runs the body of a method. If it throws an exception, logs it and returns undefined, so that the page keeps working.
 */
export function attempt<T>(owner: string, method: string, work: () => T): T | undefined {
  kormex.appCtrl.logInfo(`${owner}::Entering ${method} function`);
  try {
    return work();
  } catch (error) {
    kormex.appCtrl.logError(`${owner}::An error occured in ${method} function`, error);
    return undefined;
  }
}
