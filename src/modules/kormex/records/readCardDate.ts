import { readServerDate } from './readServerDate';
import type { ServerDate } from './ServerDate';

/** The date that a card was given; one that can't be read is logged by its owner. */
export function readCardDate(value: Date | ServerDate, owner: Pick<vanto.core.JsObject, '$logError'>): Date | null {
  const date = vanto.utils.Type.isDate(value) ? value : readServerDate(value);
  if (date && !Number.isNaN(date.getTime())) return date;
  owner.$logError('ItineraryUtil::getTheDate only accept object that has either json or jsonForTime');
  return null;
}
