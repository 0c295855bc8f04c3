import { parseLocalDate } from '#kormex/js/dates/parseLocalDate';
import { openAddress } from '#kormex/js/shared/addresses';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import type { HotelTermsRequest } from '#kormex/records/tripPlan/HotelTermsRequest';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';

declare global {
  /** The interface of the hotel search, which is a separate script. Undefined until that script has been loaded. */
  var hsp: { servicing: { displayHotelTermsPopUp(request: HotelTermsRequest): void } };
}

/** Opens the booking conditions of a hotel, and the terms of the company that sells the room. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.HotelSummaryPurchaseConditionsCardScript',
  $dependencies: ['vanto.utils.Date'],
  $fields: {} as { data: { hotelData: SummaryHotel } },
  $prototype: {
    onHotelPurcCondClick(): void {
      const { moduleCtrl } = this;
      const { HOTEL, COMPANY, OCCUPANCY, SPECIAL_RATE_TYPE, ...hotel } = this.data.hotelData;
      try {
        moduleCtrl.setPurcConditionFromSummary(true);
        hsp.servicing.displayHotelTermsPopUp({
          PROPERTY_CODE: HOTEL.GDS_CODE,
          BOOKING_CODE: hotel.BOOKING_CODE,
          B_DATE: this.dateConverter(hotel.B_DATE),
          E_DATE: this.dateConverter(hotel.E_DATE),
          ACCESS_LEVEL: COMPANY?.ACCESS_LEVEL ?? '',
          OCCUPANCY: OCCUPANCY?.CODE ?? '',
          STATUS: 'A',
          PROVIDER_CODE: COMPANY?.CODE ?? '',
          SOURCE: hotel.SOURCE,
          GDS_ROOM_TYPE: hotel.GDS_ROOM_TYPE,
          SPECIAL_RATE_TYPE: SPECIAL_RATE_TYPE?.CODE ?? '',
        });
      } catch {
        console.error('The hotel conditions cannot be retrieved!');
        const localizedMessage = this.moduleRes.res.modules.label.ShopperLoadErrorMsg;
        moduleCtrl.raiseEvent({ name: 'error.display', messages: [createOwnMessage(localizedMessage, 'E')] });
      }
    },
    /** Converts a date such as "Aug 5, 2014 9:30:00 PM" to "201408052130". */
    dateConverter(text: string): string {
      return vanto.utils.Date.format(parseLocalDate(text), 'yyyyMMddHHmm');
    },

    onHotelAggPurcCondClick(): void {
      openAddress(this.data.hotelData.TERMS_AND_CONDITIONS?.URL);
    },
  },
});
