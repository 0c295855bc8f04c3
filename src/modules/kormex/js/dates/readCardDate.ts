import type { ServerDate } from '#kormex/records/ServerDate';
import { readServerDate } from './readServerDate';

/** Returns `value` as a `Date`. If it can't be read, logs an error on behalf of `owner` and returns null. */
export function readCardDate(value: Date | ServerDate, owner: Pick<vanto.core.JsObject, '$logError'>): Date | null {
  const date = vanto.utils.Type.isDate(value) ? value : readServerDate(value);
  if (date && !Number.isNaN(date.getTime())) return date;
  owner.$logError('ItineraryUtil::getTheDate only accept object that has either json or jsonForTime');
  return null;
}
