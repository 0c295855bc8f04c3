import { getPlannedHotelName } from '#kormex/js/trips/hotelNames';
import { formatTripParts } from '#kormex/js/trips/tripParts';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';
import { deletePart } from './planChanges';
import { formatHotelPrices } from './planPrices';
import type { PartData } from './SummaryPartScript';

/** Shows a hotel of the trip plan with the price of the stay. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.SummaryTripHotelScript',
  $fields: {} as { data: PartData & { hotel: SummaryHotel } },
  $prototype: {
    getPrices(): string[] {
      return formatHotelPrices(this.data.hotel);
    },
    describe(): string {
      return formatTripParts('HOTEL', [getPlannedHotelName(this.data.hotel)], this.moduleRes.res);
    },
    /** Whether the hotel can be deleted. If a booked trip is being changed, the booking site decides this. */
    isDeleteIconVisibleForElement(): boolean {
      return !this.moduleCtrl.getSummaryToPnr() || this.data.hotel.PERMISSIONS?.IS_CANCELLATION_ALLOWED === true;
    },
    deleteElement(): void {
      deletePart(this.moduleCtrl, { type: 'HOTEL', itemId: this.data.hotel.ITEM_ID }, this.describe());
    },
  },
});
