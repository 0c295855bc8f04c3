/** The texts of the screens: each section has its texts by key, and some have patterns for dates and amounts. */
export type ResourceSections = Record<
  string,
  { label: Record<string, string>; config?: Record<string, string>; pattern?: Record<string, string> }
>;
