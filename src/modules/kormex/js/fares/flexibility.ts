import type { Labels } from '#kormex/records/ResourceSections';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';

const placeholderLabels: Record<string, 'noChangeInfo' | 'noRefundInfo' | undefined> = {
  '???tx_no_change_information???': 'noChangeInfo',
  '???tx_no_refund_information???': 'noRefundInfo',
};

/**
 * Returns the booking site's text about changes or refunds. If the site has no information, it sends a placeholder,
 * which is replaced with a text of the application.
 */
export function getFlexibilityText(text: string | null | undefined, labels: Labels<'availabilities'>): string {
  const key = placeholderLabels[text ?? ''];
  return key ? labels[key] : (text ?? '');
}

/**
 * Returns the booking site's descriptions of the change and refund conditions for a price in the search results. A
 * description that the site hasn't sent is an empty string.
 */
export function getConditionTexts({ indicatorList }: AvailabilityPrice, labels: Labels<'availabilities'>): string[] {
  return ['CHANGEABILITY', 'REFUNDABILITY'].map((kind) => {
    const codes = [`MINI_RULE_${kind}_EMPTY`, `MINI_RULE_${kind}`];
    return getFlexibilityText(indicatorList?.find(({ code }) => codes.includes(code))?.displayValue, labels);
  });
}
