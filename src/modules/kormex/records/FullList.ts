/** A list without gaps: other lists rely on its places. */
export type FullList<Entry> = [Entry, ...Entry[]];
