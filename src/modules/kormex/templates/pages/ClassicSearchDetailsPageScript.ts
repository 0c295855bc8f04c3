/*
 * Presents one chosen offer and starts its booking. The page first copies the selection, the offer
 * inside it, the policy data and the site settings from the module controller into fields, and the
 * policy marks and layover texts read those fields afterwards. Taps work on the segment, bound or
 * selection passed with them: each handler turns that record into a request and hands it on
 * through the controller. Nothing is booked here, as the last step only passes a selection to the
 * controller.
 */
import { formatArrivalDayDifference } from '#kormex/js/dates/formatDayDifference';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import {
  createClassicSegmentInfo,
  getCompany,
  hasBagServices,
  readFareConditions,
} from '#kormex/js/fares/classicOffers';
import { createServiceFlight, requestFareFamilyDescriptions } from '#kormex/js/fares/enquiries';
import { removeHtmlTags } from '#kormex/js/fares/fareFamilies';
import { formatLayover } from '#kormex/js/fares/layover';
import type { TapEvent } from '#kormex/js/page/taps';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { formatPlace } from '#kormex/js/shared/itineraryLine';
import { formatWholePrice } from '#kormex/js/shared/prices';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { ClassicSelection } from '#kormex/records/fares/ClassicSelection';
import type { SelectedRecommendation } from '#kormex/records/fares/SelectedRecommendation';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { ClassicBound, ClassicRecommendation, ClassicSegment } from '#kormex/records/search/ClassicRecommendation';
import type { PolicyData } from '#kormex/records/search/PolicyData';
import { countTicks } from './policyMarks';

/** One direction of a trip, with its index as a string: "0" for the outbound, "1" for the return. */
type NumberedBound = [bound: ClassicBound, index: string];

/** Shows the details of an offer for a whole trip before the traveller books it. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ClassicSearchDetailsPageScript',
  $fields: {} as {
    site: SiteParameters;
    selectedRecord: SelectedRecommendation;
    /**
     * The whole offer with both directions, although it comes from a property called
     * `selectedBound`.
     */
    recommendation: ClassicRecommendation;
    policyData?: PolicyData;
  },
  $prototype: {
    getCompany,
    hasBagServices,
    readConditions: readFareConditions,
    readLocalTime,
    formatArrivalDayDifference,
    formatWholePrice,
    formatPlace,
    __toProperCase: toProperCase,

    $dataReady(): void {
      const { moduleCtrl } = this;
      // Without site parameters an empty object stands in, so that the checks below treat each
      // setting as off.
      this.site = moduleCtrl.getSiteParameters() ?? {};
      this.selectedRecord = moduleCtrl.getSelectedRecommendation() as SelectedRecommendation;
      this.recommendation = this.selectedRecord.selectedBound;
      // Policy data on the selection takes precedence over that on the offer. Both may be missing,
      // and then no ticks are counted.
      this.policyData = this.selectedRecord.policyData ?? this.recommendation.policyData;
    },

    $viewReady(): void {
      // Ends the loading state that the list of offers starts with `search.loading` before it
      // opens this page.
      this.moduleCtrl.raiseEvent('search.loaded');
      this.moduleCtrl.tracePageView(createTrackingRecord('SBF_Classic_TripDetails'));
    },

    // A bound with n stops has n + 1 flights: with `stopNumber` 1, the first two segments are
    // returned. Any further segments are left out. The array is new, but the segments in it are
    // the bound's own objects.
    listSegments({ segments, stopNumber }: ClassicBound): ClassicSegment[] {
      return segments.slice(0, stopNumber + 1);
    },

    // The setting must be exactly `true`. Otherwise the stars appear just for offers outside the
    // policy, and an offer without `inPolicy` counts as outside.
    shouldShowPreferenceStars(): boolean {
      return this.site.SITE_SHOW_PROVIDER_PREF === true || !this.recommendation.inPolicy;
    },
    countPolicyTicks(): number {
      return this.policyData && this.site.SITE_SHOW_PROVIDER_PREF !== true ? countTicks(this.policyData) : 0;
    },

    /**
     * Returns the fare family code of a segment without markup, or false if the segment has none. `Clickable` is false
     * for a code that contained markup: the traveller can't tap it for a description.
     */
    getFareFamilyCode(segment: ClassicSegment): { Code: string; Clickable: boolean } | false {
      const code = segment.fareFamilyCode;
      // A lone hyphen counts as no code, like an empty one, so callers must test for false before
      // they read `Code`.
      if (!code || code === '-') return false;
      segment.fareFamilyCode = removeHtmlTags(code);
      return { Code: segment.fareFamilyCode, Clickable: segment.fareFamilyCode === code };
    },

    // The call inside reaches the imported function, not this method, so it doesn't recurse. The
    // product type comes from the whole offer rather than from a bound.
    formatLayover(arrivingSegment: ClassicSegment, leavingSegment: ClassicSegment): string {
      return formatLayover(arrivingSegment, leavingSegment, this.recommendation.productType, this.moduleRes.res);
    },

    onFareFamilyClick(_event: TapEvent, segment: ClassicSegment): void {
      const { fareFamilyName = '', fareFamilyCode = '' } = segment;
      requestFareFamilyDescriptions(this.moduleCtrl, 'ClassicSearchDetailsPageScript', () => [
        { ...createClassicSegmentInfo(segment), fareFamilyName, fareFamilyCode },
      ]);
    },

    onServicesClick(_event: TapEvent, [bound, boundIndex]: NumberedBound): void {
      // An empty product type also becomes "AIR", which `??` would let through.
      const productType = bound.productType || 'AIR';
      const ServiceList = bound.segments.map((segment) => {
        const { airLineCode: mktAirline, flightNumber } = segment;
        return createServiceFlight(segment, { mktAirline, flightNumber, productType, boundIndex }, this.moduleCtrl);
      });
      // A bound without segments sends no request.
      if (ServiceList.length > 0) this.moduleCtrl.servicesAvailibility({ ServiceList });
    },

    onBookNowClick(_event: TapEvent, { selectedBound: offer }: SelectedRecommendation): void {
      const { price, productType, recommendationId, airFranceSubscriber, afAccountId, pricingSolutionId } = offer;
      const selection: ClassicSelection = {
        pageTicket: this.moduleCtrl.getPageTicket(),
        inbound: offer.inBound ?? undefined,
        outbound: offer.outBound,
        price,
        isWebfare: offer.isWebfare,
        fromClassicFlow: true,
        productType,
        recommendationId,
        airFranceSubscriber,
        afAccountId,
      };
      // The key `pricingSolutionId` is added for midmarket offers alone, so other selections don't
      // carry it at all.
      if (offer.midmarket) Object.assign(selection, { pricingSolutionId, midmarket: true });
      this.moduleCtrl.justification(selection);
    },
  },
});
