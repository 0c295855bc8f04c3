import type { LabelName, ResourceSections } from '#kormex/records/ResourceSections';

/** The text that a table names by section and key. */
export function readLabel(texts: ResourceSections, [section, key]: LabelName): string {
  const labels: Record<string, unknown> = texts[section].label;
  return labels[key] as string;
}
