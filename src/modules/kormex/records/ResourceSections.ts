import type { EnglishSections } from '#types/generated/texts';

/** The texts of the screens, as the English files have them: labels by key, and some patterns for dates and amounts. */
export type ResourceSections = EnglishSections;

export type Section = keyof ResourceSections;

/** The texts of a section by their keys. */
export type Labels<S extends Section> = ResourceSections[S]['label'];

/** Keys of texts; a few labels hold several. */
export type LabelKey<S extends Section> = {
  [K in keyof Labels<S>]: Labels<S>[K] extends string ? K : never;
}[keyof Labels<S>] &
  string;

/** A section with one of its keys: `['home', 'Search']`. */
export type LabelName = { [S in Section]: readonly [section: S, key: LabelKey<S>] }[Section];
