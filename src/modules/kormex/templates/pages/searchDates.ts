import { readField } from '#kormex/js/page/readField';
import { searchesPackages } from '#kormex/js/page/returnToSearch';
import { type Day, dayLength, findDay } from '#kormex/js/shared/days';
import { isOnDefaultSite } from '#kormex/js/shared/defaultSite';
import { describeUse } from '#kormex/js/shared/describeUse';
import { readSpan } from '#kormex/js/shared/readSpan';
import { readLocalTime } from '#kormex/records/readLocalTime';
import { members } from '#vanto/global/members';
import { findDefaultHour, hasAnyTime, isReturn, type Preset, presetDeparture, presetReturn } from './searchPresets';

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

  /** The hotel tab has dates of its own. */
  _isOver(day?: Day | null): boolean {
    return !!day && day < findDay() && this.moduleCtrl.getSearchType() !== 'HOTEL';
  },
  /** The form itself may lie open past midnight, on a phone that sleeps. */
  _followDays(): void {
    const { moduleCtrl } = this;
    this.$wait(minute, () => {
      if ([moduleCtrl.getDepartureDate(), moduleCtrl.getProposalDay()].some((day) => this._isOver(day))) {
        this.$refresh({ section: 'sectionDates' });
      }
      this._followDays();
    });
  },

  /** What was proposed holds for that day; once shown it is also searched for, while that can be. */
  showDates(): ShownDates {
    if (this._isOver(this.moduleCtrl.getProposalDay())) this._renewDates();
    return this.findDates();
  },
  /** What the traveller or the host has chosen, completed from the site's defaults. */
  findDates(): ShownDates {
    const { moduleCtrl } = this;
    if (this._isOver(moduleCtrl.getDepartureDate())) this._renewDates();
    const isMissing = !moduleCtrl.getDepartureDate() || !this._findDepartureHour();
    if (isMissing && !kormex.appCtrl.getIsOutlookContext()) this.setPresetDates();
    if (moduleCtrl.getTripType() === 'O') return this._findDeparture();

    if (!this._findReturnHour()) {
      if (moduleCtrl.getIsRebooking()) this.timeFunction();
      else this.setPresetDates();
    }
    const departure = this._findDeparture();
    const nextDay = departure.departureDate + dayLength;
    // A package has a night
    const firstDay = searchesPackages(moduleCtrl) ? nextDay : departure.departureDate;
    if ((moduleCtrl.getArrivalDate() ?? 0) < firstDay) this._proposeReturn(nextDay);
    return {
      ...departure,
      returnDate: moduleCtrl.getArrivalDate() ?? undefined,
      returnHour: this._findReturnHour() ?? undefined,
    };
  },
  _findDeparture(): ShownDates {
    return {
      departureDate: this.moduleCtrl.getDepartureDate() ?? findDay(),
      departureHour:
        this._findDepartureHour() || findDefaultHour('out', this.moduleCtrl.getSearchType() ?? 'AIR', this.siteParams),
    };
  },
  _findDepartureHour(): string | null | undefined {
    return this.moduleCtrl.getDepartureTime() || this.moduleCtrl.getDefDepartureTime();
  },
  _findReturnHour(): string | null | undefined {
    return this.moduleCtrl.getReturnTime() || this.moduleCtrl.getDefReturnTime();
  },

  /** The site's hours around the one that is asked for. */
  _findDefaultWindow(): string {
    const { SITE_TIME_WINDOW_DEFAULT: span } = this.siteParams;
    return span ? String(readSpan(span).count) : '';
  },

  setPresetDates(): void {
    if (kormex.appCtrl.isDemoMode()) return;
    this._presetReturn(this._presetDeparture());
    const { SITE_ALLOW_DIRECT_FLIGHTS, SITE_DEF_USE_DIRECT_TRIP } = this.siteParams;
    this.moduleCtrl.setIsDirectTrips(SITE_ALLOW_DIRECT_FLIGHTS === true && SITE_DEF_USE_DIRECT_TRIP === true);
    vanto.utils.Json.setValue(this.data, 'moreOptionsShown', false);
  },
  /** Proposes the dates anew. A return stays as it was chosen, unless it would be too early. */
  _renewDates(): void {
    const { moduleCtrl } = this;
    const isGiven = kormex.appCtrl.getIsOutlookContext() && !moduleCtrl.getProposalDay();
    if (isGiven || kormex.appCtrl.isDemoMode()) {
      moduleCtrl.setDepartureDate(null);
      return;
    }
    const [day, hour] = [moduleCtrl.getArrivalDate(), this._findReturnHour()];
    const isProposed = day === moduleCtrl.getDefArrivalDate();
    const departure = this._presetDeparture();
    this._presetReturn(departure);
    const returnDay = isProposed ? moduleCtrl.getArrivalDate() : day;
    if (!returnDay || !hour || !isReturn(departure, returnDay, hour)) return;
    moduleCtrl.setReturnTime(hour);
    if (isProposed) return;
    moduleCtrl.setArrivalDate(day);
    moduleCtrl.setDefArrivalDate(null);
  },
  _presetDeparture(): Preset {
    const { moduleCtrl, siteParams } = this;
    const departure = presetDeparture(moduleCtrl.getSearchType() ?? 'AIR', siteParams);
    moduleCtrl.setDepartureTime(departure.hour);
    moduleCtrl.setDefDepartureTime(departure.hour);
    moduleCtrl.setDepartureDate(departure.date);
    moduleCtrl.setDefDepartureDate(departure.date);
    moduleCtrl.setProposalDay(findDay());
    moduleCtrl.setDateChangeToNext(departure.isMoved);
    return departure;
  },
  _presetReturn(departure: Preset): void {
    const { moduleCtrl, siteParams } = this;
    const type = moduleCtrl.getSearchType() ?? 'AIR';
    const back = presetReturn(departure, type, siteParams);
    // One way may become a round trip
    moduleCtrl.setDefReturnTime(back.hour);
    if (moduleCtrl.getTripType() === 'R') {
      moduleCtrl.setReturnTime(back.hour);
      this._proposeReturn(back.date);
      moduleCtrl.setDateChangeToNext(back.isMoved);
    }
  },

  _proposeReturn(day: Day): void {
    this.moduleCtrl.setArrivalDate(day);
    this.moduleCtrl.setDefArrivalDate(day);
  },

  /** A trip that is rebooked starts at the site's default hours. */
  timeFunction(): void {
    const { moduleCtrl, siteParams } = this;
    const type = moduleCtrl.getSearchType() ?? 'AIR';
    const departureHour = findDefaultHour('out', type, siteParams);
    moduleCtrl.setDepartureTime(departureHour);
    moduleCtrl.setDefDepartureTime(departureHour);
    if (moduleCtrl.getTripType() === 'O') return;
    const returnHour = findDefaultHour('back', type, siteParams, false);
    moduleCtrl.setReturnTime(returnHour);
    moduleCtrl.setDefReturnTime(returnHour);
  },

  isOnDefaultSite,
  listHours(): { value: string; text: string }[] {
    const hours = Array.from({ length: 24 }, (_, hour) => ({ value: String(hour), text: `${hour}:00` }));
    const text = this.moduleRes.res.searchByClassic.label.AnyTime;
    return hasAnyTime(this.moduleCtrl.getSearchType() ?? 'AIR', this.siteParams)
      ? [{ value: '24', text }, ...hours]
      : hours;
  },
  updateTime(): void {
    const { moduleCtrl } = this;
    moduleCtrl.tracePageView(describeUse('MOB_Calendar_ChangeTime'));
    const departureHour = readField('depTime');
    if (Number(departureHour) !== Number(this._findDepartureHour())) moduleCtrl.setProposalDay(null);
    moduleCtrl.setDepartureTime(departureHour);
    if (moduleCtrl.getIsRebooking()) moduleCtrl.setRebookingMoreoptions(true);
    if (moduleCtrl.getTripType() === 'O') return;
    const returnHour = readField('retTime');
    moduleCtrl.setReturnTime(returnHour);
    moduleCtrl.setDefReturnTime(returnHour);
  },
});
