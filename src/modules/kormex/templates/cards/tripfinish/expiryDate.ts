import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { EnglishSections } from '#types/generated/texts';
import type { FormField } from '../../lib/FieldRow';
import { nameItself } from './dateLists';

/** Check of the list of years, which starts with a date that can be past. */
export const checkExpiry = (monthId: string): FormField['checks'] => ({
  validators: `req|cardExpiry:${monthId}`,
  codes: '350004|350011',
});

const yearCount = 20;

const listMonths = (): CodeAndName[] =>
  Array.from({ length: 12 }, (_, index) => nameItself(String(index + 1).padStart(2, '0')));

/** The years in which a card can expire. */
export function getYearsList(): number[] {
  const thisYear = new Date().getFullYear();
  return Array.from({ length: yearCount }, (_, index) => thisYear + index);
}

interface ExpiryDate {
  CCExpMonth?: string;
  CCExpYear?: string;
}

interface ExpiryLists {
  /** The names of the lists begin with it. */
  prefix?: string;
  /** Their ids end in it. */
  suffix?: string;
  isFixed?: boolean;
  isOptional?: boolean;
}

/** The lists of the month and of the year. Only a date that is chosen here, and needed, can be wrong. */
export function describeExpiry(
  labels: EnglishSections['tripFinish']['label']['otherCC'],
  chosen: ExpiryDate,
  { prefix = '', suffix = '', isFixed, isOptional }: ExpiryLists,
): FormField[] {
  const describe = (key: keyof ExpiryDate, title: string, options: CodeAndName[], autocomplete: string): FormField => {
    const name = prefix + key;
    const prompt = isOptional ? '–' : undefined;
    return { id: name + suffix, name, title, prompt, options, value: chosen[key], autocomplete, isFixed };
  };
  const month = describe('CCExpMonth', labels.ExpMonth, listMonths(), 'cc-exp-month');
  // A stored card can have expired before this year
  const years = isFixed && chosen.CCExpYear ? [chosen.CCExpYear] : getYearsList().map(String);
  const year = describe('CCExpYear', labels.ExpYear, years.map(nameItself), 'cc-exp-year');
  return [month, { ...year, checks: isFixed || isOptional ? undefined : checkExpiry(month.id) }];
}
