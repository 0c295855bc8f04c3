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
  const options = controller.getIsNoHotelJustification()
    ? controller.getNoHotelJustifications()
    : controller.getJustifications();
  const { justifications, freeTextMandatory } = Array.isArray(options)
    ? { justifications: options, freeTextMandatory: options.textMandatory }
    : (options ?? {});
  const reasons = (justifications ?? []).filter(({ code, label }) => code && label);
  return { reasons, needsComment: freeTextMandatory === true || reasons.length === 0 };
}
