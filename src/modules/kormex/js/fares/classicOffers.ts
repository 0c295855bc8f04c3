import type { PublicController } from '#kormex/controller/Controller';
import type { SegmentInfo } from '#kormex/records/fares/FareFamilyDescription';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { ClassicBound, ClassicRecommendation, ClassicSegment } from '#kormex/records/search/ClassicRecommendation';
import type { FlexibilityTexts } from '#kormex/records/search/ClassicSearchModel';
import type { Company } from '#kormex/records/search/Company';
import { describeFlight, sellsBags } from './enquiries';
import { readFlexibility } from './flexibility';

/** The bounds of an offer; one for a one-way trip. */
export const listBounds = ({ outBound, inBound }: ClassicRecommendation): ClassicBound[] =>
  inBound ? [outBound, inBound] : [outBound];

export const listSegments = (offer: ClassicRecommendation): ClassicSegment[] =>
  listBounds(offer).flatMap(({ segments }) => segments);

/** What may be changed and what is refunded; empty where nothing is known. */
export interface Conditions {
  change: string;
  refund: string;
}

/** The conditions of an offer, or of the one of its more fares that the traveller has chosen. */
export function readConditions(offer: ClassicRecommendation, controller: PublicController): Conditions {
  const labels = controller.getResourceSet().res.availabilities.label;
  const { midmarket, midmarketChangeabilityText, midmarketRefundabilityText, flexibilityInfo } = offer;
  const find = (texts?: FlexibilityTexts | null, key?: string | null) => texts?.displayTexts?.[key ?? ''];
  const change = find(controller.getClassicSearchChangeabilityInfo(), flexibilityInfo?.changeabilityText);
  const refund = find(controller.getClassicSearchRefundabilityInfo(), flexibilityInfo?.refundabilityText);
  return {
    change: readFlexibility(midmarket ? midmarketChangeabilityText : change, labels),
    refund: readFlexibility(midmarket ? midmarketRefundabilityText : refund, labels),
  };
}

/** Whether the site tells what bags cost on the flights of an offer. */
export function hasBagServices({ productType, isWebfare }: ClassicRecommendation, site: SiteParameters): boolean {
  return sellsBags(site) && productType === 'AIR' && !isWebfare;
}

export const getCompany = ({ airLineCode, airLineName }: ClassicSegment): Company => ({
  code: airLineCode,
  name: airLineName,
});

export const describeSegment = (segment: ClassicSegment): SegmentInfo =>
  describeFlight(segment, getCompany(segment), segment.flightNumber);
