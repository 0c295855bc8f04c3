/** Stands for an operation that the application does not have yet; its calls are logged. */
export function notThereYet<Arguments extends unknown[]>(name: string): (...args: Arguments) => void {
  return () => {
    Vanto.$logWarn('The operation %1 is not there yet', [name]);
  };
}
