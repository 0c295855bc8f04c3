import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { type BagFlag, readBagFlag } from '#kormex/js/fares/bags';
import { hasBagPrices, requestFareFamilyDescriptions } from '#kormex/js/fares/enquiries';
import { joinSegmentFamilies, prepareFareFamilyLabel, removeHtmlTags } from '#kormex/js/fares/fareFamilies';
import { getConditionTexts, getFlexibilityText } from '#kormex/js/fares/flexibility';
import {
  copyFareDetailsToSegments,
  createFareFamilyBeans,
  createSingleViewSegmentInfo,
  requestBagServices,
} from '#kormex/js/fares/singleView';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { addAmounts, formatPrice, formatWholeAmount, formatWholePrice, parseAmount } from '#kormex/js/shared/prices';
import type { FareSelection } from '#kormex/records/fares/BoundInput';
import type { FareDetails } from '#kormex/records/fares/FareDetails';
import type { MidMarketFare, MidMarketSegment } from '#kormex/records/fares/MidMarketFare';
import type { SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { OfferPrice } from '#kormex/records/search/OfferPrice';
import type { Recommendation, Segment } from '#kormex/records/search/Recommendation';

type TicketBound = 'OUTBOUND' | 'INBOUND';

const bounds = ['outbound', 'inbound'] as const;
const hasBound = (fare: MidMarketFare, name: MidMarketSegment['bound']): boolean =>
  fare.segments.some(({ bound }) => bound === name);

/** Returns the index of the cheapest fare, or of the last one if several have the same price. */
function getCheapestFareIndex(fares: MidMarketFare[]): number {
  const amounts = fares.map(({ price }) => parseAmount(price.displayedAmount) ?? Number.POSITIVE_INFINITY);
  return amounts.lastIndexOf(Math.min(...amounts));
}

/**
 * Shows the fares that the traveller has selected for each direction of the trip, and offers other fares for the same
 * flights.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.FareDetailsCardScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: {
      /** The indexes of the fares selected for the outbound and the return, if these have separate tickets. */
      outboundIndex: number;
      inboundIndex: number;
      /** Setting a new object refreshes the total price. The object itself has no content. */
      footerLayoutForSV?: object;
    };
    details: FareDetails;
    /** The flights and prices that the traveller has selected for the outbound and, if there is one, for the return. */
    flights: SelectedFlight[];
    site: SiteParameters;
  },
  $prototype: {
    formatWholeAmount,
    formatWholePrice,
    readLocalTime,
    readFlexibility: getFlexibilityText,

    $dataReady(): void {
      const { moduleCtrl } = this;
      moduleCtrl.oneWayFaresSelection = false;
      this.site = moduleCtrl.getSiteParameters() ?? {};
      this.details = moduleCtrl.fareDetails as FareDetails;
      const { outBoundData, inBoundData } = this.details;
      this.flights = inBoundData.recommendation ? [outBoundData, inBoundData] : [outBoundData];
      this.flights.forEach(copyFareDetailsToSegments);
      if (this.site.SITE_SUPPORT_OW_LST_FARE && this.isOnewayMidmarket()) this.getOneWayMidmarketFares();
      else if (moduleCtrl.getTripType() === 'R') this.clearUnwantedMoreFares();
    },

    /** Whether the traveller selects separate tickets for the outbound and the return. */
    isOnewayMidmarket(): boolean {
      return !!this.moduleCtrl.oneWayFares && !!this.details.moreFares[0]?.segments[0]?.oneWayMidmarket;
    },
    getOneWayMidmarketFares(): void {
      const { details, data } = this;
      const [outboundFares, inboundFares] = bounds.map((name) =>
        details.moreFares.filter(
          ({ segments }) => segments.find(({ bound }) => bounds.includes(bound))?.bound === name,
        ),
      );
      Object.assign(details, { outboundFares, inboundFares });
      data.outboundIndex = getCheapestFareIndex(outboundFares);
      data.inboundIndex = getCheapestFareIndex(inboundFares);
    },
    /**
     * Removes the alternative fares that cover only the outbound or only the return of a round trip. If `moreFares` is an
     * empty record instead of a list, replaces it with an empty list.
     */
    clearUnwantedMoreFares(): void {
      const { details } = this;
      details.moreFares = Array.from(details.moreFares).filter((fare) => bounds.every((name) => hasBound(fare, name)));
    },

    getFareConditions(price: AvailabilityPrice): string[] {
      return getConditionTexts(price, this.moduleRes.res.availabilities.label);
    },
    formatRoute({ itinerary: { origin, destination } }: Recommendation): string {
      return [origin.cityName, destination.cityName].join(' > ');
    },
    getPolicyIconForSelection(): boolean {
      return this.flights.every(({ price }) => price.inPolicy);
    },
    /** Returns the total price, which is the sum of the rounded amounts on the page. */
    formatTotalPrice(selectedOffers: { price: OfferPrice }[]): string {
      return formatPrice(
        addAmounts(selectedOffers.map(({ price }) => formatWholeAmount(price))),
        selectedOffers[0].price.currency.code,
      );
    },
    getFareFamilyNameList(fare: MidMarketFare): ReturnType<typeof prepareFareFamilyLabel> {
      return prepareFareFamilyLabel(fare, this.moduleCtrl.getTripType());
    },
    getFareFamilyMidMarketForSegments(segments: MidMarketSegment[]): string {
      return removeHtmlTags(joinSegmentFamilies(segments));
    },
    getMidMarketBaggageFlag({ baggageAllowance }: MidMarketSegment): BagFlag {
      return readBagFlag([baggageAllowance]);
    },
    hasBagServices(_offer?: unknown): boolean {
      return hasBagPrices(this.site);
    },

    onTabSelect(event: TapEvent, tab: 0 | 1): void {
      stop(event);
      jQuery('#myselectionTabHeader').toggleClass('selected', tab === 0);
      jQuery('#fareDetailsTabHeader').toggleClass('selected', tab === 1);
      jQuery('#mySelectionDetailsTab').toggle(tab === 0);
      jQuery('#moreFaresTab').toggle(tab === 1);
    },

    /** Continues with the fare that the traveller has already selected, not with one of the other fares. */
    selectWithoutMoreFare(event: TapEvent): void {
      stop(event);
      this._continueWithFare({ svmidmarket: false });
    },
    selectFare(event: TapEvent, { fare: { price, pricingSolutionId } }: { fare: MidMarketFare }): void {
      stop(event);
      this._continueWithFare({ price, pricingSolutionId, svmidmarket: true });
    },
    /**
     * Continues with the selected fare. `boundInput` is copied instead of changed, so that the traveller can choose
     * again after a failure.
     */
    _continueWithFare(selection: Partial<FareSelection>): void {
      const closeFareDetailsWindow = (): void => this.onCancel();
      this.moduleCtrl.justification({
        ...(this.details.boundInput as FareSelection),
        ...selection,
        closeFareDetailsWindow,
      });
    },
    onCancel(event?: TapEvent): void {
      if (event) stop(event);
      this.moduleCtrl.shouldShowFareDetails = false;
      jQuery('#validation, #overlay').hide();
    },

    onInbound(event: TapEvent): void {
      stop(event);
      this._showTicketPanel('INBOUND');
    },
    onOutbound(event: TapEvent): void {
      stop(event);
      this._showTicketPanel('OUTBOUND');
    },
    /**
     * Shows the panel with the ticket for the outbound or the return. The panel for the return slides over the other
     * one.
     */
    _showTicketPanel(bound: TicketBound): void {
      const isInbound = bound === 'INBOUND';
      jQuery('.inBoundSlide').toggleClass('shown', isInbound).prop('inert', !isInbound);
      jQuery('.outboundSlide').prop('inert', isInbound);
    },

    isFareSelected(bound: TicketBound, position: number): boolean {
      return position === (bound === 'OUTBOUND' ? this.data.outboundIndex : this.data.inboundIndex);
    },
    selectOneWayFare(_event: unknown, { bound, index }: { bound: TicketBound; index: number }): void {
      this.data[bound === 'OUTBOUND' ? 'outboundIndex' : 'inboundIndex'] = index;
      jQuery(`[data-ticket^=${bound}]`).each((_position, element) => {
        jQuery(element).toggleClass('checkedBackgroundColor', element.dataset.ticket === `${bound}${index}`);
      });
      vanto.utils.Json.setValue(this.data, 'footerLayoutForSV', {});
    },
    getSelectedFarePair(): [outbound: MidMarketFare, inbound: MidMarketFare] {
      const { outboundFares = [], inboundFares = [] } = this.details;
      return [outboundFares[this.data.outboundIndex], inboundFares[this.data.inboundIndex]];
    },
    bookflowForOW(event: TapEvent): void {
      stop(event);
      const { moduleCtrl } = this;
      const [outbound, inbound] = this.getSelectedFarePair();
      moduleCtrl.oneWayFaresSelection = true;
      moduleCtrl.bookflowForonewayFares({
        outboundPriceId: outbound.pricingSolutionId,
        inboundPriceId: inbound.pricingSolutionId,
        pageTicket: moduleCtrl.getPageTicket(),
        inbound,
        outbound,
        isOWFares: true,
      });
    },

    onFareFamilyClick(event: TapEvent, boundNumber: number): void {
      stop(event);
      requestFareFamilyDescriptions(this.moduleCtrl, 'FareDetailsCardScript', () =>
        createFareFamilyBeans(this.flights[boundNumber]),
      );
    },
    /**
     * Opens the description of the fare families that belong to an alternative fare. The fare may cover only the
     * outbound or only the return.
     */
    onFareFamilyMidMarketClick(event: TapEvent, [fare]: [fare: MidMarketFare, isOneWayFare: boolean]): void {
      stop(event);
      requestFareFamilyDescriptions(this.moduleCtrl, 'FareDetailsCardScript', () =>
        this.flights.flatMap(({ recommendation }, index) => {
          const fareSegments = fare.segments.filter(({ bound }) => bound === bounds[index]);
          return recommendation.segments.slice(0, fareSegments.length).flatMap((segment, position) => {
            const fareFamilyCode = fareSegments[position].fareFamily;
            const isKnown = fareFamilyCode && fareFamilyCode !== '-';
            return isKnown ? { ...createSingleViewSegmentInfo(segment), fareFamilyName: '', fareFamilyCode } : [];
          });
        }),
      );
    },

    onServicesClick(event: TapEvent, segments: Segment[]): void {
      stop(event);
      requestBagServices(this.moduleCtrl, segments);
    },
    onMidMarketServicesClick(event: TapEvent): void {
      this.onServicesClick(
        event,
        this.flights.flatMap(({ recommendation }) => recommendation.segments),
      );
    },
    oneWayMidMarketServices(event: TapEvent, boundNumber: '0' | '1'): void {
      this.onServicesClick(event, this.flights[boundNumber].recommendation.segments);
    },
  },
});
