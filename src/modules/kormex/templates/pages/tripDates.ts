import { addDays, type Day, getLatestDay, type TripTime, toTripTime } from '#kormex/js/dates/days';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchType, TripType } from '#kormex/records/search/SearchInput';
import { getFirstBookableDay, getMinLeadHours } from './leadTime';
import {
  anyTime,
  canSelectAnyTime,
  getDefaultDepartureDay,
  getDefaultHour,
  getDefaultNights,
  hourLength,
} from './searchPresets';

/** The day and hour that the traveller has selected. Proposed values must never be stored here. */
type SelectedTime = { [Name in keyof TripTime]?: TripTime[Name] | null };

export interface DateSelection {
  type: SearchType;
  tripType: TripType;
  departure: SelectedTime;
  back: SelectedTime;
  /**
   * The start and end of the calendar event in the mail client, if there is one. The form proposes these times unless
   * the traveller selects others.
   */
  event?: Record<'departure' | 'back', TripTime> | null;
  /** Whether a one-way trip has been changed to a round trip. The return is then usually proposed for the next day. */
  isReturnAdded?: boolean | null;
  /** Whether packages are searched for. A package includes at least one night. */
  isPackage?: boolean;
  /** Whether the traveller is adding a product to a trip plan. The default return hour is then never "any time". */
  isAddition?: boolean | null;
}

export interface TripDates {
  departure: TripTime;
  /** Missing for a one-way trip. */
  back?: TripTime;
}

/**
 * Whether `time` is later than `other`. "Any time" counts as the end of the day in `time`, and as the start of the day
 * in `other`.
 */
function isAfter(time: TripTime, other: TripTime): boolean {
  return (Number(time.day) - Number(other.day)) / hourLength + Number(time.hour) > Number(other.hour) % 24;
}

/** Returns the selected hour, or null if it is "any time" and the list of hours doesn't offer that. */
const getSelectedHour = (
  { hour }: SelectedTime,
  { type }: DateSelection,
  site: SiteParameters,
): string | null | undefined => (hour === anyTime && !canSelectAnyTime(type, site) ? null : hour);

function proposeDeparture(selection: DateSelection, site: SiteParameters, now: Date): TripTime {
  const { type, departure, event } = selection;
  const selectedHour = getSelectedHour(departure, selection, site);
  const defaultHour = getDefaultHour('out', type, site);
  const firstDay = getFirstBookableDay(type, site, now);
  /** Departures up to this time can no longer be booked. */
  const lastUnbookableTime = toTripTime(new Date(now.getTime() + getMinLeadHours(type, site) * hourLength));

  /**
   * Returns the departure to propose for the given day, or undefined if that day has no hour that can still be booked.
   * A selected hour is returned without this check.
   */
  function at(day: Day): TripTime | undefined {
    if (selectedHour) return { day, hour: selectedHour };
    const defaultTime = { day, hour: day === event?.departure.day ? event.departure.hour : defaultHour };
    if (isAfter(defaultTime, lastUnbookableTime)) return defaultTime;
    const nextHour = Number(lastUnbookableTime.hour) + 1;
    return day === lastUnbookableTime.day && nextHour < 24 ? { day, hour: String(nextHour) } : undefined;
  }

  const selectedTime = departure.day && departure.day >= firstDay ? at(departure.day) : undefined;
  // A selected hour only has to be in the future. Trips at that hour may no longer be bookable, but the result list
  // also contains trips that leave a little later.
  if (selectedTime && isAfter(selectedTime, toTripTime(now))) return selectedTime;
  if (event) {
    for (
      let day = getLatestDay(event.departure.day, lastUnbookableTime.day, firstDay);
      day <= event.back.day;
      day = addDays(day, 1)
    ) {
      const time = at(day);
      if (time && isAfter(time, lastUnbookableTime) && isAfter(event.back, time)) return time;
    }
  }
  const hour = selectedHour || defaultHour;
  return { day: getDefaultDepartureDay(type, site, hour, now).date, hour };
}

function proposeReturn(selection: DateSelection, site: SiteParameters, now: Date, departure: TripTime): TripTime {
  const { type, back, isPackage } = selection;
  // Ignore the event if the trip starts too late for it: the return from the event would be before the departure.
  const event = selection.event && isAfter(selection.event.back, departure) ? selection.event : null;
  const selectedHour = getSelectedHour(back, selection, site);
  const defaultHour = getDefaultHour('back', type, site, !selection.isAddition);

  const at = (day: Day): TripTime => ({
    day,
    hour: selectedHour || (day === event?.back.day ? event.back.hour : defaultHour),
  });
  const isPossibleReturn = (time: TripTime): boolean =>
    isAfter(time, departure) && isAfter(time, toTripTime(now)) && !(isPackage && time.day === departure.day);

  const nextDay = at(addDays(departure.day, 1));
  const preferredDay = back.day ?? event?.back.day;
  if (preferredDay && isPossibleReturn(at(preferredDay))) return at(preferredDay);
  if (back.day || selection.isReturnAdded) return nextDay;
  const nights = getDefaultNights(type, departure.hour, at(departure.day).hour);
  return at(addDays(departure.day, Math.max(nights, Number(!!isPackage))));
}

/**
 * Returns the days and hours to show in the search form. Uses the traveller's selection as long as it is possible, and
 * default values for the rest.
 */
export function getTripDates(selection: DateSelection, site: SiteParameters, now = new Date()): TripDates {
  const departure = proposeDeparture(selection, site, now);
  return selection.tripType === 'O'
    ? { departure }
    : { departure, back: proposeReturn(selection, site, now, departure) };
}
