import type { SegmentLineData } from './SegmentLineData';

/** The line of a flight or train where a mail program embeds the application. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.LocationTimeStopOverOutlookScript',
  $fields: {} as { data: SegmentLineData },
  $prototype: {
    _formatLocation(place: string): string {
      return place.split(',').slice(0, 2).join(', ');
    },
  },
});
