/** Stands for an operation that the application does not have yet; its calls are logged, and give no result. */
export function notThereYet<Arguments extends unknown[], Result = void>(name: string): (...args: Arguments) => Result {
  return () => {
    Vanto.$logWarn('The operation %1 is not there yet', [name]);
    return undefined as Result;
  };
}
