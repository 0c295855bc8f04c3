import type { EnglishSections } from '#types/generated/texts';
import type { CheckOutData } from './CheckOutData';
import type { TripFinishModel } from './TripFinishModel';

export type TripFinishStep = 'air' | 'rail' | 'hotel' | 'others';

/**
 * The data of a card, which is a section of the checkout form. The cards share `dataModel` and `checkOutData`, so each
 * card sees the changes that others make.
 */
export interface TripFinishCardData<Step extends TripFinishStep = TripFinishStep> {
  type: Step;
  dataModel: TripFinishModel;
  label: EnglishSections['tripFinish']['label'];
  checkOutData: CheckOutData;
  config: { cardTitle: string; cardCollapsed: boolean };
}
