import { writeDays } from '#kormex/js/shared/writeDays';
import type { LegStatus } from './LegStatus';
import type { StopOverData } from './StopOverData';

/** What lies between departure and arrival: codes, terminals, stops and duration. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.StopOverScript',
  $fields: {} as { data: StopOverData },
  $prototype: {
    writeDays,

    isStatusAvailable(status: StopOverData['status']): status is LegStatus & Required<Pick<LegStatus, 'changes'>> {
      return !!status && !!status.changes;
    },

    /** The duration; one that ends in a number of days, such as "5h51d", as "5h05 +1d". */
    _formatDifference(duration?: string): string | undefined {
      return duration?.replace(
        /^(\d+)h(\d+)(\d)d$/,
        (_, hours, minutes, days) => `${hours}h${minutes.padStart(2, '0')} +${days}d`,
      );
    },

    /** Callers give a no-break space for a terminal that is not known. */
    formatTerminal(terminal?: string): string {
      return terminal?.replaceAll('&nbsp;', '\u00a0') ?? '';
    },
  },
});
