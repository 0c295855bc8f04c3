/*
 * Defines the schemas for a calendar's data: the settings a caller can pass, and the months, weeks
 * and days that the controller builds from them. `CalendarController.init` first fills in the
 * start date, the first day of the week and the complete date format, then normalizes the settings
 * against `CalendarSettings`, so those three have no default here. The small factory functions
 * return a new object on each call, because the validator modifies beans in place and properties
 * must not share one.
 */
import type { Bean } from '#types/definitions';

const date = ($description?: string): Bean => ({ $type: 'json:Date', $description });
const flag = (otherFields: Partial<Bean> = {}): Bean => ({ $type: 'json:Boolean', ...otherFields });
const text = (): Bean => ({ $type: 'json:String' });
/**
 * An omitted bound is undefined, so `integer(1)` sets only a minimum. Both bounds belong to the
 * range: `integer(4, 6)` for the weeks of a month runs from 28 days that start on the first day of
 * a week (4 weeks) to 31 days that start on the last one (1 + 28 + 2 days, so 6 weeks).
 */
const integer = ($minValue?: number, $maxValue?: number): Bean => ({ $type: 'json:Integer', $minValue, $maxValue });
const format = ($default?: string): Bean => ({ $type: 'environmentBase:FormatTypes', $default });
/**
 * `$type` is the type of the elements, not of the list. A name without a prefix refers to a bean
 * of this package, so "Date" is the record of a calendar day, while "json:Date" is a plain date
 * value.
 */
const createListBean = ($type: string): Bean => ({ $type: 'json:Array', $contentType: { $type } });
const createObjectBean = ($properties: Record<string, Bean>): Bean => ({ $type: 'json:Object', $properties });

/**
 * The bean `CalendarModel` describes the controller's whole data object, with settings and skin.
 * The TypeScript type of the same name matches only its `calendar` property.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.widgets.calendar.CfgBeans',
  $description: 'The data of calendars.',
  $namespaces: {
    json: 'vanto.core.JsonTypes',
    environmentBase: 'vanto.core.environment.EnvironmentBaseCfgBeans',
  },
  $beans: {
    CalendarSettings: createObjectBean({
      value: date('The selected day.'),
      minValue: date('First selectable day.'),
      maxValue: date('Last selectable day.'),
      displayUnit: { $type: 'json:Enum', $enumValues: ['M', 'W'], $default: 'M' },
      numberOfUnits: { ...integer(1), $default: 2 },
      startDate: date('A day in the first month or week that is shown.'),
      firstDayOfWeek: integer(0, 6),
      monthLabelFormat: format('MMMM yyyy'),
      dayOfWeekLabelFormat: format('EE'),
      dateLabelFormat: format('d'),
      completeDateLabelFormat: format(),
      label: text(),
      showWeekNumbers: flag(),
      showShortcuts: flag({ $default: true }),
      restrainedNavigation: flag({ $default: true }),
      focus: flag(),
    }),
    CalendarModel: createObjectBean({
      settings: { $type: 'CalendarSettings' },
      calendar: createObjectBean({
        startDate: date(),
        endDate: date(),
        daysOfWeek: { $type: 'json:Array', $contentType: createObjectBean({ label: text(), day: integer(0, 6) }) },
        startWeekIndex: integer(0),
        endWeekIndex: integer(0),
        weeks: createListBean('Week'),
        startMonthIndex: integer(0),
        endMonthIndex: integer(0),
        months: createListBean('Month'),
        previousPageEnabled: flag(),
        nextPageEnabled: flag(),
        today: date(),
      }),
      skin: createObjectBean({ sclass: text(), baseCSS: text(), skinObject: { $type: 'json:ObjectRef' } }),
    }),
    Month: createObjectBean({
      label: text(),
      monthKey: text(),
      firstOfMonth: date(),
      weeks: createListBean('Week'),
      weeksInMonth: integer(4, 6),
      wholeWeeksInMonth: integer(),
      daysBeforeStartOfMonth: integer(0, 6),
      daysInMonth: integer(28, 31),
      daysAfterEndOfMonth: integer(0, 6),
    }),
    Week: createObjectBean({
      days: createListBean('Date'),
      indexInMonth: integer(),
      weekNumber: integer(),
      overlappingDays: integer(),
      monthStart: text(),
      month: text(),
      monthEnd: text(),
    }),
    Date: createObjectBean({
      jsDate: date(),
      label: text(),
      monthKey: text(),
      isFirstOfMonth: flag(),
      isLastOfMonth: flag(),
      isSelected: flag(),
      isWeekend: flag(),
      isToday: flag(),
      isSelectable: flag(),
    }),
    DatePosition: createObjectBean({
      weekIndex: integer(0),
      monthIndex: integer(0),
      weekInMonthIndex: integer(0),
      dayInWeekIndex: integer(0, 6),
      month: { $type: 'Month' },
      week: { $type: 'Week' },
      day: { $type: 'Date' },
    }),
  },
});
