import type { SegmentLineData } from './SegmentLineData';

/** The line of a flight or train where a mail program embeds the application. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.LocationTimeStopOverOutlookScript',
  $fields: {} as { data: SegmentLineData },
  $prototype: {
    /** Some places come without a blank after the comma. */
    _formatLocation(place?: string): string {
      return (place ?? '').replace(/,(?=\S)/g, ', ');
    },
  },
});
