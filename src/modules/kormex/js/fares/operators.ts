import type { OperatedCompany } from '#kormex/records/search/Company';

interface Operated {
  operatedCompany?: OperatedCompany | null;
}

export const getOperatorCode = ({ code, name }: OperatedCompany): string => code || name;

/** The carriers that run a bound's flights for others; one that follows itself comes once. */
export function listOperators(segments: Operated[]): OperatedCompany[] {
  const operators = segments.flatMap(({ operatedCompany }) => operatedCompany || []);
  const codes = operators.map(getOperatorCode);
  return operators.filter((_operator, index) => codes[index] !== codes[index - 1]);
}

export const nameOperators = (segments: Operated[]): string =>
  listOperators(segments)
    .map(({ name }) => name)
    .join(', ');
