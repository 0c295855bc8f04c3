import type { CodeAndName } from '#kormex/records/CodeAndName';

export const createOption = (code: string): CodeAndName => ({ code, name: code });

/** Returns the names of the months in the traveller's language, starting with January. */
export const getMonthNames = (): string[] =>
  Array.from({ length: 12 }, (_, month) => vanto.utils.Date.format(new Date(2000, month), 'MMMM'));

/** Lists the numbers from `first` to `last`, in descending order if `last` is lower. */
export function createNumberOptions(first: number, last: number): CodeAndName[] {
  const step = first < last ? 1 : -1;
  return Array.from({ length: Math.abs(last - first) + 1 }, (_, index) => createOption(String(first + step * index)));
}
