/**
 * A list with at least one entry and no null entries. Other lists refer to an entry by its position, so the order
 * matters.
 */
export type NonEmptyList<Entry> = [Entry, ...Entry[]];
