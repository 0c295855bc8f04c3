import type { InstanceOf } from '#types/definitions';
import { declareMethods } from '#vanto/global/declareMethods';

interface CalendarController extends InstanceOf<'vanto.widgets.calendar.CalendarController'> {}

export default Vanto.interfaceDefinition({
  $classpath: 'vanto.widgets.calendar.ICalendarController',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: {
    focusChanged: {
      description: 'The calendar gets or loses the focus.',
      properties: { focus: 'Whether it has it now', cancelDefault: 'For the listeners to set' },
    },
    update: {
      description: 'The model follows the settings again.',
      properties: {
        properties: 'The changes of settings by name',
        propertiesNbr: 'Their number',
        propertyshowShortcuts: 'The setting showShortcuts',
      },
    },
    dateClick: {
      description: 'A day is tapped; the one that the listeners leave in the event will be selected.',
      properties: { date: 'The day' },
    },
    keyevent: {
      description: 'A key is pressed; the selection moves by what the listeners leave in the event.',
      properties: {
        charCode: 'Code of the character',
        keyCode: 'Code of the key',
        cancelDefault: "Whether the browser's own action is cancelled",
        increment: 'How far the selection moves',
        incrementUnit: 'M for months, D for days',
        refDate: 'The setting it moves to',
        date: 'The day it moves to',
      },
    },
  },
  $interface: {
    ...declareMethods<CalendarController>()(
      'navigate',
      'selectDay',
      'update',
      'keyevent',
      'dateClick',
      'getDatePosition',
      'notifyFocusChanged',
    ),
    // The base interface already has `getData`. This line only makes the type of its result more precise.
    ...({} as Pick<CalendarController, 'getData'>),
  },
});
