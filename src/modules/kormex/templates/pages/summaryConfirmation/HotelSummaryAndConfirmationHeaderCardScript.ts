import type { LocalTime } from '#kormex/js/dates/LocalTime';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { getOnlyEntry } from '#kormex/js/shared/getOnlyEntry';
import { formatPriceWithDecimals } from '#kormex/js/shared/prices';
import { getHotelName, getPlannedHotelName } from '#kormex/js/trips/hotelNames';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { HotelPrice, HotelRates, HotelTax, SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';

/** The hotel to show: a hotel of the trip plan ("SUMMARY") or a booked hotel ("CONFIRMATION"). */
type PlanHotelCardData =
  { type: 'SUMMARY'; hotelData: SummaryHotel; confData?: null } | { type: 'CONFIRMATION'; hotelData: HotelStay };

/** A line of the card. It is hidden if it has no value. */
interface Fact {
  label: string;
  value?: string | null;
  /** Whether the value is the booking reference of the hotel. */
  isReference?: boolean;
}

interface ShownHotel {
  chain: string;
  name: string;
  address: string;
  checkIn: LocalTime;
  checkOut: LocalTime;
  facts: Fact[];
  /** The prices of the room, if the hotel is part of the trip plan. */
  rates?: HotelRates | null;
  /** The hotel, if it isn't booked yet. The card then has buttons that open the hotel's conditions. */
  unbookedHotel?: SummaryHotel | null;
}

type Name = string | null | undefined;

/** Formats an address, such as "28 Lexington Avenue, NY 10036 NEW YORK". Missing parts are left out. */
const formatAddress = (street: Name, postalCode: Name, city: Name): string =>
  [street, [postalCode, city?.toUpperCase()].filter(Boolean).join(' ')].filter(Boolean).join(', ');

/**
 * Formats a price in the traveller's currency. If the hotel has another currency, the list contains two prices, and the
 * second one is in the traveller's currency.
 */
function formatTravellerPrice(prices?: HotelPrice[] | null): string {
  const price = prices?.length === 2 ? prices[1] : prices?.[0];
  return formatPriceWithDecimals(price?.PRICE, price?.CURRENCY.CODE);
}

/** Shows a hotel on the trip plan page and on the confirmation. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.HotelSummaryAndConfirmationHeaderCardScript',
  $fields: {} as {
    data: PlanHotelCardData;
    hotel: ShownHotel;
  },
  $prototype: {
    $dataReady(): void {
      const { data } = this;
      this.hotel =
        data.type === 'SUMMARY'
          ? this._createPlannedHotelData(data.hotelData)
          : this._createBookedHotelData(data.hotelData);
    },

    _createPlannedHotelData(hotel: SummaryHotel): ShownHotel {
      const { HOTEL, COMPANY, ROOM_TYPE, RATES, B_DATE, E_DATE, CONFIRMATION_NUMBER } = hotel;
      const { FIRST_ADDRESS_LINE, ZIP_CODE, CITY } = HOTEL.ADDRESS ?? {};
      return {
        chain: COMPANY?.CODE ?? '',
        name: getPlannedHotelName(hotel),
        address: formatAddress(FIRST_ADDRESS_LINE, ZIP_CODE, CITY),
        checkIn: readLocalTime(B_DATE),
        checkOut: readLocalTime(E_DATE),
        facts: [
          this._createTaxNote(RATES),
          { label: this.moduleRes.res.hotel.label.HotelRoomType, value: ROOM_TYPE?.NAME },
        ],
        rates: RATES,
        unbookedHotel: CONFIRMATION_NUMBER ? null : hotel,
      };
    },
    /**
     * Describes a booked hotel. The booking doesn't say whether taxes are included, so this is looked up in the trip
     * plan from which the hotel was booked.
     */
    _createBookedHotelData(stay: HotelStay): ShownHotel {
      const { hotel, hotelInformation, confirmationNumber, room, departureDate, arrivalDate } = stay;
      const plannedHotel = this.moduleCtrl
        .getHotelList()
        ?.findLast(({ HOTEL }) => HOTEL.CODE === hotelInformation?.hotelCode);
      const { firstLine, zipCode, city } = hotelInformation?.address ?? {};
      const { HotelReference, HotelRoomType } = this.moduleRes.res.hotel.label;
      return {
        chain: hotel?.chainCode ?? '',
        name: getHotelName(stay),
        address: formatAddress(firstLine, zipCode, city),
        checkIn: readLocalTime(departureDate.timeStamp),
        checkOut: readLocalTime(arrivalDate.timeStamp),
        facts: [
          { label: HotelReference, value: confirmationNumber, isReference: true },
          { label: HotelRoomType, value: room?.roomTypeName },
          this._createTaxNote(plannedHotel?.RATES),
        ],
      };
    },
    _createTaxNote(rates?: HotelRates | null): Fact {
      const { HotelNote, taxIncludedMsg, taxNotIncludedMsg } = this.moduleRes.res.hotel.label;
      const indicator = rates?.TOTAL_PRICING?.TOTAL_AMOUNT_TAX_INC?.LIST_PRICE?.[0]?.TAX_INDICATOR?.name;
      return { label: HotelNote, value: indicator === 'I' ? taxIncludedMsg : taxNotIncludedMsg };
    },

    /** Returns the taxes and, if all nights cost the same, the price per night. */
    listPrices({ LIST_RATE, TOTAL_PRICING }: HotelRates): Fact[] {
      const rate = getOnlyEntry([
        ...new Set((LIST_RATE ?? []).map(({ LIST_PRICE }) => formatTravellerPrice(LIST_PRICE))),
      ]);
      const taxes = (TOTAL_PRICING?.TAX ?? []).map((tax) => ({
        label: tax.OTA_NAME || tax.LONG_NAME || '',
        value: this._formatTax(tax),
      }));
      return [
        ...(rate ? [{ label: this.moduleRes.res.hotel.label.RatePerNight, value: rate }] : []),
        ...taxes.filter(({ value }) => value),
      ];
    },
    _formatTax({ LIST_PRICE, PERCENTAGE, INC_IN_BASE_AMOUNT }: HotelTax): string {
      const { Percentage, TaxIncluded } = this.moduleRes.res.hotel.label;
      const amount = formatTravellerPrice(LIST_PRICE) || (isEmpty(PERCENTAGE) ? '' : `${PERCENTAGE} ${Percentage}`);
      return amount && INC_IN_BASE_AMOUNT?.name === 'I' ? `${amount} ${TaxIncluded}` : amount;
    },
  },
});
