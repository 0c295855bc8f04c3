// This file is compiled but never run. The compiler must report an error for each marked line, and for no other line.
import { addDays, getCalendarDay } from '#kormex/js/dates/days';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';

const today = getCalendarDay();
const departure = readLocalTime('2027/03/05 07:10:00 GMT+0000');

export const allowed = [
  vanto.utils.Date.format(departure, 'HH:mm'),
  getCalendarDay(departure),
  departure < readLocalTime('2027/03/05 09:25:00 GMT+0000'),
  today < addDays(today, 1),
  readLocalTime(today),
];

export const mistakes = [
  // @ts-expect-error A local time has no timestamp.
  departure.getTime() < Date.now(),
  // @ts-expect-error A local time can't be compared with a timestamp.
  departure < Date.now(),
  // @ts-expect-error A day can't be compared with a timestamp.
  today < Date.now(),
];
