/** The entry of a list that leaves no choice. */
export const findOnly = <Entry>(list?: Entry[] | null): Entry | undefined => (list?.length === 1 ? list[0] : undefined);
