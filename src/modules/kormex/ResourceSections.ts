/** The texts of the screens: each section has its texts by key. */
export type ResourceSections = Record<string, { label: Record<string, string> }>;
