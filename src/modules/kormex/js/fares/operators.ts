import type { OperatedCompany } from '#kormex/records/search/Company';

interface Operated {
  operatedCompany?: OperatedCompany | null;
}

/** The carriers that run a bound's flights for others; one that follows itself comes once. */
export function listOperators(segments: Operated[]): OperatedCompany[] {
  const operators = segments.flatMap(({ operatedCompany }) => operatedCompany ?? []);
  return operators.filter(({ code }, index) => index === 0 || code !== operators[index - 1].code);
}

export const nameOperators = (segments: Operated[]): string =>
  listOperators(segments)
    .map(({ name }) => name)
    .join(', ');
