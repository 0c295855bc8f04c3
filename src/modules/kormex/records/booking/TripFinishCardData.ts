import type { EnglishSections } from '#types/generated/texts';
import type { CheckOutData } from './CheckOutData';
import type { TripFinishModel } from './TripFinishModel';

export type TripFinishStep = 'air' | 'rail' | 'hotel' | 'others';

/** What each card of the last form before a booking is given; the records are the page's own, not copies. */
export interface TripFinishCardData<Step extends TripFinishStep = TripFinishStep> {
  type: Step;
  dataModel: TripFinishModel;
  label: EnglishSections['tripFinish']['label'];
  checkOutData: CheckOutData;
  config: { cardTitle: string; cardCollapsed: boolean };
}
