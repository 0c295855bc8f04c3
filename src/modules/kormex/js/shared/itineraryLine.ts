import type { LocationBean } from '#kormex/records/LocationBean';
import type { Labels } from '#kormex/records/ResourceSections';
import type { TemplatePath } from '#types/definitions';
import { countDays } from './countDays';
import { toProperCase } from './toProperCase';

/** The line of a flight or train; a mail client has its own form of it. */
export const findLine = (): TemplatePath =>
  kormex.appCtrl.getIsOutlookContext()
    ? 'modules.core.ui.common.LocationTimeStopOverOutlook'
    : 'modules.core.ui.common.LocationTimeStopOver';

/** "Paris, Charles De Gaulle", or what is known of it. */
export const writePlace = ({ cityName, locationName }: LocationBean): string =>
  [cityName, locationName].map(toProperCase).filter(Boolean).join(', ');

/** By how many days the arrival is on another one, as the lines take it: "1", "-1" or nothing. */
export const findDaysDiff = (...moments: Parameters<typeof countDays>): string => String(countDays(...moments) || '');

/** "T.2"; nothing where no terminal is known. */
export const writeTerminal = (terminal: string | null | undefined, { Tlabel }: Labels<'pnr'>): string =>
  terminal ? `${Tlabel}.${terminal}` : '';
