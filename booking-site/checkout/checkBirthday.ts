import type { Wording } from '../language';
import { Refusal } from '../Refusal';

export const birthday: Wording = ['Date of birth', 'Date de naissance'];

/** Checks that a date of birth is a real date in the past. Months are counted from 0. */
export function checkBirthday(year: number, month: number, day: number): void {
  const date = new Date(Date.UTC(year, month, day));
  if (date.getUTCDate() !== day || date.getTime() > Date.now()) throw new Refusal(350011, birthday);
}
