import { isRailProvider } from '#kormex/js/fares/railProviders';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import type { Company } from '#kormex/records/search/Company';
import type { BoundNumber } from '#kormex/records/search/Journey';
import type { SearchCache, SortKey } from '#kormex/records/search/SearchCache';
import type { ListFilter } from '#kormex/records/search/SearchFilter';

/** Marks filter options as selected or deselected. */
function setOptionsSelected(options: JQuery, isSelected: boolean): void {
  options.attr('aria-pressed', String(isSelected));
  options.filter('.airline').toggleClass('airlineSelected', isSelected);
  options
    .filter('.highlightBox')
    .toggleClass('filteravailable', isSelected)
    .toggleClass('filterNotavailable', !isSelected);
}
const toggleOption = (option: JQuery): void => setOptionsSelected(option, option.attr('aria-pressed') !== 'true');

const listElementCodes = (selector: string): string[] =>
  [...document.querySelectorAll<HTMLElement>(selector)].map(({ dataset }) => dataset.code ?? '');

const sortLabels = { depTimeOut: 'depTime', price: 'price', duration: 'tripDuration' } as const;

/** Lets the traveller filter and sort a list of offers. Both settings take effect when the list is shown again. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.FilterScript',
  $dependencies: ['vanto.utils.Json', 'modules.kormex.js.DragWidgets'],
  $fields: {} as {
    /** True if the offers are whole trips, and false if they are only for the outbound or only for the return. */
    isClassicView: boolean;
    bound: BoundNumber;
    cache: SearchCache;
    filter: ListFilter;
    /** The filter as it was when the page opened. */
    initialFilter: ListFilter;
  },
  $prototype: {
    $dataReady(): void {
      const { moduleCtrl } = this;
      this.isClassicView = moduleCtrl.isClassicSearchActive() === true;
      this.bound = moduleCtrl.getFilterTplParams()?.bound ?? 0;
      this.cache = moduleCtrl.getCommonSearchCache();
      const { classic, outbound, inbound } = moduleCtrl.getCommonSearchFilter();
      this.filter = this.isClassicView ? classic : [outbound, inbound][this.bound];
    },

    $viewReady(): void {
      if (this.cache.activeTab === 0) this.enableFilterTab();
      else this.enableSortTab();
      this._createPriceSlider();
      this.initialFilter = this._readFilter();
    },

    onTabClick(_event: TapEvent, tab: 0 | 1): void {
      if (tab === 1) {
        this.enableSortTab();
        return;
      }
      this.enableFilterTab();
      this.refreshScroller();
    },
    enableFilterTab(): void {
      this._showTab(true, this.moduleRes.res.availabilities.label.Filter);
    },
    enableSortTab(): void {
      this._showTab(false, this.moduleRes.res.availabilities.label.Sort);
    },
    _showTab(isFilterTab: boolean, title: string): void {
      jQuery('#filter').toggleClass('selected', isFilterTab);
      jQuery('#sort').toggleClass('selected', !isFilterTab);
      jQuery('#loginWrapper, .footerLayout').toggle(isFilterTab);
      jQuery('#sortingID').toggle(!isFilterTab);
      this.moduleCtrl.raiseEvent({ name: 'navigation.updateTitle', arguments: [title] });
    },

    /**
     * Creates the price slider. Its handles start at the price range of the current filter or, if there is none, at the
     * ends of the slider.
     */
    _createPriceSlider(): void {
      const { minPrice: min, maxPrice: max } = this.cache.filterOptions;
      const price = 'min' in this.filter.price ? this.filter.price : null;
      const slider = jQuery('#priceSlider');
      const show = (values: number[]): void => {
        jQuery('#price').val(values.join(' - '));
        slider.find('.ui-slider-handle').each((index, handle) => {
          jQuery(handle).attr({ 'aria-valuemin': min, 'aria-valuemax': max, 'aria-valuenow': values[index] });
        });
      };
      const onSliderChange = (_event: unknown, { values = [] }: JQueryUI.SliderUIParams): void => show(values);
      const values = [price?.min || min, price?.max || max];
      slider.slider({ range: true, min, max, values, slide: onSliderChange, change: onSliderChange });
      slider.find('.ui-slider-handle').attr({ role: 'slider', 'aria-label': this.moduleRes.res.sort.label.price });
      show(values);
    },

    /**
     * Whether the traveller has deselected this carrier, number of stops or fare type. `company` contains the
     * deselected carriers, but `stops` and `fares` contain the selected values.
     */
    codeInFilter(code: string, kind: 'company' | 'stop' | 'fare'): boolean {
      const { company, stops, fares } = this.filter;
      if (kind === 'company') return !!company?.some((other) => other.toUpperCase() === code.toUpperCase());
      return !(kind === 'stop' ? stops?.map(String) : fares)?.includes(code);
    },
    getStopCounts(): number[] {
      return this.moduleCtrl.getStopsList(this.bound)?.sort() ?? [];
    },
    getSortedCompanies(): Company[] {
      const getLowerCaseName = ({ name }: Company): string => name?.toLowerCase() ?? '';
      const companies = this.moduleCtrl.getCompanyList(this.bound) ?? [];
      return companies.sort((one, other) => getLowerCaseName(one).localeCompare(getLowerCaseName(other)));
    },
    isRailProvider(company: Company): boolean {
      return this.moduleCtrl.getSearchType() !== 'AIR' && isRailProvider(company);
    },

    isSelected(_event: TapEvent, id: string): void {
      toggleOption(jQuery(document.getElementById(id) as HTMLElement));
    },
    selectElement(_event: TapEvent, index: number): void {
      toggleOption(jQuery('.arilineList .airline').eq(index));
    },

    /** Whether "All" is selected above the list of carriers, which is the default. Otherwise "None" is selected. */
    isAllOptionSelectedInFilter(): boolean {
      return this.moduleCtrl.isAllOptionSelectedInFilter ?? true;
    },
    selectAllElements(_event: TapEvent, isAll: boolean): void {
      vanto.utils.Json.setValue(this.moduleCtrl, 'isAllOptionSelectedInFilter', isAll);
      setOptionsSelected(jQuery('.arilineList .airline'), isAll);
    },

    /** Resets the options on the page. The list of offers changes only when the filter is applied. */
    clickResetHandler(event: TapEvent): void {
      stop(event);
      this.selectAllElements(event, true);
      setOptionsSelected(jQuery('#stopsList, #faresList').children('[aria-pressed]'), true);
      const { minPrice, maxPrice } = this.cache.filterOptions;
      jQuery('#priceSlider').slider('values', [minPrice, maxPrice]);
    },

    _readFilter(): ListFilter {
      const [min, max] = jQuery('#priceSlider').slider('values');
      return {
        company: listElementCodes('.arilineList .airline:not(.airlineSelected)'),
        stops: listElementCodes('#stopsList .filteravailable'),
        fares: listElementCodes('#faresList .filteravailable'),
        price: { min, max },
        selectedCompany: listElementCodes('.arilineList .airlineSelected'),
      };
    },
    _applyFilter(): void {
      const { company, stops, fares, price, selectedCompany } = this._readFilter();
      const { moduleCtrl, isClassicView, bound } = this;
      moduleCtrl.setCommonSearchFilter(company, stops, fares, price, isClassicView, bound, selectedCompany);
      this.cache.filterOptions.isFilterActive = true;
    },
    onApply(): void {
      this._applyFilter();
      Object.assign(this.cache, { activeTab: 0, isFromDetailsBacknavigation: false });
      kormex.appCtrl.transitionBackward = true;
      this._returnToOffers(`${this._getViewName()}_FilterBy_${this.moduleCtrl.getFilterTplParams()?.on ?? ''}`);
    },

    _getViewName(): string {
      return this.isClassicView ? 'ClassicView' : 'SingleView';
    },
    _returnToOffers(action: string): void {
      this.moduleCtrl.tracePageView(createTrackingRecord(`MOB_${action}`));
      if (this.isClassicView) kormex.appCtrl.load('kormex/classicsearch');
      else kormex.appCtrl.load(this.bound === 0 ? 'kormex/outbound' : 'kormex/inbound');
    },

    getSortLabel(key: SortKey): string {
      return this.moduleRes.res.sort.label[sortLabels[key]];
    },
    getSortDirection(key: SortKey): string | undefined {
      const { sortBy, direction } = this.cache.sortOptions;
      return sortBy === key ? direction : undefined;
    },
    /**
     * Returns to the list of offers after its sort order has changed. Also applies the filter if the traveller has
     * changed it on this page.
     */
    _returnToSortedOffers(action: string): void {
      if (!vanto.utils.Json.equals(this._readFilter(), this.initialFilter)) this._applyFilter();
      this._returnToOffers(action);
    },
    /** Sorts by the tapped key. Tapping the same key again reverses the order. */
    clickSortHandler(_event: TapEvent, sortBy: SortKey): void {
      const direction = this.getSortDirection(sortBy) === 'asc' ? 'desc' : 'asc';
      Object.assign(this.cache, { activeTab: 1, sortOptions: { isSortActive: true, sortBy, direction } });
      this._returnToSortedOffers(`ClassicView_SortBy_${sortBy}_${direction}`);
    },
    clickSortResetHandler(event: TapEvent): void {
      if (!this.cache.sortOptions.isSortActive) return;
      stop(event);
      Object.assign(this.cache, { isSortResetCalling: true, sortOptions: {} });
      this._returnToSortedOffers(`${this._getViewName()}_Reset_Sort`);
    },
  },
});
