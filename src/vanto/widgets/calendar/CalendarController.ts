import type { Callback } from '#types/definitions';
import type { ChangeRecord } from '#vanto/utils/ChangeRecord';
import type { DataListener } from '#vanto/utils/DataListener';
import { addDays } from '#vanto/utils/date/addDays';
import { buildMonths, isDayBetween, periodGetters } from './buildMonths';
import type { CalendarData } from './CalendarData';
import type { CalendarModel } from './CalendarModel';
import type { CalendarSettings } from './CalendarSettings';
import type { DatePosition } from './DatePosition';
import type { DateTransformation } from './DateTransformation';

/** How a setting of the calendar has changed since the last update. */
interface SettingChange {
  oldValue?: unknown;
  newValue?: unknown;
  /**
   * `oldValuePosition` and `newValuePosition` are the positions of the previously and the newly selected day. They are
   * only set if nothing but the selection has changed.
   */
  oldValuePosition?: DatePosition | null;
  newValuePosition?: DatePosition | null;
}

interface KeyEvent extends DateTransformation {
  name: string;
  charCode?: number;
  keyCode: number;
  cancelDefault: boolean;
  [field: string]: unknown;
}

type SettingChanges = Partial<Record<keyof CalendarSettings, SettingChange>>;

const daySettings = ['value', 'minValue', 'maxValue', 'startDate'] as const;
/** The settings that affect the months, weeks and days in the calendar's model. */
const watchedSettings = [
  ...daySettings,
  'displayUnit',
  'numberOfUnits',
  'firstDayOfWeek',
  'monthLabelFormat',
  'dayOfWeekLabelFormat',
  'dateLabelFormat',
  'completeDateLabelFormat',
] as const;

/** For each key code, how the key changes the selected day. */
const keyActions: Record<number, DateTransformation | undefined> = {
  33: { increment: -1, incrementUnit: 'M' },
  34: { increment: 1, incrementUnit: 'M' },
  35: { refDate: 'maxValue' },
  36: { refDate: 'minValue' },
  37: { increment: -1, incrementUnit: 'D' },
  38: { increment: -7, incrementUnit: 'D' },
  39: { increment: 1, incrementUnit: 'D' },
  40: { increment: 7, incrementUnit: 'D' },
};

