import { type Day, dayLength, readClock, type TripTime } from '#kormex/js/shared/days';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchType, TripType } from '#kormex/records/search/SearchInput';
import { findFirstDay, findNotice } from './leadTime';
import { anyTime, findDefaultHour, hasAnyTime, hourLength, presetDeparture, presetNights } from './searchPresets';

/** What the traveller has chosen, never what was only shown. */
type Chosen = { [Name in keyof TripTime]?: TripTime[Name] | null };

export interface DateChoices {
  type: SearchType;
  tripType: TripType;
  departure: Chosen;
  back: Chosen;
  /** From the event of a mail client; it gives way to what is chosen. */
  event?: Record<'departure' | 'back', TripTime> | null;
  /** One way has become a round trip, whose return is proposed for the next day. */
  isReturnAdded?: boolean | null;
  /** A package has a night. */
  isPackage?: boolean;
  /** What joins a trip plan comes back at an hour. */
  isAddition?: boolean | null;
}

export interface TripDates {
  departure: TripTime;
  /** Left out for one way. */
  back?: TripTime;
}

/** Any time begins with its day, and lasts until its end. */
function isAfter(time: TripTime, other: TripTime): boolean {
  return (time.day - other.day) / hourLength + Number(time.hour) > Number(other.hour) % 24;
}

/** A chosen hour, as long as the list has it. */
const readHour = ({ hour }: Chosen, { type }: DateChoices, site: SiteParameters): string | null | undefined =>
  hour === anyTime && !hasAnyTime(type, site) ? null : hour;

function findDeparture(choices: DateChoices, site: SiteParameters, now: Date): TripTime {
  const { type, departure, event } = choices;
  const chosenHour = readHour(departure, choices, site);
  const usualHour = findDefaultHour('out', type, site);
  const firstDay = findFirstDay(type, site, now);
  /** What leaves until then can't be taken any more. */
  const notice = readClock(new Date(now.getTime() + findNotice(type, site) * hourLength));

  /** An hour that nobody has chosen gives way to the next one of the day at which a trip can be taken. */
  function at(day: Day): TripTime | undefined {
    if (chosenHour) return { day, hour: chosenHour };
    const usual = { day, hour: day === event?.departure.day ? event.departure.hour : usualHour };
    if (isAfter(usual, notice)) return usual;
    const next = Number(notice.hour) + 1;
    return day === notice.day && next < 24 ? { day, hour: String(next) } : undefined;
  }

  const chosen = departure.day && departure.day >= firstDay ? at(departure.day) : undefined;
  // At a chosen hour the list also has what leaves a little later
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
  const { type, back, event, isPackage } = choices;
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
  if (back.day || isPackage || choices.isReturnAdded) return nextDay;
  const nights = presetNights(type, departure.hour, at(departure.day).hour);
  return at(departure.day + nights * dayLength);
}

/** The days and hours of a search form. What was chosen stays as long as it can; the rest is proposed around it. */
export function findTripDates(choices: DateChoices, site: SiteParameters, now = new Date()): TripDates {
  const departure = findDeparture(choices, site, now);
  return choices.tripType === 'O' ? { departure } : { departure, back: findReturn(choices, site, now, departure) };
}
