import { showUtc } from '#vanto/utils/date/showUtc';
import { readDateText } from '../js/shared/readDateText';

/**
 * What the clocks of a place show: a date of which only the fields count. The site gives it as a text whose GMT label
 * says nothing about the place, or as milliseconds whose UTC fields are the local ones.
 */
export const readLocalTime = (moment: string | number | null | undefined): Date =>
  typeof moment === 'number' ? showUtc(moment) : (readDateText(moment) ?? new Date(Number.NaN));
