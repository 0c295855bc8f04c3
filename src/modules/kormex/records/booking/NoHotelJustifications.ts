import type { JustificationReason } from '../tripPlan/JustificationReason';

/** The reasons that the traveller can give for a trip without a hotel. */
export interface NoHotelJustifications {
  justifications: JustificationReason[];
  /** Whether the traveller must add a comment to the reason. */
  freeTextMandatory?: boolean | null;
}

/** The response with the reasons for a trip without a hotel. If there are none, the booking continues immediately. */
export interface NoHotelResponse extends Omit<NoHotelJustifications, 'justifications'> {
  justifications?: JustificationReason[] | null;
}
