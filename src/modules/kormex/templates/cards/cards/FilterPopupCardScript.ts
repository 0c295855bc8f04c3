import { getPageTraits } from '#kormex/cfg/pageTraits';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { HeaderButton } from '#kormex/records/ModuleEvent';

/**
 * The menu that opens with the right button of the page header. Depending on the page, it has entries for filtering the
 * offers or returning to the trip plan.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.FilterPopupCardScript',
  $prototype: {
    $viewReady(): void {
      jQuery('#scrollToTop').hide();
    },

    isFilterReq(): boolean {
      return !!getPageTraits(this.moduleCtrl.getCurrentLayout()).hasOffers;
    },
    loadFilterPage(event: TapEvent): void {
      stop(event);
      if (this.moduleCtrl.getCurrentLayout() === 'kormex/hotel/multi') this._openHotelFilter();
      else kormex.appCtrl.load('kormex/filter');
    },
    /**
     * Opens the hotel search's filter by running the action of its header button. The hotel search passes this button
     * together with the page title, and both are stored in `valueToSave`.
     */
    _openHotelFilter(): void {
      const [, options] = this.data.valueToSave ?? [];
      const { action, scope } = (options as { button?: HeaderButton } | undefined)?.button ?? {};
      const openFilter = typeof action === 'string' ? (scope as Record<string, unknown> | null)?.[action] : action;
      if (typeof openFilter === 'function') openFilter.call(scope);
    },

    isBackToSumReq(): boolean {
      const { moduleCtrl } = this;
      const isFromTrip = moduleCtrl.getSummaryToPnr() && kormex.appCtrl.firstClickFromPnr;
      return moduleCtrl.getIsRebooking() === true && !isFromTrip;
    },
    isModifyTrip(): boolean {
      return this.moduleCtrl.getCurrentLayout() === 'kormex/webBookingDetails';
    },
    goBackToSummary(event: TapEvent): void {
      stop(event);
      kormex.appCtrl.load('kormex/summary');
    },
  },
});
