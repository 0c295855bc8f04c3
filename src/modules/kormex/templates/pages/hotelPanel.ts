import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import { defineMembers } from '#vanto/global/defineMembers';

interface Form extends modules.kormex.templates.pages.SearchScript {}

/** How long the hotel search may take to load, in milliseconds. */
const loadingTimeout = 30_000;

/** The hotel tab of the search form. It shows the hotel search, a program that the booking site provides. */
export const hotelPanel = defineMembers<Form>()({
  showHotelSearchPanel(): void {
    const { hotelShopperLoaded, isLoading } = kormex.appCtrl;
    if (hotelShopperLoaded !== 'yes' && !isLoading) {
      this.loadHotelModule();
      this.data.shopperDisplay = true;
      this.$refresh({ section: 'shopperSection' });
    } else {
      this.refreshScrollAreaLater();
    }
    jQuery('#sharedSearchPanel').hide();
    jQuery('#hotelShopperSearchDiv').show();
  },

  hideHotelSearchPanel(): void {
    this.cancelHotelTimeout?.();
    jQuery('#sharedSearchPanel').show();
    jQuery('#hotelShopperSearchDiv').hide();
  },

  /** Shows a loader while the hotel search is loading, and an error message if that takes too long. */
  loadHotelModule(): void {
    const { loader, modules } = this.moduleRes.res;
    vanto.core.ClassMgr.unloadFailedClasses();
    this.moduleCtrl.raiseEvent({ name: 'hotelShopper.loading', messages: [loader.label.searchHotel] });
    this.cancelHotelTimeout?.();
    this.cancelHotelTimeout = this.$wait(loadingTimeout, () => {
      if (!kormex.appCtrl.isLoading || kormex.appCtrl.hotelShopperLoaded === 'yes') return;
      const localizedMessage = modules.label.ShopperLoadErrorMsg;
      this.moduleCtrl.raiseEvent('common.display');
      this.moduleCtrl.raiseEvent({ name: 'error.display', messages: [createOwnMessage(localizedMessage, 'E')] });
    });
  },
});
