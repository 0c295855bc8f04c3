import type { ResourceSections } from '#kormex/records/ResourceSections';

/** "1 Result", "12 Results" or "No Result". */
export function countResults(count: number, { engagement, location }: ResourceSections): string {
  if (count === 0) return engagement.label.noResult;
  return `${count} ${count === 1 ? location.label.Result : engagement.label.Results}`;
}
