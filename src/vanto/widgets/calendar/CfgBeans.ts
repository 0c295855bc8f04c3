import type { Bean } from '#types/definitions';

const date = ($description?: string): Bean => ({ $type: 'json:Date', $description });
const flag = (rest: Partial<Bean> = {}): Bean => ({ $type: 'json:Boolean', ...rest });
const text = (): Bean => ({ $type: 'json:String' });
const whole = ($minValue?: number, $maxValue?: number): Bean => ({ $type: 'json:Integer', $minValue, $maxValue });
const format = ($default?: string): Bean => ({ $type: 'environmentBase:FormatTypes', $default });
const listOf = ($type: string): Bean => ({ $type: 'json:Array', $contentType: { $type } });
const record = ($properties: Record<string, Bean>): Bean => ({ $type: 'json:Object', $properties });

export default Vanto.beanDefinitions({
  $package: 'vanto.widgets.calendar.CfgBeans',
  $description: 'The data of calendars.',
  $namespaces: {
    json: 'vanto.core.JsonTypes',
    environmentBase: 'vanto.core.environment.EnvironmentBaseCfgBeans',
  },
  $beans: {
    CalendarSettings: record({
      value: date('The selected day.'),
      minValue: date('First selectable day.'),
      maxValue: date('Last selectable day.'),
      displayUnit: { $type: 'json:Enum', $enumValues: ['M', 'W'], $default: 'M' },
      numberOfUnits: { ...whole(1), $default: 2 },
      startDate: date('A day of the first unit shown.'),
      firstDayOfWeek: whole(0, 6),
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
    CalendarModel: record({
      settings: { $type: 'CalendarSettings' },
      calendar: record({
        startDate: date(),
        endDate: date(),
        daysOfWeek: { $type: 'json:Array', $contentType: record({ label: text(), day: whole(0, 6) }) },
        startWeekIndex: whole(0),
        endWeekIndex: whole(0),
        weeks: listOf('Week'),
        startMonthIndex: whole(0),
        endMonthIndex: whole(0),
        months: listOf('Month'),
        previousPageEnabled: flag(),
        nextPageEnabled: flag(),
        today: date(),
      }),
      skin: record({ sclass: text(), baseCSS: text(), skinObject: { $type: 'json:ObjectRef' } }),
    }),
    Month: record({
      label: text(),
      monthKey: text(),
      firstOfMonth: date(),
      weeks: listOf('Week'),
      weeksInMonth: whole(4, 6),
      wholeWeeksInMonth: whole(),
      daysBeforeStartOfMonth: whole(0, 6),
      daysInMonth: whole(28, 31),
      daysAfterEndOfMonth: whole(0, 6),
    }),
    Week: record({
      days: listOf('Date'),
      indexInMonth: whole(),
      weekNumber: whole(),
      overlappingDays: whole(),
      monthStart: text(),
      month: text(),
      monthEnd: text(),
    }),
    Date: record({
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
    DatePosition: record({
      weekIndex: whole(0),
      monthIndex: whole(0),
      weekInMonthIndex: whole(0),
      dayInWeekIndex: whole(0, 6),
      month: { $type: 'Month' },
      week: { $type: 'Week' },
      day: { $type: 'Date' },
    }),
  },
});
