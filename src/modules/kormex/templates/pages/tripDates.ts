import { type Day, dayLength, readClock, type TripTime } from '#kormex/js/shared/days';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchType, TripType } from '#kormex/records/search/SearchInput';
import { findFirstDay, findNotice } from './leadTime';
import { anyTime, findDefaultHour, hasAnyTime, hourLength, presetDeparture, presetNights } from './searchPresets';

/** The day and hour that the traveller has selected. Proposed values must never be stored here. */
type Chosen = { [Name in keyof TripTime]?: TripTime[Name] | null };

export interface DateChoices {
  type: SearchType;
  tripType: TripType;
  departure: Chosen;
  back: Chosen;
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
  return (time.day - other.day) / hourLength + Number(time.hour) > Number(other.hour) % 24;
}

/** Returns the selected hour, or null if it is "any time" and the list of hours doesn't offer that. */
const readHour = ({ hour }: Chosen, { type }: DateChoices, site: SiteParameters): string | null | undefined =>
  hour === anyTime && !hasAnyTime(type, site) ? null : hour;

function findDeparture(choices: DateChoices, site: SiteParameters, now: Date): TripTime {
  const { type, departure, event } = choices;
  const chosenHour = readHour(departure, choices, site);
  const usualHour = findDefaultHour('out', type, site);
  const firstDay = findFirstDay(type, site, now);
  /** Departures up to this time can no longer be booked. */
  const notice = readClock(new Date(now.getTime() + findNotice(type, site) * hourLength));

  /**
   * Returns the departure to propose for the given day, or undefined if that day has no hour that can still be booked.
   * A selected hour is returned without this check.
   */
  function at(day: Day): TripTime | undefined {
    if (chosenHour) return { day, hour: chosenHour };
    const usual = { day, hour: day === event?.departure.day ? event.departure.hour : usualHour };
    if (isAfter(usual, notice)) return usual;
    const next = Number(notice.hour) + 1;
    return day === notice.day && next < 24 ? { day, hour: String(next) } : undefined;
  }

  const chosen = departure.day && departure.day >= firstDay ? at(departure.day) : undefined;
  // A selected hour only has to be in the future. Trips at that hour may no longer be bookable, but the result list
  // also contains trips that leave a little later.
  if (chosen && isAfter(chosen, readClock(now))) return chosen;
  if (event) {
    for (let day = Math.max(event.departure.day, notice.day, firstDay); day <= event.back.day; day += dayLength) {
      const time = at(day);
      if (time && isAfter(time, notice) && isAfter(event.back, time)) return time;
    }
  }
  const hour = chosenHour || usualHour;
  return { day: presetDeparture(type, site, hour, now).date, hour };
}

function findReturn(choices: DateChoices, site: SiteParameters, now: Date, departure: TripTime): TripTime {
  const { type, back, isPackage } = choices;
  // Ignore the event if the trip starts too late for it: the return from the event would be before the departure.
  const event = choices.event && isAfter(choices.event.back, departure) ? choices.event : null;
  const chosenHour = readHour(back, choices, site);
  const usualHour = findDefaultHour('back', type, site, !choices.isAddition);

  const at = (day: Day): TripTime => ({
    day,
    hour: chosenHour || (day === event?.back.day ? event.back.hour : usualHour),
  });
  const isLater = (time: TripTime): boolean =>
    isAfter(time, departure) && isAfter(time, readClock(now)) && !(isPackage && time.day === departure.day);

  const nextDay = at(departure.day + dayLength);
  const wanted = back.day ?? event?.back.day;
  if (wanted && isLater(at(wanted))) return at(wanted);
  if (back.day || choices.isReturnAdded) return nextDay;
  const nights = presetNights(type, departure.hour, at(departure.day).hour);
  return at(departure.day + Math.max(nights, Number(!!isPackage)) * dayLength);
}

/**
 * Returns the days and hours to show in the search form. Uses the traveller's selection as long as it is possible, and
 * default values for the rest.
 */
export function findTripDates(choices: DateChoices, site: SiteParameters, now = new Date()): TripDates {
  const departure = findDeparture(choices, site, now);
  return choices.tripType === 'O' ? { departure } : { departure, back: findReturn(choices, site, now, departure) };
}
