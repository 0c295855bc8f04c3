import { writeDays } from '#kormex/js/shared/writeDays';
import type { StopOverData } from './StopOverData';

/** The stop-over block where a mail program embeds the application. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.StopOverOutlookScript',
  $fields: {} as { data: StopOverData },
  $prototype: {
    writeDays,

    /** Hours and minutes, these with two digits. */
    _formatDifference(duration?: string): string {
      const [hours, rest] = duration?.split('h') ?? [];
      if (rest === undefined) return '';
      const needsZero = Number.parseInt(rest, 10) < 10 && !rest.startsWith('0');
      return `${hours}h${needsZero ? '0' : ''}${rest}`;
    },
  },
});
