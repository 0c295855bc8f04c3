import { addDays, type Day, dayLength, getCalendarDay, getLatestDay } from '#kormex/js/dates/days';
import { formatDate } from '#kormex/js/dates/formatDate';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { returnToSearch } from '#kormex/js/page/returnToSearch';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import type { TripType } from '#kormex/records/search/SearchInput';
import type { CalendarMonth } from '#vanto/widgets/calendar/CalendarMonth';
import { getFirstBookableDay } from './leadTime';
import { getDefaultDepartureDay, getDefaultHour, getDefaultNights } from './searchPresets';

/**
 * If the traveller moves the departure to the day of the return or later, the return is moved to this number of days
 * after the departure.
 */
const defaultStayDays = 6;

/**
 * When the page opens, it scrolls down if the selected departure is more than this number of pixels from the top of the
 * screen.
 */
const maxDepartureTop = 315;

/** The number of days by which each arrow key moves the focus. The key codes stand for left, up, right and down. */
const arrowKeySteps: Record<number, number | undefined> = { 37: -1, 38: -7, 39: 1, 40: 7 };

/** Lets the traveller select the day of the departure and, for a round trip, that of the return. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.CalendarScript',
  $dependencies: ['vanto.utils.Date'],
  $fields: {} as {
    data: {
      /** The id of the page's element. */
      pageID: string;
      /**
       * 0 if the next tap selects the departure. 1 if it selects the return, unless the tapped day is before the
       * departure.
       */
      boundNumber: number;
    };
    tripType: TripType;
    /** The selected days of the departure and of the return (`arrival`). */
    departure: Day;
    arrival: Day;
    /** The first day on which a trip can begin. */
    _firstBookableDay: Day;
    /** The departure day that a new search form proposes. `isGreyedOut` uses it to grey out earlier days. */
    _proposedDeparture: { date: Day; isMoved: boolean };
  },
  $prototype: {
    readLocalTime,
    formatDate,

    $dataReady(): void {
      const { data, moduleCtrl } = this;
      data.boundNumber = 0;
      this.tripType = moduleCtrl.getTripType();
      this._firstBookableDay = this.getPastTimestamp();
      this._proposedDeparture = this._getProposedDeparture();
      this.departure = moduleCtrl.getDepartureDate() ?? getCalendarDay();
      this.arrival = moduleCtrl.getArrivalDate() ?? addDays(this.departure, 1);
    },

    $viewReady(): void {
      const top = document.getElementById('depDaySelected')?.getBoundingClientRect().top ?? 0;
      if (top > maxDepartureTop) document.getElementById('loginWrapper')?.scrollBy(0, top - maxDepartureTop);
      this.moduleCtrl.raiseEvent({ name: 'calendar.loaded' });
    },

    getCalendarMonths(): CalendarMonth[] {
      const { months = [], startMonthIndex = 0, endMonthIndex } = this.moduleCtrl.getCalendar() ?? {};
      return months.slice(startMonthIndex, (endMonthIndex ?? 0) + 1);
    },
    getWeekdayLabels(): string[] {
      return (this.moduleCtrl.getCalendar()?.daysOfWeek ?? []).map(({ label }) => label.toUpperCase());
    },
    getMonthTableClassName: (position: number): string => (position % 2 === 0 ? 'odd' : 'even'),

    /**
     * Converts a month such as "0-2025" (January) and a day of the month to a `Day`. The dates in the calendar's data
     * can't be used, because they depend on the time zone that the device had at the login.
     */
    parseDay(monthKey: string, dayOfMonth: string): Day {
      const [month, year] = monthKey.split('-').map(Number);
      return Date.UTC(year, month, Number(dayOfMonth), 12);
    },

    getPastTimestamp(): Day {
      return getFirstBookableDay(this.moduleCtrl.getSearchType() ?? 'AIR', this.moduleCtrl.getSiteParameters() ?? {});
    },

    _getProposedDeparture(): { date: Day; isMoved: boolean } {
      const type = this.moduleCtrl.getSearchType() ?? 'AIR';
      const site = this.moduleCtrl.getSiteParameters() ?? {};
      const departure = getDefaultDepartureDay(type, site);
      if (this.tripType === 'O') return departure;
      const nights = getDefaultNights(type, getDefaultHour('out', type, site), getDefaultHour('back', type, site));
      return { date: departure.date, isMoved: nights > 0 };
    },

    /** Whether the day is before the first day on which a trip can begin. */
    isBeforeFirstBookableDay(time: Day): boolean {
      return time < this._firstBookableDay;
    },

    /** Returns the day that gets the focus when the traveller first enters the calendar with the Tab key. */
    getInitialFocusDay(): Day {
      return getLatestDay(this.departure, this._firstBookableDay);
    },

    /**
     * Moves the focus to another day when an arrow key is pressed, also from one month to the next. Days on which no
     * trip can begin don't get the focus.
     */
    onKeyDown(event: vanto.DomEvent): void {
      const step = arrowKeySteps[event.keyCode];
      if (!step) return;
      event.preventDefault();
      const { time: focusedDay } = (document.activeElement as HTMLElement).dataset;
      const nextDay = Number(focusedDay) + step * dayLength;
      const nextCell = jQuery(`#loginWrapper td[data-time="${nextDay}"]`);
      if (!nextCell.length || this.isBeforeFirstBookableDay(nextDay)) return;
      // Let the Tab key return to the day that had the focus last.
      jQuery('#loginWrapper td[tabindex="0"]').attr('tabindex', -1);
      nextCell.attr('tabindex', 0).trigger('focus');
    },

    /**
     * Whether a day is greyed out, because it is before the departure that a new search form proposes. The day right
     * before this departure isn't grey if `isMoved` is false and both days are in the same month.
     */
    isGreyedOut(time: Day): boolean {
      const proposedDate = readLocalTime(this._proposedDeparture.date);
      const date = readLocalTime(time);
      const months = (date.getFullYear() - proposedDate.getFullYear()) * 12 + date.getMonth() - proposedDate.getMonth();
      if (months !== 0) return months < 0;
      return date.getDate() < proposedDate.getDate() - (this._proposedDeparture.isMoved ? 0 : 1);
    },

    /** Returns the CSS classes that depend on the selected days. */
    _getSelectionClasses(time: Day): Record<string, boolean> {
      const isRoundTrip = this.tripType === 'R';
      return {
        'date-selectedFrom': time === this.departure,
        'date-selectedTo': isRoundTrip && time === this.arrival,
        'date-fromTo': isRoundTrip && time > this.departure && time < this.arrival,
      };
    },

    isSelected(time: Day): boolean {
      const classes = this._getSelectionClasses(time);
      return classes['date-selectedFrom'] || classes['date-selectedTo'];
    },

    getDayClasses(time: Day): string {
      const classes = {
        'date-passed': this.isGreyedOut(time),
        currentDate: time === getCalendarDay(),
        past: this.isBeforeFirstBookableDay(time),
        ...this._getSelectionClasses(time),
      };
      return Object.entries(classes)
        .flatMap(([name, isOn]) => (isOn ? name : []))
        .join(' ');
    },

    updateCellColor(): void {
      for (const cell of document.querySelectorAll<HTMLElement>('#loginWrapper td[data-time]')) {
        const time = Number(cell.dataset.time);
        for (const [name, isOn] of Object.entries(this._getSelectionClasses(time))) cell.classList.toggle(name, isOn);
        cell.ariaSelected = String(this.isSelected(time));
      }
    },

    /** Selects the departure. For a round trip, the next tap on this day or a later one selects the return. */
    setDeparture(time: Day): void {
      this.departure = time;
      this.moduleCtrl.setDepartureDate(time);
      this.moduleCtrl.setSelectedDepartureDate(time);
      if (this.tripType === 'R') {
        if (time >= this.arrival) this.arrival = addDays(time, defaultStayDays);
        this.data.boundNumber = 1;
      }
      this.updateCellColor();
    },

    setArrival(time: Day): void {
      this.arrival = time;
      this.moduleCtrl.setArrivalDate(time);
      this.moduleCtrl.setSelectedArrivalDate(time);
    },

    onSelectDay(event: TapEvent, time: Day): void {
      stop(event);
      attempt('CalendarScript', 'onSelectDay', () => {
        const isReturn = this.data.boundNumber === 1 && time >= this.departure;
        if (isReturn) this.setArrival(time);
        else if (!this.isBeforeFirstBookableDay(time)) this.setDeparture(time);
        if (isReturn || this.tripType === 'O') returnToSearch(this.moduleCtrl);
      });
    },
  },
});
