import { formatArrivalDayDifference } from '#kormex/js/dates/formatDayDifference';
import { formatDuration } from '#kormex/js/dates/formatDuration';
import { type BagFlag, readBagFlag } from '#kormex/js/fares/bags';
import { hasBagServices, listBounds, readFareConditions } from '#kormex/js/fares/classicOffers';
import { getFlexibilityText } from '#kormex/js/fares/flexibility';
import { formatOperatorNames } from '#kormex/js/fares/operators';
import type { TapEvent } from '#kormex/js/page/taps';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { formatWholeAmount } from '#kormex/js/shared/prices';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { SelectedRecommendation } from '#kormex/records/fares/SelectedRecommendation';
import type { Labels } from '#kormex/records/ResourceSections';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { ClassicBound, ClassicRecommendation, ClassicSegment } from '#kormex/records/search/ClassicRecommendation';
import type { SearchCache } from '#kormex/records/search/SearchCache';
import { moreFares } from './moreFares';
import { offerFlights } from './offerFlights';
import { offerOrder } from './offerOrder';
import { policyMarks } from './policyMarks';

const pageSize = 10;

/** The minimum height of the outbound or the return on an offer's card, in pixels. */
const minBoundHeight = 75;

/** How long to wait before rendering the offers that don't fit on the first screen, in milliseconds. */
const renderDelay = 500;

/**
 * Delays after a tap on "More", in milliseconds. Each one starts when the previous one ends: `append` before more
 * offers are added, `scroll` before the list scrolls to them, and `ready` before the loader is hidden.
 */
const moreDelays = { append: 100, scroll: 800, ready: 1000 };

/** How long the loader covers the list after a reset of the filter, in milliseconds. */
const resetLoaderDuration = 1800;

