import type { LocalTime } from '#kormex/js/dates/LocalTime';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import { getDisplayedTrip } from '#kormex/js/trips/getDisplayedTrip';
import { getMapCoordinates } from '#kormex/js/trips/getMapCoordinates';
import { getHotelName } from '#kormex/js/trips/hotelNames';
import { isTaxIncluded } from '#kormex/js/trips/isTaxIncluded';
import type { HotelFacility } from '#kormex/records/HotelContent';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { ServerDate } from '#kormex/records/ServerDate';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { Scroller } from '#types/phone';
import type { MapCardData } from '../cards/cards/MapCardScript';
import type { IconMacros } from '../lib/iconLibrary';
import type { icons as allIcons } from '../lib/icons';

/** The icon for each facility code. */
const icons = {
  RES: 'icon_hotel_restaurant',
  BAR: 'icon_hotel_bar',
  SPA: 'icon_hotel_spa',
  LAU: 'icon_hotel_laundry',
  ROO: 'icon_hotel_room_service',
  PAR: 'icon_hotel_parking',
  SAF: 'icon_hotel_safety_box',
  SWI: 'icon_hotel_pool',
  PET: 'icon_hotel_pet',
  PCH: 'icon_hotel_internet',
  AIR: 'icon_hotel_ac',
  BUS: 'icon_hotel_business_center',
  MEE: 'icon_hotel_meeting_room',
} as const;

type FacilityIcon = (typeof icons)[keyof typeof icons];

/** The number of facilities that fit on the screen. A longer list scrolls horizontally. */
const facilitiesInView = 5;

/** How long to wait for the page to be rendered before the list of facilities becomes scrollable, in milliseconds. */
const scrollerDelay = 500;

/** Shows the details of a booked hotel. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.HotelDetailsScript',
  $dependencies: ['vanto.utils.Date'],
  $fields: {} as {
    stay?: HotelStay;
    travellerName?: string;
    /** The available facilities that have a name and an icon. */
    facilities: { icon: FacilityIcon; name: string }[];
    availableCount: number;
    facilityScroller?: Scroller;
    svgResources: IconMacros<typeof allIcons>;
  },
  $destructor: function () {
    this.facilityScroller?.destroy();
  },
  $prototype: {
    isTaxIncluded,

    $dataReady(): void {
      const trip = this.getPnrDetails();
      const index = this.moduleCtrl.getSelectedBaseDetailIndex() ?? 0;
      const stay = trip?.hotels?.[index];
      const available = this._getFacilities(trip, stay?.itemId).filter(({ AVAILABLE }) => AVAILABLE === 'true');
      this.stay = stay;
      this.travellerName = stay && trip?.travellers?.[stay.travellerId]?.fullName;
      this.availableCount = available.length;
      this.facilities = available.flatMap(({ CODE, NAME }) =>
        NAME && Object.hasOwn(icons, CODE) ? { icon: icons[CODE as keyof typeof icons], name: NAME } : [],
      );
    },
    getPnrDetails(): TripRecord | null | undefined {
      return getDisplayedTrip(this.moduleCtrl);
    },
    /** Returns the facilities of a hotel. If the trip contains only one hotel description, uses it for every hotel. */
    _getFacilities(trip: TripRecord | null | undefined, itemId = 1): HotelFacility[] {
      const contents = trip?.hotelContentBeans ?? [];
      return contents[contents.length > 1 ? itemId - 1 : 0]?.hotelContent?.LIST_FACILITY ?? [];
    },

    $afterRefresh(): void {
      this.moduleCtrl.raiseEvent({ name: 'navigation.updateTitle', arguments: [this.formatName()] });
      if (this.areFacilitiesScrollable()) this.$wait(scrollerDelay, () => this._createFacilityScroller());
    },
    areFacilitiesScrollable(): boolean {
      return this.availableCount > facilitiesInView;
    },
    _createFacilityScroller(): void {
      this.facilityScroller ??= new TouchScroller('iscrollerHorizontal', { horizontal: true, bars: false });
    },

    formatName(): string {
      return this.stay ? toProperCase(getHotelName(this.stay)) : '';
    },
    formatAddress(): string {
      const { firstLine, zipCode, city, country } = this.stay?.hotelInformation?.address ?? {};
      const town = city && zipCode ? [zipCode, ...(country ? [city] : [])] : [];
      return [firstLine, ...town].filter(Boolean).join(', ');
    },

    readDate({ date }: ServerDate): LocalTime {
      return readLocalTime(date);
    },
    /** Returns the number of nights. A stay that ends on its first day counts as one night. */
    getDaysShifting(first: ServerDate, last: ServerDate): number {
      return vanto.utils.Date.dayDifference(this.readDate(first), this.readDate(last)) || 1;
    },

    macro_icon(name: FacilityIcon): void {
      this.svgResources[`macro_${name}`]('normal');
    },

    createMapData(): MapCardData {
      return {
        type: 'hotel',
        mapName: 'hotelMap',
        departure: {
          pinName: this.formatName(),
          showPinName: false,
          address: this.formatAddress(),
          ...getMapCoordinates(this.moduleCtrl, this.stay?.hotelInformation?.location),
        },
      };
    },
  },
});
