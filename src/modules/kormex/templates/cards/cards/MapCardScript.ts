import type { Marker } from 'leaflet';
import { getImageUrl } from '#kormex/js/helpers/images';
import { getMapKey } from '#kormex/js/trips/getMapKey';
import type { MapPoint } from '#kormex/map/InteractiveMap';

export interface MapPlace {
  /** The coordinates of the place, in degrees. */
  latitude?: number | null;
  longitude?: number | null;
  address?: string;
  pinName?: string;
  /** Whether a tap on the pin shows `pinName`. */
  showPinName?: boolean;
}

export interface MapCardData {
  type: 'car' | 'hotel';
  /** Distinguishes the maps of a page. It becomes part of the element's id. */
  mapName: string;
  /** Any non-empty string hides the frame of the map and the address of `departure`. */
  app?: string;
  /** The place to show, or the first of two places. */
  departure: MapPlace;
  arrival?: MapPlace;
  /** The code of the car rental company. */
  companyCode?: string;
}

type RouteEnd = 'departure' | 'arrival';

interface Pin {
  marker: Marker;
  /** A box above the pin that shows the name of the place. */
  infobox?: { marker: Marker; box: HTMLElement };
}

/**
 * The anchor points of a pin and of its name box, in pixels from the upper left corner. The map places these points at
 * the coordinates.
 */
const pinAnchor: [number, number] = [11, 35];
const infoboxAnchor: [number, number] = [73, 114];

const mapZoom = 12;

const pinIcons = { departure: 'ico_location_green', arrival: 'ico_location_red' };

const hasCoordinates = (place?: MapPlace): place is MapPlace =>
  !isUndefined(place?.latitude) && !isUndefined(place?.longitude);

const getCoordinates = ({ latitude, longitude }: MapPlace): MapPoint => [Number(latitude), Number(longitude)];

const getMean = (first: number, second: number): number => Number(((first + second) / 2).toFixed(6));

const hasInfobox = (place?: MapPlace): boolean => !!place?.showPinName && !!place.pinName;

function createDiv(className: string, ...content: (Node | string)[]): HTMLElement {
  const element = document.createElement('div');
  element.className = className;
  element.append(...content);
  return element;
}

/** A map that shows one or two places with their addresses. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.MapCardScript',
  $fields: {} as {
    data: MapCardData;
    mapKey: string;
    map: modules.kormex.map.InteractiveMap;
    pins: Partial<Record<RouteEnd, Pin>>;
    isDisposed?: boolean;
  },
  $destructor: function () {
    this.isDisposed = true;
    this.map?.$dispose();
  },
  $prototype: {
    $dataReady(): void {
      this.mapKey = getMapKey(this.moduleCtrl);
    },

    canDisplayMap(): boolean {
      return hasCoordinates(this.data.departure);
    },
    /** Whether the map is shown. While offline, only the addresses are shown. */
    shouldShowMap(): boolean {
      return this.canDisplayMap() && kormex.appCtrl.isOnline();
    },
    getMapElementId(): string {
      return `mapDiv_${this.data.mapName}`;
    },

    /** Loads the map's class, which is in a separate bundle, then creates the map. */
    $viewReady(): void {
      if (!this.shouldShowMap()) return;
      vanto.core.ClassMgr.unloadFailedClasses();
      const classes = ['modules.kormex.map.InteractiveMap'] as const;
      Vanto.load({ classes, oncomplete: { fn: this._createMap, scope: this } });
    },
    _createMap(): void {
      const element = this.isDisposed ? null : document.getElementById(this.getMapElementId());
      if (!element) return;
      const { departure, arrival } = this.data;
      const hasArrival = hasCoordinates(arrival);
      const [firstPoint, lastPoint] = [departure, hasArrival ? arrival : departure].map(getCoordinates);
      const center: MapPoint = [getMean(firstPoint[0], lastPoint[0]), getMean(firstPoint[1], lastPoint[1])];
      const name = [departure.address, arrival?.address].filter(Boolean).join(' - ');
      const map = new modules.kormex.map.InteractiveMap(element, { center, zoom: mapZoom, key: this.mapKey, name });
      Object.assign(this, { map, pins: {} });
      this.createDeparturePin(hasInfobox(departure));
      if (hasArrival) this.createArrivalPin(hasInfobox(arrival));
      this.createPinEvents(hasInfobox(departure), hasInfobox(arrival));
      for (const { marker, infobox } of Object.values(this.pins)) map.add(marker, ...(infobox ? [infobox.marker] : []));
      if (hasArrival) map.showPlaces([firstPoint, lastPoint]);
    },

    createDeparturePin(needsInfobox: boolean): void {
      this.pins.departure = this._createPin(this.data.departure, 'departure', needsInfobox);
    },
    createArrivalPin(needsInfobox: boolean): void {
      this.pins.arrival = this._createPin(this.data.arrival ?? {}, 'arrival', needsInfobox);
    },
    _createPin(place: MapPlace, routeEnd: RouteEnd, needsInfobox: boolean): Pin {
      const { map, data } = this;
      const isCar = data.type === 'car';
      const picture = new Image();
      picture.src = getImageUrl(`icons/${isCar ? pinIcons[routeEnd] : 'ico_location'}.png`);
      picture.alt = place.pinName ?? '';
      const pinElement = createDiv('MapPushpinBase', picture);
      if (data.arrival) {
        const numberElement = createDiv('departurePinText', isCar ? '' : `${routeEnd === 'departure' ? 1 : 2}`);
        pinElement.append(createDiv('departurePinTextContainer', numberElement));
      }
      const marker = map.createMarker(getCoordinates(place), pinElement, pinAnchor);
      if (!needsInfobox) return { marker };
      const textElement = createDiv(`${routeEnd}PinInfoboxText`, place.pinName ?? '');
      const box = createDiv(
        `${routeEnd}PinInfoboxContainer`,
        textElement,
        createDiv(`${routeEnd}PinInfoboxTriangleDown`),
      );
      box.hidden = true;
      return { marker, infobox: { marker: map.createMarker(getCoordinates(place), box, infoboxAnchor), box } };
    },

    createPinEvents(hasDepartureInfobox: boolean, hasArrivalInfobox: boolean): void {
      const { map, pins } = this;
      if (hasDepartureInfobox && pins.departure)
        map.addTapHandler(pins.departure.marker, () => this.showDeparturePinInfobox());
      if (hasArrivalInfobox && pins.arrival) map.addTapHandler(pins.arrival.marker, () => this.showArrivalPinInfobox());
      map.addViewChangeHandler(() => {
        this.hideDeparturePinInfobox();
        this.hideArrivalPinInfobox();
      });
    },
    showDeparturePinInfobox(): void {
      this._setInfoboxVisible('departure', true);
    },
    hideDeparturePinInfobox(): void {
      this._setInfoboxVisible('departure', false);
    },
    showArrivalPinInfobox(): void {
      this._setInfoboxVisible('arrival', true);
    },
    hideArrivalPinInfobox(): void {
      this._setInfoboxVisible('arrival', false);
    },
    _setInfoboxVisible(routeEnd: RouteEnd, isShown: boolean): void {
      const { infobox } = this.pins[routeEnd] ?? {};
      if (infobox) infobox.box.hidden = !isShown;
    },
  },
});
