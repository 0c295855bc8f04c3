import type { JustificationReason } from '../tripPlan/JustificationReason';

/** The reasons that can be given for a trip without a hotel. */
export interface NoHotelJustifications {
  justifications: JustificationReason[];
  /** The reason needs a comment. */
  freeTextMandatory?: boolean | null;
}

/** Without reasons, the booking goes on at once. */
export interface NoHotelAnswer extends Omit<NoHotelJustifications, 'justifications'> {
  justifications?: JustificationReason[] | null;
}
