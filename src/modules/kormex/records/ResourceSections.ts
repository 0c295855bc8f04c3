import type { EnglishSections } from '#types/generated/texts';

/**
 * The texts of the pages, with the structure of the English resource files. Each section has labels by key, and some
 * have patterns for dates and amounts.
 */
export type ResourceSections = EnglishSections;

export type Section = keyof ResourceSections;

/** The labels of a section, by key. */
export type Labels<S extends Section> = ResourceSections[S]['label'];

/** The keys of a section's labels. Omits keys whose value is a group of texts instead of a single text. */
export type LabelKey<S extends Section> = {
  [K in keyof Labels<S>]: Labels<S>[K] extends string ? K : never;
}[keyof Labels<S>] &
  string;

/** The section and key of a label, such as `['home', 'Search']`. */
export type LabelPath = { [S in Section]: readonly [section: S, key: LabelKey<S>] }[Section];
