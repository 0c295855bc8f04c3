import type { JustificationReason } from '../tripPlan/JustificationReason';

/** The reasons that can be given for a trip without a hotel. */
export interface NoHotelJustifications {
  justifications: JustificationReason[];
  /** The reason needs a comment. */
  freeTextMandatory?: boolean | null;
}

/** The reasons for a trip without a hotel; when there are none, the booking goes on at once. */
export interface NoHotelAnswer extends Omit<NoHotelJustifications, 'justifications'> {
  justifications?: JustificationReason[] | null;
}