/** Builds the months, weeks and days that a calendar shows, and updates them when its settings change. */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgets.calendar.CalendarController',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['vanto.widgets.calendar.ICalendarController'],
  $dependencies: ['vanto.utils.Date', 'vanto.utils.environment.Date', 'vanto.widgets.calendar.CfgBeans'],
  $statics: { $publicInterfaceName: 'vanto.widgets.calendar.ICalendarController' },
  $fields: {} as {
    _data: CalendarData;
    getData(): CalendarData;
    _calendarSettings: CalendarSettings;
    _calendarData: CalendarModel;
    /** The first day in the calendar's model. It can be before the first day that is shown. */
    _realStartDate: Date;
    _changedSettings: SettingChanges;
    _settingsListener: DataListener;
  },
  $constructor: function () {
    this.$ModuleCtrl.constructor.call(this);
    this._changedSettings = Object.fromEntries(watchedSettings.map((name) => [name, {}]));
    this._settingsListener = { fn: this.__recordSettingChange, scope: this };
  },
  $destructor: function () {
    this.json.removeListener(this._calendarSettings, this._settingsListener);
    Object.assign(this, { _calendarSettings: null, _calendarData: null });
    this.$ModuleCtrl.$destructor.call(this);
  },
  $prototype: {
    _dataBeanName: 'vanto.widgets.calendar.CfgBeans.CalendarModel',

    init(data: Partial<CalendarData> | null, callback: Callback): void {
      this._data = (data ?? {}) as CalendarData;
      this.json.setValue(this._data, 'calendar', {} as CalendarModel);
      if (!this._data.settings) this.json.setValue(this._data, 'settings', {} as CalendarSettings);
      const { settings, calendar } = this._data;
      const environment = vanto.utils.environment.Date;
      const defaults = {
        startDate: new Date(),
        completeDateLabelFormat: environment.getDateFormats().longFormat,
        firstDayOfWeek: environment.getFirstDayOfWeek(),
      };
      for (const name of Object.keys(defaults) as (keyof typeof defaults)[]) {
        if (settings[name] == null) this.json.setValue(settings, name, defaults[name]);
      }
      const beanName = 'vanto.widgets.calendar.CfgBeans.CalendarSettings';
      vanto.core.JsonValidator.normalize({ json: settings, beanName });
      this._calendarSettings = settings;
      this._calendarData = calendar;
      this.update();
      this.json.addListener(settings, this._settingsListener);
      this.$ModuleCtrl.init.call(this, this._data, callback);
    },

    /** Updates the calendar's model if any settings have changed since the last update. */
    update(): void {
      if (Object.keys(this._changedSettings).length === 0) return;
      this.__keepSelectionWithinLimits();
      const { value, ...otherChanges } = this._changedSettings;
      if (Object.keys(otherChanges).length > 0) this.__buildCalendarModel();
      else if (value) this.__moveSelection(value);
      const properties = this._changedSettings;
      this._changedSettings = {};
      this.$raiseEvent({
        name: 'update',
        properties,
        propertiesNbr: Object.keys(properties).length,
        propertyshowShortcuts: this._calendarSettings.showShortcuts,
      });
    },

    /** Moves the calendar to other months or weeks. */
    navigate(event: Event | vanto.DomEvent | null | undefined, transformation: DateTransformation): void {
      event?.preventDefault?.();
      const settings = this._calendarSettings;
      const { startDate } = this._calendarData;
      const target = this.__getTransformedDate(transformation, startDate);
      const dates = vanto.utils.Date;
      if (!target || dates.isSameDay(target, startDate) || dates.isSameDay(target, settings.startDate)) return;
      this.json.setValue(settings, 'startDate', target);
      this.update();
    },

    /** Selects a day and makes it visible, unless it is outside the limits. Without a date, clears the selection. */
    selectDay({ date }: { date?: Date | null }): void {
      const settings = this._calendarSettings;
      if (date && !isDayBetween(date, settings.minValue, settings.maxValue)) return;
      this.json.setValue(settings, 'value', date ?? null);
      const { startDate, endDate } = this._calendarData;
      if (date && (this._changedSettings.startDate || !isDayBetween(date, startDate, endDate))) {
        this.json.setValue(settings, 'startDate', date);
      }
      this.update();
    },

    dateClick({ date }: { date?: Date | null }): void {
      const event = { name: 'dateClick', date };
      this.$raiseEvent(event);
      // A listener may have closed the calendar and disposed of this controller.
      if (this._calendarSettings) this.selectDay({ date: event.date });
    },

    /**
     * Changes the selected day when a key is pressed. Returns true if the browser's default action must be cancelled.
     */
    keyevent({ charCode, keyCode }: { charCode?: number; keyCode: number }): boolean {
      const action = keyActions[keyCode];
      const event: KeyEvent = { name: 'keyevent', charCode, keyCode, cancelDefault: !!action, ...action };
      this.$raiseEvent(event);
      if (this._calendarSettings) {
        const date = this.__getTransformedDate(event, this._calendarSettings.value);
        if (date) this.selectDay({ date });
      }
      return event.cancelDefault === true;
    },

    /** Returns the position of a day in the model, or null if the model doesn't contain the day. */
    getDatePosition(date: Date): DatePosition | null {
      const { weeks, months } = this._calendarData;
      const distance = vanto.utils.Date.dayDifference(this._realStartDate, date);
      const weekIndex = Math.floor(distance / 7);
      const week = weeks[weekIndex];
      if (!week) return null;
      const dayInWeekIndex = distance - 7 * weekIndex;
      const day = week.days[dayInWeekIndex];
      const position: DatePosition = { weekIndex, dayInWeekIndex, week, day };
      const monthIndex = months.findIndex(({ monthKey }) => monthKey === day.monthKey);
      if (monthIndex < 0) return position;
      const isFirstWeek = day.monthKey !== week.month && day.monthKey !== week.monthEnd;
      const weekInMonthIndex = isFirstWeek ? 0 : week.indexInMonth;
      return { ...position, monthIndex, weekInMonthIndex, month: months[monthIndex] };
    },

    notifyFocusChanged(focus: boolean): boolean {
      this.json.setValue(this._calendarSettings, 'focus', focus);
      const event = { name: 'focusChanged', focus, cancelDefault: false };
      this.$raiseEvent(event);
      return event.cancelDefault;
    },

    __recordSettingChange({ dataName, oldValue, newValue }: ChangeRecord): void {
      const name = watchedSettings.find((watched) => watched === dataName);
      if (!name) return;
      this._changedSettings[name] ??= { oldValue };
      const change = this._changedSettings[name];
      change.newValue = newValue;
      const isSameDay =
        daySettings.includes(name as 'value') && vanto.utils.Date.isSameDay(change.oldValue as Date, newValue as Date);
      if (isSameDay || (change.oldValue ?? null) === (newValue ?? null)) delete this._changedSettings[name];
    },

    /**
     * If the selected day is outside the limits, selects the nearest day inside them, or no day if the lower limit is
     * after the upper one. Also sets the time of changed limits to midnight.
     */
    __keepSelectionWithinLimits(): void {
      const settings = this._calendarSettings;
      const changes = this._changedSettings;
      const dates = vanto.utils.Date;
      for (const name of ['minValue', 'maxValue'] as const) {
        if (changes[name] && settings[name]) this.json.setValue(settings, name, dates.removeTime(settings[name]));
      }
      const { value, minValue, maxValue } = settings;
      if (!value || isDayBetween(value, minValue, maxValue)) return;
      const areLimitsValid = !minValue || !maxValue || minValue <= maxValue;
      const nearestLimit = minValue && dates.compare(value, minValue) < 0 ? minValue : maxValue;
      this.json.setValue(settings, 'value', areLimitsValid ? nearestLimit : null);
    },

    /** Marks the newly selected day and unmarks the previous one. The rest of the model stays as it is. */
    __moveSelection(change: SettingChange): void {
      const { value } = this._calendarSettings;
      const oldPosition = change.oldValue ? this.getDatePosition(change.oldValue as Date) : null;
      const newPosition = value ? this.getDatePosition(value) : null;
      if (oldPosition) {
        this.json.deleteKey(oldPosition.day, 'isSelected');
        change.oldValuePosition = oldPosition;
      }
      if (newPosition) {
        this.json.setValue(newPosition.day, 'isSelected', true);
        change.newValuePosition = newPosition;
      }
    },

    __buildCalendarModel(): void {
      const settings = this._calendarSettings;
      const { firstDayOfWeek, dayOfWeekLabelFormat, minValue, maxValue } = settings;
      const dates = vanto.utils.Date;
      const today = new Date();
      if (this._changedSettings.firstDayOfWeek || this._changedSettings.dayOfWeekLabelFormat) {
        const firstDay = dates.getStartOfWeek(today, firstDayOfWeek);
        const daysOfWeek = Array.from({ length: 7 }, (_, index) => {
          const date = addDays(firstDay, index);
          return { label: dates.format(date, dayOfWeekLabelFormat), day: date.getDay() };
        });
        this.json.setValue(this._calendarData, 'daysOfWeek', daysOfWeek);
      }
      const { startDate, endDate, gridStart, gridEnd } =
        periodGetters[settings.displayUnit === 'W' ? 'W' : 'M'](settings);
      const { weeks, months } = buildMonths(gridStart, gridEnd, settings, today);
      this._realStartDate = gridStart;
      const model: Omit<CalendarModel, 'daysOfWeek'> = {
        today,
        startDate,
        endDate,
        weeks,
        months,
        startMonthIndex: 0,
        endMonthIndex: months.length - 1,
        startWeekIndex: Math.floor(dates.dayDifference(gridStart, startDate) / 7),
        endWeekIndex: Math.floor(dates.dayDifference(gridStart, endDate) / 7),
        previousPageEnabled: !minValue || startDate > minValue,
        nextPageEnabled: !maxValue || maxValue > endDate,
      };
      this.json.inject(model, this._calendarData);
    },

    /** Returns the date that a transformation describes, such as one month after `base`, or null if there is none. */
    __getTransformedDate(transformation: DateTransformation, base?: Date | null): Date | null {
      const { increment, incrementUnit, refDate, date } = transformation;
      const settings = this._calendarSettings;
      if (increment == null) return refDate ? (settings[refDate] ?? null) : date ? new Date(date) : null;
      const from = base ?? settings.startDate;
      if (incrementUnit !== 'M') return addDays(from, incrementUnit === 'D' ? increment : 7 * increment);
      const result = new Date(from);
      result.setMonth(from.getMonth() + increment);
      // If the target month is too short for this day, use the last day of that month.
      if (result.getDate() !== from.getDate()) result.setDate(0);
      return result;
    },
  },
});
