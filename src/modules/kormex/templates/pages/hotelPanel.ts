import { members } from '#vanto/global/members';

interface Form extends modules.kormex.templates.pages.SearchScript {}

/** How long the hotel shopper may take to start, in milliseconds. */
const loadingTime = 30_000;

/** The tab whose panel is the hotel shopper, a program that the booking site brings. */
export const hotelPanel = members<Form>()({
  showHotelSearchPanel(): void {
    const { hotelShopperLoaded, isLoading } = kormex.appCtrl;
    if (hotelShopperLoaded !== 'yes' && !isLoading) {
      this.loadHotelModule();
      this.data.shopperDisplay = true;
      this.$refresh({ section: 'shopperSection' });
    } else {
      this.measureSoon();
    }
    jQuery('#sharedSearchPanel').hide();
    jQuery('#hotelShopperSearchDiv').show();
  },

  hideHotelSearchPanel(): void {
    this.stopHotelWatch?.();
    jQuery('#sharedSearchPanel').show();
    jQuery('#hotelShopperSearchDiv').hide();
  },

  /** Covers the page until the shopper is there, and gives up after a while. */
  loadHotelModule(): void {
    const { loader, modules } = this.moduleRes.res;
    vanto.core.ClassMgr.unloadFailedClasses();
    this.moduleCtrl.raiseEvent({ name: 'hotelShopper.loading', messages: [loader.label.searchHotel] });
    this.stopHotelWatch?.();
    this.stopHotelWatch = this.$wait(loadingTime, () => {
      if (!kormex.appCtrl.isLoading || kormex.appCtrl.hotelShopperLoaded === 'yes') return;
      const localizedMessage = modules.label.ShopperLoadErrorMsg;
      this.moduleCtrl.raiseEvent('common.display');
      this.moduleCtrl.raiseEvent({ name: 'error.display', messages: [{ localizedMessage, code: 'xxx', type: 'E' }] });
    });
  },
});
