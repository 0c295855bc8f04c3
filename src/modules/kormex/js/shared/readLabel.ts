import type { LabelName, ResourceSections } from '#kormex/records/ResourceSections';

export function readLabel(texts: ResourceSections, [section, key]: LabelName): string {
  const labels: Record<string, unknown> = texts[section].label;
  return labels[key] as string;
}
