import { parseDuration } from '#kormex/js/dates/parseDuration';
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { isOnDefaultSite } from '#kormex/js/shared/defaultSite';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchPagesData } from '#kormex/records/search/SearchPagesData';

/** The types of transport that have cabin classes. */
type CabinType = 'AIR' | 'RAIL';

/** The delay before the page's scroll area is updated after a card has opened or closed, in milliseconds. */
const cardToggleDelay = 400;

/** Parses a site parameter as a whole number. Returns NaN if the parameter is missing. */
const readHours = (value: string | number | null | undefined): number => Number.parseInt(String(value), 10);

/** The advanced search options: how many hours around the requested time are searched, and in which cabin classes. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.AdvancedOptionsCardScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: SearchPagesData; siteParams: SiteParameters },
  $prototype: {
    $dataReady(): void {
      const { data, moduleCtrl } = this;
      this.siteParams = moduleCtrl.getSiteParameters() ?? {};
      data.cardCollapsedAIR = false;
      data.cardCollapsedRAIL = false;
      if (data.previousTab === data.currentTab) return;
      // Clear the options when the traveller switches to another kind of search. Otherwise, options that the new search
      // doesn't show might be sent with it.
      data.previousTab = data.currentTab;
      moduleCtrl.setTimeWindow(null);
      moduleCtrl.setAIRCabinClass(null);
      moduleCtrl.setRAILCabinClass(null);
    },

    isOnDefaultSite,

    getDefaultTimeWindow(): number {
      return parseDuration(this.siteParams.SITE_TIME_WINDOW_DEFAULT).count;
    },
    getMinTimeWindow(): number {
      return readHours(this.siteParams.SITE_MINIMAL_TIME_WINDOW) || 0;
    },
    getMaxTimeWindow(): number {
      return this.siteParams.SITE_ACTIVATE_OSS === true ? readHours(this.siteParams.SITE_MAX_TIME_WINDOW_OSS) : 23;
    },
    /** Returns the numbers of hours that the traveller can select as the time window. */
    getTimeWindowOptions(): number[] {
      if (kormex.appCtrl.isDemoMode()) return [2];
      const minHours = this.getMinTimeWindow();
      return Array.from(
        { length: Math.max(this.getMaxTimeWindow() - minHours + 1, 0) },
        (_, index) => minHours + index,
      );
    },
    /** Returns the selected or default time window, limited to the range that the booking site allows. */
    getSelectedTimeWindow(): number {
      const selectedTimeWindow = this.moduleCtrl.getTimeWindow();
      const hours = selectedTimeWindow ? Number(selectedTimeWindow) : this.getDefaultTimeWindow();
      return Math.max(this.getMinTimeWindow(), Math.min(hours, this.getMaxTimeWindow()));
    },
    updateTime(): void {
      const { moduleCtrl } = this;
      moduleCtrl.tracePageView(createTrackingRecord('MOB_Calendar_ChangeTime'));
      moduleCtrl.setTimeWindow(getFieldValue('timeWindow'));
    },

    getSearchType(): SearchPagesData['currentTab'] {
      return this.moduleCtrl.getSearchType();
    },
    getSearchTypeDisplayAdvFlag(type: CabinType): boolean {
      return this.siteParams[`SITE_DISP_${type}_ADV_SRCH`] === true;
    },
    /** Returns the types of transport for which the traveller can select a cabin class in this search. */
    getCabinTypes(): CabinType[] {
      const searchType = this.getSearchType();
      return (['AIR', 'RAIL'] as const).filter(
        (type) =>
          (searchType === type || searchType === 'MIXED') &&
          this.getSearchTypeDisplayAdvFlag(type) &&
          this.getCabins(type).length > 0,
      );
    },
    getCabins(type: CabinType): CodeAndName[] {
      return (type === 'AIR' ? this.moduleCtrl.getAirCabins() : this.moduleCtrl.getRailCabins()) ?? [];
    },
    getSelectedCabinClass(type: CabinType): string | null | undefined {
      return type === 'AIR' ? this.moduleCtrl.getAIRCabinClass() : this.moduleCtrl.getRAILCabinClass();
    },
    setClass(_event: unknown, type: CabinType): void {
      const code = getFieldValue(`selectDropDown${type}`);
      if (type === 'AIR') this.moduleCtrl.setAIRCabinClass(code);
      else this.moduleCtrl.setRAILCabinClass(code);
    },

    getCollapseFlag(type: CabinType): boolean {
      return this.data[`cardCollapsed${type}`] === true;
    },
    onHeaderClick(event: TapEvent, type: CabinType): void {
      stop(event);
      vanto.utils.Json.setValue(this.data, `cardCollapsed${type}`, !this.getCollapseFlag(type));
      this.$wait(cardToggleDelay, () => this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' }));
    },
  },
});
