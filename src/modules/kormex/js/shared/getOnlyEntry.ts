export const getOnlyEntry = <Entry>(list?: Entry[] | null): Entry | undefined =>
  list?.length === 1 ? list[0] : undefined;
