import type { Bean } from '#types/definitions';

const date = ($description?: string): Bean => ({ $type: 'json:Date', $description });
const flag = (otherFields: Partial<Bean> = {}): Bean => ({ $type: 'json:Boolean', ...otherFields });
const text = (): Bean => ({ $type: 'json:String' });
const integer = ($minValue?: number, $maxValue?: number): Bean => ({ $type: 'json:Integer', $minValue, $maxValue });
const format = ($default?: string): Bean => ({ $type: 'environmentBase:FormatTypes', $default });
const listOf = ($type: string): Bean => ({ $type: 'json:Array', $contentType: { $type } });
const objectWith = ($properties: Record<string, Bean>): Bean => ({ $type: 'json:Object', $properties });

export default Vanto.beanDefinitions({
  $package: 'vanto.widgets.calendar.CfgBeans',
  $description: 'The data of calendars.',
  $namespaces: {
    json: 'vanto.core.JsonTypes',
    environmentBase: 'vanto.core.environment.EnvironmentBaseCfgBeans',
  },
  $beans: {
    CalendarSettings: objectWith({
      value: date('The selected day.'),
      minValue: date('First selectable day.'),
      maxValue: date('Last selectable day.'),
      displayUnit: { $type: 'json:Enum', $enumValues: ['M', 'W'], $default: 'M' },
      numberOfUnits: { ...integer(1), $default: 2 },
      startDate: date('A day of the first unit shown.'),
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
    CalendarModel: objectWith({
      settings: { $type: 'CalendarSettings' },
      calendar: objectWith({
        startDate: date(),
        endDate: date(),
        daysOfWeek: { $type: 'json:Array', $contentType: objectWith({ label: text(), day: integer(0, 6) }) },
        startWeekIndex: integer(0),
        endWeekIndex: integer(0),
        weeks: listOf('Week'),
        startMonthIndex: integer(0),
        endMonthIndex: integer(0),
        months: listOf('Month'),
        previousPageEnabled: flag(),
        nextPageEnabled: flag(),
        today: date(),
      }),
      skin: objectWith({ sclass: text(), baseCSS: text(), skinObject: { $type: 'json:ObjectRef' } }),
    }),
    Month: objectWith({
      label: text(),
      monthKey: text(),
      firstOfMonth: date(),
      weeks: listOf('Week'),
      weeksInMonth: integer(4, 6),
      wholeWeeksInMonth: integer(),
      daysBeforeStartOfMonth: integer(0, 6),
      daysInMonth: integer(28, 31),
      daysAfterEndOfMonth: integer(0, 6),
    }),
    Week: objectWith({
      days: listOf('Date'),
      indexInMonth: integer(),
      weekNumber: integer(),
      overlappingDays: integer(),
      monthStart: text(),
      month: text(),
      monthEnd: text(),
    }),
    Date: objectWith({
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
    DatePosition: objectWith({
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
