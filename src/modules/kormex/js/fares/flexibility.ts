import type { Labels } from '#kormex/records/ResourceSections';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';

const standIns: Record<string, 'noChangeInfo' | 'noRefundInfo' | undefined> = {
  '???tx_no_change_information???': 'noChangeInfo',
  '???tx_no_refund_information???': 'noRefundInfo',
};

/** What the site says of changes or refunds; where it has nothing to say, its text stands for one of the application's. */
export function readFlexibility(text: string | null | undefined, labels: Labels<'availabilities'>): string {
  const key = standIns[text ?? ''];
  return key ? labels[key] : (text ?? '');
}

/** What the site says of changes to a price of the single view, and of refunds. */
export function findConditions({ indicatorList }: AvailabilityPrice, labels: Labels<'availabilities'>): string[] {
  const texts = ['CHANGEABILITY', 'REFUNDABILITY'].map((kind) => {
    const codes = [`MINI_RULE_${kind}_EMPTY`, `MINI_RULE_${kind}`];
    return readFlexibility(indicatorList?.find(({ code }) => codes.includes(code))?.displayValue, labels);
  });
  return texts.filter(Boolean);
}
