import { readBagFlag } from '#kormex/js/fares/bags';
import { joinFareFamilies } from '#kormex/js/fares/fareFamilies';
import { getOperatorCode, listOperators } from '#kormex/js/fares/operators';
import { showsFareFamilies } from '#kormex/js/fares/singleView';
import { stop } from '#kormex/js/page/taps';
import { describeUse } from '#kormex/js/shared/describeUse';
import { writeAmount } from '#kormex/js/shared/prices';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import { writeArrivalDay } from '#kormex/js/shared/writeDays';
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

/** With more columns the table is wider than the screen. */
const columnsOnScreen = 3;

/** A longer name of a carrier is cut. */
const longestName = 19;

/** Share of other travellers from which an offer counts as often booked. */
const frequentShare = 0.3;

const slideTime = 200;

/** How long the loader covers a list whose filter is reset, in milliseconds. */
const resetTime = 1800;

/** The entry of a fare group in the lists that go with an offer's prices. */
const findOfGroup = <Entry extends { fareGroupId: number }>(list: Entry[] | null | undefined, id: number) =>
  list?.find(({ fareGroupId }) => fareGroupId === id);

/** The offers of one bound in the single view. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.BoundScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Json'],
  $fields: {} as {
    data: {
      bounds?: BoundList | null;
      /** Changed to have the table drawn anew. */
      refreshBounds?: boolean;
      /** The price whose card is open. */
      selectedBound?: SelectedFlight | null;
    };
    bounds: BoundList & { recommendations: Recommendation[] };
    siteParameters: SiteParameters;
    /** Prices that the filter keeps. */
    priceRange: PriceRange;
    /** Size of the prices: long ones are smaller. */
    priceSize: string;
    /** The filter has kept something. */
    hasFilterData: boolean;
    /** The flights are shown in full; otherwise all columns fit on the screen. */
    isExpandedFlightColumn: boolean;
    limitFares: boolean;
    /** Positions of the offer and of the price whose card is open, as "12,3". */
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
    writeAmount,
    writeArrivalDay,

    $dataReady(): void {
      const { data, moduleCtrl } = this;
      this.bounds = {
        fareGroups: [],
        boundNumber: 0,
        ...data.bounds,
        recommendations: data.bounds?.recommendations ?? [],
      };
      this.siteParameters = moduleCtrl.getSiteParameters() ?? {};
      // The fare details of an earlier visit are over
      moduleCtrl.shouldShowFareDetails = false;
      this.limitFares = moduleCtrl.getLimitFareSV();
      this.priceSize = this.getMaxPriceLength() > 5 ? '0.9em' : '1.5em';
    },

    isWide(): boolean {
      return this.bounds.fareGroups.length > columnsOnScreen;
    },

    /** Class of the tables, for their width and what they show of the flights. */
    findLayout(): string {
      if (!this.isExpandedFlightColumn) return 'compact';
      if (!this.isWide()) return '';
      return this.bounds.fareGroups.length > columnsOnScreen + 1 ? 'widest' : 'wide';
    },

    /** Switches between the flights in full and a table that fits on the screen. */
    moreLessOptionsClick(): void {
      if (this.limitFares) this.moduleCtrl.tracePageView(describeUse('MOB_SingleVie_MoreFares'));
      this.limitFares = !this.limitFares;
      this.moduleCtrl.setLimitFareSV(this.limitFares);
      this.isExpandedFlightColumn = !this.isExpandedFlightColumn;
      jQuery('#boundTables').attr('class', this.findLayout());
      jQuery('#moreLessOptions')
        .toggleClass('reversed', !this.isExpandedFlightColumn)
        .attr('aria-expanded', String(this.isExpandedFlightColumn));
    },

    getMaxPriceLength(): number {
      const prices = this.bounds.recommendations.flatMap((recommendation) => recommendation.prices);
      return Math.max(0, ...prices.map(({ displayedAmount }) => String(displayedAmount ?? '').length));
    },

    shortenName({ name, code }: Company): string {
      if (!name) return code;
      return name.length > longestName ? `${name.slice(0, longestName - 2)} ...` : name;
    },

    findOperators(segments: Segment[]): string {
      return listOperators(segments).map(getOperatorCode).join(', ');
    },

    /** Key of the text that says who has booked the offer before. */
    findHint(info?: BusinessSearchInfo | null): 'bookPrev' | 'freqBook' | null {
      if (Number(info?.userPastBooking) === 1) return 'bookPrev';
      return Number(info?.otherTravellersBookings) >= frequentShare ? 'freqBook' : null;
    },

    showsFareFamilies(): boolean {
      return showsFareFamilies(this.siteParameters);
    },
    showsBags({ productType }: Recommendation): boolean {
      const { SITE_SHOW_BAGGAGE_INFO, SITE_SV_CELL_SHOW_BAGGAGE } = this.siteParameters;
      return productType !== 'RAIL' && SITE_SHOW_BAGGAGE_INFO === true && SITE_SV_CELL_SHOW_BAGGAGE !== false;
    },

    getBaggageForFareGroup: findOfGroup<PriceBaggage>,
    getFareFamilyServiceForFareGroup: findOfGroup<PriceFareFamilies>,
    /** Keeps the text on the entry, where the fare cards read it. */
    getFareFamilyServiceName(entry?: PriceFareFamilies | null): string {
      if (!entry?.fareFamilyServices) return '';
      entry.fareFamilyServiceName = joinFareFamilies(entry.fareFamilyServices.map((family) => family?.code));
      return entry.fareFamilyServiceName;
    },
    getBaggageFlag(entry?: PriceBaggage | null): ReturnType<typeof readBagFlag> {
      return readBagFlag(entry?.segmentbaggages ?? []);
    },

    /** A tap anywhere on the offers; one on a price opens its card, or closes it. */
    onClickCallback(event: vanto.templates.DomEventWrapper): void {
      stop(event);
      const index = event.target?.getData('index', true);
      if (!index) return;
      const isOpen = index === this.activeDetailsWindowDataIndex;
      this.resetSliderData();
      if (isOpen) return;
      const [row, price] = index.split(',').map(Number);
      const selection = this.getSelectedBoundData(row, price);
      if (selection) this._openCard(index, selection);
    },

    /** What was tapped, for the pages to come; a price that the filter leaves out has no card. */
    getSelectedBoundData(row: number, position: number): SelectedFlight | null {
      const { moduleCtrl } = this;
      const { boundNumber, recommendations } = this.bounds;
      const recommendation = recommendations[row];
      const price = recommendation.prices[position];
      const selection: SelectedFlight = {
        boundNumber,
        recommendation,
        price,
        baggage: this.getBaggageForFareGroup(recommendation.baggages, price.fareGroup.id),
        fareFamilyServices: this.getFareFamilyServiceForFareGroup(recommendation.fareFamilyList, price.fareGroup.id),
        prIndex: row,
      };
      moduleCtrl.setSelectedFlight(selection);
      if (!this.isPriceAvailableInFilterRange(selection.price)) return null;
      if (boundNumber === 0) moduleCtrl.fareDetails = { outBoundData: selection, inBoundData: {}, moreFares: [] };
      else if (moduleCtrl.fareDetails) moduleCtrl.fareDetails.inBoundData = selection;
      return selection;
    },

    /** The one holder of cards moves under the row; the row itself stays as it is. */
    _openCard(index: string, selection: SelectedFlight): void {
      this.activeDetailsWindowDataIndex = index;
      vanto.utils.Json.setValue(this.data, 'selectedBound', selection);
      // What ends here may hide the row that is about to open
      const holder = jQuery('.sliderContentAlignSub').stop(true, true);
      const row = jQuery(`#${selection.prIndex}masterTrForExpand`).prop('hidden', false);
      holder.appendTo(row.children('td')).show();
      holder[0]?.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
      jQuery(`[data-index="${index}"]`).attr('aria-expanded', 'true');
    },
    /** Closes the card, which may still have a request under way. */
    resetSliderData(): void {
      if (!this.activeDetailsWindowDataIndex) return;
      this.activeDetailsWindowDataIndex = null;
      jQuery('[data-index][aria-expanded]').removeAttr('aria-expanded');
      const holder = jQuery('.sliderContentAlignSub').stop(true, true);
      holder.slideUp(slideTime, () => holder.closest('tr').prop('hidden', true));
    },

    /** Has the filter keep every offer again. The order stays. */
    onResetAvailability(): void {
      const { moduleCtrl } = this;
      moduleCtrl.raiseEvent({ name: 'search.loading', messages: [''] });
      moduleCtrl.isAllOptionSelectedInFilter = true;
      const stops = moduleCtrl.getStopsList(this.bounds.boundNumber);
      Object.assign(this._findFilter(), { price: [], company: [], selectedCompany: [], stops });
      vanto.utils.Json.setValue(this.data, 'refreshBounds', !this.data.refreshBounds);
      this.$wait(resetTime, () => moduleCtrl.raiseEvent('search.loaded'));
    },
  },
});
