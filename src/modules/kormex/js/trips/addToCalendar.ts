import type { PublicController } from '#kormex/controller/Controller';
import type { LabelKey } from '#kormex/records/ResourceSections';
import type { TripRecord } from '#kormex/records/TripRecord';
import { createCalendarEvents } from './calendarEvents';

/**
 * Maps result codes of the phone's calendar to messages. Any other code except `nothingToAdd` means that the trip has
 * been added.
 */
const resultMessages: Record<number, LabelKey<'moreOptions'>> = { 500: 'noPermission', 200: 'tripExistsInCal' };
const nothingToAdd = 400;

const ignore = (): void => {};

/**
 * Calls `onGranted` if the application may read and write the phone's calendar. Otherwise asks the traveller for the
 * missing permission. After granting the permission to write, the traveller has to repeat the action.
 */
function requestCalendarAccess(onGranted: () => void): void {
  const { permissions } = globalThis.plugins ?? {};
  const checkWritePermission = (): void =>
    permissions?.check(
      'WRITE_CALENDAR',
      ({ hasPermission }) => {
        if (hasPermission) onGranted();
        else permissions.request('WRITE_CALENDAR', ignore, ignore);
      },
      ignore,
    );
  permissions?.check(
    'READ_CALENDAR',
    (readPermission) => {
      if (readPermission.hasPermission) checkWritePermission();
      else permissions.request('READ_CALENDAR', ({ hasPermission }) => hasPermission && checkWritePermission(), ignore);
    },
    ignore,
  );
}

/**
 * Adds the flights and hotels of a trip to the phone's calendar, then shows the result. `trips` has an entry for each
 * booking of the trip.
 */
export function addToCalendar(trips: Partial<TripRecord>[], moduleCtrl: PublicController): void {
  const texts = moduleCtrl.getResourceSet().res;
  const labels = texts.moreOptions.label;
  const { calendar, dialogs } = globalThis.plugins ?? {};
  const { appName = '' } = moduleCtrl.getAppInfo() ?? {};
  const isIncomplete = trips.some(({ trains, cars, externalProviders }) =>
    [trains, cars, externalProviders].some((elements) => elements?.length),
  );
  const events = trips.flatMap((trip) => createCalendarEvents(trip, texts));

  const showMessage = (text: string): void => {
    if (dialogs) dialogs.alert(text, ignore, appName, texts.location.label.OK);
    else alert(text);
  };
  const showResult = (resultCode: number): void => {
    if (resultCode === nothingToAdd) return;
    const key = resultMessages[resultCode] ?? 'tripAddedToCal';
    if (!dialogs) showMessage(resultCode === 200 ? `Message :${resultCode}` : labels[key]);
    else showMessage(labels[isIncomplete && key !== 'noPermission' ? 'nonSupportedOption' : key]);
  };
  const showError = (error: unknown): void => showMessage(dialogs ? String(error) : `Message :${error}`);
  const add = (): void => calendar?.createEvents(events, showResult, showError);

  const { android, iphone } = operatingSystem;
  const isPhone = android || iphone;
  if (!isPhone || (isIncomplete && events.length === 0)) showMessage(labels.nonSupportedOption);
  if (android) requestCalendarAccess(add);
  else if (iphone) add();
}
