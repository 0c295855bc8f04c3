import { findOnly } from '#kormex/js/shared/findOnly';
import { writeExactPrice } from '#kormex/js/shared/prices';
import { nameHotel, namePlannedHotel } from '#kormex/js/trips/nameHotel';
import type { HotelStay } from '#kormex/records/HotelStay';
import { readLocalTime } from '#kormex/records/readLocalTime';
import type { HotelPrice, HotelRates, HotelTax, SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';

/** A hotel of the trip plan, or one that is booked. */
type PlanHotelCardData =
  { type: 'SUMMARY'; hotelData: SummaryHotel; confData?: null } | { type: 'CONFIRMATION'; hotelData: HotelStay };

/** A line of the card, which is not shown without a value. */
interface Fact {
  label: string;
  value?: string | null;
  /** The number under which the hotel knows the traveller. */
  isReference?: boolean;
}

interface ShownHotel {
  chain: string;
  name: string;
  address: string;
  checkIn: Date;
  checkOut: Date;
  facts: Fact[];
  /** What a room of the plan costs. */
  rates?: HotelRates | null;
  /** The hotel of the plan, whose conditions can still be read. */
  toBeBooked?: SummaryHotel | null;
}

type Name = string | null | undefined;

/** "28 Lexington Avenue, NY 10036 NEW YORK", or what is known of it. */
const writeAddress = (street: Name, postalCode: Name, city: Name): string =>
  [street, [postalCode, city?.toUpperCase()].filter(Boolean).join(' ')].filter(Boolean).join(', ');

/** Writes a price in the traveller's currency where that is another one than the hotel's. */
function writePrice(prices?: HotelPrice[] | null): string {
  const price = prices?.length === 2 ? prices[1] : prices?.[0];
  return writeExactPrice(price?.PRICE, price?.CURRENCY.CODE);
}

/** A hotel on the trip summary and on the confirmation. */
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
        data.type === 'SUMMARY' ? this._describePlanned(data.hotelData) : this._describeBooked(data.hotelData);
    },

    _describePlanned(hotel: SummaryHotel): ShownHotel {
      const { HOTEL, COMPANY, ROOM_TYPE, RATES, B_DATE, E_DATE, CONFIRMATION_NUMBER } = hotel;
      const { FIRST_ADDRESS_LINE, ZIP_CODE, CITY } = HOTEL.ADDRESS ?? {};
      return {
        chain: COMPANY?.CODE ?? '',
        name: namePlannedHotel(hotel),
        address: writeAddress(FIRST_ADDRESS_LINE, ZIP_CODE, CITY),
        checkIn: readLocalTime(B_DATE),
        checkOut: readLocalTime(E_DATE),
        facts: [
          this._describeTaxes(RATES),
          { label: this.moduleRes.res.hotel.label.HotelRoomType, value: ROOM_TYPE?.NAME },
        ],
        rates: RATES,
        toBeBooked: CONFIRMATION_NUMBER ? null : hotel,
      };
    },
    /** The record of a booked hotel knows no taxes; the plan from which it was booked does. */
    _describeBooked(stay: HotelStay): ShownHotel {
      const { hotel, hotelInformation, confirmationNumber, room, departureDate, arrivalDate } = stay;
      const planned = this.moduleCtrl
        .getHotelList()
        ?.findLast(({ HOTEL }) => HOTEL.CODE === hotelInformation?.hotelCode);
      const { firstLine, zipCode, city } = hotelInformation?.address ?? {};
      const { HotelReference, HotelRoomType } = this.moduleRes.res.hotel.label;
      return {
        chain: hotel?.chainCode ?? '',
        name: nameHotel(stay),
        address: writeAddress(firstLine, zipCode, city),
        checkIn: readLocalTime(departureDate.timeStamp),
        checkOut: readLocalTime(arrivalDate.timeStamp),
        facts: [
          { label: HotelReference, value: confirmationNumber, isReference: true },
          { label: HotelRoomType, value: room?.roomTypeName },
          this._describeTaxes(planned?.RATES),
        ],
      };
    },
    _describeTaxes(rates?: HotelRates | null): Fact {
      const { HotelNote, taxIncludedMsg, taxNotIncludedMsg } = this.moduleRes.res.hotel.label;
      const indicator = rates?.TOTAL_PRICING?.TOTAL_AMOUNT_TAX_INC?.LIST_PRICE?.[0]?.TAX_INDICATOR?.name;
      return { label: HotelNote, value: indicator === 'I' ? taxIncludedMsg : taxNotIncludedMsg };
    },

    /** The price of a night, where all cost the same, and the taxes; what the site does not tell is left out. */
    listPrices({ LIST_RATE, TOTAL_PRICING }: HotelRates): Fact[] {
      const rate = findOnly([...new Set((LIST_RATE ?? []).map(({ LIST_PRICE }) => writePrice(LIST_PRICE)))]);
      const taxes = (TOTAL_PRICING?.TAX ?? []).map((tax) => ({
        label: tax.OTA_NAME || tax.LONG_NAME || '',
        value: this._writeTax(tax),
      }));
      return [
        ...(rate ? [{ label: this.moduleRes.res.hotel.label.RatePerNight, value: rate }] : []),
        ...taxes.filter(({ value }) => value),
      ];
    },
    _writeTax({ LIST_PRICE, PERCENTAGE, INC_IN_BASE_AMOUNT }: HotelTax): string {
      const { Percentage, TaxIncluded } = this.moduleRes.res.hotel.label;
      const amount = writePrice(LIST_PRICE) || (isEmpty(PERCENTAGE) ? '' : `${PERCENTAGE} ${Percentage}`);
      return amount && INC_IN_BASE_AMOUNT?.name === 'I' ? `${amount} ${TaxIncluded}` : amount;
    },
  },
});
