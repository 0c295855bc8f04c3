import type { SegmentCardData } from '#modules/core/ui/card/SegmentCardData';

export type ConfirmedCarData = SegmentCardData & {
  /** Where and when the car is picked up and returned. */
  stops: { label: string; text: string }[];
};

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.TripConfirmationCarScript',
  $fields: {} as { data: ConfirmedCarData },
  $prototype: {},
});
