import type { SegmentLineData } from './SegmentLineData';

/** Shows a flight or train inside a mail client that embeds the application. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.LocationTimeStopOverOutlookScript',
  $fields: {} as { data: SegmentLineData },
  $prototype: {
    /** Adds the missing space after a comma, for example in "Heathrow,London". */
    _formatLocation(place?: string): string {
      return (place ?? '').replace(/,(?=\S)/g, ', ');
    },
  },
});
