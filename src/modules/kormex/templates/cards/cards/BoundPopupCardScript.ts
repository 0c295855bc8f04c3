import { hasBagPrices, requestFareFamilyDescriptions } from '#kormex/js/fares/enquiries';
import { getConditionTexts } from '#kormex/js/fares/flexibility';
import {
  copyFareDetailsToSegments,
  createFareFamilyBeans,
  requestBagServices,
  shouldShowFareFamilies,
} from '#kormex/js/fares/singleView';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { warnIfOffline } from '#kormex/js/page/warnIfOffline';
import { formatWholePrice } from '#kormex/js/shared/prices';
import type { BoundInput } from '#kormex/records/fares/BoundInput';
import type { FareDetails } from '#kormex/records/fares/FareDetails';
import type { SingleViewFaresRequest } from '#kormex/records/fares/MultipleFares';
import type { SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';

/** How long the loader stays visible after the alternative fares have arrived, in milliseconds. */
const faresDelay = 1000;

const source = 'QUINTAROLLEX';

/**
 * The card that opens when the traveller taps a price. It shows the flights and the fare, and lets the traveller select
 * them.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.BoundPopupCardScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: {
      selectedBound: SelectedFlight;
      close(): void;
    };
    siteParameters: SiteParameters;
  },
  $prototype: {
    formatWholePrice,

    $dataReady(): void {
      this.siteParameters = this.moduleCtrl.getSiteParameters() ?? {};
      this.moduleCtrl.oneWayFares = false;
      copyFareDetailsToSegments(this.data.selectedBound);
    },

    /**
     * Whether to show the icon for additional bags. Trains and web fares (fares of low-cost carriers) don't have it.
     */
    shouldShowServicesIcon(): boolean {
      const { recommendation, price } = this.data.selectedBound;
      const isEnabled = hasBagPrices(this.siteParameters) && this.siteParameters.SITE_OSS_SHOW_SRV_ICO_REC === true;
      return isEnabled && recommendation.productType !== 'RAIL' && !price.isWebfare;
    },
    shouldShowFareFamily(): boolean {
      return shouldShowFareFamilies(this.siteParameters);
    },
    getFareConditions(price: AvailabilityPrice): string[] {
      return getConditionTexts(price, this.moduleRes.res.availabilities.label);
    },

    onFareFamilyClick(event: TapEvent): void {
      stop(event);
      requestFareFamilyDescriptions(this.moduleCtrl, 'BoundPopupCardScript', () =>
        createFareFamilyBeans(this.data.selectedBound),
      );
    },
    onServicesClick(event: TapEvent): void {
      stop(event);
      requestBagServices(this.moduleCtrl, this.data.selectedBound.recommendation.segments);
    },

    onClose(event: TapEvent): void {
      stop(event);
      this.data.close();
    },

    /**
     * Selects the price. For the outbound flight of a round trip, this starts the search for the return flight.
     * Otherwise it opens the fare details.
     */
    onPriceClick(event: TapEvent): void {
      stop(event);
      const { moduleCtrl } = this;
      if (warnIfOffline(moduleCtrl)) return;
      this.data.close();
      const { price, recommendation, boundNumber } = this.data.selectedBound;
      const input: BoundInput = { price, pageTicket: moduleCtrl.getPageTicket(), recommendation };
      const groups = moduleCtrl.getBoundInputFaregroup();
      if (groups) groups.push(price.fareGroup);
      else moduleCtrl.setBoundInputFaregroup([price.fareGroup]);
      moduleCtrl.shouldShowFareDetails = false;
      if (boundNumber === 0 && moduleCtrl.getTripType() === 'R') moduleCtrl.searchInbound(input);
      else this.showFareDetailsForSV(input);
    },

    /**
     * Opens the fare details. For flights with regular fares, alternative fares are loaded first if the booking site
     * offers them.
     */
    showFareDetailsForSV(input: BoundInput): void {
      const { moduleCtrl } = this;
      const details = moduleCtrl.fareDetails as FareDetails;
      // Clear the alternative fares of an earlier selection. They must disappear even if no new ones are loaded.
      Object.assign(details, { boundInput: input, moreFares: [], moreFaresTab: false } satisfies Partial<FareDetails>);
      moduleCtrl.shouldShowFareDetails = true;
      moduleCtrl.raiseEvent({ name: 'search.loading', messages: [''] });
      const request = this._createFaresRequest(details);
      if (!this._canRequestMoreFares(details)) {
        this._showFareDetails();
        return;
      }
      moduleCtrl.multipleFares(request, (model) =>
        this.$wait(faresDelay, () => {
          details.moreFaresTab = this.getMoreFaresTab(details);
          if (model?.multipleFaresReco) details.moreFares = model.multipleFaresReco;
          this._showFareDetails();
        }),
      );
    },
    /** Shows the fare details. Changing `openMySelection` refreshes the section of the page that contains them. */
    _showFareDetails(): void {
      const { moduleCtrl } = this;
      vanto.utils.Json.setValue(moduleCtrl, 'openMySelection', !moduleCtrl.openMySelection);
      moduleCtrl.raiseEvent('search.loaded');
    },

    _canRequestMoreFares({ outBoundData, inBoundData }: FareDetails): boolean {
      const { SITE_ENABLE_LST_FARES, SITE_MOB_ENBLE_MIDMKT_SV } = this.siteParameters;
      const offers = [outBoundData, inBoundData].flatMap(({ recommendation }) => recommendation ?? []);
      const areRegularFlights = offers.every(({ isWebfare, productType }) => !isWebfare && productType === 'AIR');
      return SITE_ENABLE_LST_FARES === true && SITE_MOB_ENBLE_MIDMKT_SV === true && areRegularFlights;
    },
    getMoreFaresTab({ outBoundData, inBoundData }: FareDetails): boolean {
      return !outBoundData.price.isWebfare && !inBoundData.price?.isWebfare;
    },

    /**
     * Whether the outbound and the return can have separate tickets. Also stores the result in the controller's
     * `oneWayFares`.
     */
    isSplitTicketing({ outBoundData, inBoundData }: FareDetails): boolean {
      const isOffered = [outBoundData, inBoundData].some(
        ({ recommendation }) => recommendation?.segments[0].singleFare,
      );
      const isEnabled = this.siteParameters.SITE_SUPPORT_OW_LST_FARE === true && this.moduleCtrl.getTripType() === 'R';
      this.moduleCtrl.oneWayFares = isEnabled && isOffered;
      return this.moduleCtrl.oneWayFares;
    },

    _createFaresRequest(details: FareDetails): SingleViewFaresRequest {
      const { moduleCtrl } = this;
      const tripType = moduleCtrl.getTripType();
      const { price: outbound } = details.outBoundData;
      const inbound = tripType === 'R' ? details.inBoundData.price : undefined;
      return {
        pageTicket: moduleCtrl.getPageTicket(),
        tripType,
        midMarketFare: 'true',
        nbTravellers: '1',
        entryPoint: 'FARE',
        type: 'AIR_TRIP_FARE',
        elementRef2: inbound?.ref ?? '',
        elementRef1: outbound.ref,
        outBoundlistRef: outbound.listRef ?? null,
        inBoundlistRef: inbound?.listRef ?? null,
        priceRef2: inbound?.priceRef ?? '',
        priceRef1: outbound.priceRef,
        originportletid: 'JourneyDesk',
        mode: 'DIRECT',
        elementSrc2: inbound ? source : '',
        elementSrc1: source,
        travellerTypeCode: 'ADT',
        fareDrivenProcess: 'OSS_DISPLAY',
        isSV: 'true',
        isOneWay: tripType !== 'R',
        isSplitTickets: this.isSplitTicketing(details),
      };
    },
  },
});
