import { formatDayDifference } from '#kormex/js/dates/formatDayDifference';
import type { LegStatus } from './LegStatus';
import type { StopOverData } from './StopOverData';

/** Shows the location codes, terminals, stops and duration between the departure and arrival of a flight or train. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.StopOverScript',
  $fields: {} as { data: StopOverData },
  $prototype: {
    formatDayDifference,

    isStatusAvailable(status: StopOverData['status']): status is LegStatus & Required<Pick<LegStatus, 'changes'>> {
      return !!status && !!status.changes;
    },

    /**
     * Separates the number of days at the end of a duration: "5h451d" becomes "5h45 +1d". Returns other durations
     * unchanged.
     */
    _formatDifference(duration?: string): string | undefined {
      return duration?.replace(
        /^(\d+)h(\d+)(\d)d$/,
        (_, hours, minutes, days) => `${hours}h${minutes.padStart(2, '0')} +${days}d`,
      );
    },

    /** Returns the terminal as plain text. Callers can pass "&nbsp;" if the terminal isn't known. */
    formatTerminal(terminal?: string): string {
      return terminal?.replaceAll('&nbsp;', '\u00a0') ?? '';
    },
  },
});
