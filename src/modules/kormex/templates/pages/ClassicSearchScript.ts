import { type BagFlag, readBagFlag } from '#kormex/js/fares/bags';
import { hasBagServices, listBounds, readConditions } from '#kormex/js/fares/classicOffers';
import { readFlexibility } from '#kormex/js/fares/flexibility';
import { nameOperators } from '#kormex/js/fares/operators';
import type { TapEvent } from '#kormex/js/page/taps';
import { describeUse } from '#kormex/js/shared/describeUse';
import { writeAmount } from '#kormex/js/shared/prices';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import { writeArrivalDay } from '#kormex/js/shared/writeDays';
import { writeDuration } from '#kormex/js/shared/writeDuration';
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

/** Height of the lowest card for each of its bounds, in pixels. */
const lowestBound = 75;

/** The time after which the first cards are on the screen, in milliseconds. */
const drawingDelay = 500;

/** Milliseconds: from the tap on "More" to the next offers, to the first of them in view, and to the end of the loader. */
const moreDelays = { append: 100, scroll: 800, ready: 1000 };

/** How long the loader covers the list after a reset, in milliseconds. */
const resetTime = 1800;

/** The combined list: whole trips, each at one price. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ClassicSearchScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Json'],
  $fields: {} as {
    label: Labels<'searchByClassic'>;
    site: SiteParameters;
    /** All offers that the list can show, in its order. */
    currentList: ClassicRecommendation[];
    /** The number of offers on display, and what the next page makes of it. */
    startIndex: number;
    endIndex: number;
    isMoreAvailable: boolean;
    /** The number of offers that fill the screen; those below are drawn when it stands. */
    drawnFirst: number;
    isDrawnWhole: boolean;
    /** The offer whose panel of more fares is open. */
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
      this.drawnFirst = Math.ceil(screen.height / lowestBound / (this.moduleCtrl.getTripType() === 'R' ? 2 : 1));
      const cache = this.getCache();
      // The place to go back to may be far down
      this.isDrawnWhole = !!cache.isFromDetailsBacknavigation;
      const isOrderReset = cache.isSortResetCalling;
      if (isOrderReset) Object.assign(cache, { isSortResetCalling: false, sortOptions: {} });
      this._showOffers(isOrderReset && !this.isFiltered() ? pageSize : cache.startIndex || pageSize);
    },

    $viewReady(): void {
      this.moduleCtrl.tracePageView(describeUse('SBF_Classic_InboundOutBound_Avail'));
      const cache = this.getCache();
      if (cache.isFromDetailsBacknavigation) this._findScrollBox().scrollTop = cache.scrollPositionY;
      cache.isFromDetailsBacknavigation = false;
      if (!this.isDrawnWhole) this.$wait(drawingDelay, () => this._drawBelow());
    },
    _drawBelow(): void {
      this.isDrawnWhole = true;
      this.$refresh({ section: 'offersBelow' });
    },

    /** On Android the list scrolls in a box of its own. */
    findScrollArea(): string | null {
      return operatingSystem.android ? null : 'loginWrapper';
    },
    _findScrollBox(): HTMLElement {
      return document.getElementById(this.findScrollArea() ?? 'mainTable') as HTMLElement;
    },

    getCache(): SearchCache {
      return this.moduleCtrl.getCommonSearchCache();
    },
    isFiltered(): boolean {
      return this.getCache().filterOptions.isFilterActive;
    },

    /** Puts the list together, and shows so many of its offers. */
    _showOffers(count: number): void {
      this.currentList = this.getSortBounds(this.getCache().sortOptions);
      this.data.firstBounds = this._copyOffers(0, count);
      this.activeMasterDivMidMarket = null;
      this._countOffers();
    },
    /** What a card or a chosen fare adds to its offer ends with the page; the controller's own offers stay as they came. */
    _copyOffers(start: number, end: number): ClassicRecommendation[] {
      return structuredClone(this.currentList.slice(start, end));
    },
    _countOffers(): void {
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
    /** The cards that are there stay as they are. */
    _appendOffers(): void {
      const next = this._copyOffers(this.startIndex, this.endIndex);
      this.$getElementById<vanto.templates.SectionWrapper>('moreOffers')?.insertAdjacentSection('beforeBegin', {
        id: `offersFrom${this.startIndex}`,
        type: 'div',
        macro: { name: 'cards', args: [next] },
      });
      this.data.firstBounds?.push(...next);
      this._countOffers();
      this.$refresh({ section: 'moreOffers' });
    },

    scrollToTop(): void {
      this._findScrollBox().scrollTop = 0;
      this.lastOffset = 0;
      jQuery('#scrollToTop').hide();
    },

    /** Shows all offers again, as the site has ordered them. */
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
      this.$wait(resetTime, () => {
        moduleCtrl.raiseEvent('search.loaded');
      });
    },

    showDetails(_event: TapEvent, selected: SelectedRecommendation): void {
      const { moduleCtrl } = this;
      // First, as the loader would have the page laid out again
      this.setCache();
      moduleCtrl.raiseEvent('search.loading');
      moduleCtrl.setSelectedRecommendation(selected);
      kormex.appCtrl.load('kormex/classicsearchdetailspage');
    },
    /** Keeps how the list is left, for the way back from the details. */
    setCache(): void {
      Object.assign(this.getCache(), {
        startIndex: this.startIndex,
        scrollPositionY: this._findScrollBox().scrollTop,
        isFromDetailsBacknavigation: true,
      } satisfies Partial<SearchCache>);
    },

    nameOperators,
    readConditions,
    readFlexibility,
    writeAmount,
    writeArrivalDay,
    showDuration: writeDuration,
    __toProperCase: toProperCase,

    hasBagServices(offer: ClassicRecommendation): boolean {
      return hasBagServices(offer, this.site);
    },

    /** The code of the carrier, when there is only one. */
    _checkIfAllSameAirlines(segments: ClassicSegment[]): string {
      const codes = new Set(segments.map(({ airLineCode }) => airLineCode));
      return codes.size === 1 ? segments[0].airLineCode : 'multipleAirlines';
    },

    getBaggageFlag({ segments }: ClassicBound): BagFlag {
      return readBagFlag(segments.map(({ baggageAllowance }) => baggageAllowance));
    },
    /** The bag mark of the whole trip: 1 when every flight carries bags, 2 when one of them carries none. */
    findBagMark(offer: ClassicRecommendation): BagFlag {
      if (offer.productType === 'RAIL' || this.site.SITE_SHOW_BAGGAGE_INFO !== true) return null;
      const flags = listBounds(offer).map((bound) => this.getBaggageFlag(bound));
      if (flags.includes(2)) return 2;
      return flags.includes(null) ? null : 1;
    },
  },
});
