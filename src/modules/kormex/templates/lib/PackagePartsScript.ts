import { formatRawPrice, parseAmount } from '#kormex/js/shared/prices';
import type { CarOffer } from '#kormex/records/packages/CarOffer';
import type { FlightOffer, PackageBound, PackageSegment } from '#kormex/records/packages/FlightOffer';
import type { HotelOffer } from '#kormex/records/packages/HotelOffer';
import type { PackageAddress } from '#kormex/records/packages/PackageAddress';
import type { PackagePrice } from '#kormex/records/packages/PackagePrice';
import type { ResourceSections } from '#kormex/records/ResourceSections';
import { readDegrees } from '#kormex/records/readDegrees';
import type { MapCardData } from '../cards/cards/MapCardScript';
import type { CarContentData } from '../pages/packageshopper/CarContentScript';
import type { FlightContentData } from '../pages/packageshopper/FlightContentScript';
import type { IconMacros } from './iconLibrary';
import type { icons } from './icons';

type Texts = ResourceSections['packageShopper'];

type Icon = keyof typeof icons;

export interface Feature {
  name: string;
  /** Missing if there is no icon for the feature. */
  icon?: Icon;
}

const formatTerminal = (terminal: string | null): string => (terminal ? `T. ${terminal}` : '');

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.lib.PackagePartsScript',
  $dependencies: ['modules.kormex.templates.pages.packageshopper.PackageShopperHelper'],
  $fields: {} as {
    psHelper: modules.kormex.templates.pages.packageshopper.PackageShopperHelper;
    svgResources: IconMacros<typeof icons>;
  },
  $constructor: function () {
    this.psHelper = new modules.kormex.templates.pages.packageshopper.PackageShopperHelper();
  },
  $destructor: function () {
    this.psHelper.$dispose();
  },
  $prototype: {
    macro_icon(name: Icon): void {
      this.svgResources[`macro_${name}`]('xxsmall');
    },

    /** Joins the names of the places. Places without a name are omitted. */
    joinNames(separator: string, ...places: ({ name?: string | null } | null | undefined)[]): string {
      return places
        .map((place) => place?.name)
        .filter(Boolean)
        .join(separator);
    },
    /** Returns the name of the hotel, or that of its chain if the hotel has no name. */
    getHotelName({ hotel, company }: HotelOffer): string {
      return hotel?.name || company?.name || '';
    },

    /** Returns the outbound journey and, for a round trip, the return journey. */
    getOutboundAndInbound({ bounds }: FlightOffer): PackageBound[] {
      return bounds.length > 1 ? [bounds[0], bounds[bounds.length - 1]] : bounds;
    },
    createBoundData(bound: PackageBound, withTerminals: boolean): FlightContentData {
      return {
        ...this.createRouteData(bound),
        ...(!withTerminals && { fromTerminal: '', toTerminal: '' }),
        stops: bound.nbStops,
        duration: bound.duration,
        company: bound.airlines[0],
      };
    },
    /** Returns the places and times of an outbound or return journey, or of a single flight in it. */
    createRouteData(
      boundOrSegment: PackageBound | PackageSegment,
    ): Omit<FlightContentData, 'stops' | 'duration' | 'company'> {
      const { from, to, fromDate, toDate, fromTerminal, toTerminal } = boundOrSegment;
      return {
        fromDate,
        toDate,
        fromCity: from.city.code,
        toCity: to.city.code,
        fromLocation: from.location.name,
        toLocation: to.location.name,
        fromTerminal: formatTerminal(fromTerminal),
        toTerminal: formatTerminal(toTerminal),
      };
    },

    /**
     * Returns the data for a rental car's card. If a rental office isn't at an airport, the card shows its city instead
     * of the airport.
     */
    createCarData({ company, carModel, carAttributes, ...offer }: CarOffer): CarContentData {
      return {
        company,
        carModel,
        carAttributes,
        pickUpLocation: offer.pickupAddress.location ?? offer.pickupAddress.city,
        dropOffLocation: offer.dropOffAddress.location ?? offer.dropOffAddress.city,
        pickUpDate: offer.pickupDate,
        dropOffDate: offer.dropOffDate,
      };
    },

    /** Formats the price of an offer. If the price is missing or zero, returns the text for "not available". */
    formatOfferPrice(price: PackagePrice | null | undefined, texts: Texts): string {
      return price?.amount && parseAmount(price.amount) !== 0 ? this.formatPrice(price, texts) : texts.label.na;
    },
    formatPrice({ amount, currency }: PackagePrice, { config }: Texts): string {
      return formatRawPrice(this.psHelper.formatPrice(amount, config.currencyFormat), currency.code);
    },

    createMapData(type: MapCardData['type'], mapName: string, pinName: string, place: PackageAddress): MapCardData {
      return {
        type,
        mapName,
        // Setting `app` hides the address on the map card, since the page already shows it above the card.
        app: 'outlook',
        departure: {
          pinName,
          showPinName: false,
          address: this.psHelper.formatAddress(place),
          latitude: readDegrees(String(place.latitude)),
          longitude: readDegrees(String(place.longitude)),
        },
      };
    },
  },
});
