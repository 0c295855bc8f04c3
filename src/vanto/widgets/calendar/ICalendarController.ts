/*
 * Declares what other code can use of the calendar controller: the events it raises and the
 * methods it offers. The controller passes a mutable event object to listeners and, for
 * `dateClick` and `keyevent`, reads it again afterwards, so a listener steers the selection by
 * changing the event's fields.
 */
import type { InstanceOf } from '#types/definitions';
import { declareMethods } from '#vanto/global/declareMethods';

/**
 * Takes the method signatures from the controller's own definition, so they are not written twice.
 */
interface CalendarController extends InstanceOf<'vanto.widgets.calendar.CalendarController'> {}

/**
 * In a `keyevent`, `increment` takes precedence over `refDate`, and `refDate` over `date`. For
 * Page Down the event arrives with `increment` 1 and unit "M", so a listener that sets only `date`
 * changes nothing; it must also clear `increment`.
 */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.widgets.calendar.ICalendarController',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: {
    focusChanged: {
      description: 'The calendar gets or loses the focus.',
      properties: {
        focus: 'Whether the calendar has the focus now',
        cancelDefault: 'False. Listeners can set it to true.',
      },
    },
    update: {
      description: 'The model has been updated after a change of settings.',
      properties: {
        properties: 'The changed settings by name',
        propertiesNbr: 'The number of changed settings',
        propertyshowShortcuts: 'The setting showShortcuts',
      },
    },
    dateClick: {
      description: 'A day was tapped. Listeners can change the date that will be selected.',
      properties: { date: 'The day' },
    },
    keyevent: {
      description: 'A key was pressed. Listeners can change how the selection moves.',
      properties: {
        charCode: 'Code of the character',
        keyCode: 'Code of the key',
        cancelDefault: "Whether the browser's default action is cancelled",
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
