/** Runs what a method does. A failure ends it and is logged; the screen goes on. */
export function attempt<T>(owner: string, method: string, work: () => T): T | undefined {
  kormex.appCtrl.logInfo(`${owner}::Entering ${method} function`);
  try {
    return work();
  } catch (error) {
    kormex.appCtrl.logError(`${owner}::An error occured in ${method} function`, error);
    return undefined;
  }
}
