import { countDays } from '#kormex/js/dates/countDays';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { Labels } from '#kormex/records/ResourceSections';
import type { TemplatePath } from '#types/definitions';
import { toProperCase } from './toProperCase';

/** Returns the template of the line that shows a flight or train. Inside a mail client, another template is used. */
export const getItineraryLineTemplate = (): TemplatePath =>
  kormex.appCtrl.getIsOutlookContext()
    ? 'modules.core.ui.common.LocationTimeStopOverOutlook'
    : 'modules.core.ui.common.LocationTimeStopOver';

/** Formats the known names of a place, such as "Paris, Charles De Gaulle". */
export const formatPlace = ({ cityName, locationName }: LocationBean): string =>
  [cityName, locationName].map(toProperCase).filter(Boolean).join(', ');

/**
 * Returns the number of days between the departure day and the arrival day as a string, such as "1" or "-1". Returns an
 * empty string if both are on the same day.
 */
export const getDaysDiff = (...moments: Parameters<typeof countDays>): string => String(countDays(...moments) || '');

/** Formats a terminal, such as "T.2". Returns an empty string if the terminal isn't known. */
export const formatTerminal = (terminal: string | null | undefined, { Tlabel }: Labels<'pnr'>): string =>
  terminal ? `${Tlabel}.${terminal}` : '';
