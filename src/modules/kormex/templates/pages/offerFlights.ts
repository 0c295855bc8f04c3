/*
 * Turns the fare family ids of an offer's segments into codes for a label, and builds the requests
 * behind taps on fare families and bag services. The families come from a lookup in the module
 * controller. Building the label also writes to the offer and its segments, so the results stay on
 * those shared objects.
 */
import { createClassicSegmentInfo, listSegments } from '#kormex/js/fares/classicOffers';
import { createServiceFlight, requestFareFamilyDescriptions } from '#kormex/js/fares/enquiries';
import { joinBoundFamilies, joinFareFamilies, removeHtmlTags } from '#kormex/js/fares/fareFamilies';
import type { TapEvent } from '#kormex/js/page/taps';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { ClassicRecommendation, ClassicSegment } from '#kormex/records/search/ClassicRecommendation';
import { defineMembers } from '#vanto/global/defineMembers';

interface OfferList extends modules.kormex.templates.pages.ClassicSearchScript {}

/** The fare families and bag services of an offer's flights. */
export const offerFlights = defineMembers<OfferList>()({
  // Returns undefined if the controller has no families or none under the segment's id, so callers
  // must handle a segment without a family.
  _getFareFamily({ fareFamilyId }: ClassicSegment): CodeAndName | undefined {
    return this.moduleCtrl.getClassicSearchFareFamilyServices()?.[fareFamilyId ?? ''];
  },

  /**
   * Returns the fare families of the segments as a string, and stores each family in its segment. A segment without a
   * family is shown as a dash, but only after the first segment that has a family.
   */
  getFareFamilyServiceNameForSegments(segments: ClassicSegment[]): string {
    const codes: string[] = [];
    for (const segment of segments) {
      const family = this._getFareFamily(segment);
      // The segment keeps the code as received, because HTML tags are removed only for the label.
      // Without a family, earlier values stay in the segment.
      if (family) Object.assign(segment, { fareFamilyCode: family.code, fareFamilyName: family.name });
      // For segments with no family, family A and no family, `codes` becomes ["A", "-"]. If no
      // segment has a family, it stays empty.
      if (family || codes.length > 0) codes.push(removeHtmlTags(family?.code || '-'));
    }
    return joinFareFamilies(codes);
  },
  getFareFamilyServiceName(offer: ClassicRecommendation): string | null {
    const [outbound, inbound] = [offer.outBound, offer.inBound].map((bound) =>
      this.getFareFamilyServiceNameForSegments(bound?.segments ?? []),
    );
    // An empty label is stored as null.
    offer.fareFamilyServiceName = joinBoundFamilies(outbound, inbound, this.moduleCtrl.getTripType()) || null;
    return offer.fareFamilyServiceName;
  },

  onFareFamilyClick(_event: TapEvent, offer: ClassicRecommendation): void {
    requestFareFamilyDescriptions(this.moduleCtrl, 'ClassicSearchScript', () =>
      listSegments(offer).flatMap((segment) => {
        // Looks the family up by id again, so this works even if the label was never built.
        const family = this._getFareFamily(segment);
        return family
          ? { ...createClassicSegmentInfo(segment), fareFamilyName: family.name, fareFamilyCode: family.code }
          : [];
      }),
    );
  },

  onMidMarketServicesClick(_event: TapEvent, offer: ClassicRecommendation): void {
    // Must run before `onServicesClick`, which copies `boundIndex` into each flight of the
    // request.
    for (const segment of offer.outBound.segments) segment.boundIndex = 0;
    for (const segment of offer.inBound?.segments ?? []) segment.boundIndex = 1;
    this.onServicesClick(listSegments(offer));
  },
  onServicesClick(segments: ClassicSegment[]): void {
    const ServiceList = segments.map((segment) => {
      const { airLineCode: mktAirline, flightNumber, boundIndex } = segment;
      return createServiceFlight(
        segment,
        { mktAirline, flightNumber, productType: 'AIR', boundIndex },
        this.moduleCtrl,
      );
    });
    // An empty list sends no request.
    if (ServiceList.length > 0) this.moduleCtrl.servicesAvailibility({ ServiceList });
  },
});
