import { formatArrivalDayDifference } from '#kormex/js/dates/formatDayDifference';
import { readBagFlag } from '#kormex/js/fares/bags';
import { joinFareFamilies } from '#kormex/js/fares/fareFamilies';
import { getOperatorCode, listOperators } from '#kormex/js/fares/operators';
import { shouldShowFareFamilies } from '#kormex/js/fares/singleView';
import { stop } from '#kormex/js/page/taps';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { formatWholeAmount } from '#kormex/js/shared/prices';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { BoundList } from '#kormex/records/search/BoundList';
import type { Company } from '#kormex/records/search/Company';
import type {
  BusinessSearchInfo,
  PriceBaggage,
  PriceFareFamilies,
  Recommendation,
  Segment,
} from '#kormex/records/search/Recommendation';
import type { PriceRange } from '#kormex/records/search/SearchFilter';
import { boundFilter } from './boundFilter';

/** The number of fare columns that fit on the screen beside the flights, if the flights are shown with all details. */
const columnsOnScreen = 3;

/** Names of carriers with more characters than this are shortened. */
const maxNameLength = 19;

/** An offer is marked as frequently booked if at least this share of the other travellers has booked such a trip. */
const frequentShare = 0.3;

const slideDuration = 200;

/** The delay before the page's scroll area is updated after the table's height has changed, in milliseconds. */
const heightChangeDelay = 500;

/** How long the loader is shown after the filter has been reset, in milliseconds. */
const resetLoaderDuration = 1800;

/**
 * Finds the entry for a fare group in a list such as the baggage allowances of an offer. Each fare group is a column of
 * the table.
 */
const findByFareGroup = <Entry extends { fareGroupId: number }>(list: Entry[] | null | undefined, id: number) =>
  list?.find(({ fareGroupId }) => fareGroupId === id) ?? null;

