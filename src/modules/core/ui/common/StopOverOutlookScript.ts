import { formatDayDifference } from '#kormex/js/dates/formatDayDifference';
import type { StopOverData } from './StopOverData';

/** Shows the stops and the duration of a flight or train inside a mail client that embeds the application. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.StopOverOutlookScript',
  $fields: {} as { data: StopOverData },
  $prototype: {
    formatDayDifference,

    /** Formats a duration with two digits for the minutes: "2h5" becomes "2h05". */
    _formatDifference(duration?: string): string {
      const [hours, minutes] = duration?.split('h') ?? [];
      if (minutes === undefined) return '';
      const needsZero = Number.parseInt(minutes, 10) < 10 && !minutes.startsWith('0');
      return `${hours}h${needsZero ? '0' : ''}${minutes}`;
    },
  },
});
