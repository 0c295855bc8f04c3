import type { ResourceSections } from '#kormex/records/ResourceSections';

/**
 * Formats the number of results, such as "1 Result", "12 Results" or "No Result". If `results` is undefined, the text
 * says that they couldn't be looked up.
 */
export function formatResultCount(results: unknown[] | null | undefined, res: ResourceSections): string {
  const { application, engagement, location } = res;
  if (results === undefined) return application.label.NotLookedUp;
  if (!results?.length) return engagement.label.noResult;
  return `${results.length} ${results.length === 1 ? location.label.Result : engagement.label.Results}`;
}
