import type { PublicController } from '#kormex/controller/Controller';
import type { SegmentInfo } from '#kormex/records/fares/FareFamilyDescription';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { ClassicBound, ClassicRecommendation, ClassicSegment } from '#kormex/records/search/ClassicRecommendation';
import type { FlexibilityTexts } from '#kormex/records/search/ClassicSearchModel';
import type { Company } from '#kormex/records/search/Company';
import { createSegmentInfo, hasBagPrices } from './enquiries';
import { getFlexibilityText } from './flexibility';

/** Returns the bounds of an offer: one for a one-way trip, two for a round trip. */
export const listBounds = ({ outBound, inBound }: ClassicRecommendation): ClassicBound[] =>
  inBound ? [outBound, inBound] : [outBound];

export const listSegments = (offer: ClassicRecommendation): ClassicSegment[] =>
  listBounds(offer).flatMap(({ segments }) => segments);

/** Texts about whether a fare can be changed and refunded. A text is empty if the booking site hasn't sent one. */
export interface Conditions {
  change: string;
  refund: string;
}

/**
 * Returns the change and refund conditions of an offer. If the traveller has selected an alternative fare for the
 * offer, returns the conditions of that fare.
 */
export function readFareConditions(offer: ClassicRecommendation, controller: PublicController): Conditions {
  const labels = controller.getResourceSet().res.availabilities.label;
  const { midmarket, midmarketChangeabilityText, midmarketRefundabilityText, flexibilityInfo } = offer;
  const getText = (texts?: FlexibilityTexts | null, key?: string | null) => texts?.displayTexts?.[key ?? ''];
  const change = getText(controller.getClassicSearchChangeabilityInfo(), flexibilityInfo?.changeabilityText);
  const refund = getText(controller.getClassicSearchRefundabilityInfo(), flexibilityInfo?.refundabilityText);
  return {
    change: getFlexibilityText(midmarket ? midmarketChangeabilityText : change, labels),
    refund: getFlexibilityText(midmarket ? midmarketRefundabilityText : refund, labels),
  };
}

/** Whether the booking site provides the prices of bags for the flights of an offer. */
export function hasBagServices({ productType, isWebfare }: ClassicRecommendation, site: SiteParameters): boolean {
  return hasBagPrices(site) && productType === 'AIR' && !isWebfare;
}

export const getCompany = ({ airLineCode, airLineName }: ClassicSegment): Company => ({
  code: airLineCode,
  name: airLineName,
});

export const createClassicSegmentInfo = (segment: ClassicSegment): SegmentInfo =>
  createSegmentInfo(segment, getCompany(segment), segment.flightNumber);
