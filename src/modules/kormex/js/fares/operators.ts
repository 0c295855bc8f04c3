import type { OperatedCompany } from '#kormex/records/search/Company';

interface OperatedSegment {
  operatedCompany?: OperatedCompany | null;
}

export const getOperatorCode = ({ code, name }: OperatedCompany): string => code || name;

/**
 * Returns the carriers that operate flights sold by another airline. A carrier that operates several such flights in a
 * row is listed once.
 */
export function listOperators(segments: OperatedSegment[]): OperatedCompany[] {
  const operators = segments.flatMap(({ operatedCompany }) => operatedCompany || []);
  const codes = operators.map(getOperatorCode);
  return operators.filter((_operator, index) => codes[index] !== codes[index - 1]);
}

export const formatOperatorNames = (segments: OperatedSegment[]): string =>
  listOperators(segments)
    .map(({ name }) => name)
    .join(', ');
