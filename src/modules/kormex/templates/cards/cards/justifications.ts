import type { PublicController } from '#kormex/controller/Controller';
import type { JustificationReason } from '#kormex/records/tripPlan/JustificationReason';

/** The reasons that can be given, for the trip's missing hotel or for leaving the travel policy; without one, a comment. */
export function findJustifications(controller: PublicController): {
  reasons: JustificationReason[];
  needsComment: boolean;
} {
  const own = controller.getJustifications();
  const { justifications, freeTextMandatory } = controller.getIsNoHotelJustification()
    ? (controller.getNoHotelJustifications() ?? {})
    : { justifications: own, freeTextMandatory: own?.textMandatory };
  const reasons = (justifications ?? []).filter(({ code, label }) => code && label);
  return { reasons, needsComment: freeTextMandatory === true || reasons.length === 0 };
}
