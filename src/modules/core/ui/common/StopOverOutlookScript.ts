import { writeDays } from '#kormex/js/shared/writeDays';
import type { StopOverData } from './StopOverData';

/** Shows the stops and the duration of a flight or train inside a mail client that embeds the application. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.StopOverOutlookScript',
  $fields: {} as { data: StopOverData },
  $prototype: {
    writeDays,

    /** Formats a duration with two digits for the minutes: "2h5" becomes "2h05". */
    _formatDifference(duration?: string): string {
      const [hours, rest] = duration?.split('h') ?? [];
      if (rest === undefined) return '';
      const needsZero = Number.parseInt(rest, 10) < 10 && !rest.startsWith('0');
      return `${hours}h${needsZero ? '0' : ''}${rest}`;
    },
  },
});
