import { readField } from '#kormex/js/page/readField';
import { searchesPackages } from '#kormex/js/page/returnToSearch';
import { dayLength, findDay } from '#kormex/js/shared/days';
import { isOnDefaultSite } from '#kormex/js/shared/defaultSite';
import { describeUse } from '#kormex/js/shared/describeUse';
import { readSpan } from '#kormex/js/shared/readSpan';
import { readLocalTime } from '#kormex/records/readLocalTime';
import { members } from '#vanto/global/members';
import { hasAnyTime } from './searchPresets';
import { findTripDates, type TripDates } from './tripDates';

interface Form extends modules.kormex.templates.pages.SearchScript {}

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
  /** Shows what has changed. */
  _renewDates(): void {
    const { moduleCtrl } = this;
    const [departureDay, returnDay] = [moduleCtrl.getDepartureDate(), moduleCtrl.getArrivalDate()];
    const { departure, back } = this.showDates();
    if (departure.day !== departureDay) this.$refresh({ section: 'departureDay' });
    if (back && back.day !== returnDay) this.$refresh({ section: 'returnDay' });
    this.onApply({ departure, back });
  },
  /** The lists themselves stay, as somebody may be typing in them. */
  onApply({ departure, back }: TripDates): void {
    jQuery('#depTime').val(Number(departure.hour));
    if (back) jQuery('#retTime').val(Number(back.hour));
  },

  /** What is shown is also searched for. */
  showDates(): TripDates {
    const { moduleCtrl } = this;
    const shown = this.findDates();
    moduleCtrl.setDepartureDate(shown.departure.day);
    if (shown.back) moduleCtrl.setArrivalDate(shown.back.day);
    return shown;
  },
  findDates(): TripDates {
    const { moduleCtrl } = this;
    const departureHour = moduleCtrl.getDepartureTime();
    const returnHour = moduleCtrl.getReturnTime() || moduleCtrl.getDefReturnTime();
    if (kormex.appCtrl.isDemoMode()) {
      const today = findDay();
      const back = { day: today + dayLength, hour: returnHour || '09' };
      return {
        departure: { day: today, hour: departureHour || '03' },
        ...(moduleCtrl.getTripType() === 'R' && { back }),
      };
    }
    const choices = {
      type: moduleCtrl.getSearchType() ?? 'AIR',
      tripType: moduleCtrl.getTripType(),
      departure: { day: moduleCtrl.getChosenDepartureDate(), hour: departureHour },
      back: { day: moduleCtrl.getChosenArrivalDate(), hour: returnHour },
      event: moduleCtrl.getEventDates(),
      isReturnAdded: moduleCtrl.getIsReturnAdded(),
      isPackage: searchesPackages(moduleCtrl),
      isAddition: moduleCtrl.getIsRebooking(),
    };
    return findTripDates(choices, this.siteParams);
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
    moduleCtrl.setChosenDepartureDate(null);
    moduleCtrl.setChosenArrivalDate(null);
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
      // Whoever chooses the hour has also chosen the day beside it
      moduleCtrl.setChosenDepartureDate(moduleCtrl.getDepartureDate());
    } else {
      moduleCtrl.setReturnTime(hour);
      // Outlasts one way
      moduleCtrl.setDefReturnTime(hour);
    }
    if (moduleCtrl.getIsRebooking()) moduleCtrl.setRebookingMoreoptions(true);
    this._renewDates();
  },
});
