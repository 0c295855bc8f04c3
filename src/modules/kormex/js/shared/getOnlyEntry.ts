/** Returns the entry of a list that has exactly one entry, otherwise undefined. */
export const getOnlyEntry = <Entry>(list?: Entry[] | null): Entry | undefined =>
  list?.length === 1 ? list[0] : undefined;
