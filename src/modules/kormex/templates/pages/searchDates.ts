import { addDays, getCalendarDay } from '#kormex/js/dates/days';
import { parseDuration } from '#kormex/js/dates/parseDuration';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { isPackageSearch } from '#kormex/js/page/returnToSearch';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { isOnDefaultSite } from '#kormex/js/shared/defaultSite';
import { defineMembers } from '#vanto/global/defineMembers';
import { canSelectAnyTime } from './searchPresets';
import { getTripDates, type TripDates } from './tripDates';

interface Form extends modules.kormex.templates.pages.SearchScript {}

const minute = 60_000;

/** Handles the days and times of the search form. */
export const searchDates = defineMembers<Form>()({
  readLocalTime,

  /**
   * Updates the dates every minute, because they become outdated while the form stays open. Hotel searches are skipped,
   * because the hotel tab has its own dates. While the loader covers the form, the dates stay as they are: a search may
   * be pending, and its result list shows these dates.
   */
  _updateDatesEveryMinute(): void {
    this.$wait(minute, () => {
      if (this.moduleCtrl.getSearchType() !== 'HOTEL' && !kormex.appCtrl.isLoading) this._refreshDateFields();
      this._updateDatesEveryMinute();
    });
  },
  /** Computes the dates again, and refreshes the fields that have changed. */
  _refreshDateFields(): void {
    const { moduleCtrl } = this;
    const [departureDay, returnDay] = [moduleCtrl.getDepartureDate(), moduleCtrl.getArrivalDate()];
    const { departure, back } = this.updateSearchDates();
    if (departure.day !== departureDay) this.$refresh({ section: 'departureDay' });
    if (back && back.day !== returnDay) this.$refresh({ section: 'returnDay' });
    this.onApply({ departure, back });
  },
  /**
   * Selects the given hours in the two lists of hours. Doesn't refresh the lists, because the traveller may be using
   * one of them.
   */
  onApply({ departure, back }: TripDates): void {
    jQuery('#depTime').val(Number(departure.hour));
    if (back) jQuery('#retTime').val(Number(back.hour));
  },

  /** Returns the dates to show, and stores the days in the controller, so that the search uses what the form shows. */
  updateSearchDates(): TripDates {
    const { moduleCtrl } = this;
    const dates = this.getSearchDates();
    moduleCtrl.setDepartureDate(dates.departure.day);
    if (dates.back) moduleCtrl.setArrivalDate(dates.back.day);
    return dates;
  },
  getSearchDates(): TripDates {
    const { moduleCtrl } = this;
    const departureHour = moduleCtrl.getDepartureTime();
    const returnHour = moduleCtrl.getReturnTime() || moduleCtrl.getDefReturnTime();
    if (kormex.appCtrl.isDemoMode()) {
      const today = getCalendarDay();
      const back = { day: addDays(today, 1), hour: returnHour || '09' };
      return {
        departure: { day: today, hour: departureHour || '03' },
        ...(moduleCtrl.getTripType() === 'R' && { back }),
      };
    }
    const selection = {
      type: moduleCtrl.getSearchType() ?? 'AIR',
      tripType: moduleCtrl.getTripType(),
      departure: { day: moduleCtrl.getSelectedDepartureDate(), hour: departureHour },
      back: { day: moduleCtrl.getSelectedArrivalDate(), hour: returnHour },
      event: moduleCtrl.getEventDates(),
      isReturnAdded: moduleCtrl.getIsReturnAdded(),
      isPackage: isPackageSearch(moduleCtrl),
      isAddition: moduleCtrl.getIsRebooking(),
    };
    return getTripDates(selection, this.siteParams);
  },

  /**
   * Returns the site's default for the number of hours by which a departure may differ from the selected time. Returns
   * an empty string if there is no default.
   */
  _getDefaultTimeWindow(): string {
    const { SITE_TIME_WINDOW_DEFAULT: span } = this.siteParams;
    return span ? String(parseDuration(span).count) : '';
  },

  /**
   * Clears the selected dates and times, so that the form proposes default values again. Also resets the option for
   * direct trips.
   */
  setPresetDates(): void {
    if (kormex.appCtrl.isDemoMode()) return;
    const { moduleCtrl } = this;
    moduleCtrl.setSelectedDepartureDate(null);
    moduleCtrl.setSelectedArrivalDate(null);
    moduleCtrl.setIsReturnAdded(false);
    this.timeFunction();
    const { SITE_ALLOW_DIRECT_FLIGHTS, SITE_DEF_USE_DIRECT_TRIP } = this.siteParams;
    moduleCtrl.setIsDirectTrips(SITE_ALLOW_DIRECT_FLIGHTS === true && SITE_DEF_USE_DIRECT_TRIP === true);
    vanto.utils.Json.setValue(this.data, 'moreOptionsShown', false);
  },
  /** Clears the selected hours, so that the form proposes default hours again. */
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
    return canSelectAnyTime(this.moduleCtrl.getSearchType() ?? 'AIR', this.siteParams)
      ? [{ value: '24', text }, ...hours]
      : hours;
  },
  updateTime(_event: unknown, fieldId: 'depTime' | 'retTime'): void {
    const { moduleCtrl } = this;
    moduleCtrl.tracePageView(createTrackingRecord('MOB_Calendar_ChangeTime'));
    const hour = getFieldValue(fieldId);
    if (fieldId === 'depTime') {
      moduleCtrl.setDepartureTime(hour);
      // By selecting an hour, the traveller also accepts the proposed day beside it. So store that day as selected.
      moduleCtrl.setSelectedDepartureDate(moduleCtrl.getDepartureDate());
    } else {
      moduleCtrl.setReturnTime(hour);
      // Store a second copy of the hour, which is preserved when the traveller switches to a one-way trip and back.
      moduleCtrl.setDefReturnTime(hour);
    }
    if (moduleCtrl.getIsRebooking()) moduleCtrl.setRebookingMoreoptions(true);
    this._refreshDateFields();
  },
});
