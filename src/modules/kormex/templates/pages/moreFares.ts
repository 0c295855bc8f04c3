import { type BagFlag, readBagFlag } from '#kormex/js/fares/bags';
import { createClassicSegmentInfo, listSegments } from '#kormex/js/fares/classicOffers';
import { requestFareFamilyDescriptions } from '#kormex/js/fares/enquiries';
import { prepareFareFamilyLabel } from '#kormex/js/fares/fareFamilies';
import type { TapEvent } from '#kormex/js/page/taps';
import type { MidMarketFare, MidMarketSegment } from '#kormex/records/fares/MidMarketFare';
import type { ClassicFaresRequest } from '#kormex/records/fares/MultipleFares';
import type { ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import { defineMembers } from '#vanto/global/defineMembers';

interface OfferList extends modules.kormex.templates.pages.ClassicSearchScript {}

interface FareOfOffer {
  reco: ClassicRecommendation;
  fare: MidMarketFare;
}

/** How long to wait before the panel opens after its fares have been loaded, in milliseconds. */
const openingDelay = 1000;

/** The panel of an offer that shows other fares for the same flights. */
export const moreFares = defineMembers<OfferList>()({
  /**
   * Whether to show the button that loads other fares for the same flights. Some reservation systems don't provide
   * them.
   */
  canLoadMoreFares({ productType, isWebfare }: ClassicRecommendation): boolean {
    const { site } = this;
    const areMoreFaresEnabled = site.SITE_ENABLE_LST_FARES === true && site.SITE_MOB_ENBLE_MIDMKT_SBF === true;
    const isOwnSystem = site.SITE_PASS_GDS !== true || site.SITE_GDS_USED === homeReservationSystem;
    const isSystemSupported = isOwnSystem || site.SITE_ENBL_MGDS_MULTI_FARE === true;
    return areMoreFaresEnabled && isSystemSupported && productType === 'AIR' && !isWebfare;
  },

  /** Opens or closes the panel with the other fares of an offer. Only one panel is open at a time. */
  onMidMarketMoreClick(_event: TapEvent, offer: ClassicRecommendation): void {
    const { recommendationId } = offer;
    const openOfferId = this.activeMasterDivMidMarket;
    if (openOfferId) this._toggleFaresPanel(openOfferId, false);
    if (openOfferId === recommendationId) return;
    if (offer.midMarketList) this._toggleFaresPanel(recommendationId, true);
    else this._fetchMoreFares(offer);
  },
  _fetchMoreFares(offer: ClassicRecommendation): void {
    const { moduleCtrl } = this;
    const request: ClassicFaresRequest = {
      pageTicket: moduleCtrl.getPageTicket(),
      tripType: moduleCtrl.getTripType(),
      midMarketFare: 'true',
      nbTravellers: '1',
      entryPoint: 'FARE',
      recoId: offer.recommendationId,
      type: 'AIR_TRIP_FARE',
    };
    moduleCtrl.raiseEvent({ name: 'search.loading', messages: [''] });
    moduleCtrl.multipleFares(request, (model) => {
      vanto.utils.Json.setValue(offer, 'midMarketList', model?.multipleFaresReco ?? null);
      this.$wait(openingDelay, () => {
        this._toggleFaresPanel(offer.recommendationId, true);
        moduleCtrl.raiseEvent('search.loaded');
      });
    });
  },
  _toggleFaresPanel(recommendationId: string, isOpen: boolean): void {
    this.activeMasterDivMidMarket = isOpen ? recommendationId : null;
    const card = jQuery(document.getElementById(recommendationId) ?? []);
    card.find('.down').toggle(!isOpen);
    card.find('.up').toggle(isOpen);
    card.find('.masterDivMidMarket')[isOpen ? 'slideDown' : 'slideUp'](() => {
      this.refreshScroller();
      // Closing another panel further up may have moved this card out of view.
      if (isOpen) card[0].scrollIntoView({ block: 'nearest' });
    });
  },

  getFareFamilyNameList(fare: MidMarketFare): ReturnType<typeof prepareFareFamilyLabel> {
    return prepareFareFamilyLabel(fare, this.moduleCtrl.getTripType());
  },
  getMidMarketBaggageFlag({ baggageAllowance }: MidMarketSegment): BagFlag {
    return readBagFlag([baggageAllowance]);
  },

  onFareFamilyMidMarketClick(_event: TapEvent, [offer, fare]: [ClassicRecommendation, MidMarketFare]): void {
    requestFareFamilyDescriptions(this.moduleCtrl, 'ClassicSearchScript', () =>
      (['outBound', 'inBound'] as const).flatMap((name) => {
        const fareSegments = fare[name]?.segments ?? [];
        const segments = (offer[name]?.segments ?? []).slice(0, fareSegments.length);
        return segments.flatMap((segment, index) => {
          const fareFamilyCode = fareSegments[index].fareFamily;
          return fareFamilyCode && fareFamilyCode !== '-'
            ? { ...createClassicSegmentInfo(segment), fareFamilyName: '', fareFamilyCode }
            : [];
        });
      }),
    );
  },

  /**
   * Copies the selected fare into the offer, and opens the details of the offer. The offer keeps this fare until the
   * list of offers is built again.
   */
  selectFare(event: TapEvent, { reco, fare }: FareOfOffer): void {
    const flexibility = fare.flexibilityInfo?.flexibilityInfoMap;
    Object.assign(reco, {
      price: fare.price,
      inPolicy: fare.price.inPolicy,
      displayRank: fare.displayRank,
      pricingSolutionId: fare.pricingSolutionId,
      midmarketChangeabilityText: flexibility?.VC?.label ?? null,
      midmarketRefundabilityText: flexibility?.VR?.label ?? null,
      midmarket: true,
    } satisfies Partial<ClassicRecommendation>);
    for (const segment of listSegments(reco)) {
      const fareSegment = fare.segments.find(({ flightNumber }) => flightNumber === segment.flightNumber);
      if (!fareSegment) continue;
      const { baggageAllowance, cabin, fareFamily } = fareSegment;
      Object.assign(segment, { baggageAllowance, cabin, fareFamilyCode: fareFamily });
    }
    this.getPoliciesPeritinerary(reco);
    this.showDetails(event, { selectedBound: reco });
  },
});
