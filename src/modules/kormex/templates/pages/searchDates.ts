import { readField } from '#kormex/js/page/readField';
import { searchesPackages } from '#kormex/js/page/returnToSearch';
import { type Day, dayLength, findDay } from '#kormex/js/shared/days';
import { isOnDefaultSite } from '#kormex/js/shared/defaultSite';
import { describeUse } from '#kormex/js/shared/describeUse';
import { readSpan } from '#kormex/js/shared/readSpan';
import { readLocalTime } from '#kormex/records/readLocalTime';
import { members } from '#vanto/global/members';
import { findFirstDay } from './leadTime';
import { findDefaultHour, hasAnyTime, presetDeparture, presetNights } from './searchPresets';

interface Form extends modules.kormex.templates.pages.SearchScript {}

interface ShownDates {
  departureDate: Day;
  departureHour: string;
  /** Left out for one way. */
  returnDate?: Day;
  returnHour?: string;
}

const minute = 60_000;

/** The days and hours of the search form. */
export const searchDates = members<Form>()({
  readLocalTime,

  /** The form may lie open for hours, on a phone that sleeps. The hotel tab has dates of its own. */
  _followTime(): void {
    this.$wait(minute, () => {
      if (this.moduleCtrl.getSearchType() !== 'HOTEL') this._renewDates();
      this._followTime();
    });
  },
  /** Draws the dates again once they are others. */
  _renewDates(): void {
    const { departureDate, returnDate } = this.findDates();
    const { moduleCtrl } = this;
    const isReturnKept = !returnDate || returnDate === moduleCtrl.getArrivalDate();
    if (departureDate === moduleCtrl.getDepartureDate() && isReturnKept) return;
    this.$refresh({ section: 'sectionDates' });
  },

  /** What is shown is also searched for. */
  showDates(): ShownDates {
    const { moduleCtrl } = this;
    const shown = this.findDates();
    const { departureDate, returnDate } = shown;
    if (departureDate !== moduleCtrl.getDepartureDate()) {
      moduleCtrl.setDepartureDate(departureDate);
      moduleCtrl.setDefDepartureDate(departureDate);
    }
    if (returnDate && returnDate !== moduleCtrl.getArrivalDate()) {
      moduleCtrl.setArrivalDate(returnDate);
      moduleCtrl.setDefArrivalDate(returnDate);
    }
    return shown;
  },
  /** What was chosen, as long as it can be searched for; the rest is what a new form proposes now. */
  findDates(): ShownDates {
    const { moduleCtrl, siteParams } = this;
    const today = findDay();
    const isOneWay = moduleCtrl.getTripType() === 'O';
    if (kormex.appCtrl.isDemoMode()) {
      const back = isOneWay ? {} : { returnDate: today + dayLength, returnHour: '09' };
      return { departureDate: today, departureHour: '03', ...back };
    }
    const type = moduleCtrl.getSearchType() ?? 'AIR';
    const chosenHour = moduleCtrl.getDepartureTime();
    const hour = chosenHour || findDefaultHour('out', type, siteParams);
    const day = moduleCtrl.getDepartureDate() ?? 0;
    const isProposed = day === moduleCtrl.getDefDepartureDate();
    // Whoever chooses the hour has also chosen the day beside it
    const isAhead = !!chosenHour && (day > today || Number(hour) > new Date().getHours());
    const isKept = day >= findFirstDay(type, siteParams) && (!isProposed || isAhead);
    const proposed = presetDeparture(type, siteParams, hour).date;
    const departure = { departureDate: isKept ? day : proposed, departureHour: hour };
    return isOneWay ? departure : this._addReturn(departure, isProposed ? departure.departureDate : proposed);
  },
  /** A chosen departure leaves the return where it is proposed, unless that would be too early. */
  _addReturn(departure: ShownDates, proposed: Day): ShownDates {
    const { departureDate, departureHour } = departure;
    const { moduleCtrl, siteParams } = this;
    const type = moduleCtrl.getSearchType() ?? 'AIR';
    const nextDay = departureDate + dayLength;
    // A package has a night
    const firstDay = searchesPackages(moduleCtrl) ? nextDay : departureDate;
    const isTooEarly = (returnDate: Day, hour: string): boolean =>
      returnDate < firstDay || (returnDate === departureDate && Number(hour) <= Number(departureHour) % 24);
    const day = moduleCtrl.getArrivalDate() ?? 0;
    const isChosen = day >= firstDay && day !== moduleCtrl.getDefArrivalDate();
    const defaultHour = findDefaultHour('back', type, siteParams, !moduleCtrl.getIsRebooking());
    const hour = moduleCtrl.getReturnTime() || moduleCtrl.getDefReturnTime() || defaultHour;
    const isReplaced = isChosen && isTooEarly(day, hour) && !isTooEarly(day, defaultHour);
    const returnHour = isReplaced ? defaultHour : hour;
    if (isChosen) return { ...departure, returnDate: day, returnHour };
    const returnDate = proposed + presetNights(type, departureHour, returnHour) * dayLength;
    const isNextDay = moduleCtrl.getIsReturnAdded() || isTooEarly(returnDate, returnHour);
    return { ...departure, returnDate: isNextDay ? nextDay : returnDate, returnHour };
  },

  /** The site's hours around the one that is asked for. */
  _findDefaultWindow(): string {
    const { SITE_TIME_WINDOW_DEFAULT: span } = this.siteParams;
    return span ? String(readSpan(span).count) : '';
  },

  /** All is proposed anew. */
  setPresetDates(): void {
    if (kormex.appCtrl.isDemoMode()) return;
    const { moduleCtrl } = this;
    moduleCtrl.setDepartureDate(null);
    moduleCtrl.setArrivalDate(null);
    moduleCtrl.setIsReturnAdded(false);
    this.timeFunction();
    const { SITE_ALLOW_DIRECT_FLIGHTS, SITE_DEF_USE_DIRECT_TRIP } = this.siteParams;
    moduleCtrl.setIsDirectTrips(SITE_ALLOW_DIRECT_FLIGHTS === true && SITE_DEF_USE_DIRECT_TRIP === true);
    vanto.utils.Json.setValue(this.data, 'moreOptionsShown', false);
  },
  /** The hours are the site's default ones, as when a trip begins to be rebooked. */
  timeFunction(): void {
    const { moduleCtrl } = this;
    moduleCtrl.setDepartureTime(null);
    moduleCtrl.setReturnTime(null);
    moduleCtrl.setDefReturnTime(null);
  },

  isOnDefaultSite,
  listHours(): { value: string; text: string }[] {
    const hours = Array.from({ length: 24 }, (_, hour) => ({ value: String(hour), text: `${hour}:00` }));
    const text = this.moduleRes.res.searchByClassic.label.AnyTime;
    return hasAnyTime(this.moduleCtrl.getSearchType() ?? 'AIR', this.siteParams)
      ? [{ value: '24', text }, ...hours]
      : hours;
  },
  updateTime(_event: unknown, fieldId: 'depTime' | 'retTime'): void {
    const { moduleCtrl } = this;
    moduleCtrl.tracePageView(describeUse('MOB_Calendar_ChangeTime'));
    const hour = readField(fieldId);
    if (fieldId === 'depTime') {
      moduleCtrl.setDepartureTime(hour);
    } else {
      moduleCtrl.setReturnTime(hour);
      // Outlasts one way
      moduleCtrl.setDefReturnTime(hour);
    }
    if (moduleCtrl.getIsRebooking()) moduleCtrl.setRebookingMoreoptions(true);
    this._renewDates();
  },
});