/** Lists the offers of a search. Each offer is a whole trip at one price. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ClassicSearchScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Json'],
  $fields: {} as {
    label: Labels<'searchByClassic'>;
    site: SiteParameters;
    /** The offers that match the filter, in the selected order. The page shows the first `startIndex` of them. */
    currentList: ClassicRecommendation[];
    /**
     * `startIndex` is the number of offers shown so far. A tap on "More" adds the offers from `startIndex` up to
     * `endIndex`.
     */
    startIndex: number;
    endIndex: number;
    isMoreAvailable: boolean;
    /**
     * The number of offers that are enough to fill the screen. Only these are rendered while `shouldRenderAll` is
     * false.
     */
    initialOfferCount: number;
    shouldRenderAll: boolean;
    /** The id of the offer whose panel with other fares for the same flights is open. */
    activeMasterDivMidMarket: string | null;
  },
  $prototype: {
    ...offerOrder,
    ...policyMarks,
    ...offerFlights,
    ...moreFares,

    $dataReady(): void {
      this.id = 'classicSearch';
      this.lastOffset = 0;
      this.site = this.moduleCtrl.getSiteParameters() ?? {};
      this.moduleCtrl.setFilterTplParams({ on: '', bound: 0 });
      this.setMinMaxPrice();
      this.initialOfferCount = Math.ceil(
        screen.height / minBoundHeight / (this.moduleCtrl.getTripType() === 'R' ? 2 : 1),
      );
      const cache = this.getCache();
      // After a visit to the details of an offer, render the whole list at once: the scroll position to restore may be
      // far down.
      this.shouldRenderAll = !!cache.isFromDetailsBacknavigation;
      const isOrderReset = cache.isSortResetCalling;
      if (isOrderReset) Object.assign(cache, { isSortResetCalling: false, sortOptions: {} });
      this._showOffers(isOrderReset && !this.hasActiveFilter() ? pageSize : cache.startIndex || pageSize);
    },

    $viewReady(): void {
      this.moduleCtrl.tracePageView(createTrackingRecord('SBF_Classic_InboundOutBound_Avail'));
      const cache = this.getCache();
      if (cache.isFromDetailsBacknavigation) this._getScrollElement().scrollTop = cache.scrollPositionY;
      cache.isFromDetailsBacknavigation = false;
      if (!this.shouldRenderAll) this.$wait(renderDelay, () => this._renderRemainingOffers());
    },
    _renderRemainingOffers(): void {
      this.shouldRenderAll = true;
      this.$refresh({ section: 'offersBelow' });
    },

    /**
     * Returns the id of the element that needs a scroller. Returns null on Android, where the browser scrolls the list.
     */
    getScrollAreaId(): string | null {
      return operatingSystem.android ? null : 'loginWrapper';
    },
    _getScrollElement(): HTMLElement {
      return document.getElementById(this.getScrollAreaId() ?? 'mainTable') as HTMLElement;
    },

    getCache(): SearchCache {
      return this.moduleCtrl.getCommonSearchCache();
    },
    hasActiveFilter(): boolean {
      return this.getCache().filterOptions.isFilterActive;
    },

    /** Filters and sorts the offers, and selects the first `count` of them for display. */
    _showOffers(count: number): void {
      this.currentList = this.getSortBounds(this.getCache().sortOptions);
      this.data.firstBounds = this._copyOffers(0, count);
      this.activeMasterDivMidMarket = null;
      this._updatePageRange();
    },
    /**
     * Returns copies of the offers, because the page modifies the offers that it shows. The controller's own offers
     * must stay as they were received.
     */
    _copyOffers(start: number, end: number): ClassicRecommendation[] {
      return structuredClone(this.currentList.slice(start, end));
    },
    _updatePageRange(): void {
      this.startIndex = this.data.firstBounds?.length ?? 0;
      this.endIndex = this.startIndex + pageSize;
      this.isMoreAvailable = this.startIndex < this.currentList.length;
    },

    showMore(): void {
      if (!this.isMoreAvailable) return;
      const { moduleCtrl } = this;
      moduleCtrl.raiseEvent('pnr.loading');
      this.$wait(moreDelays.append, () => {
        this._appendOffers();
        this.$wait(moreDelays.scroll, () => {
          const cards = document.querySelectorAll('#mainTable article');
          cards[pageSize * (Math.ceil(cards.length / pageSize) - 1)]?.scrollIntoView();
          this.$wait(moreDelays.ready, () => {
            moduleCtrl.raiseEvent('pnr.loaded');
          });
        });
      });
    },
    /** Adds the next offers to the list without rendering the existing cards again. */
    _appendOffers(): void {
      const nextOffers = this._copyOffers(this.startIndex, this.endIndex);
      // The cards look up the position of their offer in this list.
      this.data.firstBounds?.push(...nextOffers);
      this.$getElementById<vanto.templates.SectionWrapper>('moreOffers')?.insertAdjacentSection('beforeBegin', {
        id: `offersFrom${this.startIndex}`,
        type: 'div',
        macro: { name: 'cards', args: [nextOffers] },
      });
      this._updatePageRange();
      this.$refresh({ section: 'moreOffers' });
    },

    scrollToTop(): void {
      this._getScrollElement().scrollTop = 0;
      this.lastOffset = 0;
      jQuery('#scrollToTop').hide();
    },

    /** Clears the filter and restores the order in which the booking site returned the offers. */
    onResetAvailability(): void {
      const { data, moduleCtrl } = this;
      const cache = this.getCache();
      moduleCtrl.isAllOptionSelectedInFilter = true;
      Object.assign(moduleCtrl.getCommonSearchFilter().classic, {
        company: [],
        selectedCompany: [],
        stops: moduleCtrl.getStopsList(0),
        fares: moduleCtrl.getFareList(),
        price: [],
      });
      cache.filterOptions.isFilterActive = false;
      Object.assign(cache, { isSortResetCalling: false, sortOptions: {} });
      moduleCtrl.raiseEvent('search.loading');
      this._showOffers(cache.startIndex || pageSize);
      vanto.utils.Json.setValue(data, 'refreshBounds', !data.refreshBounds);
      this.$wait(resetLoaderDuration, () => {
        moduleCtrl.raiseEvent('search.loaded');
      });
    },

    showDetails(_event: TapEvent, selected: SelectedRecommendation): void {
      const { moduleCtrl } = this;
      // Save the scroll position before showing the loader. Reading it afterwards would force another layout of the
      // page.
      this.setCache();
      moduleCtrl.raiseEvent('search.loading');
      moduleCtrl.setSelectedRecommendation(selected);
      kormex.appCtrl.load('kormex/classicsearchdetailspage');
    },
    /** Saves the state of the list, which is restored when the traveller returns from the details. */
    setCache(): void {
      Object.assign(this.getCache(), {
        startIndex: this.startIndex,
        scrollPositionY: this._getScrollElement().scrollTop,
        isFromDetailsBacknavigation: true,
      } satisfies Partial<SearchCache>);
    },

    formatOperatorNames,
    readConditions: readFareConditions,
    readFlexibility: getFlexibilityText,
    formatWholeAmount,
    formatArrivalDayDifference,
    showDuration: formatDuration,
    __toProperCase: toProperCase,

    hasBagServices(offer: ClassicRecommendation): boolean {
      return hasBagServices(offer, this.site);
    },

    /** Returns the code of the carrier, or "multipleAirlines" if the segments have different carriers. */
    _checkIfAllSameAirlines(segments: ClassicSegment[]): string {
      const codes = new Set(segments.map(({ airLineCode }) => airLineCode));
      return codes.size === 1 ? segments[0].airLineCode : 'multipleAirlines';
    },

    getBaggageFlag(bound?: ClassicBound | null): BagFlag {
      return readBagFlag((bound?.segments ?? []).map(({ baggageAllowance }) => baggageAllowance));
    },
    /**
     * Returns the baggage flag of the whole trip: 1 if bags are included, 2 if at least one flight includes none, and
     * null if this is unknown or the page doesn't show baggage.
     */
    getTripBaggageFlag(offer: ClassicRecommendation): BagFlag {
      if (offer.productType === 'RAIL' || this.site.SITE_SHOW_BAGGAGE_INFO !== true) return null;
      const flags = listBounds(offer).map((bound) => this.getBaggageFlag(bound));
      if (flags.includes(2)) return 2;
      return flags.includes(null) ? null : 1;
    },
  },
});
