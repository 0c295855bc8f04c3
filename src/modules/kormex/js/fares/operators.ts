import type { OperatedCompany } from '#kormex/records/search/Company';

/** The carriers that run a bound's flights for others; one that follows itself is named once. */
export function nameOperators(segments: { operatedCompany?: OperatedCompany | null }[]): string {
  const operators = segments.flatMap(({ operatedCompany }) => operatedCompany ?? []);
  return operators
    .filter(({ code }, index) => index === 0 || code !== operators[index - 1].code)
    .map(({ name }) => name)
    .join(', ');
}
