import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { EnglishSections } from '#types/generated/texts';
import type { FormField } from '../../lib/FieldRow';
import { createOption } from './dateLists';

/**
 * Returns the validation rules for the list of years. They also use the month, since a date in the current year may be
 * in the past.
 */
export const createExpiryChecks = (monthId: string): FormField['checks'] => ({
  validators: `req|cardExpiry:${monthId}`,
  codes: '350004|350011',
});

const yearCount = 20;

const getMonthOptions = (): CodeAndName[] =>
  Array.from({ length: 12 }, (_, index) => createOption(String(index + 1).padStart(2, '0')));

/** Returns the years that can be selected as the expiry year of a card. */
export function getYearsList(): number[] {
  const thisYear = new Date().getFullYear();
  return Array.from({ length: yearCount }, (_, index) => thisYear + index);
}

interface ExpiryDate {
  CCExpMonth?: string;
  CCExpYear?: string;
}

interface ExpiryListOptions {
  /** The prefix for the names of the month and year lists. */
  prefix?: string;
  /** The suffix for the ids of the month and year lists. */
  suffix?: string;
  isFixed?: boolean;
  isOptional?: boolean;
}

/**
 * Creates the lists for the expiry month and year. They are only validated if the date is required and can be changed.
 */
export function createExpiryFields(
  labels: EnglishSections['tripFinish']['label']['otherCC'],
  selectedDate: ExpiryDate,
  { prefix = '', suffix = '', isFixed, isOptional }: ExpiryListOptions,
): FormField[] {
  const createField = (
    key: keyof ExpiryDate,
    title: string,
    options: CodeAndName[],
    autocomplete: string,
  ): FormField => {
    const name = prefix + key;
    const prompt = isOptional ? '–' : undefined;
    return { id: name + suffix, name, title, prompt, options, value: selectedDate[key], autocomplete, isFixed };
  };
  const month = createField('CCExpMonth', labels.ExpMonth, getMonthOptions(), 'cc-exp-month');
  // If the date can't be changed, offer only its own year. An expired card's year would be missing from the usual list.
  const years = isFixed && selectedDate.CCExpYear ? [selectedDate.CCExpYear] : getYearsList().map(String);
  const year = createField('CCExpYear', labels.ExpYear, years.map(createOption), 'cc-exp-year');
  return [month, { ...year, checks: isFixed || isOptional ? undefined : createExpiryChecks(month.id) }];
}
