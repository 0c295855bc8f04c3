import type { ResourceSections } from '#kormex/records/ResourceSections';

/** "1 Result", "12 Results" or "No Result"; other words where nobody could ask for them. */
export function countResults(results: unknown[] | null | undefined, res: ResourceSections): string {
  const { application, engagement, location } = res;
  if (results === undefined) return application.label.NotLookedUp;
  if (!results?.length) return engagement.label.noResult;
  return `${results.length} ${results.length === 1 ? location.label.Result : engagement.label.Results}`;
}
