import type { PublicController } from '#kormex/controller/Controller';
import type { JustificationReason } from '#kormex/records/tripPlan/JustificationReason';

/** The reasons that can be given, for the trip's missing hotel or for leaving the travel policy. */
export function findJustifications(controller: PublicController): {
  reasons: JustificationReason[];
  needsComment: boolean;
} {
  if (controller.getIsNoHotelJustification()) {
    const { justifications, freeTextMandatory } = controller.getNoHotelJustifications() ?? {};
    return { reasons: justifications ?? [], needsComment: freeTextMandatory === true };
  }
  const reasons = controller.getJustifications() ?? [];
  return { reasons, needsComment: reasons.textMandatory === true };
}
