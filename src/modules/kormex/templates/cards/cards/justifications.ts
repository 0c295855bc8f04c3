import type { PublicController } from '#kormex/controller/Controller';
import type { JustificationReason } from '#kormex/records/tripPlan/JustificationReason';

/**
 * Returns the reasons that the traveller can select for not booking a hotel or for breaching the travel policy. A
 * comment is required (`needsComment`) if the booking site asks for one, or if there are no reasons.
 */
export function getJustificationOptions(controller: PublicController): {
  reasons: JustificationReason[];
  needsComment: boolean;
} {
  const policyJustifications = controller.getJustifications();
  const { justifications, freeTextMandatory } = controller.getIsNoHotelJustification()
    ? (controller.getNoHotelJustifications() ?? {})
    : { justifications: policyJustifications, freeTextMandatory: policyJustifications?.textMandatory };
  const reasons = (justifications ?? []).filter(({ code, label }) => code && label);
  return { reasons, needsComment: freeTextMandatory === true || reasons.length === 0 };
}
