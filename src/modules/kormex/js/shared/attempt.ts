/**
 * Runs the body of a method. If it throws an exception, logs it and returns undefined, so that the page keeps working.
 */
export function attempt<T>(className: string, method: string, work: () => T): T | undefined {
  kormex.appCtrl.logInfo(`${className}::Entering ${method} function`);
  try {
    return work();
  } catch (error) {
    kormex.appCtrl.logError(`${className}::An error occured in ${method} function`, error);
    return undefined;
  }
}
