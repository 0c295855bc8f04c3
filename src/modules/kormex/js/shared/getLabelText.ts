import type { LabelPath, ResourceSections } from '#kormex/records/ResourceSections';

export function getLabelText(texts: ResourceSections, [section, key]: LabelPath): string {
  const labels: Record<string, unknown> = texts[section].label;
  return labels[key] as string;
}