/** Shows the offers for the outbound or the return in a table, in which the traveller selects a price. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.BoundScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Json'],
  $fields: {} as {
    data: {
      bounds?: BoundList | null;
      /** Changing this value refreshes the table. */
      refreshBounds?: boolean;
      /** The price whose card was opened last, together with its offer. */
      selectedBound?: SelectedFlight | null;
    };
    bounds: BoundList & { recommendations: Recommendation[] };
    siteParameters: SiteParameters;
    /** The range of prices that the filter accepts. */
    priceRange: PriceRange;
    /** The font size of the prices. It is smaller if the table contains long prices. */
    priceSize: string;
    /** False if the filter excludes every offer. */
    hasFilterData: boolean;
    /**
     * True while the column with the flights is wide and shows all details. False while it is narrow, so that all fare
     * columns fit on the screen.
     */
    isExpandedFlightColumn: boolean;
    limitFares: boolean;
    /** Identifies the price whose card is open: the index of its offer, then its index in the offer, such as "12,3". */
    activeDetailsWindowDataIndex?: string | null;
    macro_row(index: number): void;
  },
  $constructor: function () {
    this.hasFilterData = true;
    this.isExpandedFlightColumn = true;
  },
  $prototype: {
    ...boundFilter,
    toProperCase,
    formatWholeAmount,
    formatArrivalDayDifference,

    $dataReady(): void {
      const { data, moduleCtrl } = this;
      this.bounds = {
        fareGroups: [],
        boundNumber: 0,
        ...data.bounds,
        recommendations: data.bounds?.recommendations ?? [],
      };
      this.siteParameters = moduleCtrl.getSiteParameters() ?? {};
      // Don't show the fare details that were open on an earlier visit to this page.
      moduleCtrl.shouldShowFareDetails = false;
      this.limitFares = moduleCtrl.getLimitFareSV();
      this.priceSize = this.getMaxPriceLength() > 5 ? '0.9em' : '1.5em';
    },

    isTableWiderThanScreen(): boolean {
      return this.bounds.fareGroups.length > columnsOnScreen;
    },

    /**
     * Returns the CSS class of the table. It depends on the number of columns and on whether the flights are shown with
     * all details.
     */
    getTableClass(): string {
      if (!this.isExpandedFlightColumn) return 'compact';
      if (!this.isTableWiderThanScreen()) return '';
      return this.bounds.fareGroups.length > columnsOnScreen + 1 ? 'widest' : 'wide';
    },

    /** Switches the table between a wide layout with all flight details and a narrow layout that fits on the screen. */
    moreLessOptionsClick(): void {
      if (this.limitFares) this.moduleCtrl.tracePageView(createTrackingRecord('MOB_SingleVie_MoreFares'));
      this.limitFares = !this.limitFares;
      this.moduleCtrl.setLimitFareSV(this.limitFares);
      this.isExpandedFlightColumn = !this.isExpandedFlightColumn;
      jQuery('#boundTables').attr('class', this.getTableClass());
      jQuery('#moreLessOptions')
        .toggleClass('reversed', !this.isExpandedFlightColumn)
        .attr('aria-expanded', String(this.isExpandedFlightColumn));
      this._refreshScrollerAfterResize();
    },

    /** Updates the page's scroll area once the table has its new height, except on Android. */
    _refreshScrollerAfterResize(): void {
      if (operatingSystem.android) return;
      this.$wait(heightChangeDelay, () => this.moduleCtrl.raiseEvent('refresh.Iscroller'));
    },

    getMaxPriceLength(): number {
      const prices = this.bounds.recommendations.flatMap((recommendation) => recommendation.prices);
      return Math.max(0, ...prices.map(({ displayedAmount }) => String(displayedAmount ?? '').length));
    },

    getShortCompanyName({ name, code }: Company): string {
      if (!name) return code;
      return name.length > maxNameLength ? `${name.slice(0, maxNameLength - 2)} ...` : name;
    },

    formatOperatorCodes(segments: Segment[]): string {
      return listOperators(segments).map(getOperatorCode).join(', ');
    },

    /**
     * Returns the key of a hint for the traveller: "bookPrev" if the traveller has booked such a trip before, or
     * "freqBook" if many other travellers have.
     */
    getBookingHintKey(info?: BusinessSearchInfo | null): 'bookPrev' | 'freqBook' | null {
      if (Number(info?.userPastBooking) === 1) return 'bookPrev';
      return Number(info?.otherTravellersBookings) >= frequentShare ? 'freqBook' : null;
    },

    shouldShowFareFamilies(): boolean {
      return shouldShowFareFamilies(this.siteParameters);
    },
    shouldShowBags({ productType }: Recommendation): boolean {
      const { SITE_SHOW_BAGGAGE_INFO, SITE_SV_CELL_SHOW_BAGGAGE } = this.siteParameters;
      return productType !== 'RAIL' && SITE_SHOW_BAGGAGE_INFO === true && SITE_SV_CELL_SHOW_BAGGAGE !== false;
    },

    getBaggageForFareGroup: findByFareGroup<PriceBaggage>,
    getFareFamilyServiceForFareGroup: findByFareGroup<PriceFareFamilies>,
    /**
     * Returns the codes of the fare families as one string, or null if the entry or its list is missing. Also stores this
     * string in the entry, where the fare cards read it.
     */
    getFareFamilyServiceName(entry?: PriceFareFamilies | null): string | null {
      if (!entry?.fareFamilyServices) return null;
      entry.fareFamilyServiceName = joinFareFamilies(entry.fareFamilyServices.map((family) => family?.code));
      return entry.fareFamilyServiceName;
    },
    getBaggageFlag(entry?: PriceBaggage | null): ReturnType<typeof readBagFlag> {
      return readBagFlag(entry?.segmentbaggages ?? []);
    },

    /**
     * Handles taps on the table. A tap on a price opens the card of that price, or closes the card if it is already
     * open.
     */
    onClickCallback(event: vanto.templates.DomEventWrapper): void {
      stop(event);
      const index = event.target?.getData('index', true);
      if (!index) return;
      const isOpen = index === this.activeDetailsWindowDataIndex;
      this.resetSliderData();
      if (isOpen) return;
      const [row, price] = index.split(',').map(Number);
      const selection = this.getSelectedBoundData(row, price);
      if (selection) this._openPriceCard(index, selection);
    },

    /**
     * Stores the tapped price for the following pages, and returns the data for its card. Returns null if the filter
     * excludes the price, because such a price has no card.
     */
    getSelectedBoundData(row: number, position: number): SelectedFlight | null {
      const { moduleCtrl } = this;
      const { boundNumber, recommendations } = this.bounds;
      const recommendation = recommendations[row];
      const price = recommendation.prices[position];
      // Missing baggage and fare families are left out of the selection, so convert null to undefined.
      const selection: SelectedFlight = {
        boundNumber,
        recommendation,
        price,
        baggage: this.getBaggageForFareGroup(recommendation.baggages, price.fareGroup.id) ?? undefined,
        fareFamilyServices:
          this.getFareFamilyServiceForFareGroup(recommendation.fareFamilyList, price.fareGroup.id) ?? undefined,
        prIndex: row,
      };
      moduleCtrl.setSelectedFlight(selection);
      if (!this.isPriceAvailableInFilterRange(selection.price)) return null;
      if (boundNumber === 0) moduleCtrl.fareDetails = { outBoundData: selection, inBoundData: {}, moreFares: [] };
      else if (moduleCtrl.fareDetails) moduleCtrl.fareDetails.inBoundData = selection;
      return selection;
    },

    /**
     * Shows the card of a price below the row of its offer. All prices share a single card element, which is moved to
     * that place.
     */
    _openPriceCard(index: string, selection: SelectedFlight): void {
      this.activeDetailsWindowDataIndex = index;
      vanto.utils.Json.setValue(this.data, 'selectedBound', selection);
      // Complete the closing animation first: its callback may hide the row that is about to open.
      const cardHolder = jQuery('.sliderContentAlignSub').stop(true, true);
      const row = jQuery(`#${selection.prIndex}masterTrForExpand`).prop('hidden', false);
      cardHolder.appendTo(row.children('td')).show();
      cardHolder[0]?.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
      jQuery(`[data-index="${index}"]`).attr('aria-expanded', 'true');
      this._refreshScrollerAfterResize();
    },
    /**
     * Hides the card of the open price. The card's template isn't removed, because it may still be waiting for a
     * response.
     */
    resetSliderData(): void {
      if (!this.activeDetailsWindowDataIndex) return;
      this.activeDetailsWindowDataIndex = null;
      jQuery('[data-index][aria-expanded]').removeAttr('aria-expanded');
      const cardHolder = jQuery('.sliderContentAlignSub').stop(true, true);
      cardHolder.slideUp(slideDuration, () => cardHolder.closest('tr').prop('hidden', true));
    },

    /** Resets the filter, so that it matches every offer. The sort order stays the same. */
    onResetAvailability(): void {
      const { moduleCtrl } = this;
      moduleCtrl.raiseEvent({ name: 'search.loading', messages: [''] });
      moduleCtrl.isAllOptionSelectedInFilter = true;
      const stops = moduleCtrl.getStopsList(this.bounds.boundNumber);
      Object.assign(this._getBoundFilter(), { price: [], company: [], selectedCompany: [], stops });
      vanto.utils.Json.setValue(this.data, 'refreshBounds', !this.data.refreshBounds);
      this.$wait(resetLoaderDuration, () => moduleCtrl.raiseEvent('search.loaded'));
    },
  },
});
