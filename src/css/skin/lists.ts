/*
 * Builds the skin settings of lists, calendars, error lists and dialogs. Lists and calendars each
 * come in a standard and a `dropdown` class made by one factory, and the fields in `inputs.ts`
 * name the `dropdown` classes for their popups. The `divsclass` values are names too, as are the
 * icons written as "set:name".
 */
import { createSideSettings, markAsComplete, type SkinSettings } from './parts';

/**
 * The negative left margin of the footer shifts it by 1, the width of its border.
 */
const list = (divsclass: string, highlightMouseOver: boolean): SkinSettings => ({
  enabledColor: '#666',
  mouseOverColor: '#000',
  mouseOverBackgroundColor: '#fc6',
  selectedItemColor: '#000',
  selectedItemBackgroundColor: '#fc6',
  highlightMouseOver,
  divsclass,
  link: { marginLeft: 3, marginRight: 3 },
  footer: {
    padding: 5,
    backgroundColor: '#eadbc8',
    borderColor: '#d3c3ab',
    borderStyle: 'solid',
    borderWidth: 1,
    borderTopOnly: false,
    ...createSideSettings('margin', [5, 0, 0, -1]),
  },
});

/**
 * Creates three settings whose names start with the prefix: `day` gives `dayBackgroundColor`,
 * `dayBorderColor` and `dayColor`. The arguments are all strings, so the compiler doesn't notice
 * if their order is mixed up.
 */
const colors = (prefix: string, background: string, border: string, color: string): SkinSettings => ({
  [`${prefix}BackgroundColor`]: background,
  [`${prefix}BorderColor`]: border,
  [`${prefix}Color`]: color,
});
/**
 * The week number colors are written out because they have no text color, which `colors` would
 * always add.
 */
const calendar = (divsclass: string): SkinSettings => ({
  ...colors('monthTitle', 'transparent', '#E6D9C6', 'black'),
  monthTitlePaddingTop: '0px',
  monthTitlePaddingBottom: '0px',
  ...colors('day', 'transparent', 'white', 'black'),
  dayPadding: '0px',
  dayFontWeight: 'normal',
  ...colors('weekEnd', '#F2ECDE', '#F2ECDE', 'black'),
  ...colors('unselectable', 'transparent', 'white', '#AB9B85'),
  ...colors('today', 'transparent', 'black', 'black'),
  ...colors('selected', '#FFCC66', 'black', 'black'),
  weekNumberBackgroundColor: '#E7DBC6',
  weekNumberBorderColor: '#E7DBC6',
  ...colors('weekDaysLabel', 'white', 'white', 'black'),
  weekDaysLabelFontWeight: 'bold',
  weekDaysLabelPadding: '0px',
  generalBackgroundColor: 'white',
  fontSize: 10,
  defaultTemplate: 'vanto.widgets.calendar.CalendarTemplate',
  previousPageIcon: 'std:left_arrow',
  nextPageIcon: 'std:right_arrow',
  divsclass,
});

/**
 * Only the standard list turns on `highlightMouseOver`, although both classes carry the mouse-over
 * colors.
 */
export const List = markAsComplete({ std: list('list', true), dropdown: list('dropdown', false) });

export const Calendar = markAsComplete({ std: calendar('list'), dropdown: calendar('dropdown') });

export const ErrorList = markAsComplete({ std: { divsclass: 'errorlist' } });

export const Dialog = markAsComplete({
  std: {
    titleBarTop: 0,
    titleBarLeft: 0,
    titleBarRight: 10,
    titleBarHeight: 32,
    titleColor: '#615E55',
    divsclass: 'dlg',
    closeIcon: 'std:close',
    maximizeIcon: 'std:maximize',
    ...createSideSettings('shadow', [0, 14, 8, 0]),
  },
});
